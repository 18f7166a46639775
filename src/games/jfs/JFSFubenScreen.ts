/*
 * Shows the current boss and offers two ways to spend keys on him: a real fight, or a sweep that
 * is paid by the best damage so far. The state lives in JFSProxy, and each refresh reads it anew,
 * compares it with the boss and the opening state drawn last, and redraws the figure only when one
 * of them differs. The totals and buttons are set on every refresh, with a refusal text wherever
 * an action is not possible.
 */
import { open_challenge } from '#battle/state/open_challenge'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { fight_prize, KEY, SWEEPS } from '../state/jfs/rules'
import skin from './JFSFubenScreen.skin.xml'

const TEAM = lingyao_team.wlm

const house = () => retrv('JFSProxy')

/** The boss who takes on everybody. Nobody has felled one yet: the damage counts. */
export class JFSFubenScreen extends view(skin)<void> {
  static override readonly music = 'music2'
  static override readonly oz_support = () => ['api.WL_BOSS', 'api.WL_BUFF']

  /**
   * Zero until the first boss is met, which keeps his arrival from being announced as a change.
   */
  private boss_id = 0
  /** He takes on who comes. Nothing before he has been drawn. */
  private open: boolean | undefined

  override init_view(): void {
    this.oz_evter(this.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.rank_b, 'touchTap', () => Tools.pop_view('JFSFubenRankAlert'))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'wulin' }))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { fuben_info, isTzTime } = house()
    const { top, boss_id } = fuben_info
    // This has to come before the next check: meet() resets open to undefined, so a new boss is
    // drawn even if the opening state is the same as before.
    if (boss_id !== this.boss_id) this.meet(boss_id)
    if (isTzTime !== this.open) this.draw_boss()
    // Rest comes before missing keys, so she reads about the key only while he fights. The sweep
    // takes over this refusal and adds its own when there is no best damage to repeat.
    const refusal = isTzTime ? (Tools.get_item_num(KEY) ? undefined : Lang.jfs17) : Lang.jfs16
    const lit = Tools.get_tishi('risk_wlm_tz')
    this.boss_ui.set_data({
      total: `${Lang.kfjjc507[0]}：${amount_text(top)}`,
      item: `${itemtype.ITEM}|${KEY}`,
      fights: [
        { label: Lang.boss_fight, refusal, lit, action: () => this.fight() },
        { label: Lang.jjc75, refusal: refusal ?? (top ? undefined : Lang.jfs20), action: () => this.sweep() },
      ],
    })
  }

  /** Another one may come while she looks. */
  private meet(boss_id: number): void {
    if (this.boss_id) Tools.float(Lang.jfs03)
    this.boss_id = boss_id
    this.open = undefined
  }

  /** While he rests nobody is told who knows him. */
  private draw_boss(): void {
    const { fuben_info, isTzTime } = house()
    const row = ApiTool.getAPINode('WL_BOSS', { id: this.boss_id })
    if (!row) return
    // Remembered only once the row was found; without a row the next refresh tries to draw him
    // again.
    this.open = isTzTime
    const helpers = isTzTime ? Tools.buff2flow(fuben_info.buff_id, colors.ivory) : [{ text: Lang.jfs12 }]
    const about = { text: `${row.Description}\n`, style: { textColor: colors.ivory } }
    this.boss_ui.set_boss({
      figure: { mid: row.hero_id },
      name: row.name,
      special: [about, ...helpers],
      sayings: row.bubble.split('|'),
    })
  }

  private fight(): void {
    const { boss_id, buff_id } = house().fuben_info
    house().seen()
    open_challenge({ id: boss_id, team_id: TEAM, tip_tf: Tools.buff2flow(buff_id) })
  }

  private sweep(): void {
    const { top } = house().fuben_info
    house().seen()
    Tools.pop_view('JJCKuaFuSLYJAlert', {
      damage: top,
      awards: fight_prize(top),
      left: Tools.get_item_num(KEY),
      note: Lang.river_sweep,
      sizes: SWEEPS,
      // The request carries no number, only a type: 3 for a size above the first of SWEEPS, 2 for
      // that size or a smaller one.
      ask: (num) => ({ t: OZ_NETS.CS_WLM_MAIN, type: num > SWEEPS[0] ? 3 : 2 }),
    })
  }
}
