/** What the members decide about each other, and how their guild shows itself. */
import { plain_outcome } from '#core/names/outcomes'
import { guild_event } from '#guild/state/events'
import { join_rule } from '#guild/state/joining'
import { is_manager, LEADER, MEMBER, OFFICES } from '#guild/state/offices'
import { acceptance, appointment, impeachment, letter, refusal, removal } from '#guild/state/outcomes'
import { DAY, day_of } from '../daily'
import type { Handlers, Visit } from '../define'
import { last_login } from '../faces'
import { is_full, join, newcomer } from '../guild_applicants'
import { is_roster_closed } from '../guild_wars'
import {
  DAWN,
  dismiss,
  free_seats,
  type Guild,
  guild_of,
  leader_of,
  led,
  letters,
  log_event,
  members,
  membership,
  office_of,
} from '../guilds'
import { player_of } from '../others'
import { profile } from '../profile'
import type { Player } from '../World'
import { member_entry } from './guild'

/** A leader who was away for so long can be replaced. */
const ABSENCE = 7 * DAY
/**
 * Letters a leader may send before `CS_UNION_YJSL` refuses.
 */
const MESSAGES = 3

/** Her guild, if she may decide about its members. */
function managed(visit: Visit): Guild | undefined {
  // Undefined both for a player without a guild and for a member who is no manager; the handlers
  // answer the two alike.
  const guild = guild_of(visit)
  return guild && is_manager(office_of(guild, visit.player)) ? guild : undefined
}

/**
 * Applications are stored by player id. An id that leads to no player is left out of the list
 * instead of breaking it.
 */
const applicants = ({ world }: Visit, guild: Guild): Player[] =>
  Object.keys(guild.applicants).flatMap((id) => player_of(world, id) ?? [])

/** Each day one of the residents who have no guild applies. */
function await_resident(visit: Visit, guild: Guild): void {
  const today = day_of(visit, DAWN)
  // A closed guild is not marked as asked, so if it opens later the same day, a resident can still
  // apply.
  if (guild.asked_on === today || guild.join_rule === join_rule.closed) return
  // Marked before the search, so that a day on which nobody is found is not searched again each
  // time the list is opened.
  guild.asked_on = today
  const applicant = newcomer(visit.world, guild, visit.now)
  if (applicant) guild.applicants[applicant.user_id] = visit.now
}

function office_changed(visit: Visit, guild: Guild, member: Player, old: number, office: number): void {
  // Both offices in one text, the old one first: from 3 to 2 reads `3,2`. The member's own record
  // and the guild's log get the same text.
  const zhiwu = `${old},${office}`
  membership(member).new_office = zhiwu
  const names = { u_name: visit.player.name, to_name: member.name }
  log_event(guild, { remark: guild_event.office, ...names, zhiwu, time: visit.now })
}

