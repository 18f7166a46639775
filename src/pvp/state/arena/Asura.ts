/*
 * Keeps a player's standing in the asura arena and turns the server's replies about it into new
 * state, scenes and result windows. Two kinds of battle share it: runs against waves, which cost a
 * letter, and duels with a player of another server. The standing is one object, `asurajjc`, which
 * the handlers replace with what the functions of `asura_season` return; the getters derive from
 * it what is left. Replies are sorted by outcome code, where a string stands for a message and a
 * function does the work. A duel has to begin before its report is read, since the opening reply
 * leaves the opponent's id there.
 */
import { titled } from '#battle/state/result_rows'
import { battle_mode } from '#core/battle/battle_mode'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import type { Replies } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { Lang, text_of } from '#core/tables/Lang'
import { checks } from '#core/tools/checks'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { players } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import { buy_tries } from '#core/tools/tries'
import { leave_battle, refused, refused_otherwise } from '#stage/state/settling'
import { arena_act } from '../arena_acts'
import { ASURA_HERO, asura_duels, DUEL_BONUSES, NEWS, players_needed } from '../asura_rules'
import { asura_duel, asura_sweep, asura_trial, asura_trial_end, letters_claim, season_entry } from '../outcomes'
import { read_lists, season, season_day } from '../seasons'
import { begun, claimed, duelled, EMPTY, entered, fought, letters_bought, repeated } from './asura_season'
import { light_streak } from './dots'
import { ask_for_duel, show_enemy } from './fights'

const ACT = arena_act.asura
const { asurapve, asurapvp } = battle_mode
/**
 * Whoever is in one of these two when the season is over goes on to its closing scene instead of
 * the general one.
 */
const SCENES = ['JJCKuaFuPVEScreen', 'JJCKuaFuPVPScreen'] as const

type Fought = Replies['SC_ASURA_PVP_JS']

/** The boss's battle does not count, and only the number tells why. */
const trial_void = ({ state }: { state: number }): void => {
  leave_battle()
  fronts.float(`${Lang.kfjjc026[0]}${state}`)
}

/** What awakened forms have added to the award of a duel. */
function bonus_rows(extra: Fought['extra_pet_item'] = []) {
  // The kind of an award picks its title, hero and form; a kind without an entry in `DUEL_BONUSES`
  // falls back to the general title and `ASURA_HERO`. The hero's stars are filled into the title,
  // and each award gets a titled row of its own.
  return extra.flatMap(({ dl_type, ...award }) => {
    const bonus = DUEL_BONUSES.find(({ kind }) => kind === dl_type)
    const { title, hero, form } = bonus ?? { title: 'kfjjc4631', hero: ASURA_HERO, form: undefined }
    return titled(texts.format(text_of(title), retrv('HeroProxy').get_hero_csstar(hero, form)), [award])
  })
}

/** The asura arena. */
export class Asura {
  /**
   * Starts as `EMPTY`, so the getters below can be read before the first reply has come.
   */
  asurajjc = EMPTY
  /** Servers that hear of her deeds. */
  asurajjc_curlist: readonly number[] = []

  /** Battles against the waves that she still has today. */
  get asura_fights(): number {
    // Held at zero in case the limit is lower than what was fought: a limit of 3 with 4 battles
    // gives 0, not -1.
    return Math.max(0, players.get_vip_limit('asura_challenge_limit') - this.asurajjc.pve.num)
  }

  /** Players who are still missing before anybody duels. */
  get asura_missing(): number {
    return Math.max(0, players_needed() - this.asurajjc.pve.people)
  }

  /** Duels for which the server will find her somebody today. */
  get asura_duels_left(): number {
    // Won and lost duels both use up the day's number: of 10, with 4 won and 3 lost, 3 are left.
    const { success_num, fail_num } = this.asurajjc.duels
    return Math.max(0, asura_duels() - success_num - fail_num)
  }

