/** How anybody sees any player, a member's role or a resident. */

import { unsealed_skins } from '#core/battle/power/side'
import { sum_attendants } from '#core/battle/power/sources/attendants'
import { can_call } from '#core/battle/power/sources/supports'
import { worn_wings } from '#core/battle/power/sources/wings'
import { gems } from '#core/tools/gems'
import { in_battle } from '#hero/state/awakening/assist_rules'
import { get_enemy_team_info, get_enemyPower } from '#hero/state/opponents'
import { type SentHero, skills_with } from '#hero/state/record'
import { partners_in } from '#hero/state/resonance_rules'
import type { Person } from '#palace/state/records'
import { stand_in_of } from '#spirit/state/lineup_kinds'
import { armouries } from './armouries'
import { attendants } from './attendants'
import { DAY, HOUR } from './calendar'
import { collected } from './collections'
import { daily, type Moment } from './daily'
import { assist_teams, formation_of, formations } from './formations'
import { is_secluded } from './forts'
import { garden_adds } from './gardens'
import { casket, worn_gems } from './gems'
import { hall_adds } from './hall'
import { guardian_side } from './handlers/guardians'
import { hero_of, heroes, lineups } from './handlers/heroes'
import { potions } from './handlers/potions'
import { heirlooms } from './heirlooms'
import { mayflies } from './heirs'
import { carried_by, household } from './household'
import { keepsake_adds } from './keepsakes'
import { looks, owned_for_power } from './looks'
import { guild_name, is_resident, LOST_LEADER, manner } from './others'
import { last_seen, profile } from './profile'
import { child_skills, running_buffs } from './racial_skills'
import { rows } from './rows'
import { side_lines } from './side_lines'
import { lineup_weapon } from './space_weapons'
import { goblin_info, menagerie } from './spirits'
import { star_map } from './star_maps'
import { study_combat } from './study'
import { tactics } from './tactics'
import { type Player, seconds } from './World'

/** What a feature adds to a player's combat data, as every client reads them: the export `shown` of a file in ./handlers. */
export type Shown = (player: Player) => object

/**
 * Shared by the whole module and only ever added to here. The order of registration matters: when
 * two features give the same field, the one added later wins.
 */
const shown: Shown[] = []

export const add_shown = (fields: Shown): void => void shown.push(fields)
/**
 * With nothing registered this is an empty object. Each reader is called anew for the player at
 * hand, so its fields are as fresh as the call.
 */
const of_features = (player: Player): object => Object.assign({}, ...shown.map((fields) => fields(player)))

/**
 * How long ago a resident whose manner is "absent" seems to have logged in. It is subtracted from
 * the present time, so she stays six days away however long the server runs.
 */
const ABSENCE = 6 * DAY
const LONG_ABSENCE = 10 * DAY

/** Server time. */
export function last_login(player: Player): number {
  if (!is_resident(player)) return last_seen(player).time
  // Has to come before the line on manners, so that this one resident is ten days away whatever
  // her manner is.
  if (player.user_id === LOST_LEADER) return seconds() - LONG_ABSENCE
  // The id spreads the others over zero to eight hours: user_id 23 gives 23 % 9 = 5, so five hours
  // ago, and a multiple of nine has logged in this very second.
  return seconds() - (manner(player) === 'absent' ? ABSENCE : (player.user_id % 9) * HOUR)
}

/** What her friends' lists say of her. */
export function portrait(player: Player) {
  const { user_id, name, sid } = player
  const { user_lv, user_vip } = profile(player)
  const { avatar, frame, bubble, title_id, noble_id, grade_id } = looks(player)
  return {
    user_id,
    name,
    sid,
    level: user_lv,
    vip: user_vip,
    avatar: [avatar, frame],
    bubble,
    title_id,
    noble_id,
    grade_id,
    is_biguo: Number(is_secluded(player)),
  }
}

/** For the answers that tell an avatar and its frame apart. */
export function head_of({ avatar: look }: { avatar: number | number[] }): { avatar: number; frame_id: number } {
  // Wrapping and flattening accepts both forms: 7 becomes [7] and so avatar 7 with frame 0, while
  // [7, 3] gives avatar 7 and frame 3. An empty list gives 0 for both.
  const [avatar = 0, frame_id = 0] = [look].flat()
  return { avatar, frame_id }
}

/** What most lists say of her. */
export function card(player: Player) {
  const { user_xlv, union_id } = profile(player)
  return {
    ...portrait(player),
    xlv: user_xlv,
    union_id,
    gonghui_name: guild_name(player),
    last_login: last_login(player),
  }
}

/** The lineup whose heroes fight, as her own client has it. */
const fighting = (player: Player, team = 1): number => (lineups(player)[team]?.length ? team : stand_in_of(team))

/**
 * Keeps the order of the lineup. An id that no hero of hers has is dropped, so the result can be
 * shorter than the lineup. What comes back are the hero records themselves, not copies; who
 * changes one changes what `heroes` handed out.
 */
