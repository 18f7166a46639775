import { battle_mode } from '#core/battle/battle_mode'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import type { Replies } from '#core/names/messages'
import type { AsuraSeason } from '#core/names/messages/arena'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { NetLoader } from '#core/net/NetLoader'
import { answer } from '#core/system/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { players } from '#core/tools/players'
import { buy_tries } from '#core/tools/tries'
import { refused, refused_otherwise } from '#stage/state/settling'
import { arena_act } from '../arena_acts'
import { LETTER_PRICE, marks_reached, NEWS, players_needed } from '../asura_rules'
import { asura_duel, asura_sweep, asura_trial, asura_trial_end, letters_claim, season_entry } from '../outcomes'
import { season } from '../seasons'
import { count_fights, show_enemy } from './fights'

const ACT = arena_act.asura
const { asurapve, asurapvp } = battle_mode

const NOTHING: AsuraSeason = {
  pve: { num: 0, buy: 0, people: 0, enemy: 0, record: 0, score: 0, coin: 0 },
  point: [0, 0],
  duels: 0,
  succ: 0,
  fail: 0,
  has_lq: 0,
}

/** The asura arena. */
export class Asura {
  asurajjc: AsuraSeason = NOTHING

  /** Battles against the waves that she still has today. */
  get asura_fights(): number {
    return Math.max(0, players.get_vip_limit('asura_challenge_limit') - this.asurajjc.pve.num)
  }

  /** Players who are still missing before anybody duels. */
  get asura_missing(): number {
    return Math.max(0, players_needed() - this.asurajjc.pve.people)
  }

  /** Awards for her kills that she may claim. */
  get asura_marks(): number {
    return Math.max(0, marks_reached(this.asurajjc.pve.enemy) - this.asurajjc.has_lq)
  }

  inti_asurajjc_main = answer<'SC_ASURA_MAIN'>({
    [season_entry.closed]: 'xscb15',
    [season_entry.locked]: () => void open.check_fun_open(MODULE_NAME.asura),
    [season_entry.settling]: 'kfjjc211',
    [season_entry.open]: (reply) => {
      if (!reply.season) return
      this.asurajjc = reply.season
      const { is_first, serverList: servers, gh_awake_data: awakenings, login_days, login_lq: claimed_days } = reply
      season(ACT).enter({ first: !!is_first, servers, awakenings, login_days, claimed_days })
      fronts.scene_entered('JJCKuaFuPVEScreen')
    },
    [season_entry.over]: () => fronts.scene_entered('JJCKuaFu2ShowScreen'),
  })

  /** One more letter of challenge. */
  buy_letter(): void {
    const limit = players.get_vip_limit('asura_buy_limit')
    buy_tries({ item: OZ_ITEM.xlzz, limit, bought: this.asurajjc.pve.buy, price: LETTER_PRICE })
  }

  letters_bought(num: number): void {
    const { pve } = this.asurajjc
    this.asurajjc = { ...this.asurajjc, pve: { ...pve, buy: pve.buy + num } }
  }

  inti_asurajjc_pve = answer<'SC_ASURA_PVE'>({
    [asura_trial.begun]: ({ season: news }) => {
      if (!news) return
      this.asurajjc = news
      retrv('PackProxy').change_item([{ item_id: OZ_ITEM.xlzz, num: 1 }])
      fronts.close_pop('ActyJMWJQueenAlert')
      retrv('FubenProxy').start_pve_fight({ mode: asurapve, stage_id: 1 })
    },
    other: ({ state }) => fronts.float(Lang.kfjjc026[state] ?? Lang.err01),
  })

  asurajjc_pve_js = answer<'SC_ASURA_PVE_JS'>({
    [asura_trial_end.done]: (reply) => {
      if (!reply.season) return
      const before = this.asurajjc
      this.asurajjc = reply.season
      fronts.pop_view('FightResult2View', {
        mode: asurapve,
        sl: true,
        awards: reply.awards,
        need_arr: [fight_result_type.jzjiesuan],
        name: Lang.xlsl01,
        benci: reply.kill_num,
        max_damage: reply.kill_num > before.pve.record,
        add_jf: reply.season.point[0] - before.point[0],
      })
    },
    other: refused('err01'),
  })

  asurajjc_pve_yj = answer<'SC_ASURA_PVEYJ'>({
    [asura_sweep.settling]: 'kfjjc135',
    [asura_sweep.spent]: 'xlsl04',
    [asura_sweep.done]: ({ season: news, num }) => {
      if (!news) return
      this.asurajjc = news
      retrv('PackProxy').change_item([{ item_id: OZ_ITEM.xlzz, num }])
      fronts.pop_view('JJCKF2YJTZView', { num, points: news.pve.score, coins: news.pve.coin })
    },
    [asura_sweep.unfought]: 'shilain40',
    [asura_sweep.no_letter]: 'kfjjc026.4',
    other: 'kfjjc026.0',
  })

  /** Whom she meets. */
  #rival = 0

  /** The server looks for an opponent on another server; the duel begins at once. */
  find_duel(): void {
    const cb = (): void => fronts.fresh_view('free', 'JJCKuaFuPVPScreen')
    NetLoader.GET_OZ_LOADER({ type: 'net', param: { t: OZ_NETS.CS_ASURA_PVP }, cb })
  }

  inti_asurajjc_pvp = answer<'SC_ASURA_PVP'>({
    [asura_duel.closed]: 'hd138.0',
    [asura_duel.begun]: ({ data, combatData, gh_awake_data }) => {
      if (!combatData) return
      this.#rival = data.to_id
      show_enemy({ ...data, rank: 0, combatData: { zl: data.zhanli } })
      retrv('FubenProxy').init_pvp_fight({ combatData: { ...combatData, gh_awake_data } }, asurapvp)
    },
    [asura_duel.too_few]: 'xlsl18',
    [asura_duel.nobody]: 'kfjjc230',
    [asura_duel.spent]: 'kfjjc327',
  })

  get asura_report(): object {
    return { to_id: this.#rival }
  }

  inti_asurajjc_pvpfight = answer<'SC_ASURA_PVP_JS'>({
    [plain_outcome.refused]: refused('hd138.0'),
    [plain_outcome.done]: (reply, { request }) => this.#duelled(reply, request.sl === 'succ'),
    other: refused_otherwise,
  })

  #duelled({ season: news, awards, extra }: Replies['SC_ASURA_PVP_JS'], won: boolean): void {
    if (!news) return
    this.asurajjc = news
    fronts.pop_view('FightResult2View', {
      mode: asurapvp,
      sl: won,
      awards: awards.slice(0, 1),
      ex_awards: awards.slice(1),
      ex_awards2: extra,
    })
    count_fights(1, Number(won))
    const type = won && NEWS[news.succ]
    const servers = season(ACT).servers.map(({ sid }) => Number(sid))
    if (type) WebTool.web_fight(servers, { type })
  }

  asura_lq_cb = answer<'SC_ASURA_LQ'>({
    [letters_claim.closed]: 'hd138.0',
    [letters_claim.nothing]: 'wbredpacket18',
    [letters_claim.done]: ({ season: news, lq }) => {
      if (!news) return
      this.asurajjc = news
      fronts.pop_view('JJCKF2YJTZView', { num: lq })
    },
  })
}
