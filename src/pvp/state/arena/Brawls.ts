import { tasks_of } from '#activity/state/event_tasks'
import { battle_mode } from '#core/battle/battle_mode'
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { ld_mid_arr } from '#core/names/lists'
import type { Question, Replies } from '#core/names/messages'
import type { Brawl, BrawlRival } from '#core/names/messages/arena'
import { OZ_NETS } from '#core/names/nets'
import type { Asked } from '#core/net/dispatch'
import { answer, entry_by_state } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { any_ready } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { leave_battle } from '#stage/state/settling'
import {
  BOON_RENEWAL,
  BRAWL_ITEMS,
  BRAWLS,
  boon_renewal,
  brawl_aid,
  brawl_duel,
  brawl_entry,
  brawler_life,
  item_use,
  SEATS,
  summons,
} from '../brawl_rules'
import { brawl_claim } from '../outcomes'
import { season_result } from '../season_rules'
import { season } from '../seasons'
import type { Wounded } from '../wounded'
import { count_fights, show_enemy } from './fights'

const NOTHING: Brawl = {
  power: 0,
  fighters: {},
  anger: {},
  fed: {},
  revive: 0,
  num: 0,
  won: 0,
  puppet: 0,
  items: BRAWL_ITEMS.map(() => item_use.never),
  rivals: [],
  tasks: {},
  claimed: [],
}

const pay = (id: number, num = 1): void => awards.check_xh([{ type: itemtype.ITEM, id, num }])

/** The brawl between servers, of which one edition is open at a time. */
export class Brawls {
  readonly kfld_act_arr = BRAWLS
  kfld_act_id = BRAWLS[0] ?? 0
  brawl: Brawl = NOTHING

  get brawlers(): Wounded {
    return retrv('JingJiProxy').wounded(this.kfld_act_id)
  }

  /** Her hero on that seat, whether she has him or not. */
  brawler_mid(seat: number): number {
    return ld_mid_arr[this.kfld_act_id]?.[seat - 1] ?? 0
  }

