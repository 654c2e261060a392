/*
 * Keeps the header of the review screen in step with the timesheet's state. Normally it shows the
 * talent's name, a way back and the export button; during a review a prompt and a done button take
 * their places. Both sides switch on the same isReviewing flag.
 */
import { useNavigation } from '@react-navigation/native'
import { useLayoutEffect } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, GROWTH, HeaderLeft, Link, Text, TextGrowth, useHeaderRight } from '@/ui'
import { HeaderButtons } from '../HeaderButtons'
import type { TimesheetOfTalent } from '../useTimesheet'

type ReviewHeader = { talentName: string; timesheet: TimesheetOfTalent; onExport: () => void }

/** Names the talent, or during a review says what to do. */
export function useReviewHeader({ talentName, timesheet, onExport }: ReviewHeader) {
  const navigation = useNavigation()
  const { isReviewing, reviewingTimesheetIds } = timesheet.state
  // Done is active only while nothing is selected. ReviewBar shows its buttons in just the
  // opposite case, so a review offers either deciding or leaving, not both.
  const hasSelection = reviewingTimesheetIds.length > 0

  useHeaderRight(
    isReviewing ? (
      <DoneButton isActive={!hasSelection} onPress={timesheet.eventHandlers.resetFormStates} />
    ) : (
      <HeaderButtons onExport={onExport} />
    ),
  )
  useLayoutEffect(
    () =>
      navigation.setOptions({
        title: isReviewing ? '' : talentName,
        // The title is emptied during a review because the prompt stands at the left and names the
        // talent itself.
        headerLeft: () => (isReviewing ? <Prompt talentName={talentName} /> : <HeaderLeft backRoute="goBack" />),
      }),
    [navigation, isReviewing, talentName],
  )
}

function DoneButton({ isActive, onPress }: { isActive: boolean; onPress: () => void }) {
  const t = useT()
  return (
    <Link
      accessibilityRole="button"
      size="size5"
      weight="bold"
      color={isActive ? 'blue3' : 'gray3'}
      disabled={!isActive}
      text={t('brv_label_done')}
      onPress={onPress}
    />
  )
}

/**
 * Kept free at the right for the done button: on a window 375 wide the prompt gets at most 295,
 * and its second line is cut off there.
 */
const WIDTH_OF_DONE = 80

function Prompt({ talentName }: { talentName: string }) {
  const t = useT()
  const { width } = useWindowDimensions()
  // Everything up to the first space; a name without one is used whole.
  const [firstName] = talentName.split(' ')
  return (
    <TextGrowth value={GROWTH.none}>
      <View style={[globalStyles.paddingLeft16, { maxWidth: width - WIDTH_OF_DONE }]}>
        <Text accessibilityRole="header" size="size5" color="blue5" text={t('brv_label_select_timeslots')} />
        <Text
          size="size7"
          color="light2"
          numberOfLines={1}
          text={t("Select {name}'s {timeslots}", {
            name: firstName,
            timeslots: t('brv_label_select_timeslots_approve_reject'),
          })}
        />
      </View>
    </TextGrowth>
  )
}
