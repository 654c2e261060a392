/*
 * Opens a sheet with the user's departments and stores the one that is pressed as the
 * department_id setting. The list and the active mark are both read from the user settings
 * context, so the mark moves when that context changes. When the list is empty, Departments
 * decides between the plain empty message and Awaited, which asks for the profile and renews the
 * user when it arrives.
 */
import { useEffect } from 'react'
import { View, type ViewStyle } from 'react-native'
import { queries, useUserSettingsContext } from '@/api'
import type { DepartmentName } from '@/api/departments'
import { departmentChoices } from '@/api/helpers/departmentChoices'
import { renewUser } from '@/api/session'
import { useT } from '@/i18n'
import {
  globalStyles,
  ListEmptyComponent,
  LongList,
  SheetModal,
  Spinner,
  Text,
  theme,
  Touchable,
  type SheetModalProps,
} from '@/ui'

/** Chooses the active department; stays open so that the choice can be seen. */
export function DepartmentSheet({ reference }: Pick<SheetModalProps, 'reference'>) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_choose_department')}
      headerRightIcon={<></>}
      childrenContentContainerStyle={globalStyles.width100}
    >
      <Departments />
    </SheetModal>
  )
}

function Departments() {
  // A null department id alone doesn't mean waiting: the user must also have one of the three
  // roles. Without a role the ordinary empty message appears instead of a spinner.
  const { currentUSer, getActiveDeptID, updateUserSettings, isCustomer, isTalent, isSupplier } =
    useUserSettingsContext()
  // After a change of server it has yet to tell them.
  const areAwaited = getActiveDeptID === null && (isCustomer || isTalent || isSupplier)
  // The empty component is passed as a component, not an element, so Awaited mounts, and its query
  // hook runs, only when the list renders it.
  return (
    <LongList
      data={departmentChoices(currentUSer)}
      keyExtractor={({ id }) => String(id)}
      ListEmptyComponent={areAwaited ? Awaited : ListEmptyComponent}
      renderItem={({ item }) => (
        <DepartmentRow
          department={item}
          isActive={item.id === getActiveDeptID}
          onPress={() => updateUserSettings('department_id', item.id)}
        />
      )}
    />
  )
}

/** The server may have been out of reach when it was first asked: the user is taken over as soon as it answers. */
function Awaited() {
  // The id comes from the same context as the departments, so the profile asked for is that of the
  // active user.
  const { getActiveUserID: id } = useUserSettingsContext()
  const profile = queries.auth.useCurrentUserProfile({ id })
  const { isSuccess, isFetching, error } = profile
  // Depends on isSuccess alone, so the user is renewed once when the query first succeeds, or
  // right on mount if the answer is already there. Later refetches that stay successful don't
  // trigger it again.
  useEffect(() => {
    if (isSuccess) void renewUser()
  }, [isSuccess])
  // The error gives way to the spinner during a new attempt. After success the spinner stays until
  // the context no longer counts as awaited and the list swaps this component out.
  return error && !isFetching ? <ListEmptyComponent query={profile} /> : <Spinner />
}

/**
 * The result of onPress is ignored, so the row doesn't wait for the setting to be stored.
 */
type DepartmentRowProps = { department: DepartmentName; isActive: boolean; onPress: () => unknown }

function DepartmentRow({ department, isActive, onPress }: DepartmentRowProps) {
  const t = useT()
  return (
    <Touchable onPress={onPress} hitSlop={0} aria-selected={isActive} style={styles.row}>
      <View style={styles.text}>
        <Text size="size5" color="default" text={department.name} />
        <Text size="size7" color="light" text={`ID: ${department.id}`} />
      </View>
      {isActive && (
        <View style={styles.pill}>
          <Text size="size8" weight="bold" color="white" text={t('brv_label_active').toUpperCase()} />
        </View>
      )}
    </Touchable>
  )
}

/**
 * The text takes the free width, which keeps the pill at the right edge.
 */
const styles = {
  row: { ...globalStyles.borderBottom1, flexDirection: 'row', alignItems: 'center', padding: 16 },
  text: { flex: 1, gap: 2 },
  pill: { backgroundColor: theme.colors.palettes.blue3, borderRadius: 10, paddingHorizontal: 8, paddingVertical: 3 },
} satisfies Record<string, ViewStyle>
