// Plain data: the local service reads it too.
import type { en } from './en'

export const se: Record<keyof typeof en, string> = {
  brv_label_save: 'Spara',
  brv_label_cancel: 'Avbryt',
  brv_label_time_tracker: 'Rapportering av tid',
  brv_label_scheduling: 'Schemaläggning',
  brv_label_talents: 'Talanger',
  no_result: 'Inga resultat hittades',
  the_field_is_required: 'Fältet {attribute} är obligatoriskt.',
}
