/*
 * Keeps what the client knows of the boss stages and of the daily quiz beside them, and turns the
 * server's replies into new state, views and further questions. A fight first asks for the boss's
 * present state; when the reply still shows lives, the battle starts, and its result comes back to
 * `boss_fought`. Sweeps skip the battle but are settled by the same steps: tickets, day count,
 * talent points, then the news to others. `wsf_info` is shared by all of this and is replaced as a
 * whole at each change, so limits, lives and refusals are worked out from it anew whenever they
 * are read.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { tell_blows } from '#core/chat/tell_blows'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { fight_result_type } from '#core/names/battle-scene'
import { itemtype } from '#core/names/items'
import type { Question, Replies, Told } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { weekly_type } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { checks } from '#core/tools/checks'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { players } from '#core/tools/players'
import { server_clock } from '#core/tools/server_clock'
import type { Awakenings } from '#core/tools/support'
import { texts } from '#core/tools/texts'
import { is_swept, raid_end } from '#pvp/state/raid_rules'
import { lives_at, raid_row, seen } from '#pvp/state/raids'
import { season_result } from '#pvp/state/season_rules'
import { type SweptRaid, show_swept_raid } from '#pvp/state/swept_raid'
import { own_face } from '#social/state/face'
import { leave_battle, refused, refused_otherwise, spent_today } from '../settling'
import { stage_label } from '../stage_lines'
import {
  boss_ask,
  boss_fight,
  boss_ranking,
  boss_sweep,
  bosses_open,
  quiz_answer,
  quiz_gains,
  SWEEPS,
  tickets_for,
  VICTORIES_TOLD,
} from './boss_rules'
import { answered, EMPTY, fought, quizzed, type Room } from './room'

/**
 * Lives, raid rows and the started battle are all looked up by this one mode.
 */
const MODE = battle_mode.wsf
/** The task of the day for everybody who has fought there. */
const TASK = 46

/** What a number of battles has won: where nothing is listed, only coins. */
const won_things = (awards: readonly Award[] | undefined, coins: number): readonly Award[] =>
  awards?.length ? awards : [{ type: itemtype.ITEM, id: OZ_ITEM.wenshubi, shuliang: coins }]

/** The bosses of the reading room. */
export class Bosses {
  wsf_info: Room = EMPTY
  /** Stars of the hero who strengthens her guild there, by member. */
  awakenings: Awakenings = {}

  /**
   * The raids are taken over first, since `quizzed` builds on the record that `#see` has just
   * stored. A reply without `today_num` stops there and leaves the counts and the quiz as they
   * were.
   */
  init_bosses(reply: Replies['SC_WSF_MAIN']): void {
    // A reply without `boss_num` keeps the victories known so far, while a missing `week_num`
    // counts as 0.
    const { today_num, week_num = 0, boss_num = this.wsf_info.kills } = reply
    this.#see(reply)
    if (today_num === undefined) return
    this.wsf_info = { ...quizzed(this.wsf_info, reply), today_num, week_num, kills: boss_num }
  }

