import { readable } from '#core/battle/attr/numbers'
import { battle_mode } from '#core/battle/battle_mode'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { lacking } from '#core/growth/cost'
import { Main } from '#core/Main'
import { fight_result_type } from '#core/names/battle-scene'
import { MSG_TYPE } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import type { RealmBoss } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { unionmj_state } from '#core/names/social'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type AwardEntry, awards } from '#core/tools/awards'
import { any_ready, type Standing } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { numbers } from '#core/tools/numbers'
import { server_clock } from '#core/tools/server_clock'
import { support_count } from '#core/tools/support'
import { texts } from '#core/tools/texts'
import { tier_of } from '#core/tools/tier_of'
import { just_given } from '#player/state/data/just_given'
import { ask_support } from '#pvp/state/ask_support'
import { leave_battle, refused, refused_by_number } from '#stage/state/settling'
import { LEADER } from '../offices'
import { guild_look, ranking_look } from '../outcomes'
import {
  check_special_mj,
  conditions_of,
  type Feats,
  group_of,
  heroes_of,
  is_unlocked,
  key_purchase,
  type RealmFeat,
  type RealmStage,
  realm_claim,
  realm_exchange,
  realm_fight,
  realm_opening,
  STARS_OF_GUILD,
  standing_of,
  support_of,
} from './rules'

const union = () => retrv('UnionProxy')
const stage_of = (id: number): RealmStage | undefined => ApiTool.getAPINode('GHSECRETSTAGE', { id })

/** A boss as the realm lists it. */
export interface RealmEntry {
  hero_id: number
  /** The stage that is or was open today, else the boss's first. */
  id: number
  name: string
  state: unionmj_state
}

/** An achievement, and how it stands. */
export type RealmFeatNow = RealmFeat & Omit<Standing, 'way'>

/** Several fights at once. An ordinary boss gives the awards of all of them together. */
export type RealmSweep = Replies['SC_UNIONMJ_FIGHT_JS'] & { together: readonly Award[] }

/** The achievements of an open or fallen boss, as the guild has them. */
interface Deeds {
  has_battle: number
  sum_kill: number
  rank: number
}

/** "眠山·普通" is the boss 眠山, at its easiest. */
const short_name = ({ boss_name }: RealmStage): string => boss_name.split('·')[0] ?? ''

/** Lit by the login, as long as nobody knows whether an achievement waits. */
const REALM_DOT = 'jiazu_jzmj_mjcj'
export const claim_dot = (stage: number): string => `${REALM_DOT}_${group_of(stage)}`

const ask_again = (): void => fronts.cs_data({ t: OZ_NETS.CS_UNIONMJ_MAIN })

/** The bosses behind the guild's gate: the whole guild fights one at a time. */
export class Realm {
  /** What has been opened today, by boss. */
  unionmj_stage: Record<number, RealmBoss> = {}
  /** Her best damage by stage, and the best of anybody in the guild. */
  secret_damage_max: Record<number, number> = {}
  unionmj_maxdam = 0
  /** Keys that she has bought today. */
  hasbuy_mjys = 0
  /** Stars of the members' heroes that count for the special bosses. */
  mj_gh_awake_data: Replies['SC_UNIONMJ_MAIN']['gh_awake_data'] = {}
  /** Achievements that she has claimed, and her own records by stage and kind. */
  unionmj_achivelq: readonly number[] = []
  readonly unionmj_mydam = new Map<string, number>()

  /** By stage. */
  readonly #deeds = new Map<number, Deeds>()

  /** The boss that can be fought now. */
  get curmj_boss(): RealmBoss | undefined {
    return Object.values(this.unionmj_stage).find((boss) => this.#state_of(boss) === unionmj_state.open)
  }

  /** Every boss once: those that can be fought first. */
  get union_mijing_stage(): RealmEntry[] {
    const firsts = [
      ...new Map(
        ApiTool.getAPI('GHSECRETSTAGE')
          .toReversed()
          .map((row) => [row.hero_id, row]),
      ).values(),
    ]
    return firsts
      .sort((a, b) => a.id - b.id)
      .map((first) => {
        const boss = this.unionmj_stage[group_of(first.id)]
        const closed = this.#is_open(first) ? unionmj_state.lock : unionmj_state.lack
        const state = boss ? this.#state_of(boss) : closed
        return { hero_id: first.hero_id, id: boss?.boss_id ?? first.id, name: short_name(first), state }
      })
      .sort((a, b) => a.state - b.state)
  }

  #is_open(stage: RealmStage): boolean {
    const { union_lv, unionmj_tgid } = union()
    return is_unlocked(stage, { level: union_lv, damage: this.unionmj_maxdam, cleared: unionmj_tgid })
  }

