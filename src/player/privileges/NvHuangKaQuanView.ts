/*
 * Lists the empress cards, each as a row that can be claimed while the card runs and bought while
 * it does not. card_of() makes the common part from the proxy's data, and gifts() adds price and
 * way to buy for cards that are not running.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { server_clock } from '#core/tools/server_clock'
import { Tools } from '#core/tools/Tools'
import type { Claimable } from '#ui/awards/ClaimRender'
import { charge_text } from '#ui/trade/words'
import { type Gifts, GiftsAlert } from '../common/GiftsAlert'
import { CARDS, charge_row, EVENT_CARD } from '../state/products'

/**
 * The place is the index into the proxy's lists, while the request counts from 1: place 0 claims
 * key_id 1.
 */
function card_of(place: number, award: string): Claimable {
  const { nhkq_data } = retrv('GameProxy')
  const reached = retrv('GameProxy').card_runs(place)
  // Rounded up, so 2.2 days left are told as 3. A missing end counts as 0, which makes the rest
  // negative and leaves the note empty.
  const rest = Math.ceil(((nhkq_data?.res[place] ?? 0) - server_clock.s_time) / OZ_COMMON.TIMESTAMP_DAY)
  return {
    text: Lang.card_names[place] ?? '',
    note: rest > 0 ? Tools.format(Lang.card_rest, rest) : '',
    award,
    reached,
    done: reached && nhkq_data?.lq[place],
    claim: { t: OZ_NETS.CS_NHKQ_LQ, key_id: place + 1 },
  }
}

/** The empress cards: bought once, they give something every day. */
export class NvHuangKaQuanView extends GiftsAlert {
  static override readonly S_NAME = 'NvHuangKaQuanView'
  static override readonly oz_support = () => ['api.RECHARGE', `data.${OZ_NETS.CS_NHKQ_INFO}`]

  protected gifts(): Gifts {
    const rows = CARDS.map(({ id, days, daily }, place) => {
      const card = card_of(place, daily)
      if (card.reached) return card
      const charge = charge_row(id)
      const note = charge ? Tools.format(Lang.card_term, charge_text(charge), days) : ''
      const unsold = Tools.why_unsold()
      // While nothing can be sold, the row gives the reason instead of a button to buy.
      if (unsold) return { ...card, note, too_early: unsold }
      return { ...card, note, label: Lang.r0009, way: () => Tools.notice(OZ_NOTICE.CHECK_RECHARGE, id) }
    })
    // The event's card cannot be bought here, so it joins the list only while it runs.
    const of_event = card_of(EVENT_CARD, '')
    return {
      title: Lang.card_title,
      banner: 'banner-hall_png?thing:ticket',
      note: Lang.card_note,
      rows: of_event.reached ? [...rows, of_event] : rows,
    }
  }
}