  /**
   * Entry to the arena, by the state of the season. Only an open season replaces the standing; a
   * season that is over brings just the lists and a scene.
   */
  inti_asurajjc_main = answer<'SC_ASURA_MAIN'>({
    [season_entry.closed]: 'err01',
    [season_entry.locked]: () => void open.check_fun_open(MODULE_NAME.asura),
    [season_entry.settling]: 'kfjjc211',
    [season_entry.open]: (reply) => {
      // Without the servers nothing is stored and no scene opens.
      if (!reply.serverList) return
      this.asurajjc = entered(reply)
      this.asurajjc_curlist = Object.keys(reply.list ?? {}).map(Number)
      const { is_first, serverList: servers, gh_awake_data: awakenings = {}, login_lq: claimed_days = [] } = reply
      // The season and its lists are filled before the scene changes, so that the scene finds them
      // there.
      season(ACT).enter({ first: !!is_first, servers, awakenings, login_days: season_day(ACT), claimed_days })
      light_streak(ACT)
      this.#take_lists(reply)
      fronts.scene_change('JJCKuaFuPVEScreen')
    },
    [season_entry.over]: (reply) => {
      this.#take_lists(reply)
      const inside = SCENES.some((scene) => checks.check_view_state(scene, 'screen'))
      if (inside) fronts.scene_change('JJCKuaFu2ShowScreen')
      else fronts.scene_change('XLPHScreen')
    },
  })

