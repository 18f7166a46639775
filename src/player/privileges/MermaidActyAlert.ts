/*
 * Lists the daily gifts that start with her first payment and gives each row its state from two
 * values in the proxy. Until the days run, a recharge button is offered instead.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { type Gifts, GiftsAlert, to_recharge } from '../common/GiftsAlert'

/** Seven days of gifts, from her first payment on. */
export class MermaidActyAlert extends GiftsAlert {
  static override readonly S_NAME = 'MermaidActyAlert'
  static override readonly stands_alone = true
  static override readonly oz_support = () => ['api.ACT_RENYU_DAILYAWARD', 'api.CMWDUNLOCK']

  protected gifts(): Gifts {
    const { user_sc, mermaid_day } = retrv('GameProxy')
    // The second value is the last day taken, 0 if absent. With 2 taken and mermaid_day 3, days 1
    // and 2 are done and only day 3 is reached.
    const [runs, taken = 0] = user_sc
    const days = ApiTool.getAPI('ACT_RENYU_DAILYAWARD')
    // The note names the first award of the first day.
    const hero = awards.get_cost(days[0]?.award)
    return {
      title: Lang.week_title,
      banner: 'banner-pond_png?thing:gift',
      note: Tools.format(Lang.week_note, Tools.get_item_name(hero.type, hero.id)),
      button: runs ? undefined : to_recharge(),
      rows: days.map(({ day, award }) => ({
        text: Tools.format(Lang.week_day, day),
        award,
        reached: day === mermaid_day,
        done: day <= taken,
        claim: { t: OZ_NETS.CS_MERMAID_LQ, key_id: day },
        too_early: runs && !mermaid_day ? Lang.r0015 : Lang.schong04,
      })),
    }
  }
}
