/*
 * The scene of an activity's bosses, in three forms: a ladder she climbs, bosses that take turns,
 * and a swamp of monsters to purify. `fresh_cview` is its centre: it fills the heads, the boss,
 * the score, the fight and the dots from the line's present data, and both a tap on a head and the
 * countdown come back to it. The scene itself keeps nothing but the boss chosen on a ladder; the
 * getters look up all else by `act_id`.
 */
import { ticket_of } from '#activity/state/boss/bosses'
import { countdown_of, title_of } from '#activity/state/entry'
import type { BossFight } from '#battle/common/BossUI'
import { open_challenge } from '#battle/state/open_challenge'
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type BossHead, BossHeadRender } from '#guild/common/BossHeadRender'
import { end_sounds, play_sound } from '#team/common/play_sound'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import type { ActyBloodBaseModel } from '../state/blood/ActyBloodBaseModel'
import { line_of } from '../state/blood/lines'
import type { Dungeon } from '../state/bloodboss/Dungeons'
import {
  type Boss,
  bosses_of,
  counts_tries,
  form,
  form_of,
  hour_at,
  is_awake,
  MONSTERS,
  TIDE,
  TRIES,
} from '../state/bloodboss/rules'
import { streak_days } from '../state/bloodgoods/feats'
import { WAITING } from '../state/bloodgoods/waiting'
import skin from './Acty89FubenScreen.skin.xml'

/**
 * Activities that are not listed get the terrace.
 */
const PLACES: Readonly<Record<number, string>> = {
  82: 'scene-kiln_jpg',
  89: 'scene-bay_jpg?time:night',
  91: 'scene-terrace_jpg',
  94: 'scene-marsh_jpg?time:night',
  178: 'scene-peak_jpg',
}
/**
 * The key in the rules' texts by form; a new form needs its row here and in the costs of `fight`.
 */
const RULES = { [form.ladder]: 'blood_ladder', [form.timed]: 'snakeboss', [form.purify]: 'blood_swamp' }
const TEAM = lingyao_team.jiumie

/** The bosses of an activity of the blood lines. */
export class Acty89FubenScreen extends view(skin)<{ act_id: Id }> {
  static override readonly S_NAME = 'Acty89FubenScreen'
  static override readonly oz_support = () =>
    ['jmwj_cig', 'FUNCTIONDESC', 'BLOODBATTLE', 'NEWBLOODBOSSDAILY', 'ACTY82CHENGJIU'].map((table) => `api.${table}`)

  /** Of a ladder: the boss that she has chosen. */
  private chosen = 0

