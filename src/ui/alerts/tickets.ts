import { find_proxy } from '#core/facade/proxies'
import { itemtype, TICKET_TYPE } from '#core/names/items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { colors } from '#ui/theme/colors'

export enum TicketState {
  claimable = 1,
  elsewhere = 2,
  /** All claims of today are used. */
  used = 3,
}

/** Where tickets come from: a treasure that grants some each day, or a mode that hands them out. */
export interface TicketWayRow {
  type: number
  state: TicketState
  /** Claims used and allowed. */
  has_num?: number
  max_num?: number
  name?: string
  /** The item that the treasure is made of. */
  hero_equip_id?: number
  /** What it grants, and its own name for the player. */
  item_name?: string
  xt_name?: string
  /** Instead of the row's own words, and on its button. */
  txtflow?: TextRun[] | string
  btxt?: string
}

/** The mode that also hands out the tickets of this treasure. */
const WITH_ASURA = 3
const ONLY_DAY_AND_NIGHT = 104

const keyword = (text: string): TextRun[] => Tools.setKeywordColor2(text, [colors.red])

function of_treasure(type: number): TicketWayRow {
  const kind = ApiTool.getAPINode('BAOJUTYPE', { type })
  const { has_num, owned } = claims_of(type)
  const max_num = Number(kind?.award_limit) || 0
  const state = owned ? (max_num <= has_num ? TicketState.used : TicketState.claimable) : TicketState.elsewhere
  const award = Tools.get_cost(kind?.award)
  return {
    type,
    state,
    has_num,
    max_num,
    item_name: Tools.get_item_name(award.type, award.id),
    ...(kind && { name: kind.name, hero_equip_id: kind.hero_equip_id }),
    xt_name: Lang.spark32[type - 1] ?? kind?.name ?? '',
    ...(type === WITH_ASURA && state === TicketState.elsewhere && { txtflow: keyword(Lang.xlsl17) }),
  }
}

function claims_of(type: number): { has_num: number; owned: boolean } {
  const palace = find_proxy('PalaceProxy')
  const treasures = ApiTool.getAPINodes('BAOJU', { type }) ?? []
  const owns = ({ id }: Row<'BAOJU'>): boolean => !!palace?.bj_info?.[id]
  return { has_num: Number(palace?.get_noble_use?.(type)) || 0, owned: treasures.some(owns) }
}

export function ticket_rows(kinds: readonly number[]): TicketWayRow[] {
  const elsewhere = { state: TicketState.elsewhere }
  if (kinds.length === 1 && kinds[0] === ONLY_DAY_AND_NIGHT)
    return [{ ...elsewhere, type: TICKET_TYPE.zhouye, txtflow: Lang.kfjjc304, btxt: Lang.kfjjc305 }]
  return kinds.flatMap((type) => [
    of_treasure(type),
    ...(type === WITH_ASURA
      ? [{ ...elsewhere, type: TICKET_TYPE.xiuluo, txtflow: Lang.xlsl14, btxt: Lang.xlsl15 }]
      : []),
  ])
}

/** What the row says. */
export function ticket_words(row: TicketWayRow): TextRun[] | string {
  const { state, txtflow, name, xt_name, has_num, max_num, item_name } = row
  const fill = (text: string, ...values: unknown[]): TextRun[] =>
    Tools.setKeywordColor2(Tools.format(text, ...values), [colors.red, colors.green])
  if (state === TicketState.claimable) return fill(Lang.spark12, name, max_num, item_name)
  if (state === TicketState.used) return fill(Lang.spark15, name, has_num, max_num, item_name)
  return txtflow ?? fill(Lang.spark14, xt_name, item_name)
}

export const thing_of = (row: TicketWayRow): object => ({ type: itemtype.ITEM, id: row.hero_equip_id })
