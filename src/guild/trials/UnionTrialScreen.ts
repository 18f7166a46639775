/*
 * Shows the bosses of the guild's trial, draws the chosen one with its life and offers the fight
 * that is open now. The standing, the stages and what she has left are read from the guild's proxy
 * on each draw; the screen itself keeps just the id of the stage she tapped. That id passes
 * through boss_stage, which the list, the boss and the windows for ranks and drops share. A full
 * refresh redraws the list, the boss and the red dots, and a repeated request to the server keeps
 * the state fresh while the screen is open.
 */
import type { BossFight } from '#battle/common/BossUI'
import { open_challenge } from '#battle/state/open_challenge'
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE } from '#core/names/chat'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { bonus_tip } from '#pvp/state/season_rules'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { BossHeadRender } from '../common/BossHeadRender'
import { trial_dots } from '../state/trials/dots'
import { guild_rests, is_sunday } from '../state/trials/hours'
import { awards_wait, has_fallen, TRIAL_BONUS, type TrialStage, trial_hero } from '../state/trials/rules'
import skin from './UnionTrialScreen.skin.xml'

/**
 * A function and not a value, so that the proxy is looked up at each use and not while the module
 * loads.
 */
const union = () => retrv('UnionProxy')
/** How often she sees what the others have done, in ms. */
const OTHERS = 30_000
/** Somebody fights for so many seconds. */
const FIGHT = 120
/**
 * The lineup request, the team window and the challenge share this id, so that the lineup she sets
 * is the one asked for in the fight.
 */
const TEAM = lingyao_team.ghDungoen
/** What the guild has built for its trial. */
const BUILT = [4, 6]
const lineup = { t: OZ_NETS.CS_QUEUE_INFO, team_id: TEAM, skip: true } as const

/** What that adds to every blow; nothing in a young guild. */
function help(): string | undefined {
  // Both tracks are looked up in one table by their level alone, and a level without a row counts
  // as 0. Levels worth 5 and 3 percent give 8; a sum of 0 gives undefined, so no tip is shown.
  const levels = BUILT.map((track) => ApiTool.getAPINode('GHTLBUFF', { level: union().track_lv(track) }))
  const percent = levels.reduce((sum, level) => sum + (level?.percent ?? 0), 0)
  return percent ? Tools.format(Lang.trial_help, percent) : undefined
}

/** Who has told the guild that she fights this boss now. */
function fighting(stage_id: number): string {
  const lines = retrv('ChatProxy').get_web_type_msg(MSG_TYPE.union) ?? []
  // The last second still counts: a line written at 1000 is shown up to 1120. The time is made a
  // number first, since adding to a string would join the digits.
  const now = lines.filter((line) => line.stage_id === stage_id && Number(line.time) + FIGHT >= Tools.s_time)
  // A set, because one member may have written several lines in that time. Ids become numbers so
  // that '7' and 7 are one member and her own id can be removed.
  const others = new Set(now.map(({ user_id }) => Number(user_id)))
  others.delete(Number(Main.USER_ID))
  // A member whose common info is not there yet gives an empty array, which flatMap drops, so no
  // gap appears among the names.
  const names = [...others].flatMap((id) => retrv('ChatProxy').get_common_info(id)?.user_name ?? [])
  return names.length ? `${Lang.uniontllxdl02} ${names.join('、')}` : ''
}

/** The guild's trial: nine bosses, whom all members fell one after another. */
export class UnionTrialScreen extends view(skin) {
  static override readonly music = 'music2'
  static override readonly oz_support = () =>
    [
      'GHTLSTAGE',
      'GHTLBATTLE',
      'GHTLBUBBLE',
      'GHTLBUFF',
      'GHTLDREOPNUM',
      'GHTRIALDROP',
      'GHTRIALEQUIP',
      'FUNCTIONDESC',
      'KFJJCCSJJ',
    ].map((table) => `api.${table}`)

