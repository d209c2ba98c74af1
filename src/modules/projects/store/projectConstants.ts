export const LOADING_STATE = {
  DORMANT: 'DORMANT',
  FETCHING: 'FETCHING',
  FETCHING_NEXT_PAGE: 'FETCHING_NEXT_PAGE',
  MUTATING: 'MUTATING',
  COMPLETED: 'COMPLETED',
  FAILED: 'FAILED',
} as const
export type LoadingState = keyof typeof LOADING_STATE

/** The user's right on one section of a project. */
export const USER_ACCESS = { WRITE: 'WRITE', READ: 'READ', NONE: 'NONE' } as const
export type UserAccess = keyof typeof USER_ACCESS

export const PROJECT_LIST_ELEMENTS_COUNT_PER_REQUEST = 100
export const ORDERLINES_COUNT_PER_REQUEST = 10

/** The documents of a project that the app can show. */
export const ACCEPTED_IMAGE_TYPES = [
  'image/png',
  'image/jpg',
  'image/jpeg',
  'image/gif',
  'application/pdf',
]

/** What is read of the open project. */
export const PROJECT_FIELDS =
  'id, name, displayName, description, startDate, endDate, number, isFixedPrice, isInternal, isReadyForInvoicing, projectManager(firstName, lastName, id, department(id)), customer(id, name, phoneNumber, phoneNumberMobile, physicalAddress(addressLine1, addressLine2, postalCode, city), postalAddress(addressLine1, addressLine2, postalCode, city)), currency, deliveryAddress(addressLine1, addressLine2, postalCode, city), contact(phoneNumberMobile, phoneNumberWork), discountPercentage, markUpOrderLines, useProductNetPrice, ignoreCompanyProductDiscountAgreement, vatType(id, name, number, percentage)'
