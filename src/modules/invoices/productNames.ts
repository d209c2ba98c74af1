import type { Product } from './store/records'

/** The number that a product is known by: the company's own, else that of its trade. */
export const getProductDisplayNumber = (number = '', elNumber = '', nrfNumber = ''): string =>
  number || elNumber || nrfNumber

export const getProductDisplayNameAndNumber = (name = '', displayNumber = ''): string =>
  displayNumber ? `${displayNumber} ${name}` : name

/** What a product is called everywhere. */
export const productLabel = ({ name, number, elNumber, nrfNumber }: Product) =>
  getProductDisplayNameAndNumber(name, getProductDisplayNumber(number, elNumber, nrfNumber))
