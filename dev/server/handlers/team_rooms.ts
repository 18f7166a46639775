/*
 * Runs the rooms in which players gather for a challenge: opening, finding, joining and leaving
 * them, inviting others, getting ready and choosing a hero. Rooms and invitations live in the
 * world and are changed through helpers; the code here decides who may do what and which state
 * tells her why not. Requests that name an event look up its run first, and the others start from
 * the room she sits in. Residents take part too: they own rooms, answer invitations and begin once
 * all are ready. The invitation functions are exported with the event ids as a parameter, so they
 * also fit other rooms.
 */
import { limits } from '#core/limits'
import { acty_type } from '#core/names/activity'
import type { Num } from '#core/names/messages/fields'
import type { RoomAgain, RoomEntry } from '#core/names/messages/team'
import { plain_outcome } from '#core/names/outcomes'
import { CHALLENGES, variant_of } from '#team/state/challenge/variants'
import { hero_choice, room_invitation, room_joining, room_opening } from '#team/state/outcomes'
import { act_run, type Held, type Run } from '../calendar'
import type { Handlers, Visit } from '../define'
import { energy_of } from '../energies'
import { portrait, power, team_of } from '../faces'
import { friends_of } from '../friendships'
import { guild_of, mates, office_of } from '../guilds'
import { is_resident, manner, player_of } from '../others'
import { profile } from '../profile'
import { answer_invitation, fill_rooms, think_of } from '../room_guests'
import { forget_invitation, invitations_to, invite } from '../room_invitations'
import { called_to, may_fight } from '../room_members'
import {
  is_full,
  leave_room,
  open_room,
  open_rooms,
  owner_of,
  type Room,
  room_of,
  seat_of,
  send_away,
  sit_down,
} from '../rooms'
import { rows } from '../rows'
import { find_tie } from '../ties'
import { corner, type Player } from '../World'

/** Seconds that a resident waits until she begins; between two invitations of the same player. */
const HESITATION = 4
const REST = 30
/** Below this level nobody is asked. */
const GROWN_UP = 10
/**
 * The tab that lists guild mates; any other value lists friends.
 */
const GUILD_TAB = 1

export const runs: Run[] = [
  {
    act_id: 242,
    name: '组队挑战',
    text: '三个人的席，最后一块糕不许先动手。',
    banner: 2,
    kind: acty_type.xianshi,
    days: 7,
    level: 50,
  },
  { act_id: 297, name: '六道轮回', text: '六条路走到头，都是自己家门口。', banner: 5, days: 7, level: 50 },
  { act_id: 529, name: '职业武斗', text: '上台之前，先想好自己是盛饭的还是掀桌的。', banner: 4, days: 7, level: 50 },
]

/** Act > the hero whom she has chosen for its rooms. */
const chosen = corner('room_heroes', (): Record<number, number> => ({}))

/**
 * Other events give nothing, even when they are on. The run found need not be running: callers
 * that need this test `running` themselves.
 */
export const challenge_run = (visit: Visit, act_id: Num): Held | undefined => {
  const run = act_run(visit, act_id)
  return run && CHALLENGES.includes(run.act_id) ? run : undefined
}

/** The hero whom she brings: the one she chose last, else the first who may come. Nothing when nobody may; a career needs none. */
function hero_brought(visit: Visit, run: Held): number | undefined {
  const { player } = visit
  // 0 means that no hero is needed, while undefined means that nobody may come. Callers who refuse
  // her must compare with undefined, not test for a falsy value.
  if (variant_of(run.act_id).kind === 2) return 0
  // Tried in order: her last choice, her lineup, then those called to the event. A chosen hero who
  // may not fight is passed over, and 0 stands in when she has chosen none.
  const candidates = [chosen(player)[run.act_id] ?? 0, ...team_of(player).map(({ mid }) => mid), ...called_to(run.id)]
  return candidates.find((mid) => may_fight(player, run.id, mid))
}

/**
 * Looks through all challenges at once, so a room in one keeps her from opening or joining a room
 * in another.
 */
export const room_of_challenge = ({ world, now, player }: Visit): Room | undefined =>
  room_of(world, now, player.user_id, CHALLENGES)

/**
 * Gives 0 both when no hero is needed and when none can be found.
 */
function hero_in(visit: Visit, room: Room): number {
  const run = challenge_run(visit, room.act_id)
  return (run && hero_brought(visit, run)) ?? 0
}

const entry = (visit: Visit, room: Room): RoomEntry => ({
  act_id: room.act_id,
  room_id: room.id,
  mid: hero_in(visit, room),
  stage: room.stage,
  zhaomu: room.zhaomu,
  room_time: room.time,
})