export const handlers: Handlers = {
  CS_UNION_SQLIST(_, visit) {
    const guild = managed(visit)
    if (!guild) return { state: plain_outcome.refused }
    // Nothing else here calls it, so a resident applies only when a manager opens this list. It
    // must run before the list is read for her to be in it.
    await_resident(visit, guild)
    return {
      state: plain_outcome.done,
      data: applicants(visit, guild).map((player) => member_entry(visit, guild, player)),
    }
  },

  CS_UNION_AGREE({ apply_id }, visit) {
    const { world, now } = visit
    const guild = managed(visit)
    const applicant = player_of(world, apply_id)
    if (!guild) return { state: acceptance.no_right }
    // The manager's list may be old: the applicant can have withdrawn or been refused since it was
    // opened.
    if (!applicant || !(applicant.user_id in guild.applicants)) return { state: acceptance.withdrawn }
    // She can have joined another guild while waiting. The stale application is removed, so that
    // it does not stay in the list.
    if (profile(applicant).union_id) {
      delete guild.applicants[applicant.user_id]
      return { state: acceptance.has_guild, apply_id: applicant.user_id }
    }
    // A full guild keeps the application, so she can be accepted once a seat is free.
    if (is_full(world, guild)) return { state: acceptance.full }
    join(world, guild, applicant, now)
    return { state: acceptance.done, apply_id: applicant.user_id }
  },

  CS_UNION_REFUSE({ apply_id }, visit) {
    const guild = managed(visit)
    if (!guild) return { state: refusal.no_right }
    // Refusing someone who is not on the list changes nothing and is answered as done.
    delete guild.applicants[Number(apply_id)]
    return { state: refusal.done, apply_id: Number(apply_id) }
  },

  CS_UNION_REFUSES(_, visit) {
    const guild = managed(visit)
    if (!guild) return { state: refusal.no_right }
    guild.applicants = {}
    return { state: refusal.done }
  },

  CS_UNION_TIREN({ to_id }, visit) {
    const { world, player, now } = visit
    const guild = managed(visit)
    const member = player_of(world, to_id)
    if (!guild) return { state: removal.no_right }
    // Without this check a manager could remove members of other guilds, as `player_of` searches
    // the whole world.
    if (!member || profile(member).union_id !== guild.id) return { state: removal.no_member }
    // The leader cannot be removed, and nobody removes herself here; leaving is done by
    // `CS_UNION_QUIT`. One manager can remove another.
    if (member === player || office_of(guild, member) === LEADER) return { state: removal.of_leader }
    // Asked about the member who would go, not about the manager who sends her away.
    if (is_roster_closed(visit, member)) return { state: removal.closed }
    dismiss(guild, member, now)
    log_event(guild, { remark: guild_event.removed, u_name: player.name, to_name: member.name, time: now })
    return { state: removal.done, to_id: member.user_id }
  },

  CS_UNION_RENMING({ to_id, type }, visit) {
    const { world, player } = visit
    const office = Number(type)
    const guild = managed(visit)
    const member = player_of(world, to_id)
    if (!guild) return { state: appointment.no_right }
    if (!member || profile(member).union_id !== guild.id) return { state: appointment.no_member }
    // Read before the offices change, since the log needs the old office as well.
    const old = office_of(guild, member)
    if (!OFFICES.includes(office)) return { state: appointment.no_office }
    if (old === office) return { state: appointment.same }
    // Nobody changes her own office, and a leader loses hers only by handing it over or by
    // impeachment.
    if (member === player || old === LEADER) return { state: appointment.not_her }
    // Only the leader can hand over the lead. Her own entry goes before the new one is set below,
    // so that there are never two leaders. Seats are not counted, as hers becomes free.
    if (office === LEADER) {
      if (office_of(guild, player) !== LEADER) return { state: appointment.no_right }
      delete guild.offices[player.user_id]
      membership(player).told = visit.now
    } else if (office !== MEMBER && free_seats(world, guild, office) < 1) return { state: appointment.no_seat }
    // Making someone a plain member needs no free seat, so only the offices between leader and
    // member can fail with `no_seat`.
    guild.offices[member.user_id] = office
    office_changed(visit, guild, member, old, office)
    return { state: appointment.done, type: office }
  },

  /** The next in office follows a leader who was away for too long; of equals, who has the highest level. */
  CS_UNION_TANHE(_, visit) {
    const { world, now } = visit
    const guild = guild_of(visit)
    const leader = guild && leader_of(world, guild)
    if (!guild || !leader) return { state: impeachment.nobody }
    // Seven full days since her last login. Any member may ask for this, not only managers.
    if (now - last_login(leader) < ABSENCE) return { state: impeachment.too_early }
    // A lower place in `OFFICES` comes first, so the order of that list decides who follows.
    const rank = (player: Player): number => OFFICES.indexOf(office_of(guild, player))
    // Of two in the same office with levels 75 and 80, the one with 80 follows. The member who
    // asks gets no preference.
    const [next] = members(world, guild)
      .filter((player) => player !== leader)
      .sort((a, b) => rank(a) - rank(b) || profile(b).user_lv - profile(a).user_lv)
    // A leader who is alone has no one to follow her and stays in office.
    if (!next) return { state: impeachment.nobody }
    // The old entry is removed together with setting the new one, so that the guild keeps exactly
    // one leader.
    delete guild.offices[leader.user_id]
    guild.offices[next.user_id] = LEADER
    membership(visit.player).told = now
    log_event(guild, { remark: guild_event.impeached, u_name: leader.name, to_name: next.name, time: now })
    return { state: impeachment.done, tihuan: next.user_id, huizhang_name: leader.name, tihuan_name: next.name }
  },

  CS_UNION_RIZHI(_, visit) {
    const guild = guild_of(visit)
    return guild ? { state: plain_outcome.done, data: guild.events } : { state: plain_outcome.refused }
  },

  // Only counts the letter and allows it; nothing is sent here. With three allowed, the answers
  // carry 1, 2 and 3, and the fourth request is refused.
  CS_UNION_YJSL(_, visit) {
    const own = letters(visit)
    if (!led(visit)) return { state: letter.no_right }
    if (own.sent >= MESSAGES) return { state: letter.too_many }
    own.sent++
    return { state: letter.allowed, host_chat: own.sent }
  },

  CS_UNION_KIND({ kind }, visit) {
    const guild = led(visit)
    const rule = Number(kind)
    // A numeric enum has its values among its keys, so this accepts just the known rules. Text
    // that is no number becomes NaN and is refused.
    if (!guild || !(rule in join_rule)) return { state: plain_outcome.refused }
    guild.join_rule = rule
    log_event(guild, { remark: guild_event.join_rule, u_name: visit.player.name, time: visit.now })
    return { state: plain_outcome.done }
  },
}
