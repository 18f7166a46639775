import type { RoleRecord } from '#core/battle/record'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { progress } from '#core/growth/curve'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import type { Question, Replies, Requests } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import type { MateFight, WarGuild, WarOpponents, WarRecord } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { shop_type } from '#core/names/player'
import type { Asked } from '#core/net/dispatch'
import { cs_data } from '#core/net/NetLoader'
import { answer } from '#core/system/answer'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { players } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import type { ViewName } from '#core/views/names'
import { count_fights, show_enemy } from '#pvp/state/arena/fights'
import { in_order } from '#pvp/state/rivals'
import { season_result } from '#pvp/state/season_rules'
import { season } from '#pvp/state/seasons'
import { refused, refused_otherwise } from '#stage/state/settling'
import { beast_curve, beast_record } from './beasts'
import { is_open_now } from './hours'
import {
  FOOD,
  GUILD_WARS,
  type GuildWar,
  guild_war,
  renewal_price,
  SEASONS,
  season_dot,
  sign_up,
  war_duel,
  war_entry,
  war_list,
  war_meal,
  war_release,
  war_renewal,
  war_result,
  war_state,
} from './wars'

const NO_GUILD: WarGuild = {
  id: 0,
  name: '',
  logo: 1,
  frame_id: 0,
  sid: 0,
  beast_exp: 0,
  beast_skill_exp: 0,
  gh_awake_data: {},
}

const NOTHING: WarRecord = {
  signed_up: 0,
  points: [0, 0],
  max_damage: 0,
  success_num: 0,
  fail_num: 0,
  lists: {},
  boss: 0,
  meals: 0,
  fed: 0,
  taught: 0,
  own: NO_GUILD,
  foe: NO_GUILD,
  seats: 0,
  captives: [],
  released: 0,
  claimed: [],
}

const NOBODY: WarOpponents = { rivals: [], fought: 0, renewed: 0 }

/** Everybody hears of a win against somebody who counts so often. */
const FAMOUS = 16

const name_of = (act?: Num): string => Lang.uniontrail160[Number(act)] ?? ''

/** The guild's battles against guilds of other servers. */
export class GuildWars {
  readonly #wars = new Map<number, WarRecord>()
  /** The event whose place or ranking she has seen last. */
  #entered: guild_war | undefined

  /** How she and her guild stand in that event. */
  guild_war(act: number): WarRecord {
    return this.#wars.get(act) ?? NOTHING
  }

  /** The seasons that are listed now. */
  get guild_seasons(): guild_war[] {
    return SEASONS.filter((act) => retrv('Acty2Proxy').get_acty(act))
  }

  /** The event that the guild's screens show: the one that she has entered last, else the first season. */
  get pvp_act_id(): guild_war {
    return this.#entered ?? this.guild_seasons[0] ?? guild_war.hysz
  }
  set pvp_act_id(act: guild_war) {
    this.#entered = act
  }

  /** Has her guild signed up for the contest? */
  get jingji_apply(): boolean {
    return !!this.guild_war(guild_war.jzjj).signed_up
  }

  /** The guild that stands against hers. */
  get pvp_gh_info(): WarGuild {
    return this.guild_war(this.pvp_act_id).foe
  }

  /** The level of what a guild raises, or of its skill, and how far it has come towards the next. */
  get_pvp_lv(
    exp = this.guild_war(this.pvp_act_id).own.beast_exp,
    skill: Num = 0,
  ): { lv: number; now: number; total: number } {
    const { level, has, span } = progress(beast_curve(this.pvp_act_id, !!Number(skill)), exp)
    return { lv: level, now: has, total: span }
  }

  get_beast_lv(exp: number): number {
    return beast_curve(guild_war.hysz).level_of(exp)
  }

  get_beast_info(level: number, awakening: number): RoleRecord {
    return beast_record(level, awakening)
  }

  /** Battles that are left to her against a list of opponents, and how many there are; nothing where they have no end. */
  duels_left(act: guild_war, list: war_list): { left: number; most: number } | undefined {
    const { fights, tries } = GUILD_WARS.get(act)?.rivals[list] ?? {}
    const most = fights ? players.get_vip_limit(fights) : tries
    if (!most) return undefined
    return { left: Math.max(0, most - (this.guild_war(act).lists[list]?.fought ?? 0)), most }
  }

  /** What other opponents cost now; 0 for nothing. */
  renewal_price(act: guild_war, list: war_list): number {
    const rules = GUILD_WARS.get(act)?.rivals[list]
    const { renewed } = this.guild_war(act).lists[list] ?? NOBODY
    return rules?.free ? renewal_price(rules, renewed, players.get_vip_limit(rules.free)) : 0
  }

