/*
 * Lets the player hold heroes of one lineup back and feed the training that speeds them up. The
 * entries are built once when the popup opens, and the rows change their shares in place. Each
 * change comes back as a refresh of type 'speed', which numbers the entries anew after a short
 * wait. Nothing reaches the server until the save button compares the shares with the saved ones
 * and asks for consent.
 */
import { FightTools } from '#core/battle/FightTools'
import { retrv } from '#core/facade/proxies'
import { by_exp_segments } from '#core/growth/curve'
import { OZ_COMMON } from '#core/names/common'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { FULL_SHARE, in_order_of_action } from '../state/lineups'
import { type SpeedShareEntry, TENTHS, TZSpeedRender } from './TZSpeedRender'
import skin from './TZSpeedView.skin.xml'

const ORDER = 1
const TRAINING = 2
/** The order follows a slider after so many ms. */
const SETTLE = 100
const SPARKS = [
  { x: 288, y: 38 },
  { x: 288, y: 78 },
]

/** In which order the heroes of a lineup act, and the training that makes all of them faster. */
export class TZSpeedView extends popup(skin)<{ team_id?: number } | undefined> {
  static override readonly oz_support = () => ['api.SPEEDEXP', 'api.SPEEDLV']

  private readonly team_id = this.adata?.team_id ?? lingyao_team.default
  private arr: SpeedShareEntry[] = []
  private last_lv = 0
  private reorder = 0

  override init_view_by_type(): void {
    const data = [
      { txt: Lang.tzspeed01, type: ORDER },
      { txt: Lang.tzspeed02, type: TRAINING },
    ]
    this.type_list.set_list({ data, width: 145 }, () => {
      this.currentState = this.type_list.type === TRAINING ? 'training' : ''
    })
    this.hero_list.renderer = TZSpeedRender
    this.oz_evter(this.save_b, 'touchTap', this.confirm)
    this.oz_evter(this.sm_b, 'touchTap', () => {
      const flow = Tools.setKeywordColor2(Lang.speed02, [colors.gold, colors.rose])
      Tools.show_tip(this.sm_b, { type: 'text', flow, width: 424 })
    })
    this.arr = this.entries()
    this.set_order()
    this.fresh_py()
  }

  override fresh_cview({ type }: { type?: 'speed' | 'speedyc' } = {}): void {
    // Only the first change starts the timer; later ones within the 100 ms find a timer id and add
    // nothing. set_order puts the id back to 0, without which no further change would be followed.
    if (type === 'speed') this.reorder ||= this.oz_time(this.set_order, this, SETTLE)
    else {
      // Has to come before fresh_py, which overwrites last_lv with the new level and would hide
      // the rise.
      if (retrv('HeroProxy').user_speed_level > this.last_lv) Tools.show_jl_ef(this, this.yc_g, SPARKS)
      this.fresh_py()
    }
  }

  private entries(): SpeedShareEntry[] {
    const { team_id } = this
    const hproxy = retrv('HeroProxy')
    const team_info = FightTools.get_team_info({ team_id })
    // Ids without a hero record are dropped by the empty array. The order stays 0 until set_order
    // has run.
    return hproxy
      .fighters_of(team_id)
      .heroes.flatMap((id) => hproxy.heroes[id] ?? [])
      .map((hero) => {
        const dzhero = hproxy.substitute_of(team_id, hero.mid)
        const speed = FightTools.cal_hero_prop(hero, { team_info })?.AttactSpeed ?? 0
        return { id: hero.id, hero: { ...hero, ...(dzhero && { dzhero }) }, speed, val: this.saved(hero.id), order: 0 }
      })
  }

  private saved(id: number): number {
    // Saved shares are percentages, the entries hold whole tenths: 99.9 becomes 999. Rounding
    // removes floating-point remainders, so that confirm can compare with ===. A hero without a
    // saved share uses all of her speed.
    return Math.round(TENTHS * (retrv('HeroProxy').get_team_speed(this.team_id)[id] ?? FULL_SHARE))
  }

  private set_order(): void {
    this.oz_remove_time(this.reorder)
    this.reorder = 0
    for (const [place, entry] of in_order_of_action(this.arr).entries()) entry.order = place + 1
    // A new array around the same entry objects, so the rows keep writing into what confirm reads.
    this.hero_list.data = [...this.arr]
  }

  private confirm(): void {
    const { arr, team_id } = this
    // Nothing has changed, so it closes without a question. An empty lineup ends here too, which
    // keeps the maximum below from being taken of no names.
    if (arr.every(({ id, val }) => val === this.saved(id))) {
      this.close_self()
      return
    }
    const names = in_order_of_action(arr).map(({ hero }) => `${FightTools.get_hero(hero.mid)?.hero_name}：`)
    const longest = Math.max(...names.map(({ length }) => length))
    // Names are filled up with full-width spaces to the longest one, so the places stand in one
    // column.
    const lines = names.map((name, place) => `${name.padEnd(longest, '\u3000')} ${place + 1}`)
    // The shares go back to percentages, keyed by hero id: 999 for hero 3 is sent as {"3":99.9}.
    const team = JSON.stringify(Object.fromEntries(arr.map(({ id, val }) => [id, val / TENTHS])))
    Tools.ask_first(
      [Lang.speed06, '', ...lines].join('\n'),
      { t: OZ_NETS.CS_SAVE_SPEED, team_id, team },
      { framed: true },
    )
  }

  private fresh_py(): void {
    const levels = ApiTool.getAPI('SPEEDLV')
    this.last_lv = retrv('HeroProxy').user_speed_level
    this.feed_ui.set_data({
      curve: by_exp_segments(levels),
      exp: retrv('HeroProxy').user_speed_exp,
      feeds: ApiTool.getAPI('SPEEDEXP').map(({ equip_id, exp }) => ({ id: equip_id, exp })),
      price: OZ_COMMON.SPEED_YB,
      waste_is_free: true,
      gives_back: true,
      none: Lang.tzspeed06,
      waste: Lang.tzspeed08,
      ...(this.last_lv >= (levels.at(-1)?.level ?? 0) && { full: Lang.tzspeed09 }),
      request: (chosen) => ({
        t: OZ_NETS.CS_SPEED_YC,
        items: JSON.stringify(chosen.map(({ id, num }) => ({ item_id: id, num }))),
      }),
      previewed: (level) => {
        const bonus = (key: string): string => `${Number(Tools.cal_fd_val(levels, level, key).toFixed(2))}%`
        this.bonus_t.text = `${Lang.tzspeed04}${bonus('pvp_add')}\n${Lang.tzspeed05}${bonus('pve_add')}`
      },
    })
  }
}
