import { battle_mode } from '#core/battle/battle_mode'
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import type { Question, Replies } from '#core/names/messages'
import type { EventAlly, SiegeStanding } from '#core/names/messages/festival'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import type { Asked } from '#core/net/dispatch'
import { answer } from '#core/system/answer'
import { Lang } from '#core/tables/Lang'
import type { Rows } from '#core/tables/rows/Rows'
import { awards } from '#core/tools/awards'
import { clock } from '#core/tools/clock'
import { MOST_ENERGY, regained } from '#core/tools/energy'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { texts } from '#core/tools/texts'
import { buy_tries } from '#core/tools/tries'
import { state_changed } from '#core/views/changed'
import { stage_lives, stage_row } from '#pvp/state/god_stages'
import { season_result } from '#pvp/state/season_rules'
import { season } from '#pvp/state/seasons'
import type { Wounded } from '#pvp/state/wounded'
import { refused, refused_otherwise } from '#stage/state/settling'
import { event_help, siege_entry, siege_fight } from '../outcomes'
import { ALLIES, DEFENDER, REFILLS, refill_price, SIEGE_HEROES, SIEGES } from './rules'

const NOTHING: SiegeStanding = {
  power: 0,
  fighters: {},
  revive: 0,
  skill: {},
  skill_res: 0,
  stages: {},
  energy: { num: 0, time: 0 },
  refills: 0,
  points: 0,
  helped: 0,
  helped_by: 0,
}

/** What she has of the siege, of which one edition is open at a time. */
export class Siege {
  swjg_act_id = SIEGES[0] ?? 0
  siege: SiegeStanding = NOTHING
  /** Friends whom she can help in an event, or who can fight beside her. */
  dns_help_list: readonly EventAlly[] = []
  /** Whom she has helped there. */
  dns_help_log: Replies['SC_DNS_HELP_LOG']['data'] = []
  /** Who fights beside her in the next battle. */
  swjg_friend_sel: readonly EventAlly[] = []

  get defender(): Wounded {
    return retrv('JingJiProxy').wounded(this.swjg_act_id)
  }

  get siege_hero(): number {
    return SIEGE_HEROES[this.swjg_act_id] ?? 0
  }

  get siege_hero_name(): string {
    return get_hero(this.siege_hero)?.hero_name ?? ''
  }

  get swjg_personData(): { hp?: number } {
    return { hp: this.defender.fighters[DEFENDER]?.hp ?? 0 }
  }

  get swjg_power(): number {
    return this.siege.power
  }

  get swjg_skill() {
    return this.defender.talents
  }

  get gcl_numl(): number {
    const { energy } = this.siege
    return energy.time ? regained(energy, clock.s_time).num : energy.num
  }

  buy_siege_energy(): void {
    const { refills: bought } = this.siege
    buy_tries({ item: OZ_ITEM.gcl, limit: REFILLS, bought, price: refill_price, question: Lang.siege_refill })
  }

  siege_refilled(times: number): void {
    const { energy, refills } = this.siege
    const { num, time } = regained(energy, clock.s_time)
    this.siege = { ...this.siege, energy: { num: num + times * MOST_ENERGY, time }, refills: refills + times }
    fronts.notice(OZ_NOTICE.ITEM_NUM_CHANGED, OZ_ITEM.gcl)
  }

