/*
 * Opens a sheet with the export form and closes it once the export has succeeded. The outer
 * component keeps who is exported and whether it is forced; the form inside gets the dates, the
 * errors and the submit from its hook. Every change to the choice travels up through onChoose and
 * returns as a prop. The form has two layouts: fields alone for all staff, or the same fields on
 * top of the list of talents.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { Checkbox, globalStyles, SheetContent, SheetModal, SmallSpinner, WarningBox, type SheetModalProps } from '@/ui'
import { DateMenu } from './DateMenu'
import type { ExportChoice, ExportKind } from './rules'
import { TalentChoice } from './TalentChoice'
import { useExportExcelTimesheet } from './useExportExcelTimesheet'

type TimeSheetExceModalProps = ExportKind & {
  reference: SheetModalProps['reference']
  /** All staff are chosen at first. */
  defaultExportAll?: boolean
}

/** Makes a spreadsheet of the time that talents have worked. */
export function TimeSheetExceModal({ reference, defaultExportAll = false, ...kind }: TimeSheetExceModalProps) {
  const t = useT()
  // Kept above the form, so the choice doesn't depend on the form staying mounted, as the dates
  // do. The props count at the first render alone: a later talentId or defaultExportAll doesn't
  // change what is chosen.
  const [choice, setChoice] = useState<ExportChoice>({
    allowForceStop: false,
    exportAll: defaultExportAll,
    selectedTalents: kind.talentId ? [kind.talentId] : [],
    searchText: '',
  })
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_labele_export_timsheet_excel')}
      headerRightIcon={<></>}
      sheetHeight="88%"
      showBottomButton
      bottomButtonTitle={t('brv_label_export')}
      render={(close) => <ExportForm {...kind} choice={choice} onChoose={setChoice} onExported={close} />}
    />
  )
}

function ExportForm(props: Parameters<typeof useExportExcelTimesheet>[0]) {
  const { choice, isTalent, talentId } = props
  const t = useT()
  const { state, setters, eventHandlers } = useExportExcelTimesheet(props)
  const { onSearchTextChange, handleSelectTalents, onExportTimeSheet } = eventHandlers
  // What remains in dates is the pair of setters that DateMenu takes.
  const { setAllowForceStop, setExportAll, ...dates } = setters

  // Built once for both layouts. With isTalent the checkbox for all staff is left out, so
  // exportAll stays as defaultExportAll set it.
  const fields = (
    <>
      {state.isLoading ? <SmallSpinner /> : null}
      {state.hasWarning ? (
        <View style={globalStyles.marginBottom12}>
          <WarningBox
            title={t('There are unapproved timesheets')}
            reasons={t('brv_label_unapproved_timesheet_error')}
          />
        </View>
      ) : null}
      <DateMenu {...state} {...dates} />
      <Checkbox
        label={t('brv_label_allow_force_export')}
        value={choice.allowForceStop}
        onValueChange={setAllowForceStop}
        style={globalStyles.paddingVertical8}
      />
      {isTalent ? null : (
        <Checkbox
          label={t('brv_label_export_for_all_staff')}
          value={choice.exportAll}
          onValueChange={setExportAll}
          style={globalStyles.paddingVertical8}
        />
      )}
    </>
  )

  // The content scrolls by itself only without the list of talents; with it, the fields are part
  // of the list's header and scroll along there.
  return (
    <SheetContent scrollable={choice.exportAll} loading={state.isLoading} onBottomButtonPress={onExportTimeSheet}>
      {choice.exportAll ? (
        fields
      ) : (
        <TalentChoice
          choice={choice}
          onSearch={onSearchTextChange}
          onToggle={handleSelectTalents}
          error={state.errors.included_ids}
          first={talentId}
        >
          {fields}
        </TalentChoice>
      )}
    </SheetContent>
  )
}
