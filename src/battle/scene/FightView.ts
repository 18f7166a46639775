/*
 * Carries a battle from its launch record to the report of its end. init_fight_view opens the
 * field and makes a Performance with the view as its audience; the frame clock then gives it time,
 * and it comes back through play, sync, ask and finished. Other views speak to it through
 * fresh_cview, by a command word or a whole new record, so one view can show several battles in
 * turn. What must wait is kept in performance.holds under the keys pause and boss, and whoever
 * adds a key must see that it is deleted again. on_remove undoes what init_view started.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Choice } from '#core/battle/boons'
import { role_type } from '#core/battle/enums'
import { get_hero } from '#core/battle/lookup'
import { get_finfo } from '#core/battle/modes'
import { pace } from '#core/battle/pace'
import type { Camp, LaunchRecord, RoleRecord } from '#core/battle/record'
import { AppConfig } from '#core/config/AppConfig'
import { steering } from '#core/config/options'
import { retrv } from '#core/facade/proxies'
import { report_step } from '#core/guide/new_player'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { NetLoader } from '#core/net/NetLoader'
import { PreloadTool } from '#core/preload/PreloadTool'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { get_music } from '#core/views/scene_music'
import type { Wanted } from '#core/views/use'
import { app } from '#engine/app'
import { clock } from '#engine/clock'
import { leave_battle } from '#stage/state/settling'
import { view } from '#ui/base/view'
import { BANNER_SIGNS } from '../banners/kinds'
import { head_of } from '../common/BossTx'
import { shown } from '../common/shown'
import { contest_pictures, contest_roles } from '../contests/needs'
import { companion_pictures, companions_of, PERSON } from '../cutins/needs'
import { portrait_of } from '../cutins/subjects'
import { FightGMUI } from '../debug/FightGMUI'
import { animations_of, FIGURE_EFFECTS } from '../figure/needs'
import { BossJianJie } from '../panels/BossJianJie'
import { boon_number, boon_of, pill_left } from '../sim/modes/brawl'
import { type Picture, picture_of } from '../sim/picture'
import { give, over } from '../sim/road'
import type { Need } from '../sim/state'
import { tables_of } from '../sim/tables'
import { background_of } from '../state/controls'
import { is_brief } from '../state/heralds'
import { is_own, own_camp, own_results } from '../state/outlook'
import { type Audience, members, Performance } from '../state/Performance'
import { battle_left, send_finish_msg } from '../state/reports'
import type { Cue } from '../state/show'
import { raised_by } from '../state/strips'
import { SCENE_EFFECTS, SCENE_PICTURES } from './FightScene'
import skin from './FightView.skin.xml'

/**
 * Each word has its branch in fresh_cview. A new word without one would be ignored in silence.
 */
type Command = 'tpuse' | 'renew' | 'exit' | 'fail' | 'recover' | 'bossjianjie' | 'inhuifang' | 'force_end' | 'settled'

const { cbt, zhuoyao, xbs, gxsz2, sszf2, zudui } = battle_mode
/** Leaving these battles loses them. */
const BINDING = [cbt, zhuoyao]
/** A battle of a series is watched for so many ms. */
const SERIES_WATCH = 5000
/** Ticks in which what a side has lost drains from its bar. */
const DRAIN = 5
/** ms in which the result follows the answer to a report. */
const RESULT = 1000
/** From this speed on no boss is introduced. */
const HURRIED = 8

/** Everybody who may come onto the field. */
function roles_of(record: LaunchRecord): RoleRecord[] {
  // Further waves carry teams and spirits like the record itself, so they are gathered in the same
  // way.
  const fights = [record, ...(record.waves_info ?? [])]
  const teams = [
    ...fights.flatMap(({ hero_data }) => Object.values(hero_data)),
    ...Object.values(record.monster_info ?? {}),
  ]
  const spirits = fights.flatMap(({ yao_data }) => Object.values(yao_data ?? {}).flat())
  // Spirits are given their roletype here, after the spread so that it wins, because likenesses_of
  // and others choose by it. Somebody who appears twice stays in the list twice.
  return [
    ...contest_roles(record),
    ...companions_of(record),
    ...teams.flatMap((team) => Object.values(team)),
    ...spirits.map((spirit) => ({ ...spirit, roletype: role_type.yao })),
  ]
}