/** Of a room in which she still sits. */
export function entry_again(visit: Visit, room: Room): RoomAgain {
  // `room_state` is 1 when she is ready and 0 when not. Without a seat it would be NaN, so callers
  // take the room from a search by her id.
  const { id: room_id, stage, zhaomu, time } = room
  return {
    room_id,
    mid: hero_in(visit, room),
    room_state: Number(seat_of(room, visit.player.user_id)?.ready),
    room_info: { user_id: owner_of(room), room_id, stage, zhaomu, time },
  }
}

/**
 * The stage must belong to this run; an id from another event finds nothing.
 */
const stage_row = (run: Held, id: Num) =>
  rows('ACTZUDUISTAGE').find((stage) => stage.id === Number(id) && stage.act_open_id === run.id)

/**
 * Only compares. No energy is taken for opening or joining a room.
 */
const can_pay = (visit: Visit, { act_id }: Held, cost: number): boolean =>
  energy_of(visit, variant_of(act_id).energy_item).num >= cost

/** Once all in a resident's room are ready, she begins, and leaves a moment to think better of it. */
function wait_for_owner({ world, now }: Visit, room: Room): void {
  const owner = player_of(world, owner_of(room))
  const all_ready = room.seats.every(({ ready }) => ready)
  // Set afresh each time: at 100 with all ready she begins at 104, and as soon as one takes it
  // back the start is cleared. Rooms owned by players never get a start here.
  room.starts = owner && is_resident(owner) && all_ready ? now + HESITATION : undefined
}

/** The state that keeps her out of a room, if any does. */
function why_not(visit: Visit, run: Held, room: Room | undefined, invited: boolean) {
  // The first obstacle found is the one she is told. A room of an earlier run counts as gone, even
  // if it has the same event.
  if (!room || room.run !== run.id) return room_joining.gone
  const stage = stage_row(run, room.stage)
  if (is_full(room)) return room_joining.full
  // An invitation lifts two bars, having been sent away and lacking the power, but not a full room
  // or missing energy.
  if (!invited && room.sent_away.includes(visit.player.user_id)) return room_joining.sent_away
  // `zhaomu` is the least power asked: 0 lets everybody in, and below 0 the room is by invitation
  // only.
  if (!invited && (room.zhaomu < 0 || power(visit.player) < room.zhaomu)) return room_joining.too_weak
  return stage && can_pay(visit, run, stage.cost) ? undefined : room_joining.tired
}

/** Rooms that anybody with her power may join. */
function open_to({ world, player, now }: Visit, run: Held): Room[] {
  const zhanli = power(player)
  // The same bars that `why_not` sets for an uninvited player, except energy, which is still
  // tested when she joins.
  const fits = (room: Room): boolean =>
    room.run === run.id && !is_full(room) && room.zhaomu >= 0 && room.zhaomu <= zhanli
  return open_rooms(world, now).filter((room) => fits(room) && !room.sent_away.includes(player.user_id))
}

/**
 * Whom she can ask, friends or guild mates, and what each would bring. Whoever sits in a room of one of the events `acts`
 * already has the `mark`.
 */
export function candidates(
  visit: Visit,
  tab: Num,
  acts: readonly number[],
  mark: 'zudui' | 'fishing',
  brings: (other: Player) => object,
) {
  const { world, player, now } = visit
  const guild = Number(tab) === GUILD_TAB ? guild_of(visit) : undefined
  // Guild mates carry their office and friends their closeness, 0 when there is no tie. Each entry
  // keeps its own extra field under that name in the answer.
  const listed =
    Number(tab) === GUILD_TAB
      ? mates(visit).map((other) => ({ other, zhiwu: guild ? office_of(guild, other) : 0 }))
      : friends_of(world, player).map((other) => ({
          other,
          guanxi: { qinmi: find_tie(world, player, other)?.qinmi ?? 0 },
        }))
  // What `brings` returns is spread after the portrait and relation, so it wins over fields of the
  // same name. The mark comes last and is 1 or 0.
  return listed.map(({ other, ...relation }) => ({
    ...portrait(other),
    ...relation,
    ...brings(other),
    [mark]: Number(!!room_of(world, now, other.user_id, acts) || manner(other) === 'claimed'),
  }))
}

