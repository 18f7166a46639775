import { fair_count } from '#activity/state/rounds/fair'
import { round } from '#core/battle/attr/numbers'
import { hero_name } from '#core/battle/lookup'
import { total } from '#core/battle/power/sources/rules'
import type { RoleRecord } from '#core/battle/record'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { progress } from '#core/growth/curve'
import { Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST } from '#core/names/chat'
import type { Question, Replies } from '#core/names/messages'
import type { Fight } from '#core/names/messages/arena'
import type { Num } from '#core/names/messages/fields'
import type { WarGuild } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { players } from '#core/tools/players'
import { texts } from '#core/tools/texts'
import type { ViewName } from '#core/views/names'
import { lineup_asks } from '#hero/state/lineups'
import { show_enemy } from '#pvp/state/arena/fights'
import { in_order, type Rival } from '#pvp/state/rivals'
import { season_result } from '#pvp/state/season_rules'
import { season } from '#pvp/state/seasons'
import { refused, refused_otherwise } from '#stage/state/settling'
import { HONOUR_EXP } from '../contest/rules'
import { ranking_of } from '../doors'
import { named, rivals_ask, war_asks } from './asks'
import { beast_curve, beast_record, boss_prize } from './beasts'
import { hour_now, is_open_now } from './hours'
import { awakening_gain, keepsake_gains, saint_gains, star_gains } from './star_gains'
import { begun, duelled, fed, met, NO_WAR, NOBODY, renewed, standing, type WarRecord } from './war_record'
import {
  FOOD,
  GUILD_WARS,
  type GuildWar,
  gain_of,
  guild_war,
  helpers_of,
  lesson_exp,
  list_meant,
  renewal_price,
  SEASONS,
  sign_up,
  war_duel,
  war_entry,
  war_list,
  type war_log,
  war_meal,
  war_release,
  war_renewal,
  war_result,
  war_state,
  win_points,
  winners_of,
} from './wars'

const name_of = (act?: Num): string => Lang.uniontrail160[Number(act)] ?? ''

/** The guild's battles against guilds of other servers. */
export class GuildWars {
  readonly #wars = new Map<number, WarRecord>()
  /** The event whose place or ranking she has seen last. */
  #entered: guild_war | undefined

  /** How she and her guild stand in that event. */
  guild_war(act: number): WarRecord {
    return this.#wars.get(act) ?? NO_WAR
  }

  /** The seasons that are listed now. */
  get guild_seasons(): guild_war[] {
    return SEASONS.filter((act) => retrv('Acty2Proxy').check_act_open_by_type(act))
  }

