/*
 * Shows one tile for each role passed in, in the caller's order, and marks the chosen one. The
 * choice lives with the caller: a press only reports the role through onChoose, and the tile
 * lights up once chosen comes back changed.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View } from 'react-native'
import { CUSTOMER, SUPPLIER, TALENT } from '@/api/constants/users'
import { useT } from '@/i18n'
import { ButtonIcon } from '@/ui/controls/ButtonIcon'
import { theme } from '@/ui/theme/theme'

/**
 * Role is derived from these keys, so a role added here becomes allowed in the props at once.
 */
const TILES = {
  [CUSTOMER]: { title: 'brv_label_customer', icon: 'business-outline' },
  [TALENT]: { title: 'brv_label_talent', icon: 'person-outline' },
  [SUPPLIER]: { title: 'brv_label_supplier', icon: 'people-outline' },
} as const

type Role = keyof typeof TILES
/**
 * While chosen is undefined no tile matches and all are drawn inactive.
 */
type RoleTilesProps = { roles: readonly Role[]; chosen?: number; onChoose: (role: Role) => void }

/** Asks a newcomer who they are. */
export function RoleTiles({ roles, chosen, onChoose }: RoleTilesProps) {
  const t = useT()
  const colorOf = (role: Role) => (role === chosen ? colors.palettes.blue3 : colors.text.default)
  return (
    <View role="radiogroup" aria-label={t('brv_label_i_am')} style={{ flexDirection: 'row', marginHorizontal: -4 }}>
      {roles.map((role) => (
        <ButtonIcon
          key={role}
          title={t(TILES[role].title)}
          Icon={<Ionicons name={TILES[role].icon} size={28} color={colorOf(role)} />}
          isActive={role === chosen}
          onPress={() => onChoose(role)}
        />
      ))}
    </View>
  )
}

/**
 * Declared below its use, which works because colorOf runs only during rendering, after the module
 * has loaded.
 */
const { colors } = theme