  /** The stage that she has chosen, by default the one that stands. */
  private chosen = 0

  override init_view(): void {
    this.list.renderer = BossHeadRender
    this.title_ui.set_title(`${Lang.shilain24} · ${union().get_trial_name(union().utl_difficulty)}`)
    this.title_ui.add_sm_btn('trial')
    this.oz_evter(this.title_ui, 'touchTap', () => Tools.scene_change('UnionMainScreen'))
    this.oz_evter(this.list, 'change', this.choose)
    this.oz_evter(this.streak_b, 'touchTap', () =>
      is_sunday() ? Tools.float(Lang.uniontllxdl07) : Tools.pop_view('UnionTrialLxdlAlert'),
    )
    this.oz_evter(this.things_b, 'touchTap', this.open_things)
    this.oz_evter(this.awards_b, 'touchTap', () => Tools.pop_view('UnionTrialAwardAlert'))
    // The stage is read at the tap, not when the screen is built, so the window opens for the boss
    // chosen by then.
    this.oz_evter(this.ranks_b, 'touchTap', () => Tools.pop_view('UnionTrialXqAlert', this.boss_stage.id))
    this.oz_evter(this.drops_b, 'touchTap', () => Tools.pop_view('UnionTrialShowXWAlert', this.boss_stage.id))
    this.oz_evter(this.bonus_b, 'touchTap', this.show_bonus)
    this.oz_evter(this.team_b, 'touchTap', () =>
      Tools.pop_view('LYaoTeamAlert', { net: [lineup], type: 1, team_type: TEAM }),
    )
    this.oz_interval(() => Tools.cs_data({ t: OZ_NETS.CS_UNIONTL_MAIN }), this, OTHERS)
    // This notice redraws the boss alone; the list and the red dots stay as they are.
    this.oz_mediator({
      listNotificationInterests: () => [OZ_NOTICE.TRIAL_TZZ],
      handleNotification: () => this.draw_boss(),
    })
    this.fresh_cview()
    // Leaves two bosses in view before the chosen one: place 5 scrolls to 3, and places 0 to 2 to
    // 0. The list has to be filled first, which fresh_cview has just done.
    this.list.scrollTo(Math.max(0, union().trial_stages.indexOf(this.boss_stage) - 2))
  }

  override fresh_cview(): void {
    const stage = this.boss_stage
    const { trial_stages: stages, trial_standing: standing } = union()
    this.list.data = stages.map((each) => {
      // Fallen is asked first, so a boss that has fallen but is still the standing stage counts as
      // fallen. State 1 is the boss that stands, 2 one that is yet to come.
      const state = has_fallen(each, standing) ? 0 : each.id === standing.stage_id ? 1 : 2
      return {
        hero_id: each.head_id,
        name: hero_name(each.head_id),
        state: Lang.trial_states[state],
        far: state === 2,
        ts: awards_wait(each, standing),
      }
    })
    // indexOf compares by identity, so the proxy must hand out the same stage objects on each
    // read; copies would give -1.
    this.list.selectedIndex = stages.indexOf(stage)
    this.draw_boss()
    set_tishi(this.streak_b, Tools.get_tishi(trial_dots.streak))
    set_tishi(this.awards_b, Tools.get_tishi(trial_dots.awards))
  }

  private get boss_stage(): TrialStage {
    const { trial_stages: stages, uniontl_cd: now } = union()
    // While chosen is 0 the view follows the guild from boss to boss; after a tap it stays where
    // she is. An id without a stage falls back to the first one.
    const stage = stages.find(({ id }) => id === (this.chosen || now.stage_id)) ?? stages[0]
    if (!stage) throw new Error('The trial has no bosses')
    return stage
  }

  private choose(): void {
    // A selection that matches no stage gives 0, which means the default again.
    this.chosen = union().trial_stages[this.list.selectedIndex]?.id ?? 0
    this.fresh_cview()
  }

