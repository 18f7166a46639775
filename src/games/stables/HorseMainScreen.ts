/*
 * Leads her through a race in either mode: the home view, the line-up, the run and its result.
 * `course` tells the phase: while it is undefined the home view is drawn, and otherwise the track
 * has the screen. fresh_cview takes a new course from the proxy, a notice starts the run, and the
 * track then calls back for each frame and at the finish. Cheers and the end are only requested
 * from the server; what comes of them is read from the course in fresh_cview. go_home clears the
 * course and draws the home view again.
 */
import { is_running } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { horse_mode } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { NetLoader } from '#core/net/NetLoader'
import { music } from '#core/sound/music'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { FeiziRender } from '#palace/common/FeiziRender'
import { format_stren_lv, grade_text } from '#palace/state/grades'
import { full_name } from '#palace/state/records'
import { end_sounds, play_sound } from '#team/common/play_sound'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import type { Course, Race } from '../state/stables/Race'
import {
  CHEERED,
  CHEERS,
  COURSE,
  HORSEMAN,
  RACE_DOT,
  RACE_PRICE,
  sum_of,
  WORLD_PURCHASES,
  WORLD_RACE,
} from '../state/stables/rules'
import skin from './HorseMainScreen.skin.xml'
import { HorseMRTUI } from './HorseMRTUI'
import type { Ride } from './HorseRaceTrack'
import { show_speeds } from './show_speeds'

/**
 * The place in this list is the number of the tab, so its order must fit the texts of Lang.wgms01
 * and the index that init_view selects.
 */
const MODES = [horse_mode.hjms, horse_mode.wgms]
/** Seconds in which a cheer can be given from its mark on. */
const ASKED = 6
/** ms for which the result is seen before its prizes. */
const RESULT = 1600
/** Remember that she has seen who takes part, and each step of the race between servers. */
const SEEN = 'OZ_ACTY_SMC_SERVER'
/**
 * The number of the step is added, so each step has a key of its own: step 2 gives
 * OZ_ACTY_SMC_STATE2.
 */
const SEEN_STEP = 'OZ_ACTY_SMC_STATE'

const racing = () => retrv('RacingProxy')

/** The requests of either race. */
const ASKS = {
  [horse_mode.hjms]: {
    begin: { t: OZ_NETS.CS_RACING_BEGIN },
    cheer: OZ_NETS.CS_RACING_JIASU,
    end: OZ_NETS.CS_RACING_END,
    buy: OZ_NETS.CS_RACING_GM_CISHU,
  },
  [horse_mode.wgms]: {
    begin: { t: OZ_NETS.CS_RACING_WGMS_BEGIN, act_id: WORLD_RACE },
    cheer: OZ_NETS.CS_RACING_WGMS_JIASU,
    end: OZ_NETS.CS_RACING_WGMS_END,
    buy: OZ_NETS.CS_RACING_WGMS_GM_CISHU,
  },
} as const

/** The stables: who rides, how fast, and the races themselves. */
export class HorseMainScreen extends view(skin)<{ type?: horse_mode } | undefined> {
  static override readonly oz_support = () => [
    `data.${OZ_NETS.CS_RACING_WGMS_MAIN}`,
    ...FeiziRender.TABLES,
    ...['RACING_BUBBLE', 'HORSE_RACE_AWARD', 'VIP'].map((table) => `api.${table}`),
  ]

  private mode = horse_mode.hjms
  /** The race that is seen, from the countdown on. */
  private course: Course | undefined
  /**
   * True from the start until her horse is at the finish. Meanwhile fresh_cview shows no result,
   * and start ignores a further notice.
   */
  private running = false
  /** Marks at which she could cheer already, and when the last one was. */
  private marks = 0
  /**
   * In seconds of the race, as the track tells them; 0 means that no cheer is open.
   */
  private asked_at = 0
  /**
   * How many cheers of the course the track has been told of. A higher number in the course sets
   * off the next one.
   */
  private cheers = 0
  /** The step of the race between servers that she knows of. */
  private step = 0

