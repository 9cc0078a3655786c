/** The depot service's permission keys that the screens ask for. */
export const PERMISSIONS = {
  CLEANING_FEEDBACK_DETAIL: 'cleaning:feedback:detail',
  CLEANING_FEEDBACK_LIST: 'cleaning:feedback:list',
  CLEANING_FEEDBACK_ADD: 'cleaning:feedback:addForPassengerSection',
  CLEANING_FEEDBACK_DELETE: 'cleaning:feedback:delete',
  CLEANING_FEEDBACK_RECHECK: 'cleaning:feedback:passengerSectionRecheck',
  CLEANING_BOTTOM_MAPPING_ADD: 'cleaning:bottomMapping:add',
  CLEANING_BOTTOM_MAPPING_DELETE: 'cleaning:bottomMapping:delete'
} as const
