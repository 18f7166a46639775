/*
 * Joins the names of funds from table words. For the STORY act the kind is the title of its story
 * row, or empty if there is none; for others it is a word chosen by type.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { story_row } from '#stage/state/side_stories'
import { type FundRow, STORY } from '../state/funds/families'

export const kind_name = ({ act_id, type }: Pick<FundRow, 'act_id' | 'type'>): string =>
  act_id === STORY ? (story_row(type)?.title ?? '') : Lang.acty102_02[type]

/** "一级等级进阶基金" */
export const tier_name = (row: FundRow): string =>
  [Lang.numword2[row.order], Lang.acty102_04, kind_name(row), Lang.acty102_11, Lang.acty102_03].join('')

export const order_name = (order: number): string => Tools.num2chinese(order) + Lang.acty102_04
