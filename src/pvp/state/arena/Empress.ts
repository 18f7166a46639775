import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import type { Question, Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { store } from '#core/tools/store'
import { refused, refused_otherwise } from '#stage/state/settling'
import { EMPRESS, full_at, STORE, stored_coins } from '../ladder_rules'
import { arena_result, empress_fight } from '../outcomes'
import { choose_anew, meet, show_enemy, tell_result, timed_out } from './fights'
import { Ladder } from './Ladder'

/** Times at which the store of each player of this device is full: the home screen reminds her. */
const REMINDER = 'NHJJCFHB'

const remind = (time: number | undefined): void => store.set_own_entry(REMINDER, time)

/** The arena in which three teams fight, and its store of coins. */
export class Empress {
  readonly empress = new Ladder(EMPRESS)
  /** Coins that were in the store at that time. */
  save_coin = 0
  coin_time = 0

  init_nhjjc(reply: Replies['SC_NHJJC_MAIN']): void {
    const { opponentData, rank, save_coin = 0, coin_time = server_clock.s_time, best_rank, rankListData } = reply
    if (!rankListData) return
    this.empress.take({
      opponents: opponentData,
      leaders: rankListData,
      rank,
      best: best_rank || EMPRESS.lowest + 1,
      chances: reply.battle_num,
      rests_until: reply.cold_time,
      bought: reply.has_buy_num,
      claimed: reply.arr_chi ?? [],
      fought: reply.achi_num,
    })
    this.save_coin = save_coin
    this.coin_time = coin_time
    this.#watch_store()
  }

  /** What lies in the store now. */
  get_fhb_kl(): number {
    return stored_coins(this.empress.rank, this.save_coin, this.coin_time, server_clock.s_time)
  }

  /** A full store lights its dot; until then she is reminded of it. */
  #watch_store(): void {
    const coins = this.get_fhb_kl()
    light('risk_nhjjc_award', coins >= STORE, { kept: true })
    if (coins < STORE) remind(full_at(this.empress.rank, coins, server_clock.s_time))
  }

  /** At home, before the arena has been asked: the store has filled since she was last there. */
  recall_store(): void {
    const time = Number(store.own_entry(REMINDER))
    if (time > 0 && time <= server_clock.s_time) light('risk_nhjjc_award', true, { kept: true })
  }

  fresh_nhjjc_list({ opponentData, rank, rankListData }: Replies['SC_NHJJC_LIST']): void {
    if (opponentData) this.empress.take({ opponents: opponentData, leaders: rankListData, rank })
  }

  /** Whatever the answer says of it: what it tells of the store counts. */
  store_emptied({ state, save_coin, coin_time }: Replies['SC_NHJJC_LQ']): void {
    if (coin_time) {
      this.save_coin = save_coin
      this.coin_time = coin_time
      this.#watch_store()
    } else if (state === plain_outcome.refused) fronts.float(Lang.arena_store_empty)
  }

  get_nhjjc_enemy({ state, combatData }: Replies['SC_NHJJC_ENEMY'], to: Asked<Question<'SC_NHJJC_ENEMY'>>): void {
    if (state && combatData) meet(this.empress, to, combatData)
  }

  nhjjc_fight = answer<'SC_NHJJC_FIGHT'>({
    [empress_fight.spent]: 'jjc07',
    [empress_fight.resting]: ['jjc08', ({ cold_time }) => this.empress.rest(cold_time)],
    [empress_fight.busy]: 'jjc09',
    [empress_fight.rival_busy]: 'jjc10',
    [empress_fight.moved]: ['jjc56', () => choose_anew({ t: OZ_NETS.CS_NHJJC_MAIN })],
    [empress_fight.regrouped]: ['jjc46', () => choose_anew()],
    [empress_fight.begun]: () => {
      const enemy = retrv('JingJiProxy').cur_enemy
      if (!enemy.combatData) return
      fronts.close_pop('JJCQueAlert')
      this.empress.take({ chances: this.empress.chances - 1, fought: this.empress.fought + 1 })
      show_enemy(enemy)
      retrv('FubenProxy').init_pvp_fight({ combatData: enemy.combatData }, battle_mode.nhjjc)
    },
  })

  nhjjc_fight_res = answer<'SC_NHJJC_FIGHT_JS'>({
    [arena_result.lost]: (reply) => this.#settled(reply, false),
    [arena_result.too_late]: ['jjc19', timed_out],
    [arena_result.moved]: refused('jjc20'),
    [arena_result.won]: (reply) => this.#settled(reply, true),
    [arena_result.climbed]: (reply) => this.#settled(reply, true),
    [arena_result.faulty]: refused('fight011'),
    other: refused_otherwise,
  })

  #settled(reply: Replies['SC_NHJJC_FIGHT_JS'], won: boolean): void {
    this.empress.fight_over(won, reply)
    tell_result(battle_mode.nhjjc, reply, won, { t: OZ_NETS.CS_NHJJC_MAIN })
  }
}
