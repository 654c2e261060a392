/*
 * Asks for a number of stars and an optional comment, and gives both to the caller to save. The
 * sheet knows nothing of proposals: an earlier rating comes in as a prop and the new one goes out
 * through onSavePress, whose answer decides whether the sheet closes. The form is a component of
 * its own within the sheet, as it needs the sheet's close function.
 */
import { useState } from 'react'
import { useFormState } from '@/api/helpers/filledIn'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { globalStyles, Input, Rating, SheetContent, SheetModal, theme, type SheetReference } from '@/ui'

type Given = { rating: number; comment: string }

type GiveRatingSheetProps = {
  reference: { current: SheetReference | null }
  /** What the user has given before, to be changed. */
  given?: Given
  /** The sheet stays open, as it is, unless this answers true. */
  onSavePress: (rating: Given) => Promise<boolean>
}

/** Stars, and a few words if the user likes. */
export function GiveRatingSheet(props: GiveRatingSheetProps) {
  const t = useT()
  return (
    <SheetModal
      reference={props.reference}
      headerTitle={t('brv_label_my_ranking_for_talents')}
      headerRightIcon={<></>}
      scrollable
      showBottomButton
      childrenContentContainerStyle={[globalStyles.gap16, globalStyles.paddingVertical16]}
      render={(close) => <RatingForm {...props} close={close} />}
    />
  )
}

function RatingForm({ given, onSavePress, close }: GiveRatingSheetProps & { close: () => void }) {
  const t = useT()
  // Zero stands for no rating yet, which is why saving refuses it.
  const [rating, setRating] = useFormState(given?.rating ?? 0)
  const [comment, setComment] = useFormState(given?.comment ?? '')
  const [hasError, setHasError] = useState(false)

  // Picking stars also takes away the error colour that a failed attempt to save has left.
  const rate = (stars: number) => {
    setRating(stars)
    setHasError(false)
  }
  const save = async () => {
    // Without stars nothing is sent: the stars are coloured, a toast says why, and the sheet stays
    // open. An empty comment is no obstacle.
    if (!rating) {
      setHasError(true)
      showToast({ type: 'error', text1: t('brv_label_ranking_should_be_set') })
      return
    }
    // On false the form is left untouched, so the user can try again without typing everything
    // anew.
    if (await onSavePress({ rating, comment })) close()
  }
  return (
    <SheetContent onBottomButtonPress={save}>
      <Rating
        startingValue={rating}
        onFinishRating={rate}
        ratingBackgroundColor={hasError ? theme.colors.text.error : undefined}
      />
      <Input
        multiline
        autoCapitalize="none"
        label={`${t('brv_label_add_comments')}...`}
        value={comment}
        onChangeText={setComment}
        containerStyle={styles.comment}
      />
    </SheetContent>
  )
}

const styles = { comment: { minHeight: 120 } }