  #see(reply: Told<'SC_WSF_FRESH'>): void {
    // The server's time goes in with the raids, because `lives_of` later works out the lives for
    // the moment at which it is asked.
    this.wsf_info = seen(this.wsf_info, reply, server_clock.s_time)
    // A reply that says nothing of the stars leaves the known ones standing.
    this.awakenings = reply.totalAwakeStar ?? this.awakenings
  }

  /** Victories over bosses, as her fund counts them. */
  get_boss_num(): number {
    return this.wsf_info.kills
  }

  /**
   * Battles of today that still cost no ticket. With 3 free and 5 fought it is 0, not -2, so that
   * `most_sweeps` can add the tickets in her bag to it.
   */
  get free_num(): number {
    return Math.max(0, players.get_vip_limit('wenshu_challenge_free_limit') - this.wsf_info.today_num)
  }

  /** Battles that she still has today. */
  get fights_left(): number {
    return Math.max(0, players.get_vip_limit('wenshu_challenge_limit') - this.wsf_info.today_num)
  }

  /** The last boss that she may fight. */
  get bosses_open(): number {
    // The number of unlocked rows serves as the last stage, so stages must be numbered from 1
    // without gaps. With rows unlocked at 10, 20 and 30 and stage 25 passed, it is 2, and boss 3
    // is refused.
    return bosses_open(retrv('GameProxy').tg_jying_stage)
  }

  /**
   * Empty as long as `getAPI2` gives nothing for the table, so that no row is looked up in it.
   */
  get quiz_gains() {
    return ApiTool.getAPI2('WENSHUBUFF') ? quiz_gains(this.wsf_info.quiz.buff_add) : {}
  }

  /** What her right answers of today have won, in words. */
  get quiz_text(): string {
    const won = this.wsf_info.quiz.buff_add.map((id) => ApiTool.getAPINode('WENSHUBUFF', { id })?.describe)
    return won.length ? Lang.wsf30 + won.join('、') : Lang.wsf31
  }

  /** Lives that a boss has left now. */
  lives_of(stage: number): number {
    // A boss of whom no raid is known counts as having no lives, and `#refusal` then turns her
    // away.
    const raid = this.wsf_info.raids.find((each) => each.stage === stage)
    return raid ? lives_at(MODE, raid, server_clock.s_time) : 0
  }

  /** So many can be felled again at once. */
  most_sweeps(stage: number): number {
    // The tightest of four limits. With 8 lives, 6 fights left, 2 of them free and 3 tickets, it
    // is 5: two free battles and three paid ones.
    return Math.min(SWEEPS, this.lives_of(stage), this.fights_left, this.free_num + get_item_num(OZ_ITEM.wsl))
  }

  /** Why she may not fight that boss now. */
  boss_refusal(stage: number): string | undefined {
    return this.#refusal(stage, 1, Lang.kfjjc444)
  }

  /** Why she may not fell it again without a battle, or not so often. */
  sweep_refusal(stage: number, count = 1): string | undefined {
    // A boss must have been felled before; after that the same checks hold as for a battle, for
    // `count` battles at once.
    return this.wsf_info.felled.includes(stage) ? this.#refusal(stage, count, Lang.kfjjc435) : Lang.kfjjc419
  }

  /**
   * Checks go from the lasting hindrance to the passing one: locked, too few lives, too few fights
   * today, too few tickets. The first that applies gives the text, and undefined means that she
   * may go on. `spent` is the caller's text for a used-up day.
   */
  #refusal(stage: number, count: number, spent: string): string | undefined {
    const lives = this.lives_of(stage)
    const { today_num } = this.wsf_info
    if (stage > this.bosses_open)
      return texts.format(Lang.wsf29, stage_label(ApiTool.getAPINode('WENSHUSTAGE', { id: stage })?.unlock_stage ?? 0))
    // Some lives but fewer than asked for gets another text than none at all.
    if (lives < count) return lives ? Lang.wsf35 : Lang.wsf15
    if (this.fights_left < count) return spent
    // The free limit is rebuilt as today's count plus what is left free, so `tickets_for` gets
    // back just `free_num`. With 2 free and a count of 5, three tickets are needed.
    const tickets = tickets_for(count, today_num, today_num + this.free_num)
    return tickets > get_item_num(OZ_ITEM.wsl) ? Lang.wsf16 : undefined
  }

  ask_boss(stage: number, type: boss_ask): void {
    fronts.cs_data({ t: OZ_NETS.CS_WSF_FRESH, stage, type })
  }

  /** Time has passed, or she knows less than the server. */
  refresh_bosses(): void {
    fronts.cs_data({ t: OZ_NETS.CS_WSF_FRESH, type: boss_ask.refresh, unasked: true })
  }

  /**
   * Each reply renews the raids, but just the one to a `fight` question goes on to a battle. The
   * lives are read after `#see`, so a boss whom others have felled meanwhile brings a message
   * instead of a fight.
   */
  readonly boss_seen = (reply: Replies['SC_WSF_FRESH']): void => {
    this.#see(reply)
    const { stage, type } = reply
    if (type !== boss_ask.fight) return
    if (this.lives_of(stage)) {
      fronts.close_pop('ActyJMWJQueenAlert')
      retrv('FubenProxy').start_pve_fight({ mode: MODE, stage_id: stage })
    } else fronts.float(Lang.kfjjc453)
  }

  /** Tickets that a number of battles has taken leave the bag. */
  #pay(before: number, count: number): void {
    // `before` is the day's count without these battles. With 3 free, 2 fought before and 4 now,
    // one is still free and 3 tickets go.
    const free = players.get_vip_limit('wenshu_challenge_free_limit')
    const num = tickets_for(count, before, free)
    if (num) retrv('PackProxy').change_item([{ item_id: OZ_ITEM.wsl, num }])
    // Both tasks count battles, not victories or tickets.
    fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: TASK, num: count })
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.wsf, add: count })
  }

  readonly boss_fought = answer<'SC_WSF_BATTLE'>({
    [boss_fight.done]: (reply, { request }) => this.#fought(reply, request),
    [boss_fight.locked]: refused('fb030'),
    [boss_fight.resting]: [
      'wsf15',
      () => {
        // The battle scene is left before the bosses are asked for again, as the lives shown here
        // were out of date.
        leave_battle()
        this.refresh_bosses()
      },
    ],
    [boss_fight.unfelled]: refused('kfjjc419'),
    // A single sweep is answered here too, so the request decides which text fits.
    [boss_fight.spent]: (_, { request }) => {
      leave_battle()
      fronts.float(is_swept(request) ? Lang.kfjjc435 : spent_today())
    },
    [boss_fight.moved]: refused('uniontrail29'),
    [boss_fight.no_ticket]: refused('wsf16'),
    other: refused_otherwise,
  })

  /** Her battles with one boss are over. */
  #settle(stage: number, count: number, won: boolean, talents: number, guild?: string): void {
    // Paying comes first: it needs the day's count from before these battles, and the next line
    // replaces the record.
    this.#pay(this.wsf_info.today_num, count)
    this.wsf_info = fought(this.wsf_info, stage, count, won, server_clock.s_time)
    // The points belong to the contest's half of the joined proxy, so they are reached through it
    // and not through `this`.
    retrv('WSFProxy').earn_talents(talents)
    this.#tell(stage, count, guild)
  }

  /**
   * One battle, fought or swept. The stage is read from the request, and the settling comes before
   * any view, so that the views show the new counts.
   */
  #fought(reply: Replies['SC_WSF_BATTLE'], request: Question<'SC_WSF_BATTLE'>): void {
    const { is_kill, talentNum = 0, item_num = 0, gh_name } = reply
    const stage = Number(request.stage)
    const awards = won_things(reply.awards, item_num)
    this.#settle(stage, 1, !!is_kill, talentNum, gh_name)
    // A sweep has no battle to show; its own view takes over, and `#show_sweep` asks for fresh
    // bosses itself.
    if (is_swept(request)) {
      this.#show_sweep(stage, { num: 1, talents: talentNum, awards })
      return
    }
    const points = talentNum ? [[Lang.boss_talents, talentNum] as const] : []
    fronts.pop_view('FightResult2View', {
      ...season_result({
        mode: MODE,
        won: !!is_kill,
        title: Lang.kfjjc044,
        points,
        awards,
      }),
      need_arr: [fight_result_type.jiesuan],
      name: raid_row(MODE, stage)?.name,
    })
    this.ask_boss(stage, boss_ask.fought)
  }

  /** Others see her battles drift by, won or not. */
  #tell(stage: number, count: number, guild = ''): void {
    // `hurt` carries the stage here, not damage; the act id tells readers which of the two it is.
    // Guild and name travel in one string, and without a guild it begins with the bar.
    tell_blows({ hurt: stage, act_id: VICTORIES_TOLD }, count, `${guild}|${retrv('GameProxy').user_name}`)
  }

  /** Fells a boss again whom she has felled before. */
  sweep_boss(stage: number, num: number): void {
    // One sweep goes as a battle marked as swept and comes back to `boss_fought`; several go as
    // their own question and come back to `bosses_swept`.
    const refusal = this.sweep_refusal(stage, num)
    if (refusal) fronts.float(refusal)
    else if (num === 1) fronts.cs_data({ t: OZ_NETS.CS_WSF_BATTLE, stage, type: raid_end.swept })
    else fronts.cs_data({ t: OZ_NETS.CS_WSF_YJSD, stage, num })
  }

  /**
   * Must run after `#settle`, because what is left and whether she can go again are read from the
   * new state. Without `again` no further sweep is offered.
   */
  #show_sweep(stage: number, won: Pick<SweptRaid, 'num' | 'talents' | 'awards'>): void {
    show_swept_raid({
      ...won,
      name: raid_row(MODE, stage)?.name ?? '',
      left: this.fights_left,
      again: this.most_sweeps(stage) ? () => this.sweep_boss(stage, 1) : undefined,
    })
    this.refresh_bosses()
  }

  readonly bosses_swept = answer<'SC_WSF_YJSD'>({
    [boss_sweep.done]: (reply, { request }) => {
      const { battle_num, totalTalentNum: talents = 0, is_kill, item_num = 0, awards, gh_name } = reply
      if (!battle_num) return
      const stage = Number(request.stage)
      // Never more than she asked for: 5 asked and 3 fought settles 3.
      const num = Math.min(battle_num, Number(request.num))
      this.#settle(stage, num, !!is_kill, talents, gh_name)
      // `item_num` is the coins of one battle, so 13 coins and 3 battles make 39 where no awards
      // are listed.
      this.#show_sweep(stage, { num, talents, awards: won_things(awards, item_num * num) })
    },
    [boss_sweep.faulty]: 'err01',
    [boss_sweep.locked]: 'fb030',
    [boss_sweep.resting]: ['wsf15', () => this.refresh_bosses()],
    [boss_sweep.too_few]: 'kfjjc457',
    [boss_sweep.unfelled]: 'kfjjc419',
    [boss_sweep.spent]: ({ type }) => fronts.float(type ? Lang.kfjjc458 : spent_today()),
    [boss_sweep.no_ticket]: 'wsf16',
  })

  /** She has taken the quiz up, or goes on with it. */
  readonly quiz_chosen = (reply: Replies['SC_WSF_XUANZE']): void => {
    this.wsf_info = quizzed(this.wsf_info, reply)
    // The view is opened when there is a question and it is not open already, so going on does not
    // stack a second one.
    if (this.wsf_info.quiz.question && !checks.check_view_state('WSFDati', 'alert')) fronts.pop_view('WSFDati')
  }

  /** The next question waits until she has read what became of this one. */
  readonly quiz_answered = answer<'SC_WSF_DATI'>({
    [quiz_answer.counted]: ({ answer: right, u_answer: hers }) => {
      const { question } = this.wsf_info.quiz
      if (!question || !right) return
      const { describe = '' } = ApiTool.getAPINode('WENSHUBUFF', { id: question.buff }) ?? {}
      // Answers are places counted from 1, the choices are an array from 0: answer 2 is
      // `choices[1]`.
      const choice = (place: number) => question.choices[place - 1] ?? ''
      const param =
        hers === right
          ? texts.format(Lang.wsf21, describe)
          : texts.format(Lang.wsf22, `${Lang.wsf23}${choice(hers)}`, `${Lang.wsf24}${choice(right)}`)
      // The text above is built from the question that was asked, before its result is written
      // into the record.
      this.wsf_info = answered(this.wsf_info, hers === right)
      fronts.pop_view('AlertView', { param, btn_n: 1 })
    },
    other: null,
  })

  readonly bosses_ranked = answer<'SC_WSF_RANK'>({
    [boss_ranking.told]: ({ result }) => {
      const { user_rank: rankList = [], own }: Partial<typeof result> = result ?? {}
      // When she is not in the list, her own row is put together from her face and her points, or
      // 0.
      const self = rankList.find(({ user_id }) => user_id === Main.USER_ID)
      fronts.pop_view('WSFRank', { rankList, self: self ?? { ...own_face(), point: own?.my_num ?? 0 } })
    },
    other: null,
  })
}
