import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './BJAlert.skin.xml'
import { added_text } from './TeamHeroHpRender'

interface Supplying {
  /** The hero. */
  id: number
  /** By item. */
  supply_id: Readonly<Record<string, number>>
}

/** Supplies of this type have no limit. */
const UNLIMITED = 4

/** What supplies of one type add to each attribute, with its limit. */
function sums(
  rows: readonly (Row<'TOWERSUPPLY'> & { count: number })[],
): { key: string; add: number; limit: number }[] {
  const limits = String(rows[0]?.supply_limit ?? '').split('#')
  const added = new Map<string, number>()
  for (const { supply, count } of rows)
    for (const [key = '', value] of supply.split('#').map((entry) => entry.split('|')))
      added.set(key, (added.get(key) ?? 0) + Number(value) * count)
  return [...added].map(([key, add], place) => ({ key, add, limit: Number(limits[place]) || 0 }))
}

/** Asks whether the hero shall have these supplies. */
export class BJAlert extends popup(skin)<Supplying> {
  override init_view_by_type(): void {
    this.oz_evter(this.quere_b, 'touchTap', this.quren_click)
    this.oz_evter(this.quxiao_b, 'touchTap', this.close_self)
    this.fresh_item()
  }

  private fresh_item(): void {
    const { id, supply_id } = this.adata
    const things = Object.entries(supply_id).map(([item, num]) => ({ type: itemtype.ITEM, id: Number(item), num }))
    const supplies = things.flatMap(({ id: equip_id, num: count }) => {
      const row = ApiTool.getAPINode('TOWERSUPPLY', { equip_id })
      return row ? [{ ...row, count }] : []
    })
    const types = [...new Set(supplies.map(({ type }) => type))].sort()
    this.name_t.text = get_hero(retrv('PickStarProxy').team_data[id]?.mid ?? 0)?.hero_name ?? ''
    this.cells.set_data(things)
    this.text_t.textFlow = types.flatMap((type) => this.line_of(supplies.filter((row) => row.type === type)))
  }

  /** "生命+30%（80/100%）", red when some of it would be lost. */
  private line_of(rows: readonly (Row<'TOWERSUPPLY'> & { count: number })[]): TextRun[] {
    const tower = retrv('PickStarProxy')
    const before: Record<string, number | undefined> = {
      ...tower.get_attr_add(this.adata.id),
      ...tower.team_data[this.adata.id],
    }
    const all = sums(rows).map(({ key, add, limit }) => {
      const result = (before[key] ?? 0) + add
      const unit = key === 'hp_prc' || key.endsWith('_PCT') ? '%' : ''
      const bound = limit && rows[0]?.type !== UNLIMITED ? `（${result}${unit}/${limit}${unit}）` : ''
      return { text: added_text(key, add) + bound, over: !!bound && result > limit }
    })
    const textColor = all.some(({ over }) => over) ? colors.red : colors.ink
    return [{ text: `${all.map(({ text }) => text).join('\n')}\n`, style: { textColor } }]
  }

  private quren_click(): void {
    const { id, supply_id } = this.adata
    if (Object.keys(supply_id).length)
      Tools.cs_data({ t: OZ_NETS.CS_TOWER_BJI, id, supply_id: JSON.stringify(supply_id) })
    this.close_self()
  }
}
