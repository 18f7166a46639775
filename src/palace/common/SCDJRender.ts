/*
 * Lists the items that work on a person and draws each as a cell with what is left of it.
 * `effect_rows` turns her record into rows that carry either an end time or a count, with the
 * treasure last, and the row class picks its text by which of the two it finds.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { treasure_of } from '../state/busy'
import { effects_on } from '../state/effects'
import type { Person } from '../state/records'
import skin from './SCDJRender.skin.xml'

/** An item that works on her: until a time, or so many times more. */
export interface EffectRow {
  item_id: number
  res_time?: number
  num?: number
  star?: number | undefined
}

const DAY = OZ_COMMON.TIMESTAMP_DAY

export function effect_rows(who: Person): EffectRow[] {
  const treasure = treasure_of(who)
  // `field` names the property of her record that holds the value; `kind` decides whether it is
  // read as an end time or a count.
  const gifts = effects_on(who, Tools.s_time).map(({ item, field, kind }) => ({
    item_id: item,
    [kind === 'time' ? 'res_time' : 'num']: Reflect.get(who, field),
  }))
  return treasure ? [...gifts, { item_id: treasure, star: retrv('PalaceProxy').bj_info[treasure]?.star }] : gifts
}

/**
 * With more than a day left, days are rounded: 1.4 days reads as 1, 1.5 as 2. Exactly one day
 * still shows as a clock.
 */
const time_left = (seconds: number): string =>
  seconds > DAY ? Tools.format(Lang.effect_days, Math.round(seconds / DAY)) : Tools.format_second(seconds, { full: 1 })

export class SCDJRender extends row(skin)<EffectRow> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', () => Tools.show_tip(this, { type: itemtype.ITEM, id: this.data?.item_id }))
  }

  override oz_dataChanged(): void {
    const { item_id: id = 0, res_time: until = 0, num, star = 0 } = this.data ?? {}
    this.cell.data = { type: itemtype.ITEM, id, star, chicun: 64 }
    // A row without `until` shows its count, and a treasure, having neither, stays blank.
    this.left_t.set_data({ until, text: time_left, over: until ? Lang.effect_over : num ? `×${amount_text(num)}` : '' })
  }
}
