/*
 * Receives the player's gifts to the queen of flowers and shows her favour, her place and the
 * leaders from the proxy. A gift button leads through `give` and `while_open` to a request; when
 * the alert with the reward is closed, it calls `fresh_cview` with the kind of gift, and only then
 * does she speak and cheer. Without that argument the same method just draws the numbers again.
 */
import { has_begun } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { COURTING, FANS, gift_prices, JEWELS, RANKED } from '../state/jfs/rules'
import skin from './HuaKuiScreen.skin.xml'

const LEADERS = 3
/** How tall she is at most, and what stands above and below her. */
const TALLEST = 620
const AROUND = 560

const house = () => retrv('JFSProxy')

/** The queen of flowers receives: everybody's gifts are counted, and she has words for each of them. */
export class HuaKuiScreen extends view(skin)<void> {
  static override readonly music = 'music2'
  static override readonly oz_support = () => ['api.PICKCARD', 'api.RANKPOINT']

  override init_view(): void {
    const { id = 0, welfare } = house().hkxx_data ?? {}
    const mid = welfare?.mid ?? 0
    this.figure.role_info = { mid }
    this.oz_fit((height) => {
      // A height of 1100 leaves her 540; from 1180 on she stays at 620.
      this.figure.height = Math.min(TALLEST, height - AROUND)
    })
    this.name_t.text = Tools.get_item_name(itemtype.HERO, mid)
    this.saying.set_data(Lang.queen_greetings)
    this.time_t.set_data({
      until: house().closing,
      text: `${Lang.hd069}{0}`,
      over: Lang.hd070,
      // The buttons go by whether the house is open, so they are drawn again the moment the time
      // runs out.
      done: () => this.fresh_cview(),
    })
    this.oz_evter(this.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'bidding' }))
    this.oz_evter(this.info_b, 'touchTap', () => Tools.pop_view('HeroInfoView', { hero: mid }))
    this.oz_evter(this.rank_b, 'touchTap', () => Tools.pop_view('HKPmAwardAlert'))
    this.oz_evter(this.fresh_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_HUAKUI_FRESH, id }))
    this.oz_evter(this.balls_b, 'touchTap', () => this.while_open(Lang.hd076, () => Tools.pop_view('HKXLiAlert')))
    this.oz_evter(this.fans_b, 'touchTap', () => this.give(FANS))
    this.oz_evter(this.jewels_b, 'touchTap', () => this.give(JEWELS))
    this.fresh_cview()
  }

  /** With the kind of a gift: she has just been given one. */
  override fresh_cview(gift?: number): void {
    const { favor, rank = [], welfare } = house().hkxx_data ?? {}
    const { open } = house()
    // A free gift left over from the event counts for nothing once the house is closed, so neither
    // the caption nor the red dot offers it.
    const free = open && !!favor?.free_num
    const { currency, ...prices } = gift_prices()
    const price = (type: typeof FANS | typeof JEWELS) => `${prices[type]}${Tools.get_item_name(currency, 0)}`
    this.stock_ui.set_data(`${currency}|0`)
    this.favour_t.text = Tools.format(Lang.hkxx07, favor?.favor ?? 0)
    // A place beyond `RANKED` reads the same as having no place at all.
    this.place_t.text = `${Lang.queen_place}${favor?.rank && favor.rank <= RANKED ? favor.rank : Lang.wsb}`
    this.leaders_t.text = rank
      .slice(0, LEADERS)
      .map(({ name, point }, place) => Tools.format(Lang.queen_leader, place + 1, name, point))
      .join('\n')
    this.fans_t.text = free ? Lang.p0023 : open ? `${price(FANS)}（${Lang.hd072}）` : price(FANS)
    this.jewels_t.text = price(JEWELS)
    this.balls_b.dimmed = this.fans_b.dimmed = this.jewels_b.dimmed = !open
    set_tishi(this.fans_b, free)
    set_tishi(this.balls_b, open && Tools.get_tishi(event_dot(COURTING, 'award')))
    if (!gift) return
    // Her own words come as one string, parted by `|`. Without them the general thanks are used;
    // the kinds of gift count from 1, so kind 1 takes the words at index 0.
    const words = welfare?.hero_txt ? welfare.hero_txt.split('|') : Lang.queen_thanks[gift - 1]
    this.saying.set_data(words ?? [])
    this.saying.say()
    this.figure.change_ani('cheer')
  }

  /**
   * The price and the free gift are read anew at the tap, not taken from the caption. Being free
   * applies to `FANS` alone, and gold is offered only where the price is in `YBAO`.
   */
  private give(type: typeof FANS | typeof JEWELS): void {
    const { id = 0, favor } = house().hkxx_data ?? {}
    const { currency, [type]: price } = gift_prices()
    const free = type === FANS && !!favor?.free_num
    this.while_open(Lang.hd075, () => {
      if (free || Tools.get_item_num(0, currency) >= price) Tools.cs_data({ t: OZ_NETS.CS_HUAKUI_PICK, id, type })
      else if (currency === itemtype.YBAO) Tools.offer_gold()
    })
  }

  /** Does it, or says in those words that it is too late. */
  private while_open(too_late: string, deed: () => void): void {
    // Closed can mean two things: an event that has not begun gets its own message, while one that
    // is over, or no event at all, gets the words of the caller.
    const { open, run } = house()
    if (open) deed()
    else Tools.float(run && !has_begun(run) ? Lang.acty_ty004 : too_late)
  }
}
