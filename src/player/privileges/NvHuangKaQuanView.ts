import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { clock } from '#core/tools/clock'
import { Tools } from '#core/tools/Tools'
import { money_text } from '#ui/trade/words'
import { type Gifts, GiftsAlert } from '../common/GiftsAlert'
import { CARDS, charge_row } from '../state/products'

/** The empress cards: bought once, they give something every day. */
export class NvHuangKaQuanView extends GiftsAlert {
  static override readonly S_NAME = 'NvHuangKaQuanView'
  static override readonly oz_support = () => ['api.RECHARGE', `data.${OZ_NETS.CS_NHKQ_INFO}`]

  protected gifts(): Gifts {
    const { res = [], lq = [] } = retrv('GameProxy').nhkq_data ?? {}
    const rows = CARDS.map(({ id, days, daily }, place) => {
      const rest = Math.ceil(((res[place] ?? 0) - clock.s_time) / OZ_COMMON.TIMESTAMP_DAY)
      const card = { text: Lang.card_names[place] ?? '', award: daily, reached: rest > 0, done: rest > 0 && lq[place] }
      const claim = { t: OZ_NETS.CS_NHKQ_LQ, key_id: place + 1 }
      if (rest > 0) return { ...card, claim, note: Tools.format(Lang.card_rest, rest) }
      const note = Tools.format(Lang.card_term, money_text(charge_row(id)?.money ?? 0), days)
      return { ...card, claim, note, label: Lang.r0009, way: () => Tools.notice(OZ_NOTICE.CHECK_RECHARGE, id) }
    })
    return { title: Lang.card_title, banner: 'banner-hall_png?thing:ticket', note: Lang.card_note, rows }
  }
}