export function team_of(player: Player, team?: number): SentHero[] {
  const ids = lineups(player)[fighting(player, team)] ?? []
  return ids.flatMap((id) => heroes(player).find((hero) => hero.id === id) ?? [])
}

/**
 * Partners whom she doesn't own are left out, so the list may be shorter than the field names.
 */
const partners_of = (player: Player, { resonance_field }: SentHero): SentHero[] =>
  partners_in(resonance_field).flatMap((mid) => hero_of(player, { mid }) ?? [])

/**
 * The fields taken out here don't travel under their own names: mid, level, quality and star move
 * into `hero_info`, with mid as `did`, and skill_info becomes `skill`. resonance_field is spelled
 * out by `entry_of` as whole partners, and csjx is sent by `combat` for all her heroes at once.
 * Whatever isn't named passes through unchanged.
 */
function grown_hero(player: Player, hero: SentHero) {
  const { mid, level, quality, star, practice, skill_info, resonance_field, csjx, ...grown } = hero
  // Each skill is copied one level deep, so that writing to a field of the answer leaves the
  // source as it was.
  const skill = Object.values(skills_with(mid, skill_info)).map((each) => ({ ...each }))
  const linked = attendants(player, hero)
  const heroAttribute = sum_attendants(linked, (who) => carried_by(household(player), who as Person))
  const { charm: totalCharm, sum_mb_charm: mb_inc_charm, sum_star, sum_tstar } = heroAttribute
  // Without attendants this is `false`, and spreading `false` adds no field, so `bloodData` is
  // then absent rather than full of zeros.
  const blood = linked.length > 0 && {
    bloodData: { heroAttribute, totalCharm, mb_inc_charm, sum_star: [sum_star, sum_tstar] },
  }
  const hero_info = { did: mid, level, quality, star }
  const equip_gem = worn_gems(player, mid)
  return { ...grown, ...blood, hero_info, equip_gem, practice: JSON.stringify(practice), skill }
}

/** A hero as an opponent's client reads it, with the partners who make it stronger. */
export function entry_of(player: Player, hero: SentHero) {
  // Partners go through `grown_hero` and not through this function, so their own partners aren't
  // followed. Two heroes who name each other would otherwise never come to an end.
  const partners = partners_of(player, hero).map((partner) => grown_hero(player, partner))
  return { ...grown_hero(player, hero), ...(partners.length && { resonance_data: partners }) }
}

/** What one of her heroes lends to the spirit or the mayfly that it stands by. */
function lent_by(player: Player, mid: number) {
  // If she lacks that hero the result is undefined, which both callers can bear: one spreads it,
  // the other puts it in a field that JSON leaves out.
  const hero = hero_of(player, { mid })
  if (!hero) return undefined
  const first = Object.values(skills_with(mid, hero.skill_info)).find(({ Slot }) => Slot === 1)
  const keepsake = keepsake_adds(player).keepsake.find(({ hero_id }) => Number(hero_id) === mid)
  return { big_skill_level: first?.skill_level ?? 1, keepsake_star: keepsake?.star ?? 0 }
}

/** Her spirits, each with the hero who supports it. */
function spirits_of(player: Player, team: number) {
  // Spirits may have a lineup of their own for this team; only if it is empty do they follow the
  // lineup in which the heroes fight.
  const lineup = menagerie(player).teams[team]?.length ? team : fighting(player, team)
  return goblin_info(player, lineup).map((spirit) => {
    // An assist level of 0 ends the search at once, and the spirit is then sent without
    // `assistElfHero`.
    const supporter = spirit.assist_level && rows('ELFSUPPORT').find(({ elf_id }) => elf_id === spirit.elf_info.mid)
    return { ...spirit, ...(supporter && { assistElfHero: lent_by(player, supporter.hero_id) }) }
  })
}

/** Kind of a hero > what her substitute brings of her own. */
function substitutes(player: Player, led: readonly SentHero[], kinds: Record<string, number> = {}) {
  return Object.entries(kinds).flatMap(([main, mid]) => {
    const hero = hero_of(player, { mid })
    // A substitute who is already in the lineup is skipped. `includes` compares identity, so `led`
    // must hold the same records that `hero_of` finds; copies would slip through.
    if (!hero || led.includes(hero)) return []
    const { star, talent_star, use_skin, battle_image, csjx } = hero
    return [[main, { mid, star, talent_star, use_skin, battle_image, csjx }] as const]
  })
}

/**
 * Of two heroes of one kind the later counts. A partner shared by two heroes is read twice but
 * gives one entry.
 */
const by_kind = <T>(led: readonly SentHero[], read: (hero: SentHero) => T): Record<string, T> =>
  Object.fromEntries(led.map((hero) => [hero.mid, read(hero)]))

