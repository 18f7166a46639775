import { ticket_of } from '#activity/state/boss/bosses'
import type { BattleResult } from '#battle/state/battle_result'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { fight_result_type } from '#core/names/battle-scene'
import type { Replies, Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_AVG } from '#core/names/stage'
import { auto_type } from '#core/names/timers'
import { asked, is_for_her } from '#core/net/dispatch'
import { type AutoTimerRecord, timers } from '#core/system/timers'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { state_changed } from '#core/views/changed'
import { leave_battle } from '#stage/state/settling'
import { CHOICE_ACT } from '../blood/acts'
import { check_dot, line_of } from '../blood/lines'
import {
  bosses_of,
  counts_tries,
  form,
  form_of,
  has_tries,
  hour_at,
  is_awake,
  LAST_STAGE,
  MONSTERS,
  next_boss,
  part_of,
  requests_of,
  SUN_BOSS,
  TRIES,
} from './rules'

/** How she stands with the bosses of an activity. */
export interface Dungeon {
  /** The server's, when it told of them. */
  hour: number
  boss_id: number
  /** Challenges in this part of the day. */
  num: number
  /** All her damage, and the best of it; in a swamp the monsters that she has purified. */
  total: number
  top: number
  /** Of a ladder: bosses beaten, and her best damage to each. */
  log: number[]
  damage: Record<number, number>
  /** Of a swamp: how deep she is in it, and what its monsters have left. */
  stage: number
  blood?: readonly number[] | undefined
}

type ToldBosses = Replies['SC_HXLJ_MAIN'] & Told<'SC_JMWJ_MAIN'>

const HOUR = 3600
/** The last story of the sun, and that of the moon. */
const STORIES = { sun: 5, moon: 6 }

const asked_act = (): number => Number(asked().act_id)

/** Who is meant where no boss is named. */
const first_boss = (act: Id): number => bosses_of(act)[0]?.id ?? 0

/** Whom the battle was with that an answer settles. */
const fought_boss = (told: number | undefined): Row<'JMWJTEXT'> | undefined =>
  ApiTool.getAPINode('JMWJTEXT', { id: told || Number(asked().boss_id) })

/** Bosses of the blood lines, by activity. */
export class Dungeons {
  readonly dungeons = new Map<number, Dungeon>()

  /** The sun and the moon, after which the palace goes. */
  get hxlj_info(): Dungeon | undefined {
    return this.dungeons.get(CHOICE_ACT)
  }

  /** Why no boss of an activity can be fought now. */
  why_closed(act: Id): string | undefined {
    const ticket = ticket_of(act)
    if (!is_awake(hour_at(server_clock.s_time))) return Lang.acty7553
    const tries = this.dungeons.get(Number(act))?.num ?? 0
    if (counts_tries(act) && !has_tries(act, tries)) return Lang.tower19
    return ticket && !get_item_num(ticket) ? Lang.mijingtz003 : undefined
  }

  /** She has set up her lineup. Except in a ladder the server is asked first whether the boss is still the same. */
  take_up(act: Id, boss_id: number): void {
    const { info } = requests_of(act)
    if (form_of(act) === form.ladder) this.#ask_for(act, boss_id)
    else fronts.enter_by({ t: info, act_id: act })
  }

