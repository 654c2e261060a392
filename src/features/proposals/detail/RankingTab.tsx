/*
 * Lists how the applicant is rated: the average first, then the ratings of others, then the user's
 * own with a button to give or change it. Everything shown comes from the proposal's context, and
 * saving goes back through its handleSaveRating. The same sheet serves a first rating and a later
 * change, depending on whether it is given the user's own rating.
 */
import { View } from 'react-native'
import { useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import { Button, DetailCard, DetailRow, DetailValue, globalStyles, Page, Rating, useSheet } from '@/ui'
import { useBookingProposalDetailContext } from './BookingProposalDetailContext'
import { GiveRatingSheet } from './GiveRatingSheet'

/** What the customer's side thinks of the applicant, and what the user does. */
export function RankingTab() {
  const t = useT()
  const sheet = useSheet()
  const { getActiveUserID } = useUserSettingsContext()
  const { canDecide, memos, events } = useBookingProposalDetailContext()
  const own = memos.isRatingGivenByUser
  // The user's own rating has a row further down, so it is taken out here to avoid showing it
  // twice. The rest are keyed by created_by_id, which relies on one rating per person.
  const others = memos.getProposalRatings.filter(({ created_by_id }) => created_by_id !== getActiveUserID)
  // The last row is for those who can decide. Whether they have rated already settles the button's
  // look and title: solid to give a first rating, outlined to edit one. A rating without a known
  // author's name is labelled '---'.
  return (
    <Page contentContainerStyle={globalStyles.padding0}>
      <DetailCard>
        <DetailRow
          label={t('brv_label_average_ranking')}
          renderValue={<Ranking rating={memos.getProposalAverageRating} />}
        />
        {others.map(({ created_by_id, created_by, ...rating }) => (
          <DetailRow key={created_by_id} label={created_by?.name ?? '---'} renderValue={<Ranking {...rating} />} />
        ))}
        {canDecide ? (
          <DetailRow
            label={t('brv_label_my_ranking')}
            renderValue={
              <View style={globalStyles.gap8}>
                {own ? <Ranking {...own} /> : null}
                <Button
                  newDesignStytem
                  size="small"
                  type={own ? 'outline' : 'solid'}
                  title={t(own ? 'brv_label_edit_my_ranking' : 'brv_label_give_rating_to_talent')}
                  titleStyle={own && globalStyles.colorBlue}
                  onPress={() => sheet.open()}
                  containerStyle={globalStyles.alignSelfStart}
                />
              </View>
            }
          />
        ) : null}
      </DetailCard>
      <GiveRatingSheet reference={sheet.reference} given={own} onSavePress={events.handleSaveRating} />
    </Page>
  )
}

/**
 * The average comes without a comment and a person may have left theirs empty; in both cases the
 * stars stand alone.
 */
const Ranking = ({ rating, comment }: { rating: number; comment?: string }) => (
  <View style={globalStyles.gap4}>
    <Rating readonly startingValue={rating} imageSize={24} style={globalStyles.alignSelfStart} />
    {comment ? <DetailValue text={comment} /> : null}
  </View>
)
