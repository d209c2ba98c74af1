/** The service has answered without the document. */
export class RefusedDocument extends Error {
  status: number

  constructor(status: number) {
    super(`The document was answered with ${status}`)
    this.name = 'RefusedDocument'
    this.status = status
  }
}
