import { getPhoneNumber, getPlace } from './projectContact'
import type { ProjectDetails } from './store/records'

const project = (more: Partial<ProjectDetails>): ProjectDetails => ({
  id: 1,
  name: '',
  displayName: '',
  ...more,
})
const customer = { id: 1, name: '' }
const site = { addressLine1: '', addressLine2: 'Kai 4', postalCode: '6900', city: 'Florø' }
const office = { addressLine1: 'Storgata 1', city: 'Oslo' }

test.each([
  [{ deliveryAddress: site, customer: { ...customer, physicalAddress: office } }, 'Kai 4', 'Florø'],
  [
    { deliveryAddress: { city: 'Florø' }, customer: { ...customer, physicalAddress: office } },
    'Storgata 1',
    'Oslo',
  ],
  [{ customer: { ...customer, physicalAddress: {}, postalAddress: office } }, 'Storgata 1', 'Oslo'],
  [{ customer }, '', ''],
])('the place of %j is the first with a line', (known, line, city) => {
  expect(getPlace(project(known))).toMatchObject({ line, city })
})

test('the number is the mobile before the desk, and the customer before the contact', () => {
  const contact = { phoneNumberMobile: '3', phoneNumberWork: '4' }
  const numbers = { ...customer, phoneNumberMobile: '1', phoneNumber: '2' }
  expect([
    getPhoneNumber(project({ customer: numbers, contact })),
    getPhoneNumber(project({ customer: { ...numbers, phoneNumberMobile: '' }, contact })),
    getPhoneNumber(project({ customer, contact })),
    getPhoneNumber(project({ contact: { phoneNumberWork: '4' } })),
    getPhoneNumber(project({})),
  ]).toEqual(['1', '2', '3', '4', ''])
})
