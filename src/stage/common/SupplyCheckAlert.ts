/*
 * Shows what the chosen supplies would add to a hero and sends the request once the player agrees.
 * `fresh_item` joins each item with its supply row and count, groups these by type, and has
 * `line_of` write a text for each type. `line_of` gets its totals from `sums` and the hero's
 * present values from `before`. The subclass supplies the tables and the request.
 */
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import type { Supply } from '../state/tower_rules'
import type { Supplying } from './SuppliesAlert'
import skin from './SupplyCheckAlert.skin.xml'
import { added_text } from './TeamHeroHpRender'

/** Supplies of this type have no limit. */
const UNLIMITED = 4

interface Given extends Supply {
  count: number
}

/** What supplies of one type add to each attribute, with its limit. */
function sums(rows: readonly Given[]): { key: string; add: number; limit: number }[] {
  // The first row's limits serve for the whole type.
  const limits = String(rows[0]?.supply_limit ?? '').split('#')
  const added = new Map<string, number>()
  for (const { supply, count } of rows)
    for (const [key = '', value] of supply.split('#').map((entry) => entry.split('|')))
      added.set(key, (added.get(key) ?? 0) + Number(value) * count)
  // Limits are matched by place, in the order in which attributes first appear. "hp_prc|30#mp|200"
  // with the limits "100#1000" gives hp_prc 100 and mp 1000. A missing limit becomes 0, which
  // means none.
  return [...added].map(([key, add], place) => ({ key, add, limit: Number(limits[place]) || 0 }))
}

/** Asks whether the hero shall have these supplies. */
export abstract class SupplyCheckAlert extends popup(skin)<{ id: number; supply_id: Supplying }> {
  protected abstract supplies(): ReadonlyMap<number, Supply>
  protected abstract hero_name(id: number): string
  /** How she stands, by attribute. */
  protected abstract before(id: number): Readonly<Record<string, number | undefined>>
  protected abstract request(id: number, supply_id: string): Request

  override init_view_by_type(): void {
    this.oz_evter(this.quere_b, 'touchTap', this.quren_click)
    this.oz_evter(this.quxiao_b, 'touchTap', this.close_self)
    this.fresh_item()
  }

  private fresh_item(): void {
    const { id, supply_id } = this.adata
    const quality = (id: number): number => ApiTool.getItem(id)?.Quality ?? 0
    // The best quality comes first, and items without a record last. Later steps keep this order,
    // so the best supply of a type is the one whose limits count.
    const things = Object.entries(supply_id)
      .map(([item, num]) => ({ type: itemtype.ITEM, id: Number(item), num }))
      .sort((one, other) => quality(other.id) - quality(one.id))
    const given = things.flatMap(({ id: item, num: count }) => {
      const row = this.supplies().get(item)
      // An item without a supply row still shows among the cells but adds nothing to the text.
      return row ? [{ ...row, count }] : []
    })
    const types = [...new Set(given.map(({ type }) => type))].sort()
    this.name_t.text = this.hero_name(id)
    this.cells.set_data(things)
    this.text_t.textFlow = types.flatMap((type) => this.line_of(given.filter((row) => row.type === type)))
  }

  /** "生命+30%（80/100%）", red when some of it would be lost. */
  private line_of(rows: readonly Given[]): TextRun[] {
    const before = this.before(this.adata.id)
    const all = sums(rows).map(({ key, add, limit }) => {
      // Rounded to one decimal, so that 0.1 + 0.2 does not show as 0.30000000000000004.
      const result = Number(((before[key] ?? 0) + add).toFixed(1))
      const unit = key === 'hp_prc' || key.endsWith('_PCT') ? '%' : ''
      const bound = limit && rows[0]?.type !== UNLIMITED ? `（${result}${unit}/${limit}${unit}）` : ''
      // At 80 with 30 added and a limit of 100 the result is 110, and the text turns red. Without
      // a bound nothing counts as over.
      return { text: added_text(key, add) + bound, over: !!bound && result > limit }
    })
    // One attribute over its limit colours all the lines of its type.
    const textColor = all.some(({ over }) => over) ? colors.red : colors.ink
    return [{ text: `${all.map(({ text }) => text).join('\n')}\n`, style: { textColor } }]
  }

  private quren_click(): void {
    const { id, supply_id } = this.adata
    if (Object.keys(supply_id).length) Tools.cs_data(this.request(id, JSON.stringify(supply_id)))
    this.close_self()
  }
}
