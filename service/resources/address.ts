import { record, reference, text } from '../kernel/members.ts'

/** A postal address, part of a customer or a project. */
export const address = record({
  addressLine1: text(),
  addressLine2: text(),
  postalCode: text(),
  city: text(),
  country: reference('country'),
})

export const NORWAY = 161