/** Beasts and costumes are shown by pictures of their own. */
const IMAGELESS: readonly unknown[] = [role_type.guard, role_type.skcloth]

/** For her banners and cut-ins. A monster has no cut-in. */
function likenesses_of({ mid, use_skin, roletype }: RoleRecord): Wanted[] {
  if (IMAGELESS.includes(roletype)) return []
  const skin = Number(use_skin ?? 0)
  const head = head_of(mid, skin)
  const portrait = portrait_of(mid, skin)
  // A hero whose portrait is the same picture as the head yields one entry, any other hero two. A
  // monster yields the head alone.
  return roletype === role_type.monster || portrait === head ? [head] : [head, shown(portrait, PERSON)]
}

const play_music = (name: string): void => {
  if (OZ_MARK.MUSIC_STATE) Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name, type: SOUND_TYPE.music })
}

/** The battle on screen. It decides nothing: it gives a performance its time, shows its cues and takes the player's taps. */
export class FightView extends view(skin)<LaunchRecord> implements Audience {
  /**
   * Tables are asked for by record, and init_fight_view checks tables_of once more, since a next
   * battle may reach an open view with needs of its own.
   */
  static override readonly oz_support = (record?: unknown) =>
    [...tables_of(record as LaunchRecord), 'SHICONGRES', 'RES', 'XUETONG', 'CPBUBBLE'].map((table) => `api.${table}`)

  /**
   * The set removes repeats: several figures in a battle can share an animation.
   */
  static override readonly oz_dragon = (record?: unknown) => [
    ...new Set([...SCENE_EFFECTS, ...FIGURE_EFFECTS, ...roles_of(record as LaunchRecord).flatMap(animations_of)]),
  ]

  static override readonly oz_pictures = (record?: unknown) => [
    background_of(record as LaunchRecord),
    ...SCENE_PICTURES,
    ...contest_pictures(record as LaunchRecord),
    ...companion_pictures(record as LaunchRecord),
    ...BANNER_SIGNS,
    ...roles_of(record as LaunchRecord).flatMap(likenesses_of),
  ]

  override fullcover = true
  /**
   * Undefined until a first record has been accepted, and replaced with each later one. Callbacks
   * must read it afresh and not keep it.
   */
  performance: Performance | undefined
  /**
   * Does nothing until init_view has put the real one here, so on_remove may call it in any case.
   */
  private stop_frames = (): void => {}
  private series_timer = 0
  /** Taps on the round counter since the last attack. */
  private round_click = 0

  override init_view(): void {
    const { zanting_b, speed_b, sming_b, skip_b, roundd, atk, def } = this.finfo
    this.oz_evter(zanting_b, 'touchTap', this.show_wait_alert)
    this.oz_evter(speed_b, 'touchTap', this.next_speed)
    this.oz_evter(sming_b, 'touchTap', this.explain)
    this.oz_evter(skip_b, 'touchTap', this.skip_fight)
    this.oz_evter(roundd, 'touchTap', this.push_on)
    this.oz_evter(atk, 'touchTap', () => this.show_side(1))
    this.oz_evter(def, 'touchTap', () => this.show_side(-1))
    // A mode without music of its own gets fight1.
    play_music(get_finfo(this.adata.mode).music ?? 'fight1')
    if (steering('result')) this.ui_g.addChild(new FightGMUI(this))
    this.oz_evter(app.stage, 'resize', this.fit)
    report_step('step19')
    // The handler looks up the performance at each frame, so a next battle or a replay gets its
    // time without a new handler. Until init_fight_view has run there is none, and the frame
    // passes without effect.
    this.stop_frames = clock.onFrame((ms) => this.performance?.advance(ms / pace.FLASH_DESC))
    app.watched = true
    this.init_fight_view(this.adata)
  }

  readonly by_name = true