  #state_of({ boss_id, hp, end_time }: RealmBoss): unionmj_state {
    if (hp <= 0) return unionmj_state.win
    if (server_clock.s_time <= end_time) return unionmj_state.open
    return check_special_mj(boss_id) ? unionmj_state.end : unionmj_state.lose
  }

  /** Why she cannot fight it now. */
  why_no_fight(id: number): string | undefined {
    if (union().no_battle && !union().first_enter) return Lang.uniontrail29
    if (this.curmj_boss?.boss_id !== id) return Lang.mijingtz002
    return lacking(awards.get_award(stage_of(id)?.cost_equip)) ? Lang.mijingtz003 : undefined
  }

  /** What a closed boss waits for. */
  check_unlock_info(id: number): string {
    const stage = stage_of(id)
    if (!stage) return ''
    const { level, damage, stages } = conditions_of(stage)
    const needed = stages.flatMap((each) => stage_of(each) ?? [])
    const lines = level > union().union_lv ? [texts.format(Lang.realm_level, level)] : []
    if (damage) lines.push(texts.format(Lang.mijing005, readable(numbers.num2str(damage))))
    if (needed.length) {
      const names = needed.map(short_name).join('、')
      const word = Lang.mijing031[(needed.at(-1)?.difficulty ?? 1) - 1]
      lines.push(texts.format(needed.length > 1 ? Lang.mjsx01 : Lang.mjsx03, names, word).trim())
    }
    return `${Lang.mjsx02}：${lines.join('，')}`
  }

  /** The state of the realm; where she has asked for the way in, it opens. */
  union_mijing_main = answer<'SC_UNIONMJ_MAIN'>({
    [guild_look.no_member]: 'mijing002',
    [guild_look.closed]: 'mijing026',
    [guild_look.told]: (reply) => {
      this.#take_bosses(reply.data ?? [])
      this.hasbuy_mjys = reply.hasbuy || 0
      this.unionmj_maxdam = reply.max_damage || 0
      this.mj_gh_awake_data = reply.gh_awake_data ?? {}
      for (const { stage_id, damage } of reply.secret_damage_max ?? []) this.secret_damage_max[stage_id] = damage
      // From now on each boss has a dot of its own.
      light(REALM_DOT, false)
      fronts.cs_data({ t: OZ_NETS.CS_UNIONMJ_ACHIVE, unasked: true })
      fronts.scene_change('UnionMJScreen')
    },
  })

  #take_bosses(bosses: readonly RealmBoss[]): void {
    const read = bosses.map((boss) => ({ ...boss, hp: Math.max(0, boss.hp) }))
    this.unionmj_stage = Object.fromEntries(read.map((boss) => [group_of(boss.boss_id), boss]))
    for (const { boss_id, hp } of read) if (!hp) this.#clear(boss_id)
  }

  #clear(stage: number): void {
    const { unionmj_tgid } = union()
    if (!unionmj_tgid.includes(stage)) unionmj_tgid.push(stage)
  }

  union_mijing_kaiqi = answer<'SC_UNIONMJ_KAIQI'>({
    [realm_opening.bad]: 'mijing008',
    [realm_opening.no_right]: 'mijing009',
    [realm_opening.locked]: 'mijing010',
    [realm_opening.failed]: 'error',
    [realm_opening.busy]: ['mijing011', ask_again],
    [realm_opening.enough_today]: 'mijing012',
    [realm_opening.low_level]: 'mijing013',
    [realm_opening.done]: [
      'mijing029',
      ({ data }) => {
        const stage = data && stage_of(data.boss_id)
        if (!stage) return
        this.#take_bosses([...Object.values(this.unionmj_stage), data])
        this.#forget_feats(stage.id)
        fronts.close_pop('UnionMJSelectAlert')
        const leads = union().my_zhiwu === LEADER
        const who = { name1: leads ? Lang.jz009 : Lang.jz024, name2: retrv('GameProxy').user_name }
        const what = { name3: stage.boss_name, name4: Math.round(stage.count_down / 60) }
        WebTool.web_msg('', MSG_TYPE.union, { type: 'jzmjkaiqi', ...who, ...what })
      },
    ],
    [realm_opening.closed]: 'mijing014',
  })

  /** A boss begins anew. */
  #forget_feats(stage: number): void {
    this.#deeds.set(stage, { has_battle: -1, sum_kill: this.#deeds.get(stage)?.sum_kill ?? 0, rank: 0 })
    for (const key of this.unionmj_mydam.keys()) if (key.startsWith(`${stage}_`)) this.unionmj_mydam.delete(key)
    this.check_red_mj_byid(stage)
  }

  union_mijing_achive = answer<'SC_UNIONMJ_ACHIVE'>({
    [guild_look.no_member]: 'mijing008',
    [guild_look.closed]: null,
    [guild_look.told]: ({ has_lq, my, data }) => {
      if (!has_lq || !data) return
      this.unionmj_achivelq = has_lq
      // A server may have lit one for each achievement.
      retrv('DataProxy').clear_tishi(REALM_DOT)
      // A boss that has been opened again begins without records.
      this.unionmj_mydam.clear()
      for (const { stage_id, type, num } of my ?? []) this.unionmj_mydam.set(`${stage_id}_${type}`, num)
      for (const { stage_id, has_battle, sum_kill = 0, rank = [] } of data) {
        if (!stage_id) continue
        const place = rank.findIndex(({ user_id }) => user_id === Main.USER_ID) + 1
        this.#deeds.set(stage_id, { has_battle, sum_kill, rank: place })
        if (support_of(stage_id) > 1) ask_support(support_of(stage_id))
        this.check_red_mj_byid(stage_id)
      }
    },
  })

  /** Her achievements with a boss. Nothing of them is known while it has not been opened. */
  realm_feats(stage_id: number): RealmFeatNow[] {
    const boss = this.unionmj_stage[group_of(stage_id)]
    const deeds = this.#deeds.get(stage_id)
    const feats: Feats = {
      untouched: !boss || boss.boss_id !== stage_id || !deeds || deeds.has_battle < 0,
      hp: boss?.hp ?? 0,
      rank: deeds?.rank ?? 0,
      kills: deeds?.sum_kill ?? 0,
      supports: support_of(stage_id) ? retrv('JingJiProxy').support_of(support_of(stage_id)).total_num : 0,
      own: (type) => this.unionmj_mydam.get(`${stage_id}_${type}`) ?? 0,
    }
    const life = stage_of(stage_id)?.HP ?? 0
    return (ApiTool.getAPINodes('GHSECRETACHIEVEMENT', { boss_id: stage_id }) ?? []).map((row) => ({
      ...row,
      ...standing_of(row, life, feats),
      done: this.unionmj_achivelq.includes(row.id),
    }))
  }

  /** How often the guild's heroes help against a special boss. */
  realm_helps(stage: number): number {
    const stars = Object.values(this.mj_gh_awake_data).flatMap((own) => heroes_of(stage).map((hero) => own[hero] ?? 0))
    return support_count(Object.fromEntries(stars.entries()), STARS_OF_GUILD[stage])
  }

  /** What a fight with that damage brings. */
  realm_spoils(stage: number, damage: number): AwardEntry[] {
    const tiers = ApiTool.getAPINodes('GHSECRETAWARDDPS', { gonghui_secret_id: stage }) ?? []
    return awards.get_award((tier_of(tiers, damage, { below: 'dps_max' }) ?? tiers.at(-1))?.award)
  }

  check_red_mj_byid(stage: number): void {
    light(claim_dot(stage), any_ready(this.realm_feats(stage)))
  }

  union_mijing_achivelq = answer<'SC_UNIONMJ_ACHIVELQ'>({
    [realm_claim.no_member]: 'jz019',
    [realm_claim.bad]: 'error',
    [realm_claim.failed]: 'error',
    [realm_claim.twice]: 'p0045',
    [realm_claim.taken]: 'mijing017',
    [realm_claim.early]: 'acty_ty010',
    [realm_claim.done]: ({ stage_id, key_id }) => {
      if (key_id === undefined) return
      this.unionmj_achivelq = [...this.unionmj_achivelq, ...[key_id].flat()]
      if (stage_id) this.check_red_mj_byid(stage_id)
    },
  })

  /** A fight, or several that were repeated at once. */
  mj_jiesuan = answer<'SC_UNIONMJ_FIGHT_JS'>({
    [realm_fight.no_member]: refused('uniontrail17'),
    [realm_fight.joined_today]: refused('uniontrail29'),
    [realm_fight.felled]: ['uniontrail84', come_too_late],
    [realm_fight.over]: ['mijingtz002', come_too_late],
    [realm_fight.unopened]: ['uniontrail84', come_too_late],
    [realm_fight.no_keys]: refused('mijingtz003'),
    [realm_fight.done]: (reply) => this.#settle(reply),
    [realm_fight.bad]: refused('fight010'),
    [realm_fight.void]: refused('fight011'),
    other: refused_by_number,
  })

  #settle(reply: Replies['SC_UNIONMJ_FIGHT_JS']): void {
    const stage = stage_of(reply.stage_id)
    const boss = stage && this.unionmj_stage[group_of(stage.id)]
    if (!stage || !boss || reply.res_hp === undefined) return
    const damage = reply.damage
    const count = reply.cishu || 1
    const best = this.secret_damage_max[stage.id] ?? 0
    this.secret_damage_max[stage.id] = Math.max(best, damage)
    this.unionmj_maxdam = Math.max(this.unionmj_maxdam, damage)
    for (const { id, num } of awards.get_award(stage.cost_equip))
      retrv('PackProxy').change_item([{ item_id: id, num: num * count }])
    boss.hp = Math.max(0, reply.res_hp)
    if (!boss.hp) {
      this.#clear(stage.id)
      WebTool.web_msg('', MSG_TYPE.union, { type: 'jzmjwin', name1: stage.boss_name })
    }
    fronts.cs_data({ t: OZ_NETS.CS_UNIONMJ_ACHIVE })
    const [first] = reply.awards_show ?? []
    if (reply.saodang)
      fronts.pop_view('UnionMJSDAlert', {
        ...reply,
        damage: Math.max(best, damage),
        cishu: count,
        together: first ? [] : just_given(),
      })
    else
      fronts.pop_view('FightResult2View', {
        mode: battle_mode.ghsecret,
        need_arr: [fight_result_type.jzjiesuan],
        name: stage.boss_name,
        damage,
        max_damage: damage > best,
        awards: first ?? just_given(),
      })
  }

  /** What the special bosses leave is exchanged. */
  on_unionmj_sfdh = answer<'SC_UNIONMJ_SFDH'>({
    [realm_exchange.bad]: 'err01',
    [realm_exchange.no_member]: 'xinwu077',
    [realm_exchange.locked]: 'mjsf23',
    [realm_exchange.too_few]: 'actyxl08',
    [realm_exchange.done]: ({ id, num }) => {
      const row = ApiTool.getAPINode('GHSECRETSHOP', { id })
      for (const cost of awards.get_award(row?.cost))
        retrv('PackProxy').change_item([{ item_id: cost.id, num: cost.num * num }])
    },
  })

  /** The ranking keeps its replies itself. */
  on_unionmj_sfrank = answer<'SC_UNIONMJ_SFRANK'>({
    [ranking_look.no_member]: 'xinwu077',
    [ranking_look.told]: ({ rank }) => fronts.fresh_view(rank ?? [], 'UnionMJSFPHAlert'),
  })

  buy_mjys_cb = answer<'SC_UNIONMJ_BUYMJYS'>({
    [key_purchase.bad]: 'err01',
    [key_purchase.too_poor]: jumps.offer_gold,
    [key_purchase.enough_today]: 'p0071',
    [key_purchase.done]: [
      'p0020',
      (_, { request }) => {
        this.hasbuy_mjys += Number(request.num) || 0
      },
    ],
  })

  /** The guild's chat tells once of each boss that has got away. */
  send_union_msg(): void {
    if (!union().union_id) return
    const lines = retrv('ChatProxy').get_web_type_msg(MSG_TYPE.union) ?? []
    for (const { boss_id, hp, time: begun, end_time } of Object.values(this.unionmj_stage)) {
      const stage = stage_of(boss_id)
      const told = lines.some((line) => line.boss_id === boss_id && Number(line.time) >= begun)
      if (!stage || !hp || end_time > server_clock.s_time || told) continue
      WebTool.web_msg('', MSG_TYPE.union, { type: 'jzmjlose', name1: stage.boss_name, boss_id })
    }
  }

  /** Without a guild there is no realm. */
  forget_realm(): void {
    this.unionmj_stage = {}
    this.unionmj_mydam.clear()
    this.#deeds.clear()
  }
}

/** Somebody else was faster, or time was. */
function come_too_late(): void {
  leave_battle()
  ask_again()
}
