/*
 * Lets the user add files to the booking and remove them again, with the list kept as
 * `booking_files` in the form context. Both changes are passed as functions of the form, so that
 * they build on the list they are handed and not on the one from the render in which a slow upload
 * began.
 */
import { useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import { Divider, globalStyles, Upload } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'

/** Files that belong to the booking. */
export function Attachments({ onUploading }: { onUploading: (isUploading: boolean) => void }) {
  const t = useT()
  // Uploads are filed under the active user, not under the booking.
  const { getActiveUserID } = useUserSettingsContext()
  const { bookingForm, onUpdateBookingFormState } = useBookingFormContext()
  return (
    <>
      <Divider text={t('brv_label_attachments')} style={globalStyles.marginVertical0} />
      <Upload
        types={['images', 'pdf', 'xlsx', 'docx']}
        isMultiple
        buttonSize={12}
        isTemporary
        isViewable
        entityType="users"
        entityId={getActiveUserID}
        files={bookingForm.booking_files}
        onUploadStart={() => onUploading(true)}
        onUploadEnd={() => onUploading(false)}
        handleCallback={(files) =>
          onUpdateBookingFormState(({ booking_files }) => ({ booking_files: [...booking_files, ...files] }))
        }
        handleImageRemove={(id) =>
          onUpdateBookingFormState(({ booking_files }) => ({
            booking_files: booking_files.filter((file) => file.id !== id),
          }))
        }
      />
    </>
  )
}
