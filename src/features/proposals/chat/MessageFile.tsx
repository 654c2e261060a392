/*
 * Shows a file of a message as a cropped picture, or as a tile with an icon and its name. Either
 * form hands the whole file to `onOpen`, which decides how to open it.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useState } from 'react'
import { Image, type ImageStyle, type ViewStyle } from 'react-native'
import { FileIcon, globalStyles, Text, theme, Touchable } from '@/ui'
import type { ChatFile } from './rules'

type MessageFileProps = { file: ChatFile; onOpen: (file: ChatFile) => unknown }

/** A part of a picture, or a tile: a press opens the whole file. */
export function MessageFile({ file, onOpen }: MessageFileProps) {
  const { name, type, link } = file
  // Holds the link that failed, not a mere flag: when the file gets another link, the two differ
  // and the picture is tried again.
  const [brokenLink, setBrokenLink] = useState<string>()
  if (type === 'image' && link && link !== brokenLink) {
    return (
      <Touchable accessibilityLabel={name} hitSlop={0} onPress={() => onOpen(file)} style={globalStyles.alignSelfStart}>
        <Image
          aria-hidden
          source={{ uri: link }}
          resizeMode="cover"
          onError={() => setBrokenLink(link)}
          style={styles.picture}
        />
      </Touchable>
    )
  }
  // Also takes images without a link and those that failed to load. Such an image borrows the
  // 'docx' icon. Without a link the tile can't be pressed; after a failed load it still can, as
  // the link is there.
  return (
    <Touchable accessibilityLabel={name} disabled={!link} hitSlop={0} onPress={() => onOpen(file)} style={styles.tile}>
      {type === 'video' ? (
        <MaterialIcons name="movie" size={30} color={theme.colors.palettes.blue3} />
      ) : (
        <FileIcon kind={type === 'image' ? 'docx' : type} />
      )}
      <Text size="size6" color="default" numberOfLines={2} text={name} style={{ flexShrink: 1 }} />
    </Touchable>
  )
}

const styles = {
  // Always as high, so that nothing moves when the picture comes.
  picture: { width: 200, height: 150, borderRadius: 8, backgroundColor: theme.colors.background.dark } as ImageStyle,
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    padding: 8,
    borderWidth: 1,
    borderColor: theme.colors.border.default,
    borderRadius: 8,
  } as ViewStyle,
}
