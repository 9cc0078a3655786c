import { optionsOf } from '@/common/utils/options'

/** The operator's passenger sections and crew teams, in the order in which the boarding form offers them. */
export const sections = optionsOf(['云州客运段', '临江客运段', '望海客运段', '青岚客运段'])
export const teams = optionsOf(['综合车队', '高铁一队', '高铁二队', '高铁三队', '高铁四队', '高铁五队', '高铁六队', '云青车队', '临望车队'])
