/*
 * Shows the boss of the player's own lake: its barrier, her remaining fights and the buttons that
 * fit its state. Opening wires the buttons and lists the helpers, then fresh_cview redraws the
 * boss panel from TeamFishProxy, which holds the state. The panel's data comes from standing(),
 * which picks the call, the box, or fight and sweep. Through getters such as kind, boss and
 * friend_id a subclass can point the same window at somebody else's boss.
 */
import type { BossFight, BossStanding } from '#battle/common/BossUI'
import { open_challenge } from '#battle/state/open_challenge'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { limits } from '#core/limits'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { name_things } from '#core/tools/things'
import { sentence } from '#social/state/chat/sentences'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { pond_dots } from '../state/fishing/dots'
import { BAIT, blow_of, FISHING, lake_boss } from '../state/fishing/rules'
import skin from './FishTZAlert.skin.xml'

/** The shell of the misty bay. */
const FIGURE = 1159
const FADE = 3000
const HELPS = 5

const fishing = () => retrv('TeamFishProxy')

/** The boss of her lake. */
export class FishTZAlert<P = undefined> extends popup(skin)<P> {
  /**
   * Typed as string because a subclass gives another name; inferred as a literal, the static sides
   * of the two classes would not match. The same holds for rules below.
   */
  static override readonly S_NAME: string = 'FishTZAlert'
  static override readonly oz_support: () => readonly string[] = () =>
    ['FISHBATTLE', 'FISHBATTLEDPS', 'FISHBATTLEBUY'].map((name) => `api.${name}`)

  override fullcover = true
  override eject = 0

  protected readonly title: string = Lang.fishtz01
  protected readonly rules: string = 'act_fishing_battle'
  /** What is said of a boss that is beaten. */
  protected readonly beaten: string = Lang.fishtz12

  override init_view_by_type(): void {
    this.title_ui.btitle = this.title
    this.title_ui.add_sm_btn(this.rules)
    this.oz_evter(this.title_ui, 'touchTap', () => this.close_self())
    this.oz_evter(this.yz_b, 'touchTap', () => Tools.pop_view('FishYZAlert', { net: [{ t: OZ_NETS.CS_ZDDY_YZ_LIST }] }))
    this.oz_evter(this.jj_b, 'touchTap', this.explain)
    this.oz_evter(this.add_b, 'touchTap', () => fishing().buy_fight('own'))
    this.oz_evter(this.add_help_b, 'touchTap', () => fishing().buy_fight('help'))
    this.show_helps()
    this.fresh_cview()
  }

  /** With a number: so much of the barrier has just gone. */
  override fresh_cview(removed?: number): void {
    this.boss_ui.set_boss({ figure: { mid: FIGURE }, name: this.boss_name, special: this.special })
    this.boss_ui.set_data(this.standing())
    // Both undefined and 0 end here, so a plain redraw leaves the fading text alone.
    if (!removed) return
    this.change_t.text = `${Lang.fishtz28}${amount_text(removed)}`
    this.change_t.alpha = 1
    this.oz_tween(this.change_t).to({ alpha: 0 }, FADE)
  }

  /**
   * Chooses whose counters and texts are used: challenge_num for 'own', assist_num for 'help'.
   */
  protected get kind(): 'own' | 'help' {
    return 'own'
  }

  /** What is left of its barrier, and which boss it is. */
  protected get boss(): { stage: number; barrier: number; state: lake_boss } {
    const { cur_stage: stage, sur_barrier: barrier, stage_state: state } = fishing()
    return { stage, barrier, state }
  }

  /** After the last one its row stays. */
  protected get row(): Row<'FISHBATTLE'> | undefined {
    // A stage past the end of the table has no row of its own, so the last row stands in: with
    // rows for stages 1 to 10, stage 11 shows the name and barrier of stage 10.
    return ApiTool.getAPINode('FISHBATTLE', { stage: this.boss.stage }) ?? ApiTool.getAPI('FISHBATTLE')?.at(-1)
  }

  protected get boss_name(): string {
    return Tools.format(Lang.fishtz29, this.row?.stage ?? 1)
  }

  protected get special(): string {
    return Tools.format(Lang.fishtz31, ApiTool.getAPINode('FISHBATTLE', { stage: 1 })?.text ?? '')
  }

