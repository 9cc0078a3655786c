/** The depot service's permission keys. */
export const PERMISSIONS = {
  DISPATH_AB_LIST: 'dispatch:ab:list',
  DISPATH_AB_QUERY: 'dispatch:ab:query',
  DISPATH_AB_EDIT: 'dispatch:ab:edit',
  CLEANING_FEEDBACK_DETAIL: 'cleaning:feedback:detail',
  CLEANING_FEEDBACK_LIST: 'cleaning:feedback:list',
  CLEANING_FEEDBACK_ADD: 'cleaning:feedback:addForPassengerSection',
  CLEANING_FEEDBACK_DELETE: 'cleaning:feedback:delete',
  CLEANING_FEEDBACK_RECHECK: 'cleaning:feedback:passengerSectionRecheck',
  APP_TEAM_PLAN_LIST: 'appTeam:plan:list',
  APP_TEAM_PLAN_EDIT: 'appTeam:plan:edit',
  APP_TEAM_PLAN_QUERY: 'appTeam:plan:query',
  CLEANING_BOTTOM_MAPPING_ADD: 'cleaning:bottomMapping:add',
  CLEANING_BOTTOM_MAPPING_DELETE: 'cleaning:bottomMapping:delete',
  CLEANING_BOTTOM_MAPPING_SELECT: 'cleaning:bottomMapping:select',
  CLEANING_SUPPLY_DETAIL: 'cleaning:supply:detail',
  CLEANING_SUPPLY_LIST: 'cleaning:supply:list',
  CLEANING_SUPPLY_ADD: 'cleaning:supply:add'
} as const