  hxlj_main(reply: ToldBosses): void {
    if (reply.hour === undefined) return
    const act = asked_act()
    this.#meet(act, {
      hour: reply.hour,
      boss_id: reply.boss_id || first_boss(act),
      num: reply.challenge_num || 0,
      total: reply.totalRounds || 0,
      top: reply.top_rounds || 0,
      log: reply.log ?? [],
      damage: { ...reply.damage },
      stage: 1,
    })
  }

  /** A swamp. */
  hxj_fight({ hour, stage, purify_num, blood }: Replies['SC_HXJ_FIGHT']): void {
    if (stage === undefined) return
    const act = asked_act()
    this.#meet(act, {
      hour,
      boss_id: first_boss(act),
      num: 0,
      total: purify_num,
      top: 0,
      log: [],
      damage: {},
      stage,
      blood: blood?.map(Number),
    })
  }

  hxlj_fight(boss: number): void {
    this.#start(asked_act(), boss)
  }

  hxlj_fight_check(reply: Replies['SC_HXLJ_FIGHT_CHECK']): void {
    const act = asked_act()
    const dungeon = this.dungeons.get(act)
    const boss = fought_boss(reply.boss_id)
    if (!dungeon || !boss) return
    const damage = Number(asked().damage) || 0
    const before = dungeon.top
    dungeon.num = reply.challenge_num ?? dungeon.num + 1
    dungeon.total = reply.totalRounds ?? dungeon.total + damage
    dungeon.top = reply.top_rounds ?? Math.max(dungeon.top, damage)
    dungeon.boss_id = reply.next_boss ?? boss.id
    this.#settle(act, reply)
    show_result({
      name: boss.name,
      damage,
      max_damage: dungeon.top > before,
      all_damage: dungeon.total,
      add_jf: reply.addPoint,
      ...(act === CHOICE_ACT && dungeon.num === TRIES && last_story(boss.id)),
    })
  }

  /** Of a ladder, whose next boss is open now. */
  jmwj_fight_check({ boss_id, addPoint, topDamage }: Replies['SC_JMWJ_FIGHT_CHECK']): void {
    const act = asked_act()
    const dungeon = this.dungeons.get(act)
    const boss = fought_boss(boss_id)
    if (!dungeon || !boss) return
    const damage = Number(asked().damage) || 0
    const before = dungeon.damage[boss.id] ?? 0
    const best = Math.max(before, topDamage ?? damage)
    dungeon.total += damage
    dungeon.damage[boss.id] = best
    if (!dungeon.log.includes(boss.id)) dungeon.log.push(boss.id)
    dungeon.boss_id = next_boss(act, dungeon.log)?.id ?? boss.id
    this.#settle(act, { addPoint })
    // The answer does not say that a ticket is gone.
    if (ticket_of(act)) fronts.cs_data({ t: OZ_NETS.CS_PACK_TYPE_ITEM, skip: true })
    show_result({
      name: boss.name,
      damage,
      max_damage: best > before,
      all_damage: dungeon.total,
      add_jf: addPoint,
    })
  }

  hxj_fight_check(reply: Replies['SC_HXJ_FIGHT_CHECK']): void {
    const act = asked_act()
    const dungeon = this.dungeons.get(act)
    if (!dungeon) return
    const { pro_blood = [], stage = dungeon.stage, purify_num = dungeon.total, blood } = reply
    const fallen = pro_blood.filter((life, slot) => !life && dungeon.blood?.[slot] !== 0).length
    const deeper = stage > dungeon.stage
    const cleared = fallen > 0 && purify_num >= LAST_STAGE * MONSTERS
    dungeon.stage = stage
    dungeon.blood = blood?.map(Number)
    dungeon.total = purify_num
    this.#settle(act, reply)
    const next = { text: texts.format(Lang.acty7562, texts.num2chinese(stage)) }
    const all_done = { name: 'AlertView', param: { param: Lang.acty7563, btn_n: 1 } } as const
    show_result({
      name: bosses_of(act)[0]?.name ?? '',
      benci: fallen,
      add_jf: reply.addPoint,
      showarr: [{ info: Lang.acty7589, val: purify_num }],
      ...(deeper && { notice: OZ_NOTICE.SHOW_TOP_UI, sdata: next }),
      ...(cleared && { notice: OZ_NOTICE.POP_VIEW, sdata: all_done }),
    })
  }

  /** The boss has gone while she fought. */
  part_changed({ hour = hour_at(server_clock.s_time), boss_id }: { hour?: number; boss_id?: number }): void {
    const act = asked_act()
    const dungeon = this.dungeons.get(act)
    if (dungeon) Object.assign(dungeon, { hour, num: 0, ...(boss_id && { boss_id }) })
    // Bosses who have their hours sleep now, but for the sun and the moon, of whom one wakes up by day.
    const asleep = form_of(act) === form.timed && !(act === CHOICE_ACT && is_awake(hour))
    if (asleep) fronts.float(Lang.acty7553)
    else tell_change(act)
    leave_battle()
  }

  /** An award for coming is hers. */
  boss_daily({ id }: Replies['SC_ACTY91_LXDL']): void {
    const act = asked_act()
    if (id === undefined) return
    line_of(act).acty_of(act).lxdl_lq.push(id)
    check_dot(act)
  }

  /** On the hour another boss may wake up, and an award may open. */
  check_91lxdl_red(act: number): void {
    const time = (Math.floor(server_clock.s_time / HOUR) + 1) * HOUR
    timers.add_auto_r([{ type: auto_type.daily, id: act, time }])
    check_dot(act)
  }

  auto_cb({ id }: AutoTimerRecord): void {
    const act = Number(id)
    const dungeon = this.dungeons.get(act)
    if (!dungeon || !retrv('Acty2Proxy').get_acty(act)) return
    if (part_of(act, dungeon.hour) === part_of(act, hour_at(server_clock.s_time))) this.check_91lxdl_red(act)
    else fronts.cs_data({ t: requests_of(act).info, act_id: act, difinfo: true })
    state_changed()
  }

  /** Whom she would fight now. Only the answer to the lineup's button goes on to the battle. */
  #meet(act: number, told: Dungeon): void {
    const before = this.dungeons.get(act)
    const same = !before || part_of(act, before.hour) === part_of(act, told.hour)
    this.dungeons.set(act, told)
    this.check_91lxdl_red(act)
    if (!is_for_her()) return
    const refusal = this.why_closed(act)
    if (!same) tell_change(act)
    else if (refusal) fronts.float(refusal)
    else if (form_of(act) === form.purify) this.#start(act, told.boss_id)
    else this.#ask_for(act, told.boss_id)
  }

  #ask_for(act: Id, boss_id: number): void {
    const { fight } = requests_of(act)
    if (fight) fronts.cs_data({ t: fight, act_id: act, boss_id })
  }

  #start(act: number, stage_id: number): void {
    const { stage, blood } = this.dungeons.get(act) ?? {}
    const swamp = form_of(act) === form.purify && { battle_id: stage, blood: blood && [...blood] }
    fronts.close_pop('ActyJMWJQueenAlert')
    retrv('FubenProxy').start_pve_fight({ mode: battle_mode.jiuwu, stage_id, ...swamp })
  }

  #settle(act: number, { addPoint, cost_item, item_num }: Settled): void {
    line_of(act).acty_of(act).point += addPoint || 0
    if (cost_item) awards.set_item_num(cost_item, Number(item_num))
    check_dot(act)
  }
}

type Settled = Pick<Replies['SC_HXLJ_FIGHT_CHECK'], 'addPoint' | 'cost_item' | 'item_num'>

const show_result = (result: BattleResult): void =>
  fronts.pop_view('FightResult2View', {
    mode: battle_mode.jiuwu,
    need_arr: [fight_result_type.jzjiesuan],
    ...result,
  })

/** Another boss wakes now. */
const tell_change = (act: number): void =>
  fronts.float(act === CHOICE_ACT ? Lang.acty7548[act] + Lang.acty7557 : Lang.blood_boss_changed)

/** When she has fought as often as she may, the sun or the moon has something to tell. */
function last_story(boss: number) {
  const sun = boss === SUN_BOSS
  const cd = { act_id: CHOICE_ACT, chapter: sun ? STORIES.sun : STORIES.moon }
  const param = { type: OZ_AVG.ACT, title: sun ? Lang.acty7555 : Lang.acty7556, cd }
  return { notice: OZ_NOTICE.POP_VIEW, sdata: { name: 'AVGView', param } }
}
