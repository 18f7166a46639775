/** The way into a guild, and what its members see of it. */

import type { Replies, Told } from '#core/names/messages'
import type { GuildMember } from '#core/names/messages/guild'
import { plain_outcome } from '#core/names/outcomes'
import { guild_event } from '#guild/state/events'
import { DEPUTY, HONORARY, LEADER } from '#guild/state/offices'
import { GUILD_LEVEL, OFFICE_SEATS } from '#guild/state/tracks'
import type { Handlers, Visit } from '../define'
import { last_login, portrait } from '../faces'
import { activity, build, contribution } from '../guild_work'
import {
  type Guild,
  guild_of,
  guilds_of,
  joined_today,
  leader_of,
  letters,
  members,
  membership,
  most_members,
  office_of,
  track_level,
} from '../guilds'
import { scenes } from '../looks'
import { cleared_stages } from '../realms'
import { find_tie, guanxi } from '../ties'
import { highest_stage } from '../trials'
import type { Player } from '../World'
import { await_answers } from './guild_join'
import { follower } from './pets'
import { outfit } from './wardrobe'

/** Who has led the guild and who follows her, if that has changed since then. */
function new_leader(guild: Guild, since: number): Replies['SC_UNION_MAIN']['last_tanhe'] | undefined {
  // The first fitting event in the order of the list wins, whether it is an impeachment or a
  // change of office.
  for (const { remark, u_name, to_name, zhiwu, time } of guild.events) {
    // An event of the very second at which she was last told counts as known.
    if (time <= since) continue
    const names = `${u_name},${to_name}`
    if (remark === guild_event.impeached) return { remark, zhiwu: names }
    // `zhiwu` is a list parted by commas, and the new office is its last part. The comma belongs
    // to the test: without it, a longer number that merely ends in the same digits would pass for
    // the leader's.
    const handed_over = remark === guild_event.office && zhiwu?.endsWith(`,${LEADER}`)
    if (handed_over) return { remark: guild_event.handed_over, zhiwu: names }
  }
  return undefined
}

/**
 * The entry depends on who looks: the tie and `f_apply` are between the visitor and this member,
 * so it can't be shared among visitors.
 */
export function member_entry(visit: Visit, guild: Guild, player: Player): GuildMember {
  const { world, now } = visit
  const { week, total } = contribution(player, visit)
  // There may be no tie. Then `f_apply` compares undefined with her id and becomes 0; it is 1 only
  // if the visitor herself has applied.
  const tie = find_tie(world, visit.player, player)
  // What follows a member need not be a pet with a `pet_id`; without one, the entry has no `pet`
  // at all.
  const { pet } = follower(player)
  return {
    ...portrait(player),
    zhiwu: office_of(guild, player),
    count: week,
    lj_hy: total,
    login: Math.max(0, now - last_login(player)),
    enter: membership(player).joined,
    guanxi: guanxi(tie),
    f_apply: Number(tie?.application?.from === visit.player.user_id),
    dress: outfit(player),
    scene: scenes(player).home,
    ...('pet_id' in pet && { pet: { pet_id: pet.pet_id, position: pet.position } }),
  }
}

/** Its place among the guilds of its server. */
function place_of(visit: Visit, guild: Guild): number {
  const { world } = visit
  const own = activity(world, guild, visit)
  // Only guilds with strictly more activity count, so equals share a place: 500, 400, 400 and 300
  // give 1, 2, 2 and 4.
  return 1 + guilds_of(world, guild.sid).filter((other) => activity(world, other, visit) > own).length
}

/** What she has to be told, once: by the answer that leads her into the guild. */
function news(visit: Visit, guild: Guild) {
  const own = membership(visit.player)
  // Both are read before they are overwritten. Clearing the office and moving `told` to now is
  // what keeps the same news from being told again.
  const { new_office, told } = own
  own.new_office = undefined
  own.told = visit.now
  // This needs the old `told` from above; with the new one, each event up to now would count as
  // known.
  const last_tanhe = new_leader(guild, told)
  const leads = office_of(guild, visit.player) === LEADER
  return {
    ...(new_office && { my_zhiwu: { zhiwu: new_office } }),
    // The leader has written it herself.
    gonggao_up: Number(!leads && guild.notice_time > told),
    ...(last_tanhe && { last_tanhe }),
  }
}

/** The guild as the visitor sees it; no guild is state 0. */
function guild_reply(visit: Visit): Told<'SC_UNION_MAIN'> {
  const guild = guild_of(visit)
  if (!guild) return { state: plain_outcome.refused }
  const { world, player } = visit
  // Its result isn't used: it runs for what it does to the guild, and therefore before level, exp
  // and activity are read for the answer.
  build(world, guild, visit)
  const all = members(world, guild)
  // Counts the members in one office. Mapped over `HONORARY`, it gives one number for each
  // honorary office, in the order of that list, with 0 for an empty one.
  const holders = (office: number): number => all.filter((each) => office_of(guild, each) === office).length
  const own = contribution(player, visit)
  return {
    state: plain_outcome.done,
    gh_info: {
      id: guild.id,
      name: guild.name,
      level: track_level(guild, GUILD_LEVEL),
      huizhang: leader_of(world, guild)?.name ?? '',
      logo: guild.badge,
      frame: guild.frame,
      gonggao: guild.notice,
      fhz: holders(DEPUTY),
      zhiwei: HONORARY.map(holders),
      renshu: all.length,
      max: most_members(guild),
      paiming: place_of(visit, guild),
      kind: guild.join_rule,
      act_num: activity(world, guild, visit),
      exp3: guild.exp[OFFICE_SEATS] ?? 0,
    },
    myinfo: {
      count: own.week,
      lj_hy: own.total,
      zhiwu: office_of(guild, player),
      enter: membership(player).joined,
    },
    host_chat: letters(visit).sent,
    logo_data: guild.timed_badges,
    limitFrameData: guild.timed_frames,
    no_battle: Number(joined_today(visit)),
    first_enter: Number(membership(player).first),
    secret: cleared_stages(guild, visit),
    sl_max: highest_stage(guild, visit),
  }
}

export const handlers: Handlers = {
  CS_UNION_INIT(_, visit) {
    // This goes first, so that whatever it changes in her membership already shows in the same
    // answer.
    await_answers(visit)
    return { state: guild_of(visit) ? plain_outcome.done : plain_outcome.refused }
  },
  CS_UNION_MAIN(_, visit) {
    const guild = guild_of(visit)
    // `news` uses itself up, so it belongs only in an answer that reaches her. Without a guild
    // nothing is spread here, and the refusal goes out alone.
    return { ...guild_reply(visit), ...(guild && news(visit, guild)) }
  },

  CS_UNION_MLIST(_, visit) {
    const guild = guild_of(visit)
    // Without a guild the answer has no `data`, rather than an empty list.
    if (!guild) return { state: plain_outcome.refused }
    return {
      state: plain_outcome.done,
      data: members(visit.world, guild).map((player) => member_entry(visit, guild, player)),
    }
  },
}