  /** A command, or the record of the next battle. */
  override fresh_cview(body: Command | LaunchRecord | { add_type: Choice }): void {
    // Holds are released by key: recover ends only a pause and bossjianjie only an introduction,
    // so one cannot set the battle going while the other still waits. A settled battle is looked
    // at after RESULT ms, which leaves its result time to appear.
    const { performance } = this
    if (typeof body === 'object') {
      // hero_data marks a whole record. An object without it is the answer to the question put by
      // ask.
      if ('hero_data' in body) this.init_fight_view(body)
      else performance?.answer({ choice: boon_number(body.add_type) })
    } else if (body === 'tpuse') this.use_item()
    else if (body === 'renew') this.renew_boons()
    else if (body === 'exit') this.close_self()
    else if (body === 'fail') performance?.give_up()
    else if (body === 'force_end') performance?.skip()
    else if (body === 'recover') performance?.holds.delete('pause')
    else if (body === 'bossjianjie') performance?.holds.delete('boss')
    else if (body === 'settled') this.oz_time(this.check_stuck, this, RESULT)
    else if (body === 'inhuifang' && performance) this.init_fight_view(performance.replay)
  }

  override on_remove(): void {
    app.watched = false
    // Frames end before the performance is stopped, so none can advance it afterwards.
    this.stop_frames()
    this.performance?.stop()
    this.close_panels()
    // Only a pause of this battle puts up the question that is closed here. Without that hold an
    // AlertView belongs to somebody else and stays.
    if (this.performance?.holds.has('pause')) Tools.close_pop('AlertView')
    battle_left()
    play_music(get_music(AppConfig.CURR_SCENE_ID))
  }

  /**
   * The field gets each order first, then the counters and bars follow. Portraits are set anew
   * only on enter; the other changes to figures touch just the health bars. An attack also starts
   * the count of taps for push_on again.
   */
  play(order: Cue['order']): void {
    this.field.play(order)
    if (order.kind === 'round') this.finfo.set_round(order.round, order.round_max)
    else if (order.kind === 'wave') this.finfo.set_wave(order.wave, order.wave_max, this.own_results)
    else if (order.kind === 'attack') this.round_click = 0
    else if (order.kind === 'opening') this.open_wave(order.wave)
    else if (order.kind === 'opened') this.check_boss()
    else if (['enter', 'leave', 'die', 'bars', 'buff', 'buff_end'].includes(order.kind))
      this.show_sides(order.kind === 'enter')
  }

  /**
   * Replaces what is on screen by a whole picture, where play changes it step by step. Counters
   * and portraits are therefore set here too.
   */
  sync(picture: Picture): void {
    this.field.sync(picture)
    this.show_sides(true)
    if (!this.performance) return
    const { round_num, round_max, wave_num, wave_max, fight_result } = this.performance.battle
    // The counter stays between 1 and round_max: with 20 rounds, 0 before the first round shows as
    // 1, and 21 shows as 20.
    this.finfo.set_round(Math.max(1, Math.min(round_num, round_max)), round_max)
    this.finfo.set_wave(wave_num, wave_max, this.own_results)
    // For a battle that is already over the result has to be played as well.
    if (over(this.performance.battle)) this.field.play({ kind: 'result', result: fight_result })
  }

  private get own_results() {
    return this.performance && own_results(this.performance.battle)
  }

  /**
   * True means that the question has been put to the player, false that the view does not deal
   * with this kind. The choice itself comes later, as add_type through fresh_cview.
   */
  ask({ kind, offer }: Need): boolean | Record<string, unknown> {
    if (kind !== 'boon') return false
    const { stage_data, zdinfo } = this.adata
    // Missing, zero or unreadable values become 1, and anything lower is raised to 1; a 3 stays 3.
    const add_val = Math.max(Number(zdinfo?.[1]?.add_val) || 1, 1)
    Tools.pop_view('ActySelectZY', {
      act_id: Number(stage_data?.act_id),
      att_type: offer.map(boon_of),
      add_val,
      pill: !!this.performance && pill_left(this.performance.battle),
    })
    return true
  }