  protected standing(): BossStanding {
    const { barrier, state, stage } = this.boss
    const { challenge_num, assist_num, max_damage } = fishing()
    const challenges = Tools.format(Lang.fishtz07, challenge_num)
    const helps = Tools.format(Lang.fishtz08, assist_num)
    // What this boss takes always shows. The other makes way for her best damage.
    const counts = this.kind === 'own' ? { total: challenges, best: helps } : { total: helps, best: challenges }
    if (state === lake_boss.none) return { ...counts, fights: [this.call(stage)] }
    if (state === lake_boss.beaten) return { total: this.beaten, fights: [this.box()] }
    // A best damage of 0 keeps the other counter in this place; 4,000,000 replaces it.
    const best = max_damage ? `${Lang.fish_best_damage}${amount_text(max_damage)}` : counts.best
    return {
      ...counts,
      best,
      life: { now: barrier, max: this.row?.barrier ?? 1 },
      fights: [this.fight(), this.sweep()],
    }
  }

  private call(stage: number): BossFight {
    // Looks up the exact stage and not the row getter, whose fallback would hide that no further
    // boss exists. When next is undefined the refusal is set and the cost shows 0 as the number
    // needed.
    const next = ApiTool.getAPINode('FISHBATTLE', { stage })
    const [bait] = awards.get_award(next?.cost)
    return {
      label: Lang.fishtz04,
      cost: `${Lang.hb1} ${Tools.get_item_num(BAIT)}/${bait?.num ?? 0}`,
      refusal: next ? undefined : Lang.fishtz36,
      lit: Tools.get_tishi(pond_dots.boss_bait),
      action: { t: OZ_NETS.CS_ZDDY_ZHHY, act_id: FISHING },
    }
  }

  protected box(): BossFight {
    return { label: Lang.fish_box, lit: true, action: { t: OZ_NETS.CS_ZDDY_LQHY, act_id: FISHING } }
  }

  /** Fights that she still has, for this boss. */
  private get fights_left(): number {
    return this.kind === 'own' ? fishing().challenge_num : fishing().assist_num
  }

  private get spent(): string {
    return Lang.fishtz25[this.kind === 'own' ? 3 : 4]
  }

  private fight(): BossFight {
    const param = { team_id: lingyao_team.dytz, mode: battle_mode.dytz, id: 1, stage_id: this.boss.stage }
    return {
      label: this.kind === 'own' ? Lang.fish_fight : Lang.fish_help,
      refusal: this.fights_left > 0 ? undefined : this.spent,
      action: () => open_challenge(param),
    }
  }

  /**
   * Offers up to limits.lake_boss_sweeps fights in a single request, capped by the fights left:
   * with a limit of 10 and 3 left, num is 3. Damage and num are taken when the button is built, so
   * they change with the next redraw and not at the tap.
   */
  private sweep(): BossFight {
    const { max_damage: damage } = fishing()
    const num = Math.min(limits.lake_boss_sweeps, this.fights_left)
    const [first, second] = this.kind === 'own' ? [Lang.fishtz19, Lang.fishtz20] : [Lang.fishtz21, Lang.fishtz22]
    // Lack of fights is reported before lack of damage: with 0 fights and no damage the refusal is
    // spent, with 2 fights and no damage it is fish_unfought, and with both at hand there is none.
    return {
      label: Lang.fish_sweep,
      refusal: this.fights_left < 1 ? this.spent : damage ? undefined : Lang.fish_unfought,
      action: () =>
        Tools.pop_view('UnionTrialFightTipAlert', {
          param: { damage, txt1: first, txt2: Tools.format(second, blow_of(damage)?.barrier ?? 0) },
          request: {
            t: OZ_NETS.CS_ZDDY_TZHY,
            act_id: FISHING,
            to_user_id: this.friend_id,
            stage_id: this.boss.stage,
            num,
            type: 1,
          },
        }),
    }
  }

  protected get friend_id(): number {
    return 0
  }

  /** Who has helped against this one. */
  protected show_helps(): void {
    // A log without entry 1 counts as empty. Filtering by stage comes before the cut, so help
    // against other bosses does not use up the five places.
    const helps = (fishing().yz_log[1] ?? []).filter(({ stage_id }) => stage_id === this.boss.stage).slice(0, HELPS)
    this.boss_ui.add_blows(
      helps.map(({ name, del_num }) =>
        sentence(Lang.fish_helped, [name, amount_text(del_num)], [colors.gold, colors.ivory]),
      ),
    )
  }

  /**
   * Before a boss is called the barrier is shown as whole, whatever value the proxy holds: with a
   * full barrier of 100, none gives 100/100, while a living boss at 64 gives 64/100.
   */
  private explain(): void {
    const { barrier, state } = this.boss
    const full = this.row?.barrier ?? 0
    const text = [
      this.boss_name,
      Tools.format(Lang.fishtz30, `${state === lake_boss.none ? full : barrier}/${full}`),
      this.special,
      Lang.fishtz32,
      name_things(awards.get_award(this.row?.award)),
    ].join('\n')
    Tools.show_tip(this.jj_b, { type: 'text', text, width: 420 })
  }
}