  override init_view(): void {
    // A race that she has left is over for her.
    racing().home.course = racing().world.course = undefined
    this.oz_evter(this.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.wenhao_b, 'touchTap', () => Tools.pop_view('HorseSMAlert', { type: this.mode }))
    this.oz_evter(this.phbang_b, 'touchTap', () => Tools.pop_view('HorseRankAlert', { type: this.mode }))
    this.oz_evter(this.shop_b, 'touchTap', () => Tools.pop_view('JJCKuaFu2DHAlert', { act_id: WORLD_RACE }))
    this.oz_evter(this.avatar_b, 'touchTap', this.pick)
    this.oz_evter(this.speed_b, 'touchTap', () => show_speeds(this.race))
    this.oz_evter(this.gmai_b, 'touchTap', this.buy)
    this.oz_evter(this.yjbsai_b, 'touchTap', this.race_all)
    this.oz_evter(this.ksbsai_b, 'touchTap', this.begin)
    // It listens for the beginning of the touch, so a cheer doesn't wait until the finger is
    // lifted.
    this.oz_evter(this.jlsjun_b, 'touchBegin', this.cheer)
    this.oz_mediator({
      listNotificationInterests: () => [OZ_NOTICE.HORSE_ENTER, OZ_NOTICE.RACING_CLOSE_END_ALERT],
      handleNotification: ({ name }) => (name === OZ_NOTICE.HORSE_ENTER ? this.start() : this.go_home()),
    })
    this.draw_tabs()
    // The tab must stay while a race is on: cheer and end choose their request by `mode`, and
    // another tab would send them to the other race.
    this.oz_evter(this.tab_list, 'changing', (event: { prevent(): void }) => {
      if (this.course) {
        event.prevent()
        Tools.float(Lang.racing42)
      }
    })
    this.tab_list.selectedIndex = this.adata?.type === horse_mode.wgms ? 1 : 0
    // turn reads selectedIndex, so it has to follow the line that sets it.
    this.turn()
  }

  /** Who has just bought a race is asked whether she wants another one. */
  override fresh_cview(news?: 'bought'): void {
    // `course` is read before line_up can set it, so a race that is lined up in this call skips
    // the checks for cheers and result. The check before drawing reads the field anew and stops
    // there.
    const { race, course } = this
    if (news === 'bought' && race.bought < this.purchases) this.buy()
    if (!course && race.course && !race.course.end) this.line_up(race.course)
    // Several cheers that arrive in one update set off the track once, as the count is taken over
    // whole.
    if (course && course.cheers > this.cheers) {
      this.cheers = course.cheers
      this.h_r_screen.cheer()
    }
    if (course?.end && !this.running) this.show_result(course)
    if (this.course) return
    this.draw()
    this.announce()
  }

  /** She may leave in the middle of a race. */
  override on_remove(): void {
    end_sounds()
  }

  private get race(): Race {
    return racing().race_of(this.mode)
  }

  private draw_tabs(): void {
    const data = Lang.wgms01.map((txt: string, type: number) => ({
      txt,
      type,
      ts: MODES[type] === horse_mode.wgms && !!Tools.get_tishi(RACE_DOT),
    }))
    this.tab_list.set_list({ data }, this.turn, this)
  }

  private turn(): void {
    const mode = MODES[this.tab_list.selectedIndex] ?? horse_mode.hjms
    // Its red dot has led her there, also when she can't enter yet.
    if (mode === horse_mode.wgms) racing().looked()
    this.draw_tabs()
    // Without this hero the first tab is selected again. `mode` is set here as well, so that draw
    // and announce below already work with it.
    if (mode === horse_mode.wgms && !retrv('HeroProxy').get_hero_by_mid(HORSEMAN)) {
      Tools.float(Lang.wgms03)
      this.tab_list.selectedIndex = 0
      this.mode = horse_mode.hjms
    } else this.mode = mode
    this.draw()
    this.announce()
  }

  /** The race between servers has come to its next step. */
  private announce(): void {
    const { step } = racing()
    // fresh_cview comes here on each update at home, and an unchanged step ends it. The field
    // begins at 0, so step 0 announces nothing and greets nobody.
    if (this.mode !== horse_mode.wgms || this.step === step) return
    this.step = step
    const name = Lang.wgms04[step - 1]
    if (name && Tools.check_user_locals(SEEN_STEP + step)) {
      this.result_t.text = name
      this.result_g.visible = true
      const greet = (): void => this.greet(!Tools.check_view_state('', 'alert'))
      play_then(this, `wgsmstate${step}`, () => this.oz_time(greet, this, RESULT))
    } else this.greet()
  }

  /** Her first look at the race between servers: who takes part. Not over what she has opened during the announcement. */
  private greet(alone = true): void {
    this.result_g.visible = false
    if (alone && racing().may_ride && Tools.check_user_locals(SEEN)) Tools.pop_view('HorseXZAlert')
  }

  // Before a race