  /**
   * The renderer and the listeners are set before the first `fresh_cview` gives the heads their
   * data. The activity stays the same while the scene is open, so the handlers may keep `act_id`
   * and `kind`.
   */
  override init_view(): void {
    const { act_id, acty, kind } = this
    this.bg_p.source = PLACES[act_id] ?? 'scene-terrace_jpg'
    this.heads.renderer = BossHeadRender
    // The button for streaks is there only if the activity has days to count.
    this.streak_b.present = streak_days(acty, 0).length > 0
    this.oz_evter(this.heads, 'change', this.choose)
    this.oz_evter(this.back_b, 'touchTap', () => line_of(act_id).checkSelect(act_id))
    this.oz_evter(this.rank_b, 'touchTap', () => this.open_ranking())
    this.oz_evter(this.streak_b, 'touchTap', () => Tools.pop_view('Acty94lxdlAlert', { act_id }))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: RULES[kind] }))
    if (act_id === TIDE) this.hear_tide()
    this.fresh_cview()
  }

  override on_remove(): void {
    // The counterpart of `hear_tide`: only the scene that started the sound ends it.
    if (this.act_id === TIDE) end_sounds()
  }

  override fresh_cview(): void {
    const { acty, boss, run, dungeon, kind } = this
    const asleep = !is_awake(hour_at(Tools.s_time))
    // Without a boss nothing can be drawn, and the scene stays as it was.
    if (!boss) return
    this.title_t.text = title_of(run)
    this.heads.data = kind === form.purify ? this.monsters() : this.bosses()
    // The heads of a swamp are monsters and match no boss, so none is selected. Otherwise the
    // index fits, as `bosses` builds the heads in the order of `bosses_of`.
    this.heads.selectedIndex = kind === form.purify ? -1 : bosses_of(this.act_id).indexOf(boss)
    // While the bosses sleep, the text about sleep takes the place of the special one and nobody
    // speaks. Awake, `bubble` holds the sayings with bars between them.
    this.boss_ui.set_boss({
      figure: { mid: boss.hero_id },
      name: boss.name,
      special: asleep
        ? Tools.format(Lang.acty7554[89], boss.name)
        : Tools.setKeywordColor2(boss.special, [colors.gold]),
      sayings: asleep ? [] : boss.bubble.split('|'),
    })
    // Spreading a missing ticket adds nothing, so `item` is set only where fights cost one. The
    // callback of the countdown draws the scene anew, which also sets the next countdown.
    this.boss_ui.set_data({
      ...this.score(dungeon, boss),
      ...(ticket_of(this.act_id) && { item: `${itemtype.ITEM}|${ticket_of(this.act_id)}` }),
      more_items: () => this.to_shop(),
      countdown: run && countdown_of(run, () => this.fresh_cview()),
      fights: [this.fight(boss)],
    })
    // The same tests give the dots to the entries `rank` and `boss` in entries.ts.
    set_tishi(this.rank_b, WAITING.rank(acty))
    set_tishi(this.streak_b, WAITING.streak(acty))
  }

  /** A battle that is over has silenced it with its own sounds. */
  private hear_tide(): void {
    play_sound('hxlj', true)
    // Starts the sound again when sound effects are closed; the closing of any other kind is
    // passed over.
    this.oz_mediator({
      listNotificationInterests: () => [OZ_NOTICE.CLOSE_MUSIC],
      handleNotification: ({ body }) => body === SOUND_TYPE.ef && play_sound('hxlj', true),
    })
  }

  private get act_id(): number {
    // Made a number, since a text would fail both the comparison with `TIDE` and the lookup in
    // `dungeons`.
    return Number(this.adata.act_id)
  }

  private get kind(): form {
    // An activity without a form is treated as timed.
    return form_of(this.act_id) ?? form.timed
  }

  private get run() {
    return retrv('Acty2Proxy').get_acty(this.act_id)
  }

  private get acty(): ActyBloodBaseModel {
    return line_of(this.act_id).acty_of(this.act_id)
  }

  /**
   * May be undefined, so whoever reads it brings defaults.
   */
  private get dungeon(): Dungeon | undefined {
    return line_of(this.act_id).dungeons.get(this.act_id)
  }

  /** Whom she fights: the one of this hour, or of a ladder the one that she has chosen. */
  private get boss(): Boss | undefined {
    // A choice of 0 means none and gives way to the boss of the dungeon. An id that is not found
    // falls back to the first boss, so undefined comes only from an empty list.
    const bosses = bosses_of(this.act_id)
    const wanted = this.chosen || this.dungeon?.boss_id
    return bosses.find(({ id }) => id === wanted) ?? bosses[0]
  }

  /**
   * A tap on a head changes the boss only on a ladder. In each case but the swamp the scene is
   * drawn anew at the end, which puts the selection back on the boss who is really shown.
   */
  private choose(): void {
    const boss = bosses_of(this.act_id)[this.heads.selectedIndex]
    if (!boss || this.kind === form.purify) return
    // Open are the present boss and those in the log. On a ladder with present boss 3 and log 1,
    // 2, a tap on 2 chooses it, while a tap on 4 floats a refusal and the selection returns.
    const open = boss.id === this.dungeon?.boss_id || this.dungeon?.log.includes(boss.id)
    if (this.kind === form.ladder && open) this.chosen = boss.id
    else if (!open) Tools.float(this.kind === form.ladder ? Lang.acty75108 : Lang.acty7553)
    this.fresh_cview()
  }

  private bosses(): BossHead[] {
    const { boss_id = 0, log = [] } = this.dungeon ?? {}
    const now = is_awake(hour_at(Tools.s_time)) ? Lang.blood_boss_states[0] : Lang.blood_boss_states[3]
    return bosses_of(this.act_id).map(({ id, hero_id }) => {
      // A boss in the log stays near only on a ladder, where she may go back to it. In the timed
      // form it is far, though it still bears its mark.
      const open = id === boss_id || (this.kind === form.ladder && log.includes(id))
      // The present boss is tested first, so one who is also in the log shows whether it is awake
      // and not that it is done.
      const state = id === boss_id ? now : log.includes(id) ? Lang.blood_boss_states[1] : ''
      return { hero_id, name: hero_name(hero_id), state, far: !open, ts: false }
    })
  }

  /** Those of the swamp that she has reached, with their wounds. */
  private monsters(): BossHead[] {
    // Before the dungeon is known, stage 1 is shown. `blood` is indexed by place in the row, from
    // 0.
    const { stage = 1, blood } = this.dungeon ?? {}
    const row = ApiTool.getAPINode('BLOODBATTLE', { act_id: this.act_id, stage_id: stage })
    if (!row) return []
    const ids = [row.monster1, row.monster2, row.monster3, row.monster4, row.monster5, row.monster6]
    return ids.slice(0, MONSTERS).map((hero_id, slot) => {
      // Only a stored 0 counts as purified; a missing value leaves the monster as it was.
      const purified = blood?.[slot] === 0
      return {
        hero_id,
        name: hero_name(hero_id),
        state: purified ? Lang.blood_boss_states[2] : '',
        far: purified,
        ts: false,
      }
    })
  }

  /**
   * The two numbers mean different things by form. A swamp tells the stage and how much is
   * purified. Otherwise it is the total damage and the best: on a ladder that against the boss
   * shown, so 500 stored for boss 2 leaves boss 3 at 0, and in the timed form the best of all.
   */
  private score(dungeon: Dungeon | undefined, boss: Boss): { total: string; best?: string } {
    const { total = 0, top = 0, damage = {}, stage = 1 } = dungeon ?? {}
    if (this.kind === form.purify)
      return { total: Tools.format(Lang.blood_stage, stage), best: Tools.format(Lang.blood_purified, total) }
    const best = this.kind === form.ladder ? (damage[boss.id] ?? 0) : top
    return { total: Lang.actboss107 + amount_text(total), best: `${Lang.acty7552[91]}：${amount_text(best)}` }
  }

  private to_shop(): void {
    Tools.scene_change('Acty77ShopScreen', { act_id: this.act_id })
  }

  private fight({ id }: Boss): BossFight {
    const { act_id } = this
    const refusal = line_of(act_id).why_closed(act_id)
    // Stops at 0, should more tries be counted than `TRIES` allows.
    const left = Math.max(0, TRIES - (this.dungeon?.num ?? 0))
    // Tries are told where the activity counts them or has no ticket; otherwise the cost is one
    // ticket.
    const counted = counts_tries(act_id) || !ticket_of(act_id)
    const costs = {
      [form.ladder]: Lang.blood_ladder_cost,
      [form.timed]: counted ? Tools.format(Lang.jmwj006, left) : `${Lang.xiaohao}：1`,
      [form.purify]: Lang.blood_swamp_cost,
    }
    // The way to the shop is added for one refusal alone, known by comparing its text, so
    // `why_closed` must return that very text of `Lang`. Other refusals offer no way out.
    return {
      label: Lang.boss_fight,
      cost: costs[this.kind],
      refusal,
      ...(refusal === Lang.mijingtz003 && { way: () => this.to_shop() }),
      action: () => open_challenge({ team_id: TEAM, id }),
    }
  }

  /**
   * An activity in phases has a door to each ranking; without phases the boards stand together in
   * one alert.
   */
  private open_ranking(): void {
    const { act_id } = this
    if (form_of(act_id) !== undefined && line_of(act_id).acty_of(act_id).phase)
      Tools.pop_view('Acty139RankEnter', { act_id })
    else Tools.pop_view('Acty82RankAlert', { act_id })
  }
}
