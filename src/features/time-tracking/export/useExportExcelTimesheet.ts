/*
 * Holds the dates of the export form, checks the request and sends it. The choice itself lives
 * with the caller and is replaced through onChoose. On submit, exportOf builds the payload,
 * validation runs on that payload, and only then does the mutation start. A refusal for unapproved
 * sheets becomes a warning in the form; other failures go to the common handler.
 */
import { useState } from 'react'
import { helpers, mutations, useUserSettingsContext, validators } from '@/api'
import { useValidate } from '@/ui'
import { exportOf, isUnapproved, toggled, type ExportChoice, type ExportKind } from './rules'

type ExportForm = ExportKind & {
  choice: ExportChoice
  onChoose: (choice: ExportChoice) => void
  /** The spreadsheet is there. */
  onExported: () => void
}

/** The form with which time sheets become a spreadsheet. */
export function useExportExcelTimesheet({ choice, onChoose, onExported, ...kind }: ExportForm) {
  const { getActiveDeptID } = useUserSettingsContext()
  const { errors, correcting, validateSubmit } = useValidate(validators.scheduling.exportTimeSheetConstraints)
  const exporting = mutations.timesheets.useExportTimesheetPdf()
  const [startDate, setStartDate] = useState<Date | null>(null)
  const [endDate, setEndDate] = useState<Date | null>(null)
  const [hasUnapproved, setHasUnapproved] = useState(false)

  // Merges into the choice of this render, so of two calls in one handler the second would undo
  // the first.
  const change = (changes: Partial<ExportChoice>) => onChoose({ ...choice, ...changes })

  const onExportTimeSheet = () => {
    const request = exportOf(kind, choice, { startDate, endDate, departmentId: getActiveDeptID })
    // Nobody would mean everybody to the server.
    const excludes = choice.exportAll ? (['included_ids'] as const) : []
    // With exportAll the payload has no included_ids, hence the exclusion.
    return validateSubmit({ ...request.payload, excludes }, () => {
      // Takes away the warning of an earlier attempt before the next answer arrives.
      setHasUnapproved(false)
      return helpers.submit(exporting, request, {
        onSuccess: onExported,
        onError: (error) => {
          if (isUnapproved(error)) setHasUnapproved(true)
          else helpers.handleResponse().onError(error)
        },
      })
    })
  }

  // The names given to correcting are payload fields, the same keys the form reads its errors by.
  // Ticking all staff and choosing a talent both concern included_ids. The warning hides as soon
  // as forcing is ticked.
  return {
    state: {
      startDate,
      endDate,
      errors,
      isLoading: exporting.isPending,
      hasWarning: hasUnapproved && !choice.allowForceStop,
    },
    setters: {
      setStartDate: correcting(setStartDate, 'from'),
      setEndDate: correcting(setEndDate, 'to'),
      setAllowForceStop: (allowForceStop: boolean) => change({ allowForceStop }),
      setExportAll: correcting((exportAll: boolean) => change({ exportAll }), 'included_ids'),
    },
    eventHandlers: {
      onSearchTextChange: (searchText: string) => change({ searchText }),
      handleSelectTalents: correcting(
        (id: number) => change({ selectedTalents: toggled(choice.selectedTalents, id) }),
        'included_ids',
      ),
      onExportTimeSheet,
    },
  }
}