  #take(siege: SiegeStanding | undefined): void {
    if (!siege) return
    this.siege = siege
    const { fighters, revive: revived, skill: talents, skill_res: points } = siege
    this.defender.take({ fighters, revived, talents, points })
    fronts.notice(OZ_NOTICE.ITEM_NUM_CHANGED, OZ_ITEM.gcl)
  }

  on_jg_main = answer<'SC_JG_MAIN'>({
    [siege_entry.bad]: 'err01',
    [siege_entry.closed]: 'xscb15',
    [siege_entry.over]: ({ act_id }) => {
      this.swjg_act_id = act_id || this.swjg_act_id
      fronts.scene_entered('ActySWJGPHScreen')
    },
    [siege_entry.open]: ({ act_id, siege, servers }) => {
      if (!siege || !servers) return
      this.swjg_act_id = act_id
      this.#take(siege)
      season(act_id).enter({ servers })
      fronts.scene_entered('ActySWJGMainScreen')
    },
  })

  /** Why she may not fight for that tower now. */
  siege_refusal({ cost }: Rows['ACTYSWJGSTAGE']): string | undefined {
    const own = this.defender.fighters[DEFENDER]
    const [energy] = awards.get_award(cost)
    if (!own) return texts.format(Lang.swjg038, this.siege_hero_name)
    if (own.hp <= 0) return Lang.kfjjc055
    return energy && get_item_num(energy.id) < energy.num ? Lang.swjg039 : undefined
  }

  /** Somebody who fights beside her, or no longer does. */
  choose_ally(ally: EventAlly): void {
    const others = this.swjg_friend_sel.filter(({ user_id }) => user_id !== ally.user_id)
    const leaves = others.length < this.swjg_friend_sel.length
    this.swjg_friend_sel = leaves ? others : [...others, ally].slice(-ALLIES)
    state_changed()
  }

  fight_siege(stage: number): void {
    const { step_id = 1, blood = [] } = this.siege.stages[stage] ?? {}
    retrv('FubenProxy').start_swjg_fight({
      act_id: this.swjg_act_id,
      stage_id: stage,
      step_id,
      blood: [...blood],
    })
  }

  get siege_report(): { act_id: number; allies: string } {
    return { act_id: this.swjg_act_id, allies: this.swjg_friend_sel.map(({ user_id }) => user_id).join('|') }
  }

  on_jg_fight = answer<'SC_JG_FIGHT'>({
    [siege_fight.bad]: refused('err01'),
    [siege_fight.closed]: refused('xscb15'),
    [siege_fight.over]: refused('xscb16'),
    [siege_fight.no_hero]: refused('kfjjc055'),
    [siege_fight.resting]: refused('swjg040'),
    [siege_fight.fallen]: refused('kfjjc055'),
    [siege_fight.short]: refused('swjg039'),
    [siege_fight.cleared]: refused('swjg041'),
    [siege_fight.no_ally]: refused('siege_fought'),
    [siege_fight.done]: (reply, to) => this.#fought(reply, to),
    other: refused_otherwise,
  })

  #fought(reply: Replies['SC_JG_FIGHT'], { request }: Asked<Question<'SC_JG_FIGHT'>>): void {
    if (!reply.siege) return
    const stage = Number(request.stage_id)
    const step = this.siege.stages[stage]?.step_id ?? 1
    this.#take(reply.siege)
    this.swjg_friend_sel = []
    const { beaten, point, talents, awards: prizes } = reply
    const own = this.defender.fighters[DEFENDER]
    const blood = beaten ? [] : (this.siege.stages[stage]?.blood ?? [])
    const names = [
      stage_row(this.swjg_act_id, stage)?.name,
      ...Lang.swjg045.map((guard: string) => Lang.swjg046 + guard),
    ]
    const full = stage_lives(this.swjg_act_id, stage, step)
    const result = season_result({
      mode: battle_mode.swjg,
      won: beaten,
      title: Lang.swjg043,
      points: [
        [Lang.swjg011, point],
        [Lang.swjg044, talents],
      ],
      awards: prizes,
      ...(own && { own: [{ name: this.siege_hero_name, ...own }] }),
      theirs: blood.map((hp, place) => ({ name: names[place] ?? '', hp, max: full[place] ?? hp })),
    })
    fronts.pop_view('FightResult2View', result)
  }

  event_friends_told({ data }: Partial<Replies['SC_DNS_HELP_LIST']>): void {
    if (data) this.dns_help_list = data.map((friend) => ({ ...friend, user_id: Number(friend.user_id) }))
  }

  event_friend_helped(friend: number): void {
    this.dns_help_list = this.dns_help_list.map((each) =>
      each.user_id === friend ? { ...each, today_assist: 1 } : each,
    )
  }

  on_jg_friend_select = answer<'SC_JG_FRIEND_SELECT'>({
    [event_help.bad]: 'err01',
    [event_help.closed]: 'xscb15',
    [event_help.over]: 'xscb16',
    [event_help.no_hero]: () => fronts.float(texts.format(Lang.swjg018, this.siege_hero_name)),
    [event_help.twice]: 'swjg020',
    [event_help.used_up]: 'swjg019',
    [event_help.done]: [
      'dns61',
      ({ siege, data }) => {
        this.#take(siege)
        this.event_friends_told({ data })
      },
    ],
  })

  /** A new day has other helpers, and heals nobody: what she has looked at is asked for again. */
  renew_siege(): void {
    if (this.siege.power) fronts.cs_data({ t: OZ_NETS.CS_JG_MAIN, act_id: this.swjg_act_id })
  }
}
