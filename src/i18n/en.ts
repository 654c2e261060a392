// Plain data: the local service reads it too.
export const en = {
  brv_label_save: 'Save',
  brv_label_cancel: 'Cancel',
  brv_label_time_tracker: 'Time Tracker',
  brv_label_scheduling: 'Scheduling',
  brv_label_talents: 'Talents',
  no_result: 'No results found',
  the_field_is_required: 'The {attribute} field is required.',
}
