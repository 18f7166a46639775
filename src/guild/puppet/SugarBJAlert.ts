import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CountAlert, type CountOutcome, type CountQuestion } from '#player/common/CountAlert'
import { POT_BONUS, pot_of } from '../state/puppet/rules'

/** Which sugar she puts into the puppet's pot, and how much. */
export class SugarBJAlert extends CountAlert<undefined> {
  static override readonly S_NAME = 'SugarBJAlert'
  static override readonly oz_support = () => ['api.GHTLSUPPLY', 'api.GHTLSUPPLYBUFF']

  private readonly kinds = ApiTool.getAPI('GHTLSUPPLY')
  private chosen = this.first_owned

  /** Others feed the same pot. When she has, she may go on: with what is left of that sugar, or else with another. */
  override fresh_cview(news?: 'fed'): void {
    if (!news) {
      this.alert_title_t.text = this.question().title
      this.tell_outcome()
      return
    }
    if (!Tools.get_item_num(this.sugar)) this.chosen = this.first_owned
    this.ask()
  }

  /** The first kind that she has; without any, the first of all. */
  private get first_owned(): number {
    const place = this.kinds.findIndex(({ equip_id }) => Tools.get_item_num(equip_id) > 0)
    return Math.max(0, place)
  }

  protected question(): CountQuestion {
    const { level } = retrv('UnionProxy').sugar_data
    const owned = this.kinds.filter(({ equip_id }) => Tools.get_item_num(equip_id) > 0)
    return {
      title: Tools.format(Lang.sugar_pot, level, level * POT_BONUS),
      button: Lang.sugar_feed,
      thing: { type: itemtype.ITEM, id: this.sugar },
      most: Tools.get_item_num(this.sugar),
      judge: 'server',
      choice: this.kinds.map(({ equip_id: id }) => ({ type: itemtype.ITEM, id })),
      // Who has several kinds need not feed one after the other.
      ...(owned.length > 1 && { all: { label: Lang.sugar_all, ask: { t: OZ_NETS.CS_UNIONTL_SUGAR_FEED } } }),
    }
  }

  protected override choose_thing(place: number): void {
    this.chosen = place
  }

  protected outcome(num: number): CountOutcome {
    const { exp } = retrv('UnionProxy').sugar_data
    const { next } = pot_of(ApiTool.getAPI('GHTLSUPPLYBUFF'), exp)
    const more = Tools.format(Lang.sugar_more, num * (this.kinds[this.chosen]?.exp ?? 0))
    return {
      caption: Lang.xiaohao,
      sums: [{ type: itemtype.ITEM, id: this.sugar, num }],
      note: next ? `${more}，${Tools.format(Lang.sugar_next, next - exp)}` : more,
    }
  }

  protected send(num: number): void {
    Tools.cs_data({ t: OZ_NETS.CS_UNIONTL_SUGAR_JX, item_id: this.sugar, num })
  }

  private get sugar(): number {
    return this.kinds[this.chosen]?.equip_id ?? 0
  }
}
