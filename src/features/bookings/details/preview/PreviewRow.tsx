import { View } from 'react-native'
import { useT } from '@/i18n'
import { DetailRow, DetailValue, globalStyles, Link, useSheet } from '@/ui'
import { SimpleBookingsPreview, type SimpleBookingsPreviewProps } from './SimpleBookingsPreview'

type PreviewRowProps = Omit<SimpleBookingsPreviewProps, 'reference' | 'enableEditing'> & {
  /** Texts by their keys. */
  label: string
  link?: string | false
  value: string | number
  /** Replaces what the link does; the row itself still opens the preview. */
  onPressLink?: () => void
}

/** A fact behind which the shifts lie on a calendar. */
export function PreviewRow({ label, link, value, onPressLink, ...preview }: PreviewRowProps) {
  const t = useT()
  const sheet = useSheet()
  const open = () => sheet.open()
  return (
    <>
      <DetailRow
        label={t(label)}
        isPressable
        onPress={open}
        hasOwnControl={Boolean(link)}
        renderValue={
          <View style={[globalStyles.row, globalStyles.flexWrap, { columnGap: 8 }]}>
            <DetailValue>{value}</DetailValue>
            {link ? <Link color="blue3" weight="semibold" text={t(link)} onPress={onPressLink ?? open} /> : null}
          </View>
        }
      />
      <SimpleBookingsPreview {...preview} reference={sheet.reference} enableEditing={false} />
    </>
  )
}