  private draw_boss(): void {
    const stage = this.boss_stage
    const { trial_standing: standing, uniontl_cd: now } = union()
    const fallen = has_fallen(stage, standing)
    // With stage 2 standing at 500, stage 1 shows 0, stage 2 shows 500 and stage 3 its full HP.
    const life = fallen ? 0 : stage.id === now.stage_id ? now.boss_hp : stage.HP
    const bubble = ApiTool.getAPINode('GHTLBUBBLE', { stage_id: stage.id })?.bubble
    this.boss.set_boss({
      figure: { mid: stage.head_id },
      name: stage.trial_name,
      special: stage.id === now.stage_id ? fighting(stage.id) : '',
      sayings: bubble ? [bubble] : [],
    })
    this.boss.set_data({
      total: `${Lang.uniontllxdl04}${amount_text(life)}`,
      best: Tools.format(Lang.realm_best, amount_text(now.max_damage)),
      life: { now: life, max: stage.HP },
      fights: [this.fight(stage, fallen)],
    })
  }

  /** She fights the boss that stands now, whichever she looks at. Once all have fallen, her best fight is repeated. */
  private fight(stage: TrialStage, fallen: boolean): BossFight {
    const { uniontl_cd: now, trial_is_cleared: cleared } = union()
    const cost = Tools.format(Lang.uniontrail140, now.num, 1)
    const dimmed = now.num < 1 || !!now.no_battle || guild_rests()
    // This case must come before the fallen one: when all are down the last boss has fallen too,
    // and its button would lead to the awards instead of the repeat.
    if (cleared && stage.id === now.stage_id)
      return { label: Lang.jjc86, cost, dimmed, action: () => this.sweep(stage) }
    if (fallen) return { label: Lang.trial_tools[2], action: () => Tools.pop_view('UnionTrialAwardAlert') }
    return {
      label: Lang.boss_fight,
      cost,
      dimmed,
      // The id sent is that of the standing stage, not of the one shown. Without a tip the spread
      // adds nothing, so the key is left out altogether.
      action: () => {
        const tip_tf = help()
        open_challenge({ team_id: TEAM, id: now.stage_id, ...(tip_tf && { tip_tf }) })
      },
    }
  }

  private sweep({ id: stage_id, head_id }: TrialStage): void {
    const { max_damage: damage, no_battle } = union().uniontl_cd
    const unfit = !damage || !!no_battle
    // With no damage to repeat, or with no_battle set, she gets the message of this window. While
    // the guild rests, why_no_trial answers instead.
    const refusal = unfit && !guild_rests() ? Lang.shilain40 : union().why_no_trial()
    if (refusal) Tools.float(refusal)
    // An empty refusal stops her too, but without a message. Only undefined lets the repeat go on.
    if (refusal !== undefined) return
    Tools.pop_view('UnionTrialFightTipAlert', {
      request: { t: OZ_NETS.CS_UNIONTL_FIGHT, stage_id, type: 1 },
      param: { damage, txt1: Lang.trial_sweep, txt2: Tools.format(Lang.shilain44, union().get_trial_dnum(head_id)) },
    })
  }

  /** What awakening one hero adds to the award of each fight. */
  private show_bonus(): void {
    const hero = trial_hero()
    const title = Tools.format(Lang.trial_bonus, hero_name(hero))
    const stars = retrv('HeroProxy').get_hero_csstar(hero)
    const flow = bonus_tip(stars, [{ title, from: 1, kind: TRIAL_BONUS, column: 'extra_item' }])
    Tools.show_tip(this.bonus_b, { type: 'textscro', flow })
  }

  /** What only the trial gives, and what she has of it. */
  private open_things(): void {
    const apis = ApiTool.getAPI('GHTRIALEQUIP')
    Tools.pop_view('ZXSYPackageScreen', { apis, pop: 1, nosm: 1, title: Lang.shilain50, tips: Lang.shilain51 })
  }
}
