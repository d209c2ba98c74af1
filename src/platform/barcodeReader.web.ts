import { prepareZXingModule } from 'barcode-detector/ponyfill'

/** Browsers without a reader of their own take this one, which would else come from a public server. */
export const prepareBarcodeReader = () => {
  prepareZXingModule({ overrides: { locateFile: (file: string) => `/${file}` } })
}
