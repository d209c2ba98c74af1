/** The phones read barcodes by themselves. */
export const prepareBarcodeReader = () => {}
