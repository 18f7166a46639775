/*
 * Runs the brawl between servers: entering, fighting, reviving, feeding, claiming and the choice
 * of items. `brawl` holds the whole state, and the handlers change it through `#take`, which also
 * refreshes the light for claimable tasks. `kfld_act_id` selects the edition and with it the
 * heroes, their life and the season's lists. A fight goes from `fight_brawl`, which remembers the
 * opponent, through `brawl_report` to `brawl_fought`, which books the result and asks for new
 * opponents when none is left standing.
 */
import { tasks_of } from '#activity/state/event_tasks'
import { event_life } from '#core/battle/attr/points'
import { battle_mode } from '#core/battle/battle_mode'
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { SIEGES } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import { ld_mid_arr } from '#core/names/lists'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { any_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { refused_by_entry } from '#stage/state/settling'
import { BOON_RENEWAL, BRAWL_ITEMS, BRAWLS, boon_renewal, brawl_aid, item_use, SEATS, summons } from '../brawl_rules'
import { brawl_claim, duel_ranking, duel_revival, hall_like, trial_duel, trial_entry } from '../outcomes'
import { lists_of } from '../season_lists'
import { season_result } from '../season_rules'
import { read_lists, season } from '../seasons'
import { type Fighter, part_of } from '../wounded'
import { type Brawl, type BrawlRival, duelled, entered, fed, NOTHING, revived } from './brawl'
import { show_enemy } from './fights'

/** It was set for the next duels, not used in this one. */
const SET = 1

/**
 * Hands over one kind of item as paid, a single piece unless told otherwise.
 */
const pay = (id: number, num = 1): void => awards.check_xh([{ type: itemtype.ITEM, id, num }])

/** The brawl between servers, of which one edition is open at a time. */
export class Brawls {
  /**
   * The editions; the first one is selected at the start, or 0 if there are none.
   */
  readonly kfld_act_arr = BRAWLS
  kfld_act_id = BRAWLS[0] ?? 0
  brawl: Brawl = NOTHING

  /** How her heroes stand, by seat: those who are hers. */
  get brawlers(): Readonly<Record<number, Fighter>> {
    // A seat whose hero she does not own is left out altogether, so a missing key means no hero,
    // while a fallen hero is still present.
    return this.#fighters(this.brawl, (seat) => !!retrv('HeroProxy').get_hero_by_mid(this.brawler_mid(seat)))
  }

  /**
   * Works for her side and for an opponent alike. Full life comes from the edition and the side's
   * `zhanli`. Seats count from 1 and `left` from 0, so seat 2 reads `left[1]`; a missing entry
   * counts as 0.
   */
  #fighters({ zhanli, left }: { zhanli: number; left: BrawlRival['left'] }, is_there: (seat: number) => boolean) {
    const max = event_life(this.kfld_act_id, zhanli)
    const fighters = SEATS.filter(is_there).map((seat) => [seat, part_of(max, left[seat - 1] ?? 0)])
    return Object.fromEntries(fighters) as Record<number, Fighter>
  }

  /** Her hero on that seat, whether she has him or not. */
  brawler_mid(seat: number): number {
    // Gives 0 if the edition or the seat has no hero listed.
    return ld_mid_arr[this.kfld_act_id]?.[seat - 1] ?? 0
  }

  #take(brawl: Brawl): void {
    // Compares the objects themselves, so a change has to come as a new object. One that was
    // altered in place would be taken for no change, and the light would not be refreshed.
    if (brawl === this.brawl) return
    this.brawl = brawl
    // Has to follow the assignment, because `brawl_tasks` reads the new state.
    light(`acty${this.kfld_act_id}_award`, any_ready(this.brawl_tasks()))
  }

  brawl_tasks() {
    const { tasks, claimed } = this.brawl
    // Without the task table there are no tasks. Otherwise progress is looked up by the row's
    // type, and claims by its id: a row that needs 5 with 3 recorded has `now` 3 and `need` 5.
    const rows = ApiTool.getAPI2('ACTY146_TASK') ? tasks_of(this.kfld_act_id) : []
    return rows.map((row) => ({ ...row, now: tasks[row.type] ?? 0, need: row.num, done: claimed.includes(row.id) }))
  }

  /** Opens its scene, or after its end its rankings. */
  brawl_main = answer<'SC_DX_MAIN'>({
    [trial_entry.open]: (reply) => {
      this.#take(entered(this.brawl, reply))
      // Compared with undefined so that a count of 0 is stored too.
      if (reply.item_num !== undefined) retrv('Acty2Proxy').set_round_tokens(reply.item_num)
      if (reply.war_list) season(this.kfld_act_id).enter({ servers: reply.war_list })
      if (retrv('Acty2Proxy').check_act_open_by_type(this.kfld_act_id, 2)) fronts.scene_change('ActyKFLDScreen')
      else fronts.scene_change('Acty500RankEnterAlert')
    },
    other: entry_by_state('dxwj02'),
  })

  brawl_ranked = answer<'SC_DX_PH'>({
    [duel_ranking.told]: ({ personalListMsg: user_rank, gh_rank, own, gh_info, likeNum }) => {
      if (!user_rank) return
      // Both parts are laid into one object, the second over the first. Her own `num` is saved as
      // `my_num`, since `gh_info` may bring a `num` that covers it.
      const hers = { ...own, ...gh_info, my_num: own?.num }
      season(this.kfld_act_id).kfjjc_rank(read_lists({ user_rank, gh_rank, own: hers, likeNum }))
    },
    other: entry_by_state('kfjjc560'),
  })

  /** `type` is the place of a list among the brawl's, from 1 on. */
  brawl_liked = answer<'SC_DX_ZAN'>({
    [hall_like.done]: [
      'kfjjc560.5',
      ({ to_id: target_id, num, like_num }, { request }) => {
        const type = Number(request.type)
        // Type 1 is entry 0 of the lists. A type beyond them finds nothing, and the like is then
        // not recorded.
        const list = lists_of(this.kfld_act_id)[type - 1]
        if (list) season(this.kfld_act_id).liked(list, type, { target_id, num, like_num })
      },
    ],
    other: entry_by_state('kfjjc560'),
  })

  /** Why she may not fight now. */
  brawl_refusal(): string | undefined {
    // No hero at all and all heroes fallen give different reasons; one hero with life left is
    // enough to fight.
    const fighters = Object.values(this.brawlers)
    if (!fighters.length) return Lang.brawl_nobody
    return fighters.every(({ hp }) => hp <= 0) ? Lang.dxwj18 : undefined
  }

  /** Whom she meets. */
  #rival = 0

  /**
   * Names the opponent that `fight_brawl` set last, or 0 before the first fight.
   */
  get brawl_report(): { act_id: number; pvp_id: number } {
    return { act_id: this.kfld_act_id, pvp_id: this.#rival }
  }

  /** Stars of her two heroes' keepsakes, by the ids of these. */
  get #keepsakes(): Record<number, number> {
    // Heroes without keepsakes add nothing. If two entries had the same id, the later seat's stars
    // would stand.
    const worn = SEATS.flatMap((seat) => retrv('XinWuProxy').get_hero_xinwu_info(this.brawler_mid(seat)) ?? [])
    return Object.fromEntries(worn.map(({ keepsake_id, star }) => [keepsake_id, star]))
  }

  /**
   * The opponent's id is stored first, since the report of the result needs it after the battle.
   */
  fight_brawl(rival: BrawlRival): void {
    const { zhanli, left, anger, items, fed: supplies, puppet, won } = this.brawl
    const { brawlers } = this
    this.#rival = rival.id
    show_enemy({ ...rival, rank: 0, combatData: { zl: rival.zhanli } })
    // Lists are sent as text with a bar between the seats. In her `state`, -1 marks a seat without
    // a hero: with two seats, 80 left on the first and no hero on the second give "80|-1". Each
    // item goes as 1 if anything is set for it and as 0 if not.
    retrv('FubenProxy').start_ld_battle({
      act_id: this.kfld_act_id,
      challenge_num: won,
      my_zd_info: {
        zhanli,
        state: SEATS.map((seat) => (brawlers[seat] ? left[seat - 1] : -1)).join('|'),
        anger: anger.join('|'),
        fed: supplies,
        yukui_id: puppet,
        keepsake_info: this.#keepsakes,
        ...Object.fromEntries(BRAWL_ITEMS.map(({ field }, slot) => [field, Number(!!items[slot])])),
      },
      zhanli: rival.zhanli,
      state: rival.left.join('|'),
      anger: rival.anger.join('|'),
      keepsake_info: rival.keepsakes,
    })
  }

  brawl_fought = answer<'SC_DX_JS'>({
    // The request fills in what the reply leaves out, and where both have a field the reply wins.
    [trial_duel.done]: (reply, { request }) => this.#fought({ ...request, ...reply }),
    other: refused_by_entry('dxwj11'),
  })

  #fought(reply: Replies['SC_DX_JS']): void {
    const { pvp_id, awards: won_things } = reply
    if (!pvp_id) return
    // The old state is kept because the victory and the points are found by comparing it with the
    // new one.
    const before = this.brawl
    // Pays one piece of each item that was set, if she has any. This comes before `duelled` asks
    // which items are still in stock.
    for (const [slot, { item }] of BRAWL_ITEMS.entries()) if (before.items[slot] && get_item_num(item)) pay(item)
    this.#take(duelled(before, reply, (item) => get_item_num(item) > 0))
    const rival = this.brawl.rivals.find(({ id }) => id === pvp_id)
    // A victory shows in the count: 4 before and 5 now is won, 4 and 4 is lost. The points work
    // the same way, so 120 before and 150 now are shown as 30.
    const won = this.brawl.won > before.won
    // Both sides are named from the same table of heroes by seat, as the edition decides who sits
    // where.
    const named = (fighters: Readonly<Record<number, Fighter>>) =>
      Object.entries(fighters).map(([seat, life]) => ({
        name: hero_name(this.brawler_mid(Number(seat))),
        ...life,
      }))
    const result = season_result({
      mode: battle_mode.ldzz,
      won,
      blv: won ? rival?.bx_level : undefined,
      points: [[Lang.kfjjc514, this.brawl.num - before.num]],
      awards: won_things,
      own: named(this.brawlers),
      theirs: rival && named(this.#fighters(rival, () => true)),
    })
    // The result is shown before the list is checked below. That check also holds for an empty
    // list, so having no opponents asks for new ones as well.
    fronts.pop_view('FightResult2View', result)
    // Once nobody stands any more, others come.
    if (this.brawl.rivals.every(({ state }) => state <= 0)) this.renew_brawl()
  }

  brawl_revived = answer<'SC_DX_FH'>({
    [duel_revival.done]: (reply) => {
      this.#take(revived(this.brawl, reply))
      awards.check_xh(reply.cost)
    },
    other: entry_by_state('dns22'),
  })

  brawl_claimed = answer<'SC_KFLD_AWARD'>({
    [brawl_claim.done]: ({ lq_id }, { request }) => {
      const act = Number(request.act_id)
      // Claims of the sieges arrive in the same reply but belong to another proxy. The event in
      // the request tells which it is; other claims are added to those of the brawl.
      if (lq_id && SIEGES.includes(act)) {
        retrv('Acty146Proxy').task_claimed(retrv('Acty2Proxy').check_acty_by_type(act), lq_id)
      } else if (lq_id) this.#take({ ...this.brawl, claimed: [...this.brawl.claimed, ...lq_id] })
    },
    other: entry_by_state('dns62'),
  })

  brawl_fed = answer<'SC_KFLD_BJI'>({
    [brawl_aid.done]: (reply, { request }) => {
      const { item_s = {}, supply_id } = reply
      this.#take(fed(this.brawl, reply))
      // The reply gives what is left of each item, so the numbers are set and not subtracted.
      for (const [id, num] of Object.entries(item_s)) awards.set_item_num(id, num)
      // The seat is taken from the request, and the window is refreshed after the state and the
      // stock are up to date.
      if (supply_id) fronts.fresh_view({ type: 'buji', hero_id: Number(request.seat), supply_id }, 'Acty500BJAlert')
    },
    other: entry_by_state('kfld16'),
  })

  brawl_summoned = answer<'SC_KFLD_YKZS'>({
    [summons.done]: ({ yukui_id: puppet }) => {
      // Without a puppet in the reply nothing changes and nothing is paid. The price comes from
      // the puppet's row in the table, not from the reply.
      if (!puppet) return
      this.#take({ ...this.brawl, puppet })
      awards.check_xh(awards.get_award(ApiTool.getAPINode('KFLDPUPPET', { id: puppet })?.cost))
    },
    other: entry_by_state('kfld34'),
  })

  /** Something is set for the next duels, or used in this one. */
  brawl_item_set = answer<'SC_KFLD_MYTP'>({
    [brawl_aid.set]: ({ sur_num = {} }, { request }) => {
      // These are remaining numbers as well, and they are stored for both uses.
      for (const [id, num] of Object.entries(sur_num)) awards.set_item_num(id, num)
      if (Number(request.type) === SET) {
        // Slots are counted from 1 in the request: `diff` 2 changes entry 1 of `items` and leaves
        // the others. A request without `tp_set` switches the item to `item_use.never`.
        const chosen = Number(request.diff) - 1
        const wanted = Number(request.tp_set ?? item_use.never)
        this.#take({ ...this.brawl, items: this.brawl.items.map((use, slot) => (slot === chosen ? wanted : use)) })
      } else fronts.fresh_view('tpuse', 'FightView')
    },
    [brawl_aid.too_few]: 'yhy075',
    other: entry_by_state('kfld16'),
  })

  /** Other boons to choose from. */
  boons_renewed = answer<'SC_KFLD_ZYFRESH'>({
    // A reply that names no price means one `BOON_RENEWAL`.
    [boon_renewal.done]: ({ cost_id = BOON_RENEWAL, num = 1 }) => {
      pay(cost_id, num)
      fronts.fresh_view('renew', 'FightView')
    },
    other: entry_by_state('dns65'),
  })

  /** A new day has new opponents: what she has looked at is asked for again. */
  renew_brawl(): void {
    // Asks only if a brawl with some `zhanli` has been loaded and the event is still in its
    // running phase.
    const runs = retrv('Acty2Proxy').check_act_open_by_type(this.kfld_act_id, 2)
    if (this.brawl.zhanli && runs) fronts.cs_data({ t: OZ_NETS.CS_DX_MAIN, act_id: this.kfld_act_id })
  }
}
