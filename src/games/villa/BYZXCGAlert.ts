import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import type { CompareLine } from '#ui/growth/CompareRender'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { band_of, type GiftBand } from '../state/villa/rules'

const DAY = 1440

/** How many of a gift a band brings in a day: bands differ in how often they do. */
function in_a_day(band: GiftBand | undefined, type: number, id: number): number {
  const gift = band && awards.get_award(band.awards).find((each) => each.type === type && each.id === id)
  return gift && band ? Math.floor((gift.num * DAY) / band.minute) : 0
}

/** Her villa is furnished anew: what it is worth now, and what the magpies bring more, or less. */
export class BYZXCGAlert extends ResultAlert<{ pre_hld: number; new_hld: number }> {
  static override readonly S_NAME = 'BYZXCGAlert'
  static override readonly oz_support = () => ['api.FURNITURE_SHOW_AWARDS']

  protected result(): Result {
    const { pre_hld, new_hld } = this.adata
    const [before, after] = [pre_hld, new_hld].map((worth) => (worth ? band_of(worth) : undefined))
    const kinds = awards.costhb([before, after].flatMap((band) => (band ? awards.get_award(band.awards) : [])))
    const gifts = kinds.map(({ type, id }): CompareLine => {
      const name = Tools.format(Lang.villa_daily, Tools.get_item_name(type, id))
      return { name, now: in_a_day(before, type, id), next: in_a_day(after, type, id) }
    })
    return {
      title: Lang.villa_done,
      picture: { source: 'unit101_png', width: 200, height: 200 },
      names: [''],
      lines: [{ name: Lang.villa_worth, now: pre_hld, next: new_hld }, ...(before === after ? [] : gifts)],
    }
  }

  protected override closed(): void {}
}