/** Asks somebody into a room, or answers with what is against it. */
export function ask_into(
  visit: Visit,
  room: Room | undefined,
  to_id: Num,
): 'gone' | 'not_owner' | 'full' | 'absent' | 'busy' | 'young' | 'again' | 'asked' {
  const { world, player, now } = visit
  const guest = player_of(world, to_id)
  // Asking herself is answered like a missing room or an unknown player.
  if (!room || !guest || guest === player) return 'gone'
  if (owner_of(room) !== player.user_id) return 'not_owner'
  if (is_full(room)) return 'full'
  if (manner(guest) === 'absent') return 'absent'
  // Only rooms of the same event make a guest busy here.
  if (manner(guest) === 'claimed' || room_of(world, now, guest.user_id, [room.act_id])) return 'busy'
  if (profile(guest).user_lv < GROWN_UP) return 'young'
  const last = invitations_to(world, now, guest.user_id, [room.act_id]).find(({ from }) => from === player.user_id)
  // Asked at 100, the same guest can be asked again by her from 130 on. Invitations from others do
  // not count.
  if (last && now < last.time + REST) return 'again'
  invite(world, room, { from: player.user_id, to: guest.user_id, time: now })
  // A resident decides within this call, so the invitation has to be stored before.
  if (is_resident(guest)) answer_invitation(world, room, guest)
  return 'asked'
}

/**
 * Turns the words of `ask_into` into the states of this request, so that `ask_into` itself knows
 * nothing of them. A new word there needs an entry here.
 */
const INVITED = {
  gone: room_invitation.no_room,
  not_owner: room_invitation.no_host,
  full: room_invitation.full,
  absent: room_invitation.offline,
  busy: room_invitation.seated,
  young: room_invitation.low_level,
  again: room_invitation.too_often,
  asked: room_invitation.asked,
}