  private draw(): void {
    const { race, mode } = this
    const abroad = mode === horse_mode.wgms
    const { rider } = race
    const { step, may_ride } = racing()
    // In the race between servers, somebody who may not ride looks on: at step 0 she sees the
    // hall, from step 1 the ranking, and in both cases no rider.
    const looks_on = abroad && !may_ride
    this.hall_g.visible = looks_on && !step
    // Made when it is first needed and then kept, as each new one sends a request of its own.
    if (this.hall_g.visible && !this.hall_g.numChildren) this.hall_g.addChild(new HorseMRTUI())
    this.ranks.visible = looks_on && step > 0
    // Likes are open at steps 2, 3 and 4.
    if (this.ranks.visible) this.ranks.set_data(this.standing, step > 1 && step <= 4)
    this.rider_g.visible = this.foot_g.visible = !looks_on
    this.yjbsai_b.present = !abroad
    this.draw_countdown(abroad)
    this.h_r_screen.rest(rider)
    this.znheader.visible = !!rider
    if (rider) this.znheader.data = rider
    this.avatar_t.text = rider ? full_name(rider) : Lang.racing02
    this.rider_t.text = rider
      ? [
          `${Lang.mli}：${amount_text(rider.meili)}`,
          `${Lang.race_grade}：${grade_text(format_stren_lv(rider.strengthen_level))}`,
        ].join('\n')
      : Lang.race_choose
    const speed = (value: number) => (rider ? `${value}m/s` : Lang.racing04)
    this.speeds_t.text = [
      Tools.format(Lang.racing03[0], speed(sum_of(race.own))),
      Tools.format(Lang.racing03[1], speed(sum_of(race.extra))),
    ].join('\n')
    this.zsdu_t.text = Tools.format(Lang.racing05, speed(race.speed))
    this.left_t.text = Tools.format(Lang.race_left, race.left)
    this.best_t.text = race.best_time ? Tools.format(Lang.race_best, race.best_time) : ''
    this.ksbsai_b.label = rider ? Lang.racing13 : Lang.race_picker
    // Without a rider it stays bright even when no race is left, because begin then opens the
    // choice of a rider.
    this.ksbsai_b.dimmed = !!rider && !race.left
    this.yjbsai_b.dimmed = !rider || !race.left
  }

  /** What the ranking is about: one of the last steps, or the end. */
  private get standing(): string {
    const { step, run } = racing()
    // Step 2 takes the first text; step 1 finds none and gives an empty note.
    return run && is_running(run) ? (Lang.racing203[step - 2] ?? '') : Lang.kfjjcsl08
  }

  private draw_countdown(abroad: boolean): void {
    const { step, run } = racing()
    // At step 0 it counts down to the start of the event, later to the end of the step.
    const until = step ? racing().step_end : Number(run?.startTime)
    const counts = abroad && !!run && step <= 4 && until > Tools.s_time
    this.rtime_t.visible = counts
    if (!counts) return
    this.rtime_t.set_data({
      until,
      text: `${step ? `${Lang.wgms04[step - 1]}${Lang.hg136}：` : Lang.unionjj32}{0}`,
      done: () => Tools.cs_data({ t: OZ_NETS.CS_RACING_WGMS_MAIN, skip: true }),
    })
  }

  private pick(): void {
    Tools.pop_view('HorseSelectAlert', { type: this.mode })
  }

  private begin(): void {
    if (!this.race.rider) this.pick()
    else Tools.cs_data(ASKS[this.mode].begin)
  }

  private race_all(): void {
    if (!this.race.rider) Tools.float(Lang.racing02)
    else Tools.cs_data({ t: OZ_NETS.CS_RACING_YJIAN })
  }

  /** So many races can be bought, a day or in all. */
  private get purchases(): number {
    const vip = ApiTool.getAPINode('VIP', { id: retrv('GameProxy').user_vip })
    return this.mode === horse_mode.wgms ? WORLD_PURCHASES : (vip?.horse_race_buy ?? 0)
  }

  /** The server may sell more than is known here. */
  private buy(): void {
    const left = this.purchases - this.race.bought
    const question = Tools.format(Lang.race_buy, RACE_PRICE)
    // With nothing left this sentence is dropped, but the question is still asked.
    const rest = left > 0 ? Tools.format(Lang.race_buys_left, left) : ''
    Tools.ask_first(question + rest, { t: ASKS[this.mode].buy, num: 1 })
  }

  // The race