  finished(): void {
    // The panels go first, so none of them lies over what the report brings up.
    this.close_panels()
    if (this.performance) send_finish_msg(this.performance.battle)
  }

  /** The server has settled her battle. When nothing follows, or its result can't be shown, she is not kept in it. */
  private check_stuck(): void {
    // Another view on top, such as the result, means that she has somewhere to go, and nothing is
    // done.
    if (!this.performance || !over(this.performance.battle) || LayerManager.top_name !== this.name) return
    // While something is loading or a request is under way, a result may still come. The check
    // repeats every RESULT ms until both are quiet, and only then is the battle left.
    if (PreloadTool.loading || NetLoader.busy.size) this.oz_time(this.check_stuck, this, RESULT)
    else leave_battle()
  }

  /** For the debug panel too: any speed, which is not remembered. */
  set_speed(speed: number): void {
    // The field and the speed button are called without a value, so pace must hold the new speed
    // before them.
    pace.speed = speed
    this.field.set_speed()
    this.finfo.show_speed()
  }

  protected init_fight_view(record: LaunchRecord): void {
    // The old performance and its timer end first. Otherwise a running series timer could cut the
    // new battle short.
    this.performance?.stop()
    this.oz_remove_time(this.series_timer)
    if (tables_of(record).some((table) => ApiTool.getAPI2(table) === undefined)) {
      Tools.float(Lang.battle_unready)
      // This can run from within init_view, so closing is put off by a timer instead of happening
      // in the middle of opening. The refused record does not reach adata.
      this.oz_time(this.close_self, this, 0)
      return
    }
    this.adata = record
    pace.init_speed(record.mode, Boolean(record.huifang))
    this.field.open(background_of(record), { voices: !is_brief(record.mode), own: own_camp(record) })
    this.finfo.set_data(record)
    // The performance must be in its field before the first advance, because show_sides returns at
    // once without it and the bars would stay empty.
    this.performance = new Performance(record, Tools.s_time, this)
    this.performance.advance(0)
    // A replay is exempt: whoever asks for one wants to watch it.
    if (steering('cskip') && !record.huifang) this.performance.skip()
    if (retrv('FubenProxy').auto_tz_info) this.series_timer = this.oz_time(this.force_end, this, SERIES_WATCH)
  }

  /** The field on a stage of another height. */
  private fit(): void {
    const { performance, field } = this
    // The figures come from the field and not from the battle, so everybody keeps the wounds shown
    // so far. The view's own sync is not needed, as counters and bars do not depend on the height.
    if (performance) field.sync({ ...picture_of(performance.battle), figures: field.cast })
  }

  /** A pause is not cut short. */
  private force_end(): void {
    // During a pause the timer is set again for another 5000 ms, so after the pause ends the
    // battle runs on for at most that long. The force_end command does not pass through here and
    // skips directly.
    if (this.performance?.holds.has('pause')) this.series_timer = this.oz_time(this.force_end, this, SERIES_WATCH)
    else this.performance?.skip()
  }

  private show_sides(heads: boolean): void {
    const { performance, finfo } = this
    if (!performance) return
    for (const camp of [1, 2] satisfies Camp[]) {
      const side = camp === 1 ? finfo.atk : finfo.def
      // Portraits are rebuilt only when asked for, since blows and buffs change health and not who
      // stands there.
      if (heads) side.init_hero(this.adata.zdinfo?.[camp]?.player_info, members(performance.cast, camp))
      const health = performance.health(camp)
      if (health !== side.hp_bar.value) side.hp_bar.set_value(health, DRAIN)
    }
    // An open side panel shows the same figures and has to follow.
    Tools.fresh_view(undefined, 'FInfoAlert')
  }

  private show_side(id: number): void {
    if (!this.performance || OZ_MARK.IN_GUIDE) return
    const { cast, battle } = this.performance
    // The sign of id picks the side. Whether it is the foe is asked of the battle, since the
    // player's own camp depends on the record.
    Tools.pop_view('FInfoAlert', { id, cast, battle, foe: !is_own(battle, id) })
  }

