/** The part of pdf.js that reads a document; it hands itself over under a global name. */
declare module 'pdfjs-dist/build/pdf.worker.min.mjs'