  /**
   * Shared by the open and the finished season. What the reply leaves out stays as it was.
   */
  #take_lists({ ex_data, like_num }: Replies['SC_ASURA_MAIN']): void {
    if (ex_data) retrv('JingJiProxy').exchanges_in(ACT, ex_data)
    if (like_num) season(ACT).likes = like_num
  }

  /** The season is over: the server tells who was the best. */
  inti_asurajjc_show({ result }: Replies['SC_ASURA_SHOW']): void {
    if (!result) return
    season(ACT).kfjjc_rank(read_lists(result))
    fronts.scene_change('JJCKuaFu2ShowScreen')
  }

  /** One more letter of challenge. */
  buy_letter(): void {
    const limit = players.get_vip_limit('asura_buy_limit')
    // The request needs the id of the running event, which is looked up by the event's type.
    const act_id = retrv('Acty2Proxy').check_acty_by_type(ACT)
    const ask = { t: OZ_NETS.CS_TOWER_TYAO, item_id: OZ_ITEM.xlzz, num: 1, act_id }
    // `bought` is a function because `asurajjc` is replaced with every change: a number or object
    // taken now could be out of date when it is read.
    buy_tries({ item: OZ_ITEM.xlzz, limit, bought: () => this.asurajjc.pve.buy, ask })
  }

  /**
   * The call inside goes to the imported function of the same name, not back to this method.
   */
  letters_bought(num: number): void {
    this.asurajjc = letters_bought(this.asurajjc, num)
  }

  inti_asurajjc_pve = answer<'SC_ASURA_PVE'>({
    [asura_trial.faulty]: 'kfjjc026.0',
    [asura_trial.closed]: 'kfjjc026.1',
    [asura_trial.spent]: 'kfjjc026.2',
    // The battle and its letter are booked here, when the server agrees, and not when the run
    // ends. The alert closes before the fight starts.
    [asura_trial.begun]: () => {
      this.asurajjc = begun(this.asurajjc, 1)
      retrv('PackProxy').change_item([{ item_id: OZ_ITEM.xlzz, num: 1 }])
      fronts.close_pop('ActyJMWJQueenAlert')
      retrv('FubenProxy').start_pve_fight({ mode: asurapve, stage_id: 1 })
    },
    [asura_trial.no_letter]: 'kfjjc026.4',
  })

  asurajjc_pve_js = answer<'SC_ASURA_PVE_JS'>({
    [asura_trial_end.done]: (reply) => {
      // Compared with undefined because a run with 0 kills is a valid result and still has to be
      // booked.
      if (reply.kill_num === undefined) return
      // Read before `fought` replaces the standing. If the record was 30 and is 42 afterwards, the
      // row gets its mark; if it is still 30, it does not.
      const before = this.asurajjc.pve.record
      this.asurajjc = fought(this.asurajjc, reply)
      const { record } = this.asurajjc.pve
      fronts.pop_view('FightResult2View', {
        mode: asurapve,
        sl: true,
        awards: reply.awards ?? [],
        need_arr: [fight_result_type.jzjiesuan],
        name: Lang.xlsl01,
        benci: reply.kill_num,
        add_jf: reply.addPoint,
        showarr: [{ info: Lang.asura_best, val: record, ...(record > before && { resp: 'actyjmwjjl_png' }) }],
      })
    },
    [asura_trial_end.faulty]: refused('err01'),
    [asura_trial_end.bad]: trial_void,
    [asura_trial_end.closed]: trial_void,
    [asura_trial_end.spent]: trial_void,
    other: refused_otherwise,
  })

  asurajjc_pve_yj = answer<'SC_ASURA_PVEYJ'>({
    [asura_sweep.faulty]: 'kfjjc026.0',
    [asura_sweep.closed]: 'kfjjc026.0',
    [asura_sweep.failed]: 'kfjjc026.0',
    [asura_sweep.settling]: 'kfjjc135',
    [asura_sweep.spent]: 'xlsl04',
    // Books `num` runs at once with as many letters; a missing or zero `num` changes nothing. The
    // window takes its points and coins from the standing as it is after the booking.
    [asura_sweep.done]: (reply) => {
      const { num } = reply
      if (!num) return
      this.asurajjc = repeated(this.asurajjc, reply)
      retrv('PackProxy').change_item([{ item_id: OZ_ITEM.xlzz, num }])
      const { score, coin } = this.asurajjc.pve
      fronts.pop_view('JJCKF2YJTZView', { num, points: score, coins: coin })
    },
    [asura_sweep.unfought]: 'shilain40',
    [asura_sweep.no_letter]: 'kfjjc026.4',
  })

  /** Whom she meets. */
  #rival = 0

  /** The server looks for an opponent on another server; the duel begins at once. */
  find_duel(): void {
    ask_for_duel({ t: OZ_NETS.CS_ASURA_PVP }, 'JJCKuaFuPVPScreen')
  }

  inti_asurajjc_pvp = answer<'SC_ASURA_PVP'>({
    [asura_duel.closed]: 'hd138.0',
    [asura_duel.begun]: ({ data }) => {
      // Without battle data the earlier opponent stays and no fight starts.
      if (!data?.combat) return
      // The battle data go to the fight, and the rest of the reply describes the opponent. The id
      // is kept for `asura_report`, as the end of the duel is told separately.
      const { combat: combatData, ...rival } = data
      this.#rival = rival.user_id
      show_enemy({ ...rival, rank: 0, combatData: { zl: rival.zhanli } })
      retrv('FubenProxy').init_pvp_fight({ combatData }, asurapvp)
    },
    [asura_duel.too_few]: 'xlsl18',
    [asura_duel.nobody]: 'kfjjc230',
  })

  /**
   * Names the opponent of the duel that began last, or 0 before the first.
   */
  get asura_report(): object {
    return { to_id: this.#rival }
  }

  inti_asurajjc_pvpfight = answer<'SC_ASURA_PVP_JS'>({
    [plain_outcome.refused]: refused('hd138.0'),
    // The server's verdict comes first; if the reply has none, the one sent with the request
    // counts.
    [plain_outcome.done]: (reply, { request }) => this.#duelled(reply, (reply.sl ?? request.sl) === 'succ'),
    other: refused_otherwise,
  })

  /**
   * Awards are told apart by their place: of four, the first and the second get a title each and
   * the last two share the third. Award rows are shown after a victory only.
   */
  #duelled(reply: Fought, won: boolean): void {
    if (!reply.self) return
    this.asurajjc = duelled(this.asurajjc, reply)
    const { awards = [], extra_pet_item } = reply
    const showarr = [
      ...titled(Lang.uniontrail89, awards.slice(0, 1)),
      ...titled(Lang.kfjjc229, awards.slice(1, 2)),
      ...titled(Lang.kfjjc463, awards.slice(2)),
      ...bonus_rows(extra_pet_item),
    ]
    fronts.pop_view('FightResult2View', {
      mode: asurapvp,
      sl: won,
      ...(won && { need_arr: [fight_result_type.njs], showarr }),
    })
    // Looked up with the total after this duel. The test of `won` matters: a defeat that leaves
    // the total on a number listed in `NEWS` would otherwise announce it again.
    const type = won && NEWS[this.asurajjc.duels.total_success]
    if (type) WebTool.web_fight(this.asurajjc_curlist, { type })
  }

  asura_lq_cb = answer<'SC_ASURA_LQ'>({
    [letters_claim.closed]: 'hd138.0',
    [letters_claim.nothing]: 'wbredpacket18',
    // A reply without a number of letters changes nothing and shows no window.
    [letters_claim.done]: (reply) => {
      if (!reply.lq) return
      this.asurajjc = claimed(this.asurajjc, reply)
      fronts.pop_view('JJCKF2YJTZView', { num: reply.lq })
    },
  })
}
