import globalStyles from '../theme/globalStyles'
import { Avatar } from './Avatar'
import { Text } from './Text'

type PictureAndNameProps = { name: string; avatar_url?: string | null }

/** Somebody in a row of people to choose from. The row sets the gap between the two. */
export const PictureAndName = ({ name, avatar_url }: PictureAndNameProps) => (
  <>
    <Avatar shape="square" size={32} avatarUrl={avatar_url} />
    <Text size="size6" weight="semibold" color="default" numberOfLines={1} text={name} style={globalStyles.flex1} />
  </>
)