export const handlers: Handlers = {
  CS_ZDTZ_CR_ROOM(ask, visit) {
    const run = challenge_run(visit, ask.act_id)
    const stage = run && stage_row(run, ask.stage)
    const zhaomu = Number(ask.zhaomu)
    // Turns away fractions and anything that is no number. -1 is the lowest allowed and makes a
    // room that can be entered only by invitation.
    if (!run || !Number.isSafeInteger(zhaomu) || zhaomu < -1) return { state: room_opening.bad }
    if (!run.running) return { state: room_opening.closed }
    if (!stage) return { state: room_opening.locked }
    const before = room_of_challenge(visit)
    // Sends her back to the room she already has instead of opening a second one.
    if (before) return { state: room_opening.has_room, ...entry_again(visit, before) }
    if (!can_pay(visit, run, stage.cost)) return { state: room_opening.tired }
    if (hero_brought(visit, run) === undefined) return { state: room_opening.no_hero }
    const { world, player, now } = visit
    const terms = { act_id: run.act_id, run: run.id, stage: stage.id, zhaomu, time: now }
    // A room lasts for its usual limit but never beyond the run: if that ends sooner, its end
    // counts.
    const room = open_room(world, { ...terms, end_time: Math.min(now + limits.team_room, run.end) }, player.user_id)
    return { state: room_opening.done, ...entry(visit, room) }
  },

  CS_ZDTZ_JOIN_ROOM(ask, visit) {
    const { world, player, now } = visit
    const run = challenge_run(visit, ask.act_id)
    if (!run) return { state: room_joining.bad }
    const about = { act_id: run.act_id }
    if (!run.running) return { state: room_joining.closed, ...about }
    const before = room_of_challenge(visit)
    // Her earlier room may be of another event, so the answer names that room's event and not the
    // one she asked for.
    if (before) return { state: room_joining.has_room, act_id: before.act_id, ...entry_again(visit, before) }
    if (hero_brought(visit, run) === undefined) return { state: room_joining.no_hero, ...about }
    // Comes before invitations and rooms are read, so that its effect is already seen in this
    // request.
    fill_rooms(visit, run)
    const invitations = invitations_to(world, now, player.user_id, [run.act_id])
    const invitation = invitations.find(({ id }) => id === Number(ask.yaoqing))
    // The invitation decides the room when it is hers and still stands; otherwise the room id is
    // tried.
    const named = invitation?.room ?? open_rooms(world, now).find(({ id }) => id === Number(ask.room_id))
    // Only a request that names neither gets the first open room. If she named one that cannot be
    // found she is told so, and is not put into some other room.
    const room = ask.room_id || ask.yaoqing ? named : open_to(visit, run)[0]
    const refused = why_not(visit, run, room, !!invitation)
    if (!room || refused) return { state: refused ?? room_joining.gone, ...about }
    // Used up only after all tests are passed, so a refusal leaves her the invitation. She sits
    // down not ready.
    if (invitation) forget_invitation(world, invitation.id)
    sit_down(world, room, { user_id: player.user_id, ready: false })
    return {
      state: room_joining.done,
      ...entry(visit, room),
      act_open_id: room.run,
      room_host: owner_of(room),
      ...(invitation && { yaoqing: invitation.id }),
    }
  },

  CS_ZDTZ_ROOM_LIST({ act_id, shaixuan }, visit) {
    const run = challenge_run(visit, act_id)
    if (!run) return { state: plain_outcome.refused }
    if (run.running) fill_rooms(visit, run)
    // Without `shaixuan` all stages are listed.
    const listed = open_to(visit, run).filter(({ stage }) => !shaixuan || stage === Number(shaixuan))
    const data = listed.flatMap((room) => {
      const owner = player_of(visit.world, owner_of(room))
      const { id: room_id, time, stage, zhaomu, seats } = room
      // A room whose owner cannot be found is left out, as the entry is built on her portrait.
      return owner ? [{ ...portrait(owner), room_id, time, stage, zhaomu, num: seats.length }] : []
    })
    return { state: plain_outcome.done, data }
  },

  CS_ZDTZ_READY({ type }, visit) {
    const room = room_of_challenge(visit)
    const seat = room && seat_of(room, visit.player.user_id)
    if (!seat) return { state: plain_outcome.refused }
    // `type` 0 or none means ready, and any other number takes it back. The owner stays ready
    // whatever she sends.
    seat.ready = !Number(type) || owner_of(room) === visit.player.user_id
    // The start is settled before the members are told, so that the news finds the room up to
    // date.
    wait_for_owner(visit, room)
    visit.world.tell_room({ room, event: 'members' })
    return { state: plain_outcome.done }
  },

  CS_ZDTZ_EXIT(_, visit) {
    const room = room_of_challenge(visit)
    // Leaving without a room is no error; the answer is the same.
    if (room) leave_room(visit.world, room, visit.player.user_id)
    return { state: plain_outcome.done }
  },

  CS_ZDTZ_INVITE_LIST: ({ type }, visit) => ({
    state: plain_outcome.done,
    data: candidates(visit, type, CHALLENGES, 'zudui', (other) => ({ zhanli: power(other) })),
  }),

  CS_ZDTZ_INVITE: ({ to_id }, visit) => ({
    state: INVITED[ask_into(visit, room_of_challenge(visit), to_id)],
    to_id: Number(to_id),
  }),

  CS_ZDTZ_INVITED(_, visit) {
    const { world, player, now } = visit
    for (const act_id of CHALLENGES) {
      const run = challenge_run(visit, act_id)
      if (!run?.running) continue
      // Rooms are filled and invitations thought of for each running challenge before the list
      // below is read, so new ones already appear in it.
      fill_rooms(visit, run)
      think_of(visit, run)
    }
    const data = invitations_to(world, now, player.user_id, CHALLENGES).flatMap(({ id, from, time, room }) => {
      const host = player_of(world, from)
      if (!host) return []
      const { act_id, stage } = room
      return [{ ...portrait(host), id, act_id, time, zhanli: power(host), room_info: { stage } }]
    })
    return { data }
  },

  CS_ZDTZ_REJ({ yaoqing }, { world, player, now }) {
    // Searches only invitations sent to her, so she cannot decline somebody else's.
    const invitation = invitations_to(world, now, player.user_id, CHALLENGES).find(({ id }) => id === Number(yaoqing))
    if (!invitation) return { state: plain_outcome.refused }
    forget_invitation(world, invitation.id)
    return { state: plain_outcome.done }
  },

  CS_ZDTZ_TC({ to_id }, visit) {
    const room = room_of_challenge(visit)
    const other = Number(to_id)
    const { user_id } = visit.player
    // Only the owner may send somebody away, only from her own room, and not herself: she leaves
    // by `CS_ZDTZ_EXIT`.
    if (!room || owner_of(room) !== user_id || other === user_id || !seat_of(room, other))
      return { state: plain_outcome.refused }
    send_away(visit.world, room, other)
    return { state: plain_outcome.done }
  },

  CS_ZDTZ_SEL_HERO(ask, visit) {
    const run = challenge_run(visit, ask.act_id)
    const mid = Number(ask.mid)
    const room = room_of_challenge(visit)
    const seat = room && seat_of(room, visit.player.user_id)
    if (!run) return { state: hero_choice.bad }
    if (!seat) return { state: hero_choice.no_room }
    // A member who is ready must take that back before she changes her hero. The owner is exempt,
    // since her seat cannot be made unready.
    if (seat.ready && owner_of(room) !== visit.player.user_id) return { state: hero_choice.ready }
    if (!may_fight(visit.player, run.id, mid)) return { state: hero_choice.no_hero }
    // Kept with the player for each event and not in the room, so the choice is tried first again
    // in her next room.
    chosen(visit.player)[run.act_id] = mid
    return { state: hero_choice.done, mid }
  },
}
