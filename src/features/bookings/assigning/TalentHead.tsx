import type { ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { Talent } from '@/api/users'
import { Avatar, globalStyles, LineIcon, Text, theme } from '@/ui'

type TalentHeadProps = {
  talent: Talent
  /** Whether there is a check mark in front; without a value there is no room for one. */
  isMarked?: boolean
  /** Lines below the name. */
  children?: ReactNode
}

/** How a row of talents begins: who it is. */
export const TalentHead = ({ talent, isMarked, children }: TalentHeadProps) => (
  <>
    {isMarked === undefined ? null : (
      <View style={styles.mark}>
        {isMarked ? <LineIcon name="check" size={20} color={theme.colors.palettes.gray3} /> : null}
      </View>
    )}
    <Avatar shape="square" size={32} avatarUrl={talent.avatar_url} />
    <View style={globalStyles.flex1}>
      <Text size="size5" weight="semibold" color="default" numberOfLines={1} text={talent.name || talent.email} />
      {children}
    </View>
  </>
)

const styles = { mark: { width: 20 } } satisfies Record<string, ViewStyle>

/** For the row around it. */
export const TALENT_ROW: ViewStyle = {
  ...globalStyles.borderBottom1,
  flexDirection: 'row',
  alignItems: 'center',
  gap: 12,
  paddingVertical: 10,
}