function assistants(player: Player, lineup = 1) {
  const { assist_team_info: teams, assist_team_binding_info: bindings } = assist_teams(player)
  const bound = bindings.filter(({ team_id }) => team_id === lineup)
  return teams
    .filter(({ assist_team_id: id }) => bound.some(({ assist_team_id }) => assist_team_id === id))
    .map((team) => in_battle(team, (mid) => hero_of(player, { mid })))
}

/** Her combat data, and as `zl` the power that a client reckons from it. */
export const combat = (player: Player, team = 1) => {
  const led = team_of(player, team)
  // Each hero is followed at once by her partners. `query` is made from `led` alone, since
  // partners travel inside their hero's entry, but the tables by kind below need both.
  const grown = led.flatMap((hero) => [hero, ...partners_of(player, hero)])
  const { jq, zf } = armouries(player)
  const { userSpeedData, substituteForBattle } = tactics(player)[team] ?? {}
  const standing_in = substitutes(player, led, substituteForBattle)
  // Order decides here: what the features add comes first, so a field of the same name further
  // down replaces it. For a mayfly, likewise, her own fields win over what the hero lends.
  const data = {
    ...of_features(player),
    query: led.map((hero) => ({ ...entry_of(player, hero), heroSpeedData: userSpeedData?.[hero.id] })),
    substituteForBattle: Object.fromEntries(standing_in),
    goblin_info: spirits_of(player, team),
    yq_infos: menagerie(player).weapons,
    elf_supports: menagerie(player)
      .all.filter(can_call)
      .map(({ mid, assist_level }) => ({ mid, assist_level })),
    jq_infos: jq.infos,
    jq_gz_relation: jq.relation,
    zf_infos: zf.infos,
    zf_gz_relation: zf.relation,
    owned_units: {
      1: heroes(player).map(({ mid }) => mid),
      2: guardian_side(player).guard_info.map(({ id }) => id),
    },
    ...guardian_side(player),
    ...collected(player),
    unionjx: profile(player).union_levels,
    heirloom: heirlooms(player),
    ...owned_for_power(player),
    ...hall_adds(player),
    ...garden_adds(player),
    ...study_combat(player),
    nobles: household(player).treasures,
    wings: worn_wings(casket(player).gems),
    spaceweapon: lineup_weapon(player, team) ?? lineup_weapon(player, fighting(player, team)),
    skins: unsealed_skins(heroes(player)),
    mayflyData: mayflies(player).mayfly_heros.map((each) => ({ ...lent_by(player, each.mayfly_mid), ...each })),
    way_info: formation_of(player, team) ?? formation_of(player, fighting(player, team)),
    all_way_info: formations(player).arr_info_id,
    zhenfa_jjie: formations(player).zhenfa_jjie,
    assist_teams: assist_teams(player).assist_team_info,
    assistCombatData: assistants(player, team),
    yingwu: Object.entries(side_lines(player).yw_data).map(([id, level]) => ({ yw_id: Number(id), level })),
    ycfs: side_lines(player).all_ycfs,
    ...keepsake_adds(player),
    cs_liudao: by_kind(grown, ({ csld }) => csld),
    liudao_sacred: by_kind(grown, (hero) => hero.liudao_sacred),
    liudao_equips: by_kind(grown, (hero) => hero.liudao_equip),
    equip_gem_title: grown.flatMap(({ mid, gem_title }) => (gem_title ? { mid, ...gem_title } : [])),
    csjx: by_kind(heroes(player), ({ csjx }) => csjx),
    star_map_level: star_map(player).level,
    star_map_practice_level: star_map(player).practice,
    addition_arr: [
      ...potions(player).map(({ item_id, con_time }) => ({ type: gems.yao2type(item_id), time: con_time })),
      ...[...child_skills(player, seconds()), ...running_buffs(player, seconds())].map(
        ({ type, value2: percent, end: time }) => ({ type, percent, time }),
      ),
    ],
  }
  // Reckoned last and from `data` alone, by the functions that read an opponent, so a field that
  // is to count must already be in `data`.
  return {
    ...data,
    zl: get_enemyPower({ query: data.query, gob: data.goblin_info, team_info: get_enemy_team_info(data) }),
  }
}

/**
 * Builds the whole combat data for a single number, so it is costly to call for many players.
 */
export const power = (player: Player, team?: number): number => combat(player, team).zl

/**
 * Team > power, filled by `strength` as teams are asked for.
 */
const strengths = daily('strengths', (): Record<number, number> => ({}))

/** The power by which rankings know her. They name dozens of residents, so theirs is reckoned once a day. */
export function strength({ player, now }: Moment, team: number): number {
  if (!is_resident(player)) return power(player, team)
  const today = strengths({ player, now })
  // Teams are kept apart, and a power of 0 is kept as well, since only a missing entry is
  // reckoned. What changes about a resident later that day doesn't show until the record begins
  // anew.
  today[team] ??= power(player, team)
  return today[team]
}
