/*
 * Draws one message with its sender's picture, presence, name and time, and where a day begins, a
 * dated line above it. That line belongs to the same list item as the message, so the list needs
 * no separate entries for days. What to show is already worked out in `message`; presses on a file
 * go up through `onOpenFile`.
 */
import { View, type ViewStyle } from 'react-native'
import { format } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { Avatar, Text, theme } from '@/ui'
import { MessageFile } from './MessageFile'
import type { ChatFile, ChatMessage } from './rules'

type MessageRowProps = { message: ChatMessage; isOnline: boolean; onOpenFile: (file: ChatFile) => unknown }

/** One text or file of a conversation, below its day where that begins. */
export function MessageRow({ message, isOnline, onOpenFile }: MessageRowProps) {
  const t = useT()
  // `text` and `file` are independent, so a message may show both. While it is on its way, a note
  // takes the place of the time.
  const { sender, text, file, createdAt, opensDay, isOnItsWay } = message
  return (
    <>
      {opensDay ? (
        <View style={styles.day}>
          <View style={styles.rule} />
          <Text size="size7" weight="semibold" color="light2" text={format(createdAt, 'DD MMMM YYYY')} />
          <View style={styles.rule} />
        </View>
      ) : null}
      <View style={styles.row}>
        <Avatar avatarUrl={sender.avatar} shape="square" size={32} />
        <View style={[styles.presence, isOnline && styles.online]} />
        <View style={styles.content}>
          <Text size="size6" weight="bold" color="dark">
            {`${sender.name}  `}
            <Text size="size6" color="light2" text={isOnItsWay ? t('Sending...') : format(createdAt, 'hh:mm A')} />
          </Text>
          {file ? <MessageFile file={file} onOpen={onOpenFile} /> : null}
          {text ? <Text size="size6" weight="semibold" color="default" text={text} /> : null}
        </View>
      </View>
    </>
  )
}

const { palettes, border } = theme.colors

/**
 * The dot is placed by the avatar's measures. The row's padding of 6 puts the 32 wide avatar at 6
 * to 38 from the top, and the dot spans 31 to 41 there and 25 to 35 from the left, so it juts out
 * by 3 at the lower right corner. Another avatar size or padding needs new values here.
 */
const styles = {
  day: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 6 },
  rule: { flex: 1, height: 1, backgroundColor: border.default },
  row: { flexDirection: 'row', gap: 8, paddingVertical: 6 },
  presence: {
    position: 'absolute',
    top: 31,
    left: 25,
    width: 10,
    height: 10,
    borderWidth: 1,
    borderColor: palettes.white,
    borderRadius: 5,
    backgroundColor: palettes.gray2,
  },
  online: { backgroundColor: palettes.green3 },
  content: { flex: 1, gap: 2 },
} satisfies Record<string, ViewStyle>