  #take({ brawl }: { brawl?: Brawl | undefined }): void {
    if (!brawl) return
    this.brawl = brawl
    this.brawlers.take({ fighters: brawl.fighters, revived: brawl.revive })
    light(`acty${this.kfld_act_id}_award`, any_ready(this.brawl_tasks()))
  }

  brawl_tasks() {
    const { tasks, claimed } = this.brawl
    const rows = ApiTool.getAPI2('ACTY146_TASK') ? tasks_of(this.kfld_act_id) : []
    return rows.map((row) => ({ ...row, now: tasks[row.type] ?? 0, need: row.num, done: claimed.includes(row.id) }))
  }

  /** Opens its scene, or after its end its rankings. */
  brawl_main = answer<'SC_KFLD_MAIN'>({
    [brawl_entry.open]: (reply) => {
      const { ranks, servers } = reply
      if (!ranks || !servers) return
      this.#take(reply)
      season(this.kfld_act_id).kfjjc_rank(ranks, Number(ranks.own?.rank) || undefined)
      season(this.kfld_act_id).enter({ servers })
      if (reply.brawl) fronts.scene_entered('ActyKFLDScreen')
      else fronts.scene_entered('Acty500RankEnterAlert')
    },
    other: entry_by_state('dxwj02'),
  })

  /** Why she may not fight now. */
  brawl_refusal(): string | undefined {
    const fighters = Object.values(this.brawlers.fighters)
    if (!fighters.length) return Lang.brawl_nobody
    return fighters.every(({ hp }) => hp <= 0) ? Lang.dxwj18 : undefined
  }

  /** Whom she meets. */
  #rival = 0

  get brawl_report(): { act_id: number; to_id: number } {
    return { act_id: this.kfld_act_id, to_id: this.#rival }
  }

  fight_brawl({ to_id }: BrawlRival): void {
    fronts.cs_data({ t: OZ_NETS.CS_KFLD_KS, act_id: this.kfld_act_id, to_id })
  }

  /** The server says with what both sides begin. What she brings is used up. */
  brawl_begun = answer<'SC_KFLD_KS'>({
    [brawl_duel.done]: (reply, { request }) => {
      const { duel } = reply
      const { items, rivals } = this.brawl
      const rival = rivals.find(({ to_id }) => to_id === Number(request.to_id))
      if (!duel || !rival) return
      this.#take(reply)
      for (const [slot, { item }] of BRAWL_ITEMS.entries()) if (items[slot] && get_item_num(item)) pay(item)
      this.#rival = rival.to_id
      show_enemy({ ...rival, rank: 0, combatData: { zl: rival.zhanli } })
      retrv('FubenProxy').start_ld_battle(duel)
    },
    other: entry_by_state('dxwj11'),
  })

  brawl_fought = answer<'SC_KFLD_JS'>({
    [brawl_duel.done]: (reply, to) => this.#fought(reply, to),
    other: (reply) => {
      leave_battle()
      entry_by_state('dxwj11')(reply)
    },
  })

  #fought(reply: Replies['SC_KFLD_JS'], { request }: Asked<Question<'SC_KFLD_JS'>>): void {
    if (!reply.brawl || !reply.left) return
    const before = this.brawl
    const rival = before.rivals.find(({ to_id }) => to_id === Number(request.to_id))
    const { left } = reply
    const won = left.every((share) => !(share > 0))
    this.#take(reply)
    const max = rival ? brawler_life(this.kfld_act_id, rival.zhanli) : 0
    const name = (seat: number): string => get_hero(this.brawler_mid(seat))?.hero_name ?? ''
    const own = Object.entries(this.brawlers.fighters).map(([seat, life]) => ({ name: name(Number(seat)), ...life }))
    const theirs = SEATS.map((seat) => ({
      name: name(seat),
      hp: Math.round((max * (left[seat - 1] ?? 0)) / 100),
      max,
    }))
    const result = season_result({
      mode: battle_mode.ldzz,
      won,
      blv: won ? rival?.bx_level : undefined,
      points: [[Lang.kfjjc514, reply.brawl.num - before.num]],
      awards: reply.awards,
      own,
      theirs,
    })
    fronts.pop_view('FightResult2View', result)
    count_fights(1, Number(won))
  }

  brawl_claimed = answer<'SC_KFLD_AWARD'>({
    [brawl_claim.done]: ({ lq_id }) => {
      if (lq_id) this.#take({ brawl: { ...this.brawl, claimed: [...this.brawl.claimed, ...lq_id] } })
    },
    other: entry_by_state('dns62'),
  })

  brawl_fed = answer<'SC_KFLD_BJI'>({
    [brawl_aid.done]: (reply, { request }) => {
      this.#take(reply)
      const supply_id = JSON.parse(request.supply_id ?? '{}') as Record<string, number>
      for (const [id, num] of Object.entries(supply_id)) pay(Number(id), num)
      fronts.fresh_view({ type: 'buji', hero_id: Number(request.seat), supply_id }, 'Acty500BJAlert')
    },
    other: entry_by_state('kfld16'),
  })

  brawl_summoned = answer<'SC_KFLD_YKZS'>({
    [summons.done]: [
      'kfld30',
      (reply, { request }) => {
        this.#take(reply)
        awards.check_xh(awards.get_award(ApiTool.getAPINode('KFLDPUPPET', { id: Number(request.yukui_id) })?.cost))
      },
    ],
    other: entry_by_state('kfld34'),
  })

  /** Something is set for the next duels, or used in this one. */
  brawl_item_set = answer<'SC_KFLD_MYTP'>({
    [brawl_aid.set]: (reply) => this.#take(reply),
    [brawl_aid.done]: (_, { request }) => {
      pay(BRAWL_ITEMS[Number(request.slot)]?.item ?? 0)
      fronts.fresh_view('tpuse', 'FightView')
    },
    other: entry_by_state('kfld16'),
  })

  /** Other boons to choose from. */
  boons_renewed = answer<'SC_KFLD_ZYFRESH'>({
    [boon_renewal.done]: () => {
      pay(BOON_RENEWAL)
      fronts.fresh_view('renew', 'FightView')
    },
    other: entry_by_state('dns65'),
  })

  /** A new day has new opponents: what she has looked at is asked for again. */
  renew_brawl(): void {
    if (this.brawl.power) fronts.cs_data({ t: OZ_NETS.CS_KFLD_MAIN, act_id: this.kfld_act_id })
  }
}