  private line_up(course: Course): void {
    this.course = course
    this.marks = this.cheers = this.asked_at = 0
    this.show_home(false)
    this.h_r_screen.line_up(course.runners)
    Tools.pop_view('HorseStartAlert', { runners: course.runners })
  }

  private start(): void {
    const { course } = this
    const own = course?.runners.at(-1)
    if (!course || !own || this.running) return
    this.running = true
    this.own_head.data = own.racer
    this.own_t.text = this.race.rider ? full_name(this.race.rider) : own.name
    play_sound('h_r_whistling')
    Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name: 'h_r_bgm', type: SOUND_TYPE.music })
    play_sound('h_r_step', true)
    this.h_r_screen.run(
      (ride) => this.ridden(ride),
      () => {
        // This comes before end, so that fresh_cview can show the result as soon as it is in the
        // course.
        this.running = false
        this.jlsjun_b.dimmed = true
        end_sounds()
        play_sound('h_r_win')
        this.end()
      },
    )
  }

  private ridden({ seconds, metres, speed, cheered }: Ride): void {
    const mark = CHEERS[this.marks]
    // `marks` is the index of the next mark. Passing it opens the time for a cheer and moves on to
    // the mark after it.
    if (mark !== undefined && metres >= mark) {
      this.marks++
      this.asked_at = seconds
    }
    // Opened at second 20, it has 20 + 6 - 23.5 = 2.5 seconds left at 23.5, and the label rounds
    // up to 3. At second 26 it is 0 and the button dims.
    const waits = this.asked_at ? Math.max(0, this.asked_at + ASKED - seconds) : 0
    const next = CHEERS[this.marks] ?? COURSE
    const before = CHEERS[this.marks - 1] ?? 0
    this.own_speed_t.text = `${speed}m/s`
    this.jlsjun_b.dimmed = !waits
    this.jlsjun_b.label =
      waits || cheered ? `${Lang.racing28} ${Math.ceil(waits || cheered)}${Lang.second}` : Lang.racing28
    // During a cheer the bar empties with the time that is left. Otherwise it fills from mark to
    // mark: between 100 and 300 metres, 150 gives 25. After the last mark it fills towards the
    // finish.
    this.jljdt_g.value = cheered ? (100 * cheered) / CHEERED : (100 * (metres - before)) / (next - before)
  }

  private cheer(): void {
    if (!this.course || !this.running || this.jlsjun_b.dimmed) return
    // This closes the offer, and the next frame dims the button. Her horse gets faster only when
    // the course counts the cheer.
    this.asked_at = 0
    Tools.cs_data({ t: ASKS[this.mode].cheer, race_seq: this.course.seq })
  }

  private end(): void {
    const { course } = this
    if (!course) return
    const param = { t: ASKS[this.mode].end, race_seq: course.seq }
    // Without a result there is nothing to wait for.
    const cb = () => this.onStage && this.course === course && !course.end && this.go_home()
    // The answer may come late, so the callback goes home only if the screen still shows this same
    // course and it has no result.
    NetLoader.GET_OZ_LOADER({ type: 'net', param, cb })
  }

  private show_result(course: Course): void {
    const { result_g } = this
    // Further updates may come while the result is seen; each would otherwise start another timer
    // and open another alert.
    if (result_g.visible) return
    const own = course.end?.running_time ?? 0
    // Her place is the number of others who were faster: 58 and 61 against her 60 give 1, the
    // second text. An equal time doesn't count against her.
    const place = course.runners.slice(0, -1).filter(({ finish_time }) => finish_time < own).length
    result_g.visible = true
    this.result_t.text = course.lost ? Lang.race_results[3] : Lang.race_results[place]
    this.oz_time(() => (course.lost ? this.go_home() : Tools.pop_view('HorseEndAlert', { course })), this, RESULT)
  }

  private go_home(): void {
    // The proxy's course goes too, or fresh_cview would line up a race without a result once more.
    this.course = this.race.course = undefined
    this.result_g.visible = false
    Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name: music.dft_music, type: SOUND_TYPE.music })
    this.show_home(true)
    // It follows show_home, which shows the rider in any case; draw hides her again from somebody
    // who looks on.
    this.draw()
  }

  private show_home(home: boolean): void {
    for (const part of [this.doors_g, this.rider_g, this.tab_list, this.bsai_g]) part.visible = home
    this.jli_g.visible = !home
    // It is only hidden here, since draw_countdown decides whether it is seen at home.
    if (!home) this.rtime_t.visible = false
  }
}
