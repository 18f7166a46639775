/*
 * Lets a player choose a career, raise careers and mounts with items, and unseal, ride or reset
 * mounts. The handlers read the game tables for what exists and one stored corner for what she
 * has, and change that corner in place. Both kinds grow by the same path: a handler checks that
 * the entry may grow, then raise feeds it and writes level and experience back. careers_of turns
 * the corner into lists for the client, and shown passes the mounts on for her heroes' strength.
 */
import { item } from '#core/growth/cost'
import type { Feeding } from '#core/growth/curve'
import type { Num } from '#core/names/messages/fields'
import { awards } from '#core/tools/awards'
import {
  type Career,
  CareerUp,
  CareerUse,
  career_line,
  MountReset,
  MountUnseal,
  MountUp,
  MountUse,
  mount_line,
} from '#team/state/careers/growth'
import type { Handlers, Visit } from '../define'
import type { Shown } from '../faces'
import { give, pay, spent } from '../give'
import { rows } from '../rows'
import { corner, type Player } from '../World'
import { hero_of } from './heroes'
import { feed } from './training'

/**
 * Experience is not emptied at a new level: the growth line is built from it, and a mount's reset
 * divides the whole of it into feeds.
 */
interface Grown {
  level: number
  exp: number
}

/**
 * Absence has a meaning. A career without an entry counts as level 1, a mount without one is still
 * sealed, and 0 in ridden means that she rides none.
 */
export const own_careers = corner('careers', () => ({
  careers: {} as Record<string, Grown>,
  used: 1,
  mounts: {} as Record<string, Grown>,
  ridden: 0,
}))

/**
 * A new object for each call, because raise changes entries in place and a shared one would raise
 * several at once.
 */
const fresh = (): Grown => ({ level: 1, exp: 0 })

/** A career without a hero is everybody's. */
const is_open = (player: Player, { unlock }: Career): boolean => !unlock || !!hero_of(player, { mid: unlock })

/** Her careers and mounts, as the challenge tells them. */
export function careers_of(player: Player) {
  const { careers, used, mounts, ridden } = own_careers(player)
  // Careers come from the table, so an open one is listed even if it was never raised. Mounts come
  // from her own entries, so sealed ones are left out.
  const open = rows('CMWDUNLOCK').filter((row) => is_open(player, row))
  return {
    careers: Object.fromEntries(
      open.map(({ type }) => [type, { ...(careers[type] ?? fresh()), state: Number(type === used) }]),
    ),
    mounts: Object.entries(mounts).map(([id, mount]) => ({
      mount_id: Number(id),
      ...mount,
      state: Number(Number(id) === ridden),
    })),
  }
}

/** Her mounts make her heroes stronger, also when no event runs. */
export const shown: Shown = (player) => ({ mount_info: careers_of(player).mounts })

/** As far towards a level as her items go. */
function raise(visit: Visit, own: Grown, line: Feeding, target: Num) {
  // Without a result from feed nothing is written, and the caller answers that she lacks items.
  const fed = feed(visit, line, Number(target), line.curve.top)
  if (!fed) return undefined
  // This changes the caller's object. A mount's is already the stored one, but a career's may be a
  // fresh one that the caller still has to store.
  own.level = fed.level
  own.exp = fed.exp
  return { up: { ...own }, item_consume: fed.spent }
}

export const handlers: Handlers = {
  CS_ZDTZ_CAREER_USE({ career_id }, visit) {
    const { player } = visit
    const career = rows('CMWDUNLOCK').find(({ type }) => type === Number(career_id))
    if (!career) return { state: CareerUse.wrong }
    if (!is_open(player, career)) return { state: CareerUse.locked }
    const own = own_careers(player)
    if (own.used === career.type) return { state: CareerUse.in_use }
    own.used = career.type
    return { state: CareerUse.done, career_id: career.type }
  },

  CS_ZDTZ_CAREER_UP({ career_id, need_level }, visit) {
    const { player } = visit
    const career = rows('CMWDUNLOCK').find(({ type }) => type === Number(career_id))
    if (!career) return { state: CareerUp.wrong }
    if (!is_open(player, career)) return { state: CareerUp.locked }
    const { careers } = own_careers(player)
    // A fresh entry stays out of her corner until the raise has succeeded, so a refused request
    // leaves no trace.
    const own = careers[career.type] ?? fresh()
    const line = career_line(career.type, own.exp)
    if (own.level >= line.curve.top) return { state: CareerUp.highest }
    // Written as a negation so that a missing or unreadable level, which becomes NaN, is refused
    // too.
    if (!(Number(need_level) > own.level)) return { state: CareerUp.wrong }
    const raised = raise(visit, own, line, need_level)
    if (!raised) return { state: CareerUp.lacking }
    careers[career.type] = own
    return { state: CareerUp.done, career_id: career.type, ...raised }
  },

  CS_MOUNT_JFENG({ mount_id }, visit) {
    const mount = rows('MOUNTMAIN').find(({ id }) => id === Number(mount_id))
    if (!mount) return { state: MountUnseal.unknown }
    const { mounts } = own_careers(visit.player)
    // Asked before the payment, so that a mount she already has costs nothing and keeps its level.
    if (mounts[mount.id]) return { state: MountUnseal.hers }
    const cost = awards.get_award(mount.unlock_cost)
    const short = pay(visit, cost, { short: MountUnseal.lacking })
    if (short) return short
    mounts[mount.id] = fresh()
    return { state: MountUnseal.done, mount_id: mount.id, need: spent(cost) }
  },

  CS_MOUNT_LVUP({ mount_id, to_level }, visit) {
    const own = own_careers(visit.player).mounts[String(mount_id)]
    if (!own) return { state: MountUp.sealed }
    const line = mount_line(Number(mount_id), own.exp)
    if (own.level >= line.curve.top) return { state: MountUp.highest }
    if (!(Number(to_level) > own.level)) return { state: MountUp.wrong }
    const raised = raise(visit, own, line, to_level)
    return raised ? { state: MountUp.done, mount_id: Number(mount_id), ...raised } : { state: MountUp.lacking }
  },

  CS_MOUNT_USE({ mount_id }, visit) {
    const id = Number(mount_id)
    const own = own_careers(visit.player)
    if (!own.mounts[id]) return { state: MountUse.sealed }
    // The same request mounts and dismounts. If she rides 3, asking for 3 stores 0 and answers
    // state 0, while asking for 5 changes to 5 and answers 1.
    own.ridden = own.ridden === id ? 0 : id
    return { state: MountUse.done, mount_id: id, mount_state: Number(own.ridden === id) }
  },

  /** What it was fed comes back, in the smallest feed. */
  CS_MOUNT_RESET({ mount_id }, visit) {
    const own = own_careers(visit.player).mounts[String(mount_id)]
    if (!own) return { state: MountReset.unknown }
    if (own.level < 2) return { state: MountReset.fresh }
    const [feed_row] = rows('MOUNTEXP')
    // Rounded down: with 250 experience and a feed worth 100 she gets 2 back, and the remaining 50
    // is gone.
    if (feed_row) give(visit, item(feed_row.equip, Math.floor(own.exp / feed_row.exp)), 'add')
    // The entry is overwritten, not deleted, so the mount stays unsealed and is still ridden if it
    // was before.
    Object.assign(own, fresh())
    return { state: MountReset.done, mount_id: Number(mount_id), level: own.level }
  },
}