  #take(act: Num | undefined, war: WarRecord | undefined): boolean {
    if (war) this.#wars.set(Number(act), war)
    if (war && Number(act) === guild_war.jzjj) retrv('UnionProxy').check_unionjj_lqred()
    return !!war
  }

  #enter(act: Num | undefined, { war, is_first, servers }: Replies['SC_UNIONPVP_MAIN' | 'SC_UNIONPVP_MAIN2']): boolean {
    if (!this.#take(act, war)) return false
    season(Number(act)).enter({ first: !!is_first, servers, awakenings: war.own.gh_awake_data })
    return true
  }

  /** The awards of these tasks are hers. */
  claimed_in(act: guild_war, ids: readonly Num[]): void {
    const war = this.guild_war(act)
    this.#wars.set(act, { ...war, claimed: [...war.claimed, ...ids.map(Number)] })
  }

  init_pvp_main = answer<'SC_UNIONPVP_MAIN'>({
    [war_state.bad]: null,
    [war_state.soon]: ({ war }, { request }) => void this.#take(request.act_id, war),
    [war_state.over]: (reply, { request }) => void this.#enter(request.act_id, reply),
    [war_state.open]: (reply, { request }) => void this.#enter(request.act_id, reply),
  })

  /** Her opponents; where she has asked for the way in, the battle's place opens. */
  init_pvp_main2 = answer<'SC_UNIONPVP_MAIN2'>({
    [war_entry.over]: 'uniontrail128',
    [war_entry.soon]: 'uniontrail127',
    [war_entry.no_member]: 'jz216',
    [war_entry.not_listed]: 'uniontrail118',
    [war_entry.resting]: (_, { request }) => fronts.float(texts.format(Lang.uniontrail111, name_of(request.act_id))),
    [war_entry.open]: (reply, { request }) => {
      const act: guild_war = Number(request.act_id)
      if (!this.#enter(act, reply)) return
      this.#entered = act
      if (act !== guild_war.jzjj) light(season_dot(act), false)
      const { team, boss } = GUILD_WARS.get(act) ?? {}
      const teams = new Set([team, boss?.team ?? team])
      fronts.scene_entered(scene_of(act), {
        net: [...teams].map((team_id) => ({ t: OZ_NETS.CS_QUEUE_INFO, team_id, skip: true })),
      })
    },
  })

  pvp_apply_cb = answer<'SC_UNIONPVP_APPLY'>({
    [sign_up.bad]: 'err01',
    [sign_up.closed]: 'uniontrail127',
    [sign_up.over]: 'uniontrail128',
    [sign_up.no_member]: 'uniontrail17',
    [sign_up.too_few]: 'uniontrail109',
    [sign_up.no_right]: 'uniontrail108',
    [sign_up.twice]: () => fronts.float(Lang.uniontrail101[2]),
    [sign_up.done]: (_, { request }) => {
      const act = Number(request.act_id)
      this.#wars.set(act, { ...this.guild_war(act), signed_up: 1 })
    },
    [sign_up.begun]: 'uniontrail222',
  })

  pvp_tw_cb = answer<'SC_UNIONPVP_TW'>({
    [war_meal.resting]: 'uniontrail133',
    [war_meal.bad]: 'err01',
    [war_meal.not_listed]: 'uniontrail112',
    [war_meal.too_few]: 'uniontrail121',
    [war_meal.done]: ({ war, num }, { request }) => {
      if (this.#take(request.act_id, war)) retrv('PackProxy').change_item([{ item_id: FOOD, num }])
    },
    [war_meal.enough]: 'uniontrail120',
    [war_meal.joined_today]: 'uniontrail158',
  })

  pvp_sx_cb = answer<'SC_UNIONPVP_SX'>({
    [war_renewal.over]: 'uniontrail128',
    [war_renewal.done]: ({ war }, { request }) => void this.#take(request.act_id, war),
    [war_renewal.closed]: 'uniontrail133',
    [war_renewal.too_poor]: () => jumps.open_shop_inquiry({ tab: shop_type.zjb }),
    [war_renewal.not_listed]: 'uniontrail118',
    [war_renewal.unfought]: 'unionjj40',
  })

  /** Whom she fights, as the battle's report names it. */
  #duel: Partial<Requests['CS_UNIONPVP_INFO']> = {}

  pvp_info_cb = answer<'SC_UNIONPVP_INFO'>({
    [war_duel.over]: 'uniontrail128',
    [war_duel.done]: ({ combatData }, { request }) => {
      const { act_id, to_id, is_develop } = request
      const list: war_list = Number(is_develop) || war_list.open
      const war = GUILD_WARS.get(Number(act_id))
      if (!combatData || !war) return
      const record = this.guild_war(war.act)
      const { rivals, fought } = record.lists[list] ?? NOBODY
      const rival = rivals.find((each) => each.to_id === Number(to_id))
      this.#duel = { act_id, to_id, is_develop: list }
      this.#count(war.act, list, fought + 1)
      show_enemy({ ...rival, rank: 0, combatData: { zl: rival?.zhanli } })
      retrv('FubenProxy').init_pvp_fight({ combatData }, war.rivals[list]?.duel ?? war.duel)
    },
    [war_duel.closed]: 'uniontrail133',
    [war_duel.changed]: 'uniontrail235',
    [war_duel.no_tries]: 'tower19',
    [war_duel.beaten]: 'uniontrail145',
    [war_duel.full]: 'xzjj20',
  })

  /** The battle has begun, and counts, whatever becomes of it. */
  #count(act: guild_war, list: war_list, fought: number): void {
    const war = this.guild_war(act)
    const hours = GUILD_WARS.get(act)?.rivals[list]?.hours
    const lists = Object.entries(war.lists).map(([key, each]) => {
      const same = GUILD_WARS.get(act)?.rivals[Number(key) as war_list]?.hours === hours
      return [key, same ? { ...each, fought } : each]
    })
    this.#wars.set(act, { ...war, lists: Object.fromEntries(lists) })
  }

  get duel_report(): object {
    return this.#duel
  }

  /** Why she cannot fight the boss of that event now. */
  why_no_boss(act: guild_war): string | undefined {
    const { boss } = GUILD_WARS.get(act) ?? {}
    const { boss: fought, captives, seats } = this.guild_war(act)
    if (!boss || !is_open_now(boss.hours)) return Lang.uniontrail133
    if (boss.fights) return fought < players.get_vip_limit(boss.fights) ? undefined : Lang.tower19
    if (fought) return Lang.uniontrail230
    return captives.length < seats ? Lang.xzjj29 : undefined
  }

  pvp_fight_js = answer<'SC_UNIONPVP_FIGHTJS'>({
    [war_result.bad]: refused('uniontrail128'),
    [war_result.closed]: refused('uniontrail133'),
    [war_result.no_tries]: refused('tower19'),
    [war_result.unfought]: refused('jiguan51'),
    [war_result.too_strong]: refused('uniontrail235'),
    [war_result.not_ready]: refused('xzjj29'),
    [war_result.done]: (reply, to) => this.#settle(reply, to),
    other: refused_otherwise,
  })

  #settle(reply: Replies['SC_UNIONPVP_FIGHTJS'], { request }: Asked<Question<'SC_UNIONPVP_FIGHTJS'>>): void {
    const war = GUILD_WARS.get(Number(request.act_id))
    if (!war || !this.#take(war.act, reply.war)) return
    const { bx_level, point, exp, damage, awards } = reply
    const name = name_of(war.act)
    if (damage) {
      const hurt = { hurt: damage, user_name: retrv('GameProxy').user_name, act_id: war.act }
      WebTool.web_msg(hurt, OZ_WEB_CONST.OZ_WEB_NYM_HURT)
    }
    if (Number(request.saodang)) {
      fronts.pop_view('UnionSDAlert', { name, damage, awards, mode: war.boss?.mode })
      return
    }
    if (reply.honours) raise_honours(reply.honours)
    const { to_id } = request
    const won = !to_id || request.sl === 'succ'
    if (to_id) this.#renew_beaten(war.act)
    const gain: DuelGain | undefined = to_id && won ? { place: this.#place_of(war, request), exp } : undefined
    if (Number(request.trap)) {
      fronts.fresh_view(gain, scene_of(war.act) as 'UnionPVP5Screen')
      return
    }
    const points = [
      [Lang.uniontrail200, point],
      [war.act === guild_war.jzjj ? Lang.war_seals : Lang.uniontrail201, exp],
      [Lang.uniontrail151, damage],
    ] as const
    const result = season_result({
      mode: to_id ? war.duel : (war.boss?.mode ?? war.duel),
      won,
      blv: bx_level > 1 ? bx_level : undefined,
      title: to_id ? name : Lang.uniontrail202,
      points: points.filter(([, value]) => value),
      awards: awards[0],
    })
    fronts.pop_view('FightResult2View', {
      ...result,
      notice: OZ_NOTICE.FRESH_VIEW,
      sdata: gain,
      stype: scene_of(war.act),
    })
    if (!to_id) return
    count_fights(1, Number(won))
    if (won && bx_level >= FAMOUS) tell_the_world(war.act, bx_level)
  }

  /** From 0 on, as they stand in her scene. */
  #place_of({ act, rivals }: GuildWar, { to_id, is_develop }: Question<'SC_UNIONPVP_FIGHTJS'>): number {
    const list: war_list = Number(is_develop) || war_list.open
    const rules = rivals[list]
    const shown = rules ? in_order(this.guild_war(act).lists[list]?.rivals ?? [], rules) : []
    return Math.max(
      0,
      shown.findIndex((rival) => rival.to_id === Number(to_id)),
    )
  }

  /** Whoever has beaten all of a list meets others. */
  #renew_beaten(act: guild_war): void {
    const lists = Object.values(this.guild_war(act).lists)
    if (lists.some(({ rivals }) => rivals.length && rivals.every(({ state }) => state)))
      cs_data({ t: OZ_NETS.CS_UNIONPVP_MAIN2, act_id: act })
  }

  /** The captured leave, each with something for her. */
  pvp_release_cb = answer<'SC_UNIONPVP_RELEASE'>({
    [war_release.bad]: 'uniontrail128',
    [war_release.too_few]: 'xzjj29',
    [war_release.twice]: 'released_today',
    [war_release.done]: ({ war, captives, awards }, { request }) => {
      if (this.#take(request.act_id, war)) fronts.pop_asked('UnionPVP5REAlert', { captives, awards })
    },
  })

  /** Battles of that event: hers, and those of her guild. */
  readonly #fights = new Map<number, WarFights>()

  war_fights(act: number): WarFights {
    return this.#fights.get(act) ?? { own: [], guild: [] }
  }

  pvp_zb_cb({ own, guild }: Replies['SC_UNIONPVP_ZB'], act?: Num): void {
    if (own && guild) this.#fights.set(Number(act), { own, guild })
  }

  /** Members who have fought the puppet this week: so many are asked for when the guild signs up. */
  union_pp_num = 0

  /** A new day has begun: she may fight and feed again. */
  renew_wars(): void {
    for (const act_id of this.#wars.keys()) cs_data({ t: OZ_NETS.CS_UNIONPVP_MAIN, act_id, skip: true })
  }

  forget_wars(): void {
    this.#wars.clear()
    this.#fights.clear()
    this.#entered = undefined
  }
}

/** Where she stood whom the player has beaten, and the experience that this has brought: the scene shows it once the result has been seen. */
export interface DuelGain {
  place: number
  exp: number
}

interface WarFights {
  own: readonly Fight[]
  guild: readonly MateFight[]
}

/** Her badge and her frame have grown; a new level is shown once she has seen the result. */
function raise_honours([badge = 0, frame = 0]: readonly number[]): void {
  const game = retrv('GameProxy')
  const before = [game.get_huizhang_level(), game.get_jjyk_level()] as const
  game.user_huizhang_exp = badge
  game.user_jjyk_exp = frame
  const after = [game.get_huizhang_level(), game.get_jjyk_level()] as const
  if (after[0] > before[0]) game.hz_info = { old_lv: before[0], new_lv: after[0] }
  if (after[1] > before[1]) game.jjyk_info = { old_lv: before[1], new_lv: after[1] }
}

/** How the chat names such news, by event. */
const TALES: { readonly [act in guild_war]?: string } = {
  [guild_war.hysz]: 'hysz',
  [guild_war.gxsz]: 'hzsz',
  [guild_war.sszf]: 'sszf',
}

function tell_the_world(act: guild_war, name: number): void {
  const type = TALES[act]
  if (!type) return
  const other = { type, name }
  WebTool.web_msg('', MSG_TYPE.world, other)
  const data = { other: { ...other, num: 1 }, num: 1, user_id: Main.USER_ID, name }
  WebTool.web_msg({ type: MSG_TYPE.world, data }, OZ_WEB_CONST.OZ_WEB_NOTICE_ALL)
}

const SCENES: Readonly<Record<guild_war, ViewName>> = {
  [guild_war.hysz]: 'UnionPVP2Screen',
  [guild_war.gxsz]: 'UnionPVP3Screen',
  [guild_war.sszf]: 'UnionPVP4Screen',
  [guild_war.jzjj]: 'UnionJingJiScreen',
  [guild_war.xzjj]: 'UnionPVP5Screen',
}

/** Where it is fought at this hour: by day the beast is raised. */
export function scene_of(act: guild_war): ViewName {
  const raising = GUILD_WARS.get(act)?.rivals[war_list.raising]
  return raising && is_open_now(raising.hours) ? 'UnionPVPScreen' : SCENES[act]
}
