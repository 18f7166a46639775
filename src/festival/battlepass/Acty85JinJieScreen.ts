/*
 * Shows one tier of the pass at a time and sells it. fresh_cview() fills the tabs, and draw() puts
 * the chosen tier's price, awards and standing into the pack, reading the proxy afresh each time.
 * buy() gets the price that draw() worked out, and asks before anything is ordered.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { DISCOUNT, other_things, TIERS, tier_offer, tier_price, tier_row } from '../state/battlepass/pass'
import skin from './Acty85JinJieScreen.skin.xml'

const PICTURES = ['thing-gown_png', 'thing-crown_png']
const SCENES = ['scene-wardrobe_jpg', 'scene-harbour_jpg?time:night']

/** The tiers of the pass: each opens its paid side, and brings something at once. */
export class Acty85JinJieScreen extends view(skin)<void> {
  static override readonly S_NAME = 'Acty85JinJieScreen'
  static override readonly oz_support = () => ['api.POLICYADVANCE', 'api.POLICYAWARDSHOW']

  override screen_all = true

  override init_view(): void {
    this.title_t.text = Lang.pass_tiers
    this.oz_evter(this.back_b, 'touchTap', () => retrv('Acty85Proxy').enter())
    this.oz_evter(this.more_b, 'touchTap', () => Tools.pop_view('Acty85DJYLAlert'))
    this.fresh_cview()
  }

  /**
   * The taps are set in init_view() alone, so this can run again without adding them twice.
   */
  override fresh_cview(): void {
    const data = TIERS.map((type) => ({ type, txt: Lang.acty85_jinjie_tips[1][type] }))
    this.tab_ui.set_list({ data }, this.draw, this)
    this.draw()
  }

  private draw(): void {
    const { run, shzl_info } = retrv('Acty85Proxy')
    // The tab carries the tier itself, so the list has to be set before draw() is called.
    const type = Number(this.tab_ui.type)
    const row = tier_row(run, type)
    const offer = tier_offer(run, type)
    // What she pays depends on how many DISCOUNT items she holds. The pack gets it beside the full
    // price, as "full|paid".
    const paid = tier_price(offer, get_item_num(DISCOUNT))
    // Row 0 keeps three names in one string: "a#b#c" gives all = a, suit = b and things = c.
    // Without that row all three are undefined.
    const [all, suit, things] = tier_row(run, 0)?.name.split('#') ?? []
    const bought = shzl_info.jjType === type
    // With jjType 2, tier 1 is locked and tier 2 shows as bought; a jjType of 0 locks neither.
    const other = shzl_info.jjType > 0 && !bought
    const thing = other_things(run).find(({ tier }) => tier === type)
    this.more_ui.visible = !!thing
    // Tiers count from 1 and pictures from 0, so tier 2 takes PICTURES[1].
    if (thing) this.more_ui.set_data({ ...thing, num_show: thing.num > 1, mp_res: PICTURES[type - 1] })
    this.pack_ui.set_data({
      id: type,
      name: Lang.acty85_jinjie_tips[1][type],
      award: row?.award ?? '',
      price: `${offer.full}|${paid}`,
      currency: itemtype.ZIJIN,
      limit: 1,
      bought: Number(bought),
      tag: bought ? Lang.acty102_06 : undefined,
      locked: other && Lang.pass_other_tier,
      note: [
        Tools.format(Lang.pass_tier_note, all, suit, things),
        Tools.format(Lang.acty85_jinjie_list[3], offer.levels),
      ].join('\n'),
      picture: PICTURES[type - 1] ?? '',
      scene: SCENES[type - 1],
      buy: () => this.buy(type, paid),
    })
  }

  private buy(type: number, price: number): void {
    const { run: act_id, is_jinjie } = retrv('Acty85Proxy')
    const [question, names] = Lang.acty85_jinjie_tips
    // The order counts: an owned tier ends it before money is looked at, and too little zijin
    // leads to the offer of more before she is asked to confirm.
    if (is_jinjie) Tools.float(Lang.acty85_jinjie_cb_tips[3])
    else if (get_item_num(0, itemtype.ZIJIN) < price) Tools.offer_zijin()
    else
      Tools.ask_first(Tools.format(question, price, names[type]), { t: OZ_NETS.CS_SHZL_JINJIE, act_id, jinjie: type })
  }
}
