/**
 * A battle between guilds as its screens know it, by what the server tells of it. An answer tells only what it is about: all
 * else stays, and what follows from it is reckoned here.
 */
import type { Told } from '#core/names/messages'
import type { WarGuild } from '#core/names/messages/guild'
import type { Rival } from '#pvp/state/rivals'
import { type GuildWar, guild_war, meal_exp, war_list } from './wars'

/** A list of opponents, and what was done today with all lists of its hours. */
interface WarOpponents {
  rivals: readonly Rival[]
  fought: number
  renewed: number
}

/** How she and her guild stand. */
export interface WarRecord {
  /** Has her guild signed up? Nobody knows until the server has told it. */
  signed_up?: boolean
  /** Her guild does not fight in this one: it only sees the rankings. */
  watches: boolean
  /** Hers, and those of her guild. */
  points: readonly [number, number]
  max_damage: number
  success_num: number
  fail_num: number
  lists: { readonly [list in war_list]?: WarOpponents }
  /** Battles against the boss today. */
  boss: number
  /** What she has given the beast today. */
  meals: number
  /** Experience that it has from her by food, and by lessons. In the contest seals stand in the place of experience. */
  fed: number
  taught: number
  own: WarGuild
  foe: WarGuild
  /** For the captured. */
  seats: number
  captives: readonly Rival[]
  /** Tasks of the contest whose award she has. */
  claimed: readonly number[]
}

const NO_GUILD: WarGuild = {
  name: '',
  level: 0,
  gh_rank: 0,
  logo: 1,
  frame_id: 0,
  sid: 0,
  beast_exp: 0,
  beast_skill_exp: 0,
  gh_awake_data: {},
}

export const NO_WAR: WarRecord = {
  watches: false,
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
  claimed: [],
}

export const NOBODY: WarOpponents = { rivals: [], fought: 0, renewed: 0 }

const lists_of = ({ rivals }: GuildWar): war_list[] => Object.keys(rivals).map(Number)

/** Who hides is sent with how often she counts, all others with their place among those of the list. */
const rivals_in = ({ rivals }: GuildWar, list: war_list, sent: readonly Rival[]): Rival[] =>
  sent.map((rival) => ({
    ...rival,
    bx_level: list === war_list.masked ? rival.bx_level : (rivals[list]?.multipliers[rival.bx_level] ?? 1),
  }))

/** The server has told how she and her guild stand. */
export function standing(record: WarRecord, war: GuildWar, told: Told<'SC_UNIONPVP_MAIN'>): WarRecord {
  const { ghData, personData } = told
  const is_contest = war.act === guild_war.jzjj
  const opponents = lists_of(war).map((list) => {
    const is_lesson = !!war.rivals[war_list.raising] && list !== war_list.open
    const fought = is_lesson ? told.new_pvp_challenge_data : told.challenge_data
    const renewed = is_lesson ? told.new_pvp_refresh_data : told.refresh_data
    const { rivals } = record.lists[list] ?? NOBODY
    return [list, { rivals, fought: fought?.num ?? 0, renewed: renewed?.num ?? 0 }]
  })
  return {
    ...record,
    signed_up: !!ghData,
    watches: told.isSpecialStatus === 1,
    points: [personData?.num ?? 0, ghData?.num ?? 0],
    max_damage: personData?.max_damage ?? 0,
    success_num: personData?.success_num ?? 0,
    fail_num: personData?.fail_num ?? 0,
    lists: Object.fromEntries(opponents),
    boss: (war.act === guild_war.xzjj ? told.is_pve : told.pve_challenge_data?.num) ?? 0,
    meals: told.user_today_feed_num ?? 0,
    fed: (is_contest ? personData?.yinzhao_num : told.userFeedTotal) ?? 0,
    taught: told.userFeedTotal2 ?? 0,
    own: {
      ...record.own,
      beast_exp: (is_contest ? ghData?.yinzhao_num : ghData?.beast_exp) ?? 0,
      beast_skill_exp: ghData?.beast_skill_exp ?? 0,
      gh_awake_data: told.gh_wake_data ?? {},
    },
    seats: told.num ?? 0,
    captives: rivals_in(war, war_list.open, told.finishPvp ?? []),
    claimed: told.jzjj_lq ?? [],
  }
}

/** She sees the opponents of a list, and the guild that stands against hers. */
export function met(
  record: WarRecord,
  war: GuildWar,
  list: war_list,
  { pvp_data, gh_info, self_gh_info }: Told<'SC_UNIONPVP_MAIN2'>,
): WarRecord {
  const { name, level, gh_rank, logo, frame_id, sid } = self_gh_info ?? record.own
  const { gh_wake_data = record.foe.gh_awake_data, ...foe } = gh_info ?? {}
  return {
    ...record,
    ...(pvp_data && { lists: with_rivals(record, list, rivals_in(war, list, pvp_data)) }),
    own: { ...record.own, name, level, gh_rank, logo, frame_id, sid },
    foe: { ...record.foe, gh_awake_data: gh_wake_data, ...foe },
  }
}

const with_rivals = ({ lists }: WarRecord, list: war_list, rivals: readonly Rival[]): WarRecord['lists'] => ({
  ...lists,
  [list]: { ...(lists[list] ?? NOBODY), rivals },
})

/** What was done counts for all lists of the same hours. */
function counted(
  { lists }: WarRecord,
  { rivals }: GuildWar,
  list: war_list,
  count: Partial<WarOpponents>,
): WarRecord['lists'] {
  const same = Object.entries(lists).map(([key, each]) => {
    const together = rivals[Number(key) as war_list]?.hours === rivals[list]?.hours
    return [key, together ? { ...each, ...count } : each]
  })
  return Object.fromEntries(same)
}

/** Others stand in that list now. In the contest she may fight as many of them as of those before. */
export function renewed(
  record: WarRecord,
  war: GuildWar,
  list: war_list,
  { data, pvp_refresh_data }: Told<'SC_UNIONPVP_SX'>,
): WarRecord {
  if (!data) return record
  const lists = with_rivals(record, list, rivals_in(war, list, data))
  const count = { renewed: pvp_refresh_data?.num ?? 0, ...(war.act === guild_war.jzjj && { fought: 0 }) }
  return { ...record, lists: counted({ ...record, lists }, war, list, count) }
}

/** A battle against somebody of that list has begun. */
export const begun = (record: WarRecord, war: GuildWar, list: war_list): WarRecord => ({
  ...record,
  lists: counted(record, war, list, { fought: (record.lists[list]?.fought ?? 0) + 1 }),
})

/** It is over: whoever was beaten stays so, and in the empire's season takes a seat. */
export function duelled(record: WarRecord, war: GuildWar, list: war_list, rival: Rival, won: boolean): WarRecord {
  const { rivals } = record.lists[list] ?? NOBODY
  const after = { ...rival, state: Number(won) }
  return {
    ...record,
    lists: with_rivals(
      record,
      list,
      rivals.map((each) => (each.id === rival.id ? after : each)),
    ),
    captives: won && war.act === guild_war.xzjj ? [...record.captives, after] : record.captives,
  }
}

/** She has fed the beast. */
export function fed(
  record: WarRecord,
  { user_today_feed_num = record.meals, cost_num = 0, beast_exp = record.own.beast_exp }: Told<'SC_UNIONPVP_TW'>,
): WarRecord {
  return {
    ...record,
    meals: user_today_feed_num,
    fed: record.fed + cost_num * meal_exp(),
    own: { ...record.own, beast_exp },
  }
}
