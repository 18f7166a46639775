import { ApiTool } from '#core/tables/ApiTool'
import { levels } from '#core/tools/levels'
import type { AttrObject } from '../../attr/keys'
import { apiProp, plus_percent } from './rules'

/** The bee hive: its level, and that of the bees' skill. */
export interface Hive {
  fchao_lv: number
  sk_lv: number
}

/** The banquet of the palatial garden. */
export interface Banquet {
  level: number
  star: number
}

/** Percent by which the bees' skill raises what the hive adds. */
export const hive_bonus = (skill: number): number =>
  levels.cal_fd_val(ApiTool.getAPINodes('FCHAO_SKILL', { type: 1 }) ?? [], skill, 'honeycomb_add') / 100

export const hive_add = ({ fchao_lv: level, sk_lv }: Hive): AttrObject =>
  plus_percent(apiProp(ApiTool.getAPINode('FENGCHAO', { level })), hive_bonus(sk_lv))

/** Percent by which the stars raise what the banquet adds. */
export const get_hjjy_add = (level: number): number => ApiTool.getAPINode('GARDENEF', { level })?.add ?? 0

export const banquet_add = ({ level, star }: Banquet): AttrObject =>
  plus_percent(apiProp(ApiTool.getAPINode('GARDENSJ', { level })), get_hjjy_add(star))
