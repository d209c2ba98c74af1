import { convertStringToNumber, formatNumber, roundAmount } from '@/utils/numbers'
import type { OrderLine, OrderLineTemplate, Product, VatType } from '../store/records'

/** A number as it stands in its field. One that is left alone stays as exact as it came. */
export type NumberText = { text: string; value: number }

export const given = (value = 0, text = formatNumber(value)): NumberText => ({ text, value })

export const typed = (text: string): NumberText => ({ text, value: convertStringToNumber(text) })

export type OrderLineForm = {
  count: NumberText
  unitPrice: NumberText
  /** In percent. */
  discount: NumberText
  product?: Product
  /** The service's proposal for the product, as long as the service doesn't hold the line itself. */
  template?: OrderLineTemplate
  /** Nothing for the usual one. */
  vatType?: VatType
  isFreeText: boolean
  /** The free text, or a comment on the product. */
  description: string
}

/** In which of the two ways the prices are typed. */
type PriceMode = { isIncludingVat: boolean }

const unitPriceOf = (line: OrderLine | OrderLineTemplate, { isIncludingVat }: PriceMode) =>
  isIncludingVat ? line.unitPriceIncludingVatCurrency : line.unitPriceExcludingVatCurrency

type Opening = PriceMode & {
  isFreeText: boolean
  /** For a line that was sold without VAT; nothing where it wasn't charged at all. */
  noVat?: VatType
}

/** The form as it opens: empty, or with a line to change. */
export const openForm = (
  line: OrderLine | undefined,
  { isFreeText, noVat, ...mode }: Opening,
): OrderLineForm =>
  line
    ? {
        count: given(line.count),
        unitPrice: given(unitPriceOf(line, mode)),
        discount: given(line.discount),
        product: line.product,
        template: line.id < 0 ? line : undefined,
        vatType: line.vatType ?? noVat,
        isFreeText: !line.product,
        description: line.description ?? '',
      }
    : {
        count: given(0, '0'),
        unitPrice: given(),
        discount: given(0, '0'),
        isFreeText,
        description: '',
      }

/** What holds of a proposal in any currency. */
export const withoutPrices = ({
  product,
  discount,
  markup,
  vatType,
}: OrderLineTemplate): OrderLineTemplate => ({ product, discount, markup, vatType })

/** The form with a product, as the service would sell it. */
export const withTemplate = (
  form: OrderLineForm,
  template: OrderLineTemplate,
  mode: PriceMode,
): OrderLineForm => ({
  ...form,
  template,
  product: template.product,
  count: given(1, '1'),
  discount: given(template.discount, formatNumber(template.discount, 0, true)),
  unitPrice: given(unitPriceOf(template, mode)),
  vatType: template.vatType,
})

/** What the line comes to. */
export function amountsOf(
  { count, unitPrice, discount }: OrderLineForm,
  { isIncludingVat, vatType }: PriceMode & { vatType?: VatType },
) {
  const amount = count.value * unitPrice.value * (1 - discount.value / 100)
  const withVat = 1 + (vatType?.percentage ?? 25) / 100
  return {
    amountExcludingVatCurrency: roundAmount(isIncludingVat ? amount / withVat : amount),
    amountIncludingVatCurrency: roundAmount(isIncludingVat ? amount : amount * withVat),
  }
}

export const isChanged = (
  form: OrderLineForm,
  line: OrderLine,
  { vatType, ...mode }: PriceMode & { vatType?: VatType },
) =>
  form.product?.id !== line.product?.id ||
  form.description !== (line.description ?? '') ||
  form.count.value !== line.count ||
  form.unitPrice.value !== unitPriceOf(line, mode) ||
  form.discount.value !== line.discount ||
  (vatType?.id ?? 0) !== (line.vatType?.id ?? 0)

type LineContext = PriceMode & {
  /** The line that is changed; none for a new one. */
  editing?: OrderLine
  vatType?: VatType
} & ({ orderId: number } | { projectLine: { isChargeable: boolean; date: string } })

/** The line that the form describes. */
export function toOrderLine(form: OrderLineForm, context: LineContext): OrderLine {
  const { editing, vatType, isIncludingVat } = context
  const { count, unitPrice, discount, description, isFreeText } = form
  const template = isFreeText ? undefined : form.template
  const priced = { vatType, discount: discount.value, markup: template?.markup }
  return {
    ...template,
    ...('orderId' in context
      ? { ...priced, order: { id: context.orderId } }
      : {
          ...context.projectLine,
          ...(context.projectLine.isChargeable
            ? priced
            : { vatType: undefined, discount: undefined, markup: undefined }),
        }),
    id: editing?.id ?? 0,
    product: isFreeText ? undefined : form.product,
    unitPriceIncludingVatCurrency: isIncludingVat ? unitPrice.value : undefined,
    unitPriceExcludingVatCurrency: isIncludingVat ? undefined : unitPrice.value,
    count: count.value,
    description,
    ...amountsOf(form, { isIncludingVat, vatType }),
  }
}