  private open_wave(wave: number): void {
    // Raised attributes are announced with the first wave only; for later ones raised is false.
    const raised = wave === 1 && raised_by(this.adata)
    if (raised) this.field.show_attr(raised)
  }

  /** A boss who is somebody is introduced before the first round of her wave. */
  private check_boss(): void {
    const { performance } = this
    const { mode } = this.adata
    if (!performance || pace.speed >= HURRIED || [gxsz2, sszf2, zudui].includes(mode)) return
    const boss = members(performance.cast, 2).find(({ roletype }) => roletype === role_type.boss)
    const row = boss && get_hero(boss.mid)
    // A boss needs a row in the hero table. One whose UnitType is not Hero is introduced in cbt
    // and xbs, and in other modes passed over.
    if (!boss || !row || (row.UnitType !== 'Hero' && mode !== cbt && mode !== xbs)) return
    // The battle waits from here until the command bossjianjie deletes the hold.
    performance.holds.add('boss')
    this.ui_g.addChild(new BossJianJie({ mid: boss.mid, use_skin: boss.use_skin ?? 0 }))
  }

  private next_speed(): void {
    // With 3 as the fastest, taps go 1, 2, 3 and back to 1. A broken speed is rounded down first,
    // so 2.5 leads to 3.
    pace.set_speed(pace.speed >= pace.fastest ? 1 : Math.floor(pace.speed) + 1)
    this.set_speed(pace.speed)
  }

  /** Three taps without an attack between them end the wait. */
  private push_on(): void {
    // The first two taps only count. The third clears the count and hurries, so the next wait
    // takes three again.
    if (++this.round_click < 3) return
    this.round_click = 0
    this.performance?.hurry()
  }

  /** Two fingers may reach pause and skip at once: then she is asked first. */
  private skip_fight(): void {
    if (!this.performance?.holds.has('pause')) this.performance?.skip()
  }

  private explain(): void {
    if (!OZ_MARK.IN_GUIDE) Tools.pop_view('FightSMAlert', { type: 'fight', title: Lang.battle_rules })
  }

  private show_wait_alert(): void {
    const { performance } = this
    if (!performance || performance.decided || OZ_MARK.IN_GUIDE) return
    // A replay can be left freely even in a binding mode, as its outcome no longer matters.
    const binding = BINDING.includes(this.adata.mode) && !this.adata.huifang
    // The hold is set before the question appears, so nothing moves behind it. Cancel releases it
    // through recover. Agreeing either gives up, in a binding battle, or closes the view, and
    // on_remove then tidies up.
    performance.holds.add('pause')
    Tools.ask_first(binding ? Lang.cbf003 : Lang.hy056, () => (binding ? this.give_up() : this.close_self()), {
      setqueding: Lang.battle_leave[0],
      setquxiao: Lang.battle_leave[1],
      danger: !this.adata.huifang,
      cancel: () => this.fresh_cview('recover'),
    })
  }

  /** The player has paid for the brawl's item. */
  private use_item(): void {
    // An item that arrives after the decision is dropped.
    if (this.performance && !this.performance.decided) give(this.performance.battle, 'tpuse')
  }

  /** She has paid for other boons to choose from. */
  private renew_boons(): void {
    const { battle } = this.performance ?? {}
    if (battle?.need?.kind !== 'boon') return
    give(battle, 'renew')
    // The offer is read after give, so the open panel gets the boons that stand in the battle by
    // then.
    Tools.fresh_view({ att_type: battle.need.offer.map(boon_of) }, 'ActySelectZY')
  }

  private give_up(): void {
    // The series is ended before the battle is lost, so that it does not carry on from a battle
    // she gave up.
    retrv('FubenProxy').end_auto_tz()
    this.performance?.give_up()
  }

  private close_panels(): void {
    // The introduction is a child of ui_g and no popup, so it is removed by name. The pause
    // question is not closed here but in on_remove.
    this.ui_g.getChildByName(BossJianJie.S_NAME)?.removeSelf()
    Tools.close_pop('ActySelectZY')
    Tools.close_pop('FInfoAlert')
    Tools.close_pop('FightSMAlert')
  }
}
