/*
 * Draws one lamp with its level, cost and buttons, and sends the requests that light or raise it.
 * Each change of data recomputes `can_up` from the price of the next level, and the lighting and
 * raising taps read that flag later through `ask`. The view changes no level itself: it sends a
 * request and draws again when new data arrives.
 */
import { retrv } from '#core/facade/proxies'
import { shortage } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { lamp_ladder } from '#hero/state/awakening/lamp_rules'
import { play_then } from '#ui/base/play_then'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import skin from './DengRender.skin.xml'
import { type LampRowData, lamp_picture } from './lamp'

const ONE_LEVEL = 1
const ALL_LEVELS = 2
const EFFECTS = ['', 'jnsj', 'xwcljsuo']

/** A lamp of the hero who is trained. */
export class DengRender extends row(skin)<LampRowData> {
  private can_up = true

  /**
   * The handlers read `this.data` at the time of the tap, so binding them once is enough.
   */
  override init_render(): void {
    this.oz_evter(this.skill_p, 'touchTap', () => this.data && Tools.pop_view('JZDengAlert', this.data))
    this.oz_evter(this.js_b, 'touchTap', () =>
      this.ask(Lang.scfy054, (mid, rapt_id) => Tools.cs_data({ t: OZ_NETS.CS_510_JIE, mid, rapt_id })),
    )
    this.oz_evter(this.sj_b, 'touchTap', () => this.raise(ONE_LEVEL))
    this.oz_evter(this.yjsj_b, 'touchTap', () => this.raise(ALL_LEVELS))
  }

  override oz_dataChanged(): void {
    const { data } = this
    if (!data) return
    // A lamp without `info` counts as level 0, which is dark.
    const level = Number(data.info?.level ?? 0)
    const ladder = lamp_ladder(data)
    const at_top = level >= ladder.top
    const cost = ladder.cost(level, level + 1)
    const num = cost[0]?.num ?? 0
    const has = Tools.get_item_num(data.equip_level)
    // This covers one step, from `level` to `level + 1`. The button for raising by all levels
    // relies on the same flag, so it needs no more than the price of one level.
    this.can_up = !shortage(cost)
    this.skill_p.source = lamp_picture(data.id)
    this.name_t.text = data.name
    this.level_t.text = level ? `${Lang.xy00024}${level}` : Lang.templetest008
    this.cost_g.visible = !at_top
    this.cost_p.source = `item${data.equip_level}_png`
    this.cost_t.textFlow = [
      { text: amount_text(has), style: { textColor: this.can_up ? colors.softInk : colors.red } },
      { text: `/${amount_text(num)}` },
    ]
    this.js_b.present = !level
    // Level 0 offers lighting, a level between 0 and the top offers both ways of raising, and the
    // top offers neither.
    this.sj_b.present = this.yjsj_b.present = level > 0 && !at_top
    this.max_t.visible = at_top
    const effect = EFFECTS[data.flag ?? 0]
    // The flag is taken off the data object itself, so drawing the same object again does not
    // replay the effect. Flag 2 plays 'xwcljsuo'; a missing flag picks the empty first entry and
    // plays nothing.
    delete data.flag
    if (effect) play_then(this, { name: effect, on: this.ef_g }, () => {})
  }

  private raise(type: number): void {
    this.ask(Lang.scfy040, (mid, rapt_id) => Tools.cs_data({ t: OZ_NETS.CS_510_UP, type, mid, rapt_id }))
  }

  /**
   * The shortage is tested before the hero, so `short` floats even when no hero is chosen. With
   * enough in the bag but no hero or data, nothing is sent.
   */
  private ask(short: string, send: (mid: number, rapt_id: number) => void): void {
    const hero = retrv('HeroProxy').get_chero_info()
    if (!this.can_up) Tools.float(short)
    else if (hero && this.data) send(hero.mid, this.data.id)
  }
}
