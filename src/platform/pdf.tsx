// The pages of a PDF, to scroll and to zoom.
import { StyleSheet } from 'react-native'
import Pdf from 'react-native-pdf'
import type { PdfPagesProps } from './pdf.shared'

export const PdfPages = ({ url, onError }: PdfPagesProps) => (
  <Pdf source={{ uri: url, cache: true }} trustAllCerts={false} onError={onError} style={styles.pages} />
)

const styles = StyleSheet.create({ pages: { flex: 1, backgroundColor: 'transparent' } })
