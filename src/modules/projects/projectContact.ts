import type { ProjectDetails } from './store/records'

/** The number that leads soonest to somebody who knows the project; empty for none. */
export const getPhoneNumber = ({ customer, contact }: ProjectDetails) =>
  customer?.phoneNumberMobile ||
  customer?.phoneNumber ||
  contact?.phoneNumberMobile ||
  contact?.phoneNumberWork ||
  ''

/** Where the work is done, else where the customer is; without a line, nothing is known of it. */
export function getPlace({ deliveryAddress, customer }: ProjectDetails) {
  const address = [deliveryAddress, customer?.physicalAddress, customer?.postalAddress].find(
    each => each?.addressLine1 || each?.addressLine2,
  )
  const { addressLine1, addressLine2, postalCode = '', city = '' } = address ?? {}
  return { line: addressLine1 || addressLine2 || '', postalCode, city }
}