  /** The event that the guild's screens show: the one that she has entered last, else the season that counts now. */
  get pvp_act_id(): guild_war {
    return this.#entered ?? retrv('Acty2Proxy').current_act(SEASONS) ?? guild_war.hysz
  }
  set pvp_act_id(act: guild_war) {
    this.#entered = act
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

  /** The opponents of a list as she sees them: those who hide have a name only by their place in it. */
  war_opponents(act: guild_war, list: war_list): Rival[] {
    const rules = GUILD_WARS.get(act)?.rivals[list]
    if (!rules) return []
    const { order } = rules
    const { rivals: sent } = this.guild_war(act).lists[list] ?? NOBODY
    const rivals = order ? listed(sent, order) : in_order(sent, rules)
    return rules.nameless ? rivals.map(unnamed) : rivals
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

  /** An answer has told something of that event. */
  #learn(act: Num | undefined, change: (record: WarRecord, war: GuildWar) => WarRecord): void {
    const war = GUILD_WARS.get(Number(act))
    if (war) this.#wars.set(war.act, change(this.guild_war(war.act), war))
  }

  /** The awards of these tasks are hers. */
  claimed_in(act: guild_war, ids: readonly Num[]): void {
    this.#learn(act, (record) => ({ ...record, claimed: [...record.claimed, ...ids.map(Number)] }))
  }

  /** It is asked for behind her back, so only what she wants to do tells her that it is not the time for it. */
  init_pvp_main = answer<'SC_UNIONPVP_MAIN'>({
    [war_state.bad]: null,
    [war_state.closed]: null,
    [war_state.over]: null,
    [war_state.open]: (reply, { request }) => {
      const act = Number(request.act_id)
      const is_new = !this.#wars.has(act)
      this.#learn(act, (record, war) => standing(record, war, reply))
      season(act).enter({
        ...(is_new && { first: !!reply.is_first }),
        ...(reply.war_list && { servers: reply.war_list }),
        awakenings: reply.gh_wake_data ?? {},
      })
      retrv('JingJiProxy').exchanges_in(act, reply.ex_data ?? [])
      if (act === guild_war.jzjj) retrv('UnionProxy').check_unionjj_lqred()
    },
  })

  /** Her opponents; where she has asked for the way in, the battle's place opens. */
  init_pvp_main2 = answer<'SC_UNIONPVP_MAIN2'>({
    [war_entry.bad]: 'uniontrail128',
    [war_entry.over]: 'uniontrail128',
    [war_entry.soon]: 'uniontrail127',
    [war_entry.no_member]: 'jz216',
    [war_entry.not_listed]: 'uniontrail118',
    [war_entry.resting]: (_, { request }) => fronts.scene_change(ranking_of(Number(request.act_id))),
    [war_entry.open]: (reply, { request }) => {
      const war = GUILD_WARS.get(Number(request.act_id))
      if (!war) return
      const { act, team, boss } = war
      this.#learn(act, (record) => met(record, war, list_meant(war, request, hour_now()), reply))
      season(act).enter({})
      this.#entered = act
      const teams = new Set([team, boss?.team ?? team])
      fronts.scene_change(scene_of(act), { net: [...war_asks(act), ...lineup_asks([...teams])] })
    },
  })

  pvp_apply_cb = answer<'SC_UNIONPVP_APPLY'>({
    [sign_up.bad]: 'err01',
    [sign_up.closed]: 'uniontrail127',
    [sign_up.over]: 'uniontrail128',
    [sign_up.no_member]: 'uniontrail17',
    [sign_up.unfit]: 'uniontrail107',
    [sign_up.too_few]: 'uniontrail109',
    [sign_up.no_right]: 'uniontrail108',
    [sign_up.twice]: () => fronts.float(Lang.uniontrail101[2]),
    [sign_up.done]: (_, { request }) => this.#learn(request.act_id, (record) => ({ ...record, signed_up: true })),
    [sign_up.begun]: 'uniontrail222',
  })

  pvp_tw_cb = answer<'SC_UNIONPVP_TW'>({
    [war_meal.resting]: 'uniontrail133',
    [war_meal.bad]: 'err01',
    [war_meal.not_listed]: 'uniontrail112',
    [war_meal.failed]: 'err01',
    [war_meal.too_few]: 'uniontrail121',
    [war_meal.done]: (reply, { request }) => {
      this.#learn(request.act_id, (record) => fed(record, reply))
      if (reply.cost_num) retrv('PackProxy').change_item([{ item_id: FOOD, num: reply.cost_num }])
    },
    [war_meal.enough]: 'uniontrail120',
    [war_meal.closed]: 'uniontrail122',
    [war_meal.joined_today]: 'uniontrail158',
  })

  pvp_sx_cb = answer<'SC_UNIONPVP_SX'>({
    [war_renewal.over]: 'uniontrail128',
    [war_renewal.done]: (reply, { request }) =>
      this.#learn(request.act_id, (record, war) => renewed(record, war, list_meant(war, request, hour_now()), reply)),
    [war_renewal.closed]: 'uniontrail127',
    [war_renewal.no_more]: 'uniontrail144',
    [war_renewal.too_poor]: jumps.offer_zijin,
    [war_renewal.not_listed]: 'uniontrail118',
    [war_renewal.too_early]: (_, { request }) =>
      fronts.float(Number(request.act_id) === guild_war.jzjj ? Lang.unionjj40 : Lang.uniontrail133),
  })

  /** Whom she fights, as the battle's report names it. */
  #duel: Question<'SC_UNIONPVP_FIGHTJS'> = {}

  pvp_info_cb = answer<'SC_UNIONPVP_INFO'>({
    [war_duel.over]: 'uniontrail128',
    [war_duel.done]: (reply, { request }) => {
      const { act_id, to_id } = request
      const war = GUILD_WARS.get(Number(act_id))
      if (!war) return
      const list = list_meant(war, request, hour_now())
      const rival = this.war_opponents(war.act, list).find((each) => each.to_id === Number(to_id))
      if (!rival) return
      this.#duel = { act_id: war.act, pvp_id: rival.id, ...named(list) }
      this.#learn(war.act, (record) => begun(record, war, list))
      show_enemy({ ...rival, rank: 0, combatData: { zl: rival.zhanli } })
      retrv('FubenProxy').init_pvp_fight(reply, war.rivals[list]?.duel ?? war.duel)
    },
    [war_duel.closed]: 'uniontrail127',
    [war_duel.gone]: 'uniontrail128',
    [war_duel.busy]: 'kfjjc135',
  })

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
    [war_result.gone]: refused('uniontrail128'),
    [war_result.closed]: refused('uniontrail127'),
    [war_result.beaten]: refused('uniontrail145'),
    [war_result.no_tries]: refused('tower19'),
    [war_result.fought]: refused('uniontrail180'),
    [war_result.not_now]: refused('st016'),
    [war_result.captured]: refused('xzjj19'),
    [war_result.full]: refused('xzjj20'),
    [war_result.changed]: refused('uniontrail235'),
    [war_result.not_ready]: refused('xzjj29'),
    [war_result.done]: (reply, to) => this.#settle(reply, to),
    other: refused_otherwise,
  })

  /** The answer tells the battle; what she and her guild have by now is asked for. */
  #settle(reply: Replies['SC_UNIONPVP_FIGHTJS'], { request }: Asked<Question<'SC_UNIONPVP_FIGHTJS'>>): void {
    const war = GUILD_WARS.get(Number(request.act_id))
    if (!war) return
    const { damage } = reply
    if (damage) {
      const hurt = { hurt: damage, user_name: retrv('GameProxy').user_name, act_id: war.act }
      WebTool.web_msg(hurt, OZ_WEB_CONST.OZ_WEB_NYM_HURT)
    }
    if (request.pvp_id === undefined) this.#struck(war, reply, !!Number(request.saodang))
    else this.#fought(war, reply, request)
    cs_data({ t: OZ_NETS.CS_UNIONPVP_MAIN, act_id: war.act, skip: true })
  }

  /** The awakening stars of her own that add to what she wins there. */
  war_stars(act: guild_war): number {
    const war = GUILD_WARS.get(act)
    const heroes = war ? winners_of(war) : []
    return heroes.reduce((sum, hero) => sum + retrv('HeroProxy').get_hero_csstar(hero), 0)
  }

  /** Points for so much damage, with what the guild has raised and the stars of her own heroes. */
  #points_for({ act }: GuildWar, damage: number): number {
    return damage ? boss_prize(act, damage, this.guild_war(act).own.beast_exp, this.war_stars(act)).point : 0
  }

  /** How often what the saints' boss leaves counts, by her awakened heroes in the lineup against the demons and by her stars. */
  #saints_bonus(): { blv?: number; because?: string } {
    const own = retrv('HeroProxy')
    const demons = GUILD_WARS.get(guild_war.hysz)
    const fighting = demons ? helpers_of(demons).filter((hero) => own.check_in_team_bymid3(hero, demons.team)) : []
    const awakened = round(
      total(fighting, (hero) => awakening_gain(hero, own.get_hero_by_mid(hero)?.csjx[1])),
      2,
    )
    const of_stars = round(star_gains(guild_war.sszf, this.war_stars(guild_war.sszf)).percent / 100, 2)
    const blv = round(awakened + of_stars, 2)
    return blv ? { blv, because: texts.format(Lang.uniontrail501, awakened, of_stars) } : {}
  }

  #struck(war: GuildWar, reply: Replies['SC_UNIONPVP_FIGHTJS'], swept: boolean): void {
    const { awards = [] } = reply
    const mode = war.boss?.mode ?? war.duel
    // A sweep repeats her best battle, whatever its answer adds up.
    const damage = (swept && this.guild_war(war.act).max_damage) || reply.damage || 0
    const point = this.#points_for(war, damage)
    count_in_fairs(war.act, fair_count.saint_fights, fair_count.saint_fights_too)
    if (swept) {
      fronts.pop_view('UnionSDAlert', { name: name_of(war.act), damage, point, awards, mode })
      return
    }
    this.#show_result(war, {
      mode,
      won: true,
      ...(war.act === guild_war.sszf && this.#saints_bonus()),
      title: Lang.uniontrail202,
      points: [
        [Lang.uniontrail200, point],
        [Lang.uniontrail151, damage],
      ],
      awards: awards[0],
    })
  }

  #fought(war: GuildWar, reply: Replies['SC_UNIONPVP_FIGHTJS'], request: Question<'SC_UNIONPVP_FIGHTJS'>): void {
    const { damage = 0, awards = [] } = reply
    const list = list_meant(war, request, hour_now())
    const is_meant = ({ id }: Rival): boolean => id === Number(request.pvp_id)
    const rival = this.guild_war(war.act).lists[list]?.rivals.find(is_meant)
    const place = Math.max(0, this.war_opponents(war.act, list).findIndex(is_meant))
    const won = (reply.sl ?? request.sl) === 'succ'
    const bx_level = rival?.bx_level ?? 1
    const shares = won
      ? keepsake_gains(war, bx_level, (hero) => retrv('XinWuProxy').get_hero_xinwu_info(hero)?.star ?? 0)
      : []
    const shared = total(shares, (share) => share.exp)
    const stars = won ? saint_gains(war, list, (hero) => retrv('HeroProxy').get_hero_csstar(hero)) : []
    const exp = won ? reply.beast_skill_exp || gain_of(war, list, bx_level) + shared : 0
    const gain: DuelGain | undefined = won ? { place, exp } : undefined
    if (rival) this.#learn(war.act, (record) => duelled(record, war, list, rival, won))
    this.#renew_beaten(war.act, list)
    if (won && war.act === guild_war.jzjj) raise_honours(bx_level)
    if (Number(request.trap)) {
      fronts.fresh_view(gain, scene_of(war.act) as 'UnionPVP5Screen')
      return
    }
    const result = {
      mode: war.duel,
      won,
      blv: won && bx_level > 1 ? bx_level : undefined,
      title: name_of(war.act),
      points: [
        [Lang.uniontrail200, won ? win_points() * bx_level + this.#points_for(war, damage) : 0],
        [war.act === guild_war.jzjj ? Lang.war_seals : Lang.uniontrail201, exp - shared],
        ...shares.map((share) => [`${hero_name(share.hero)}${Lang.unionhx}`, share.exp] as const),
        [Lang.uniontrail151, damage],
      ],
      awards: awards[0],
      gains: stars.map((gain) => ({
        title: texts.format(Lang.uniontrail500[gain.besides], hero_name(gain.hero), gain.stars),
        awards: gain.things.map(({ type, id, num }) => ({ type, id, shuliang: num })),
      })),
    } as const
    this.#show_result(war, result, gain)
    if (!won) return
    count_in_fairs(war.act, fair_count.saint_wins)
    tell_the_world(war.act, bx_level)
  }

  #show_result({ act }: GuildWar, result: Parameters<typeof season_result>[0], gain?: DuelGain): void {
    const points = result.points.filter(([, value]) => value)
    const shown = season_result({ ...result, points })
    fronts.pop_view('FightResult2View', {
      ...shown,
      ...(!result.won && { showarr: [{ type: 'loss' }] }),
      notice: OZ_NOTICE.FRESH_VIEW,
      sdata: gain,
      stype: scene_of(act),
    })
  }

  /** Whoever has beaten all of a list meets others. */
  #renew_beaten(act: guild_war, list: war_list): void {
    const { rivals } = this.guild_war(act).lists[list] ?? NOBODY
    if (rivals.length && rivals.every(({ state }) => state)) cs_data(rivals_ask(act, list))
  }

  /** The captured leave, each with something for her. */
  pvp_release_cb = answer<'SC_UNIONPVP_RELEASE'>({
    [war_release.bad]: 'uniontrail128',
    [war_release.nobody]: 'released_today',
    [war_release.too_early]: 'release_later',
    [war_release.done]: ({ awards = [] }, { request }) => {
      const { captives } = this.guild_war(Number(request.act_id))
      this.#learn(request.act_id, (record) => ({ ...record, captives: [] }))
      fronts.pop_view('UnionPVP5REAlert', { captives, awards })
    },
  })

  /** Battles of that event: hers, and those of her guild. */
  readonly #fights = new Map<number, WarFights>()

  war_fights(act: number): WarFights {
    return this.#fights.get(act) ?? {}
  }

  pvp_zb_cb({ data }: Replies['SC_UNIONPVP_ZB'], { act_id, type }: Question<'SC_UNIONPVP_ZB'>): void {
    const act = Number(act_id)
    if (data) this.#fights.set(act, { ...this.war_fights(act), [Number(type)]: data })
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

/** Where she stood whom the player has beaten, from 0 on, and the experience that this has brought: the scene shows it once the result has been seen. */
export interface DuelGain {
  place: number
  exp: number
}

type WarFights = { readonly [log in war_log]?: readonly Fight[] }

const listed = (sent: readonly Rival[], order: (rival: Rival, place: number) => number): Rival[] =>
  sent
    .map((rival, place) => ({ rival, rank: order(rival, place) }))
    .toSorted((one, other) => one.rank - other.rank)
    .map(({ rival }) => rival)

const unnamed = (rival: Rival, place: number): Rival => ({
  ...rival,
  name: Lang.qqpvpv01[place] ?? Lang.rival_masked,
  gh_name: Lang.rival_masked,
  avatar: 1,
  frame_id: 0,
  vip: 0,
  grade_id: 0,
  noble_id: 0,
})

/** Her badge and her frame grow; a new level is shown once she has seen the result. */
function raise_honours(bx_level: number): void {
  const game = retrv('GameProxy')
  const before = [game.get_huizhang_level(), game.get_jjyk_level()] as const
  game.user_huizhang_exp += HONOUR_EXP.badge * bx_level
  game.user_jjyk_exp += HONOUR_EXP.frame * bx_level
  const after = [game.get_huizhang_level(), game.get_jjyk_level()] as const
  if (after[0] > before[0]) game.hz_info = { old_lv: before[0], new_lv: after[0] }
  if (after[1] > before[1]) game.jjyk_info = { old_lv: before[1], new_lv: after[1] }
}

/** Fairs have tasks for what is done in the saints' season. */
function count_in_fairs(act: guild_war, ...counts: readonly fair_count[]): void {
  if (act === guild_war.sszf) for (const count of counts) retrv('Acty2Proxy').add_ylzl_jd(count, 1)
}

/** Everybody hears of a win against somebody who counts so often, with what the chat calls it and what it says. */
const TALES: { readonly [act in guild_war]?: { type: string; from: number; name(bx_level: number): number } } = {
  [guild_war.hysz]: { type: 'hzsz', from: 16, name: (bx_level) => lesson_exp(guild_war.hysz, bx_level) },
  [guild_war.sszf]: { type: 'sszf', from: 20, name: (bx_level) => bx_level },
}

function tell_the_world(act: guild_war, bx_level: number): void {
  const tale = TALES[act]
  if (!tale || bx_level < tale.from) return
  const name = tale.name(bx_level)
  const other = { type: tale.type, name }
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
