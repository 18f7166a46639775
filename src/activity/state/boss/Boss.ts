import { battle_mode } from '#core/battle/battle_mode'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { fight_result_type } from '#core/names/battle-scene'
import { OZ_WEB_CONST } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { any_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { server_clock } from '#core/tools/server_clock'
import { times } from '#core/tools/times'
import { buy_tries, tries_counters } from '#core/tools/tries'
import { state_changed } from '#core/views/changed'
import { type ActyTimeItem, is_running } from '../entry'
import { BOSSES, part } from '../series/lines'
import { achievements_of, boss_of, FROM_TREASURES, feat, TRY_PRICE, ticket_of, tries_limit } from './bosses'

const DAY = OZ_COMMON.TIMESTAMP_DAY

/** One free challenge a day. `last`: when she fought last. */
const is_free = (run: ActyTimeItem, last?: number): boolean =>
  is_running(run) && (!last || server_clock.s_time >= times.get_hour_time(last, 0) + DAY)

/** What the server tells of a boss. */
const read = (reply: Replies['SC_ACTBOSS_MAIN'], run: ActyTimeItem) => ({
  actboss_total_damage: reply.total_damage || 0,
  actboss_total_num: reply.total_num || 0,
  actboss_award_lq: (reply.arr_lq ?? []).map(Number),
  actboss_num: reply.today_inf?.total_num ?? 0,
  actboss_today_damage: reply.damage ?? 0,
  actboss_buy: reply.buy_num ?? 0,
  actboss_free: Number(is_free(run, reply.today_inf?.time)),
})

type Kept = ReturnType<typeof read>

/** The boss of an event: the one that she has entered last, or the first that the server told of. */
export class Boss implements Kept {
  /** Its act. */
  actboss_type: Id = 0
  actboss_total_damage = 0
  actboss_total_num = 0
  /** Achievements that she has claimed. */
  actboss_award_lq: number[] = []
  /** Challenges of today, the best damage among them, and the items that she has bought. */
  actboss_num = 0
  actboss_today_damage = 0
  actboss_buy = 0
  /** 1 while today's free challenge is left. */
  actboss_free = 0
  /** The item that a challenge takes. */
  actboss_item = 0

  /** Challenges that she can still pay for. */
  get actboss_tries(): number {
    return this.actboss_free + get_item_num(this.actboss_item)
  }

  init_actboss_main(reply: Replies['SC_ACTBOSS_MAIN']): void {
    const { act_id, gift_buy } = reply
    const events = retrv('Acty2Proxy')
    const run = events.acty_time?.[act_id]
    if (!run || events.hand_over('SC_ACTBOSS_MAIN', act_id, reply) || !events.counts_now(run)) return
    const told = read(reply, run)
    this.actboss_type ||= run.act_id
    if (Number(run.act_id) === Number(this.actboss_type)) {
      const item = ticket_of(run.act_id)
      Object.assign(this, told, { actboss_item: item })
      tries_counters.set(item, (num) => {
        if (item === this.actboss_item) this.actboss_buy += num
      })
    }
    this.#light(run.act_id, told)
    retrv('Acty146Proxy').format_libao(gift_buy, run.act_id)
  }

  /** After a change of her feats. */
  check_actboss_redpoint(): void {
    this.#light(this.actboss_type, this)
    state_changed()
  }

  #light(act: Id, kept: Kept): void {
    const key = `acty_libao_${act}`
    light(`${key}_free`, !!kept.actboss_free)
    for (const type of [feat.damage, feat.fights])
      light(`${key}_award_${type}`, any_ready(achievements_of(act, type, kept)))
  }

  /** The way to more challenges. */
  show_boss_buy(): void {
    const { actboss_type: act, actboss_item: item, actboss_buy: bought } = this
    if (FROM_TREASURES.includes(Number(act))) {
      const type_arr = ApiTool.getAPI('BAOJUTYPE').flatMap(({ type, award }) =>
        awards.get_cost(award).id === item ? type : [],
      )
      fronts.pop_view('TicketGetWay', { type_arr })
      return
    }
    const limit = tries_limit(act, retrv('GameProxy').user_vip)
    const hint = `（${Lang.acty14602}${Math.max(0, limit - bought)}/${limit}）`
    buy_tries({ item, limit, bought, price: TRY_PRICE, hint })
  }

  /** Of another boss than the one that she has entered since then, the server is asked again how she stands with it. */
  #is_left(run: Id | undefined): boolean {
    const act = run && retrv('Acty2Proxy').acty_time?.[run]?.act_id
    if (!act || Number(act) === Number(this.actboss_type)) return false
    fronts.cs_data({ t: OZ_NETS.CS_ACTBOSS_MAIN, act_id: run, difinfo: true, skip: true })
    return true
  }

  /** The server has settled a challenge. */
  actboss_fought(reply: Replies['SC_ACTBOSS_FIGHT'], run: Id | undefined): void {
    if (this.#is_left(run)) return
    const { damage = 0, num_awards = {}, damage_awards = {} } = reply
    if (!this.actboss_free) retrv('PackProxy').change_item([{ item_id: this.actboss_item, num: 1 }])
    this.actboss_free = 0
    this.actboss_today_damage = Math.max(this.actboss_today_damage, damage)
    this.#count(damage)
    this.#tell_series(1)
    this.check_actboss_redpoint()
    fronts.pop_view('FightResult2View', {
      mode: battle_mode.nianshou,
      need_arr: [fight_result_type.jzjiesuan],
      damage,
      awards: Object.values(num_awards).flat(),
      damage_awards: Object.values(damage_awards).flat(),
      name: boss_of(this.actboss_type)?.name ?? '',
    })
  }

  /** All challenges that were left have been settled at once. */
  actboss_swept({ damage, num_awards, damage_awards }: Replies['SC_ACTBOSS_FIGHT'], run: Id | undefined): void {
    if (!num_awards || !damage_awards || this.#is_left(run)) return
    const rounds = Object.values(num_awards)
    const hits = Object.values(damage_awards)
    const start_num = this.actboss_num + 1
    this.actboss_free = 0
    for (const _ of rounds) this.#count(damage)
    this.#tell_series(rounds.length)
    retrv('PackProxy').set_item_num(this.actboss_item, 0)
    this.check_actboss_redpoint()
    const award = rounds.flatMap((won, round) => [won, hits[round] ?? []])
    fronts.pop_view('JJCYJTZView', { start_num, award })
  }

  /** A series may count the challenges of this boss. */
  #tell_series(count: number): void {
    const subject = BOSSES.indexOf(Number(this.actboss_type))
    if (subject > 0) retrv('Acty2Proxy').add_xltask_jd(part.bosses, count, subject)
  }

  #count(damage: number): void {
    this.actboss_num++
    this.actboss_total_num++
    this.actboss_total_damage += damage
    const content = { hurt: damage, user_name: retrv('GameProxy').user_name, act_id: Number(this.actboss_type) }
    WebTool.web_msg(content, OZ_WEB_CONST.OZ_WEB_NYM_HURT)
  }

  actboss_award_lqu({ award_id }: Replies['SC_ACTBOSS_AWARD']): void {
    if (award_id === undefined) return
    this.actboss_award_lq.push(...[award_id].flat().map(Number))
    this.check_actboss_redpoint()
  }
}
