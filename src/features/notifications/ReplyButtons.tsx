import type { ComponentProps, ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import { Button } from '@/ui'

/** The ways to answer a request. Those that a narrow screen can't hold go into a second line. */
export const ReplyButtons = ({ children }: { children: ReactNode }) => <View style={styles.buttons}>{children}</View>

type ReplyButtonProps = ComponentProps<typeof Button> & {
  /** The request, for those who can't see in which row the button is. */
  about: string
}

export const ReplyButton = ({ about, ...props }: ReplyButtonProps) => (
  <Button
    newDesignStytem
    size="small"
    type="outline"
    accessibilityLabel={`${props.title}, ${about}`}
    containerStyle={styles.place}
    buttonStyle={styles.button}
    {...props}
  />
)

const styles = {
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8 },
  place: { flexGrow: 1 },
  button: { flexGrow: 1, paddingHorizontal: 6 },
} satisfies Record<string, ViewStyle>
