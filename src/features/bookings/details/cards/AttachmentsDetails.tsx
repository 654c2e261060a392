/*
 * Puts the files of a booking in a card; an absent list is handed on as it is, together with the
 * text to show for none.
 */
import { View } from 'react-native'
import type { StoredFile } from '@/api/files'
import { useT } from '@/i18n'
import { DetailCard, DownloadableAttachment, globalStyles } from '@/ui'

export function AttachmentsDetails({ attachments }: { attachments?: StoredFile[] }) {
  const t = useT()
  return (
    <DetailCard heading={t('brv_label_attachments')}>
      <View style={globalStyles.marginTop8}>
        <DownloadableAttachment items={attachments} noAttachmentMessage={t('brv_label_no_attachments')} />
      </View>
    </DetailCard>
  )
}
