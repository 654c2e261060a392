export type PdfPagesProps = {
  /** It opens without a token. */
  url: string
  onError: (error: unknown) => void
}
