/*
 * Shows the signed-in user's header with their average rating and, under an example note, reviews
 * taken from a constant. The user comes from the settings context and also gives the screen its
 * title, while the reviews are the same whoever is signed in.
 */
import { useNavigation } from '@react-navigation/native'
import { useLayoutEffect } from 'react'
import { View, type TextStyle } from 'react-native'
import { useUserSettingsContext } from '@/api'
import { profileData } from '@/api/constants/profileData'
import { ExampleNote, globalStyles, Page, Rating, Text, theme } from '@/ui'
import { UserHeader } from './UserHeader'

/** The profile of everybody who is no talent, with demo reviews. */
export function CustomerProfile() {
  const navigation = useNavigation()
  const { getActiveUser: user } = useUserSettingsContext()
  const name = user?.name

  // As a layout effect it sets the title before the frame is painted, so no other title flashes up
  // first. It also runs while there is no user, with an undefined title.
  useLayoutEffect(() => {
    navigation.setOptions({ title: name, headerStyle: { backgroundColor: theme.colors.background.default } })
  }, [navigation, name])

  // Has to stay below the hooks, since React needs the same hooks to run on every render.
  if (!user) return null
  // Without a rating the line reads (0) and the stars start at 0.
  const rating = user.average_feedback_rating ?? 0
  return (
    <View style={globalStyles.container}>
      <UserHeader currentUser={user}>
        <View style={styles.line}>
          <Text size="size7" color="light2" text={`(${rating})`} />
          <Rating readonly startingValue={rating} fractions={1} imageSize={16} />
        </View>
      </UserHeader>
      <ExampleNote />
      <Page tabIndex={0} contentContainerStyle={globalStyles.padding0}>
        {profileData.map(({ ratingCount, user: byUser, createdAt, title, comment }, index) => (
          <RatingBox key={index} {...{ ratingCount, byUser, title, comment }} date={createdAt} />
        ))}
      </Page>
    </View>
  )
}

/**
 * Here byUser is the user field of the review data, renamed so that it doesn't clash with the
 * signed-in user above.
 */
type RatingBoxProps = { ratingCount: number; byUser: string; date: string; title: string; comment: string }

const RatingBox = ({ ratingCount, byUser, date, title, comment }: RatingBoxProps) => (
  <View style={styles.review}>
    <View style={styles.line}>
      <Rating readonly startingValue={ratingCount} fractions={1} imageSize={20} />
      <Text size="size7" color="default" numberOfLines={1} text={`by ${byUser}`} style={globalStyles.flex1} />
      <Text size="size7" color="light2" text={date} />
    </View>
    <Text size="size6" weight="bold" color="default" text={title} />
    <Text size="size6" color="light2" text={comment} />
  </View>
)

const styles = {
  line: { ...globalStyles.rowAlignCenter, gap: 8 },
  review: { ...globalStyles.borderTop1, gap: 6, padding: 16 },
} satisfies Record<string, TextStyle>
