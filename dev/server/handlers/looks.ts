/*
 * Lets a player wear, buy and list her looks: avatars, frames, bubbles, titles and the scenes
 * behind her home and space. What she owns is a map from id to end time, filled by the givers and
 * by `lend_avatar`, while the id worn of each kind sits in a separate field. Changes to worn looks
 * pass through `wear`, and scenes are bought with `unlock` and then chosen with `settle`. Healing
 * a wound against payment is answered here as well.
 */
import { zijin } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { plain_outcome } from '#core/names/outcomes'
import { healing, home_scene, space_scene } from '#player/state/game/outcomes'
import { BOND_AVATARS, healing_price, kind_of, LOOKS, prize_end, SPACE, TITLE_TERM } from '#player/state/looks'
import type { Handlers, Visit } from '../define'
import { type Giver, type Gives, take } from '../give'
import { has, keep, looks, owned, row_of, scenes, WORN, worn, wound } from '../looks'
import { rows } from '../rows'
import type { Player } from '../World'

/** Places of LOOKS. */
const AVATAR = 0
const FRAME = 1
const BUBBLE = 2
const TITLE = 3
const NOBLE = 4
const GRADE = 5

/** Gives her the avatar of a hand game, for what is left of its time. The answer shows it. */
export function lend_avatar(visit: Visit, id: number, began: number): void {
  const own = owned(visit.player)
  // The end she has already goes in too, so that a second win is reckoned together with the first.
  own[id] = prize_end(Number(row_of(id)?.limit_time), began, visit.now, own[id])
  visit.say('SC_DATA_AWARD', { awards: [{ type: itemtype.HICON, id, shuliang: 1 }], type: 'add' })
}

const put_by: Giver = (visit, { id }) => keep(visit, id)

/**
 * One giver serves each item type in LOOKS. It hands on the id alone, so the amount given makes no
 * difference.
 */
export const gives: Gives = Object.fromEntries(LOOKS.map(({ item }) => [item, put_by]))

/** Wears something of her own; 0 takes it off. */
function wear(visit: Visit, kind: number, id: number): 'done' | 'refused' {
  // An unknown kind, or NaN from a malformed message, finds no field and is refused before
  // anything is written.
  const field = WORN[kind]
  if (!field || !LOOKS[kind]) return 'refused'
  // An avatar cannot be taken off, so for that kind 0 has to pass the ownership test below like
  // another id.
  const bare = !id && kind !== AVATAR
  // Owning the id is not enough: its kind must match too, or a frame could be worn as a bubble.
  if (!bare && (!has(visit.player, id, visit.now) || kind_of(Number(row_of(id)?.type)) !== kind)) return 'refused'
  looks(visit.player)[field] = id || LOOKS[kind].plain
  return 'done'
}

const scene_of = (id: unknown) => rows('SCENE').find((row) => row.id === Number(id))
/**
 * A place without a cost is everyone's and need not stand in `owned`. An id without a row also
 * passes here, which is why both callers look up the row first.
 */
const is_hers = (player: Player, id: number): boolean => scenes(player).owned.includes(id) || !scene_of(id)?.unlock_cost

/** Takes what the place costs, or tells why not. */
function unlock(visit: Visit, id: unknown, space: boolean): 'bad' | 'owned' | 'short' | 'done' {
  const row = scene_of(id)
  // Home and space scenes share one table, so the row's type must fit the request that names it.
  if (!row || (row.type === SPACE) !== space) return 'bad'
  if (is_hers(visit.player, row.id)) return 'owned'
  // Payment is the last test, so a refused request costs nothing.
  if (!take(visit, row.unlock_cost)) return 'short'
  scenes(visit.player).owned.push(row.id)
  return 'done'
}

/**
 * A refusal changes nothing and answers an empty object instead of a state.
 */
function settle(player: Player, asked: unknown, where: 'home' | 'space') {
  const row = scene_of(asked)
  if (!row || (row.type === SPACE) !== (where === 'space') || !is_hers(player, row.id)) return {}
  scenes(player)[where] = row.id
  return { id: row.id }
}

export const handlers: Handlers = {
  CS_TOUXIANG_INFO(_, { player, now }) {
    const hers = Object.entries(owned(player))
      .map(([id, end]) => ({ id: Number(id), end, row: row_of(Number(id)) }))
      .filter(({ id, row }) => row && has(player, id, now))
    const of = (kind: number) => hers.filter(({ row }) => kind_of(Number(row?.type)) === kind)
    const ids = (kind: number) => of(kind).map(({ id }) => id)
    const own = scenes(player).owned
    // An avatar with an end, or one of BOND_AVATARS, goes to the limited list and the others to
    // the plain one, so none appears in both. A title is told by its end less TITLE_TERM, but an
    // end of 0 stays 0.
    return {
      ex_avatar: of(AVATAR).flatMap(({ id, end }) => (end || BOND_AVATARS.includes(id) ? [] : id)),
      limit_avatar: of(AVATAR).flatMap(({ id, end }) =>
        end || BOND_AVATARS.includes(id) ? [{ avatar_id: id, expire_time: end, state: 1 }] : [],
      ),
      head_frame: ids(FRAME),
      chat_bubble: ids(BUBBLE),
      title_info: of(TITLE).map(({ id, end }) => ({ title_id: id, is_can: 0, time: end && end - TITLE_TERM })),
      noble_frame_info: of(NOBLE).map(({ id, end }) => ({ noble_id: id, end_time: end })),
      grade_frame_info: of(GRADE).map(({ id, end }) => ({ grade_id: id, end_time: end })),
      scene: own.filter((id) => scene_of(id)?.type !== SPACE),
      space_scene: own.filter((id) => scene_of(id)?.type === SPACE),
    }
  },

  CS_CHANGE_TOUXIANG: ({ avatar_id }, visit) => ({ state: plain_outcome[wear(visit, AVATAR, Number(avatar_id))] }),

  // Avatars have their own request and are refused here. With id 0 the answer names the plain look
  // of that kind, the same one `wear` puts on.
  CS_CHANGE_QIPAO({ type, unify_id }, visit) {
    const kind = Number(type)
    const id = Number(unify_id)
    const outcome = kind === AVATAR ? 'refused' : wear(visit, kind, id)
    return { state: plain_outcome[outcome], type: kind, unify_id: id || LOOKS[kind]?.plain || 0 }
  },

  CS_CHECK_TOUXIANG: (_, visit) => ({ avatar_id: worn(visit).avatar }),

  CS_SHPS_HF(_, visit) {
    const own = wound(visit.player)
    // The price follows the time left, so waiting changes it; once `until` is reached there is
    // nothing to pay for.
    const left = own.until - visit.now
    if (left <= 0) return { state: healing.healthy }
    if (!take(visit, [zijin(healing_price(left))])) return { state: healing.too_poor }
    own.until = 0
    return { state: healing.done }
  },

  CS_DH_BG: ({ id }, visit) => ({ state: home_scene[unlock(visit, id, false)], id: Number(id) }),
  CS_DH_SKBG: ({ id }, visit) => ({ state: space_scene[unlock(visit, id, true)], id: Number(id) }),
  CS_CHANGE_BG: ({ id }, { player }) => settle(player, id, 'home'),
  CS_CHANGE_SKBG: ({ id }, { player }) => settle(player, id, 'space'),
}
