/*
 * Shows a food as a single item with a countdown to its expiry, and gives the countdown a request
 * to send to the server when it is done.
 */
import { itemtype } from '#core/names/items'
import type { Food } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import skin from './TongPaoFoodRender.skin.xml'

const DAY = 86_400
const HOUR = 3600

/**
 * Days are rounded down and hours up: 90,000 seconds show as 1 day, 3,601 as 2 hours, so the last
 * hour never reads as 0.
 */
const short_time = (left: number): string =>
  left >= DAY ? `${Math.floor(left / DAY)}${Lang.ld040}` : `${Math.ceil(left / HOUR)}${Lang.ld041}`

/** A food, and how long it keeps. */
export class TongPaoFoodRender extends row(skin)<Food> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { food_id: id, expire_time: until } = this.data
    this.cell.set_data([{ type: itemtype.ITEM, id, num: 1 }])
    const done = () => Tools.cs_data({ t: OZ_NETS.CS_TONGPAO_FOOD_DAOQI, skip: true })
    this.time_t.set_data({ until, text: short_time, over: '', done })
  }
}
