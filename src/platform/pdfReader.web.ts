/** It is larger than all of a module's screens. */
export async function fetchPdfReader() {
  const [pdfjs, worker] = await Promise.all([
    import('pdfjs-dist'),
    // Found under this name, it reads the document in the page itself.
    import('pdfjs-dist/build/pdf.worker.min.mjs'),
  ])
  Object.assign(globalThis, { pdfjsWorker: worker })
  return pdfjs
}
