import { keyed } from '#core/keyed'
import { clock } from '#engine/clock'
import type { RoomNews } from './rooms'
import { by_rules } from './rows'

/** A role on one server. */
export interface Player {
  user_id: number
  sid: number
  name: string
  /** Server time of her first login, in seconds. */
  since: number
  /** What each feature keeps for her. */
  corners: Record<string, object>
}

/** A member: she plays one role on each server. */
export interface Account {
  member_id: string
  open_id: string
  /** Login key of the page on which she plays. */
  key: string
  /** The host's, with which that page has begun: the host may log her in again while she plays. */
  host_key?: string | undefined
  /** How many pages have been given one. */
  pages?: number
  last: number
  /** Her clock: see `ahead` of ./wanted. */
  ahead?: number
  players: Record<string, Player>
}

/** She plays on a new page: the one before has only her old key. */
export function renew_key(account: Account, host_key?: string): void {
  account.host_key = host_key
  account.pages = (account.pages ?? 0) + 1
  account.key = `key-${account.member_id}-${account.pages}`
}

interface Save {
  accounts: Record<string, Account>
  next_user_id: number
  /** What belongs to no single player. */
  shared: Record<string, object>
}

/** Where a world is kept. */
export interface SaveFile {
  read(): string
  write(text: string): void
}

let ahead = 0

/** Server time. While a member is answered, it is hers. */
export const seconds = (): number => Math.floor(clock.epoch() / 1000) + ahead

/** Does something on a clock that is so many seconds ahead of the world's. */
export function on_clock<T>(difference: number, work: () => T): T {
  const before = ahead
  ahead = difference
  try {
    return work()
  } finally {
    ahead = before
  }
}

/** Everybody who plays here. Given a file, they are found again after a restart. */
export class World {
  private readonly save: Save = { accounts: keyed(), next_user_id: 101, shared: {} }
  /** The chat passes on to its members what has befallen a room. */
  tell_room: (news: RoomNews) => void = () => {}
  private written = ''

  constructor(private readonly file?: SaveFile) {
    if (!file) return
    try {
      const { accounts, ...rest } = JSON.parse(file.read())
      Object.assign(this.save, { ...rest, accounts: keyed(accounts) })
    } catch {
      // The first start, or a file that somebody spoilt: everybody begins anew.
    }
  }

  /** The member's account, made when she comes for the first time. */
  account(member_id: string): Account {
    const { accounts } = this.save
    const known = accounts[member_id]
    if (known) return known
    const fresh = { member_id, open_id: `open-${member_id}`, key: `key-${member_id}`, last: 0, players: {} }
    accounts[member_id] = fresh
    return fresh
  }

  create(account: Account, sid: number, name: string): Player {
    const player = { user_id: this.save.next_user_id++, sid, name, since: seconds(), corners: {} }
    account.players[sid] = player
    return player
  }

  /** The roles of members. `everybody` of ./others has the residents too. */
  get players(): Player[] {
    return Object.values(this.save.accounts).flatMap(({ players }) => Object.values(players))
  }

  get shared(): Save['shared'] {
    return this.save.shared
  }

  /** Writes the file when something has changed. */
  store(): void {
    if (!this.file) return
    const text = JSON.stringify(this.save)
    if (text === this.written) return
    this.file.write(text)
    this.written = text
  }
}

const taken = new Set<string>()

function reserve(name: string): void {
  if (taken.has(name)) throw new Error(`Two corners are called "${name}"`)
  taken.add(name)
}

/** A feature's own corner of a player's state, made by `make` when it is first asked for. */
export function corner<T extends object>(name: string, make: (player: Player) => T): (player: Player) => T {
  reserve(name)
  return (player) => {
    player.corners[name] ??= by_rules(() => make(player))
    return player.corners[name] as T
  }
}

/** The same for what lies between players, and is kept once. */
export function shared<T extends object>(name: string, make: (world: World) => T): (world: World) => T {
  reserve(name)
  return (world) => {
    world.shared[name] ??= by_rules(() => make(world))
    return world.shared[name] as T
  }
}
