/** Boards of the digs, with the demons on them. Those of residents are made from their ids, anew each day. */
import { chance, generator } from '#core/chance'
import type { DemonNote, DigFind } from '#core/names/messages/team'
import {
  CELLS,
  COLUMNS,
  type DigCell,
  dig_feat,
  feat_type,
  ground,
  is_covered,
  TOWERS,
  type Tower,
} from '#team/state/digs/rules'
import { act_run, type Held, per_run } from './calendar'
import { DAY, HOUR } from './daily'
import type { Visit } from './define'
import { is_resident, manner, player_of, residents, shuffled } from './others'
import { rows } from './rows'
import type { Player } from './World'

/** What lies on a new board, by how often. */
const TABLETS = 0.22
const PITS = 0.06
/** Of stones, the plain ones come most often. */
const STONES = [30, 24, 18, 14, 9, 5]
/** Where towers stand: their first cells. */
const SITES = [COLUMNS + 1, COLUMNS + 5, 4 * COLUMNS + 3]
const NOTES = 40
/** Residents let out a demon every so many seconds, as long as there are few. */
const MISCHIEF = 4 * HOUR
const FEW_DEMONS = 4
const FIRST_DEMONS = 3
/** A resident digs at a cell within that time. */
const SOON = 2 * HOUR

/** Demons that were driven out or triggered together. */
interface Ended {
  time: number
  by: number[]
  triggered: boolean
}

const digs = per_run('dig', () => ({
  board: undefined as (DigCell | null)[] | undefined,
  /** The day on which it was laid out. */
  day: 0,
  /** By cell: who has let a demon out there. */
  demons: {} as Record<string, number[]>,
  towers: {} as Record<string, Tower>,
  /** When residents have last been here. */
  haunted: 0,
  best: 0,
  /** Awards of stones, as the bag marks them. */
  stones: [] as string[],
  /** By kind of achievement. */
  feats: {} as Record<number, number>,
  finds: [] as DigFind[],
  ended: [] as Ended[],
  sent: [] as (DemonNote & { cell: number })[],
}))

export type Dig = ReturnType<typeof digs>

function stone_type(next: () => number): number {
  let rest = next() * STONES.reduce((sum, rate) => sum + rate, 0)
  for (const [place, rate] of STONES.entries()) {
    rest -= rate
    if (rest < 0) return place
  }
  return 0
}

function lay_out(act: number, next: () => number): (DigCell | null)[] {
  const stones = rows('KAOGUSTONE').filter(({ act_id }) => act_id === act)
  return Array.from({ length: CELLS }, () => {
    const what = next()
    if (what < PITS) return null
    if (what < PITS + TABLETS) return { kaogu_type: ground.tablet, id: 0, type: 0, hp: 0 }
    const place = stone_type(next)
    const stone = stones[place]
    return stone ? { kaogu_type: ground.stone, id: stone.id, type: place + 1, hp: stone.hp } : null
  })
}

function build_towers({ world, player }: Visit, act: number, day: number): Record<string, Tower> {
  const hp = rows('KAOGUTOWER').find(({ act_id }) => act_id === act)?.hp ?? 0
  const keepers = shuffled(residents(world), player.user_id + day)
  return act === TOWERS
    ? Object.fromEntries(SITES.map((site, place) => [site, { hp, name: keepers[place]?.name ?? '' }]))
    : {}
}

const free_cells = ({ board = [], demons, towers }: Dig): number[] =>
  board.flatMap((cell, index) => (cell && !demons[index] && !is_covered(index, towers) ? index : []))

function let_out(own: Dig, by: Player | undefined): void {
  const cell = chance.pick(free_cells(own))
  if (cell !== undefined && by) own.demons[cell] = [by.user_id]
}

/** Hers, with what has happened meanwhile. One that she has dug out is new the next morning. */
export function own_dig(visit: Visit, run: Held): Dig {
  const own = digs(run)
  const { world, player, now } = visit
  const imps = shuffled(
    residents(world).filter((resident) => manner(resident) === 'willing'),
    player.user_id + run.day,
  )
  const is_empty = !own.board?.some(Boolean) && !Object.keys(own.towers).length
  if (is_empty && own.day !== run.day) {
    own.board = lay_out(run.act_id, chance.next)
    own.towers = build_towers(visit, run.act_id, run.day)
    own.day = run.day
    own.demons = {}
    own.haunted = now
    for (const imp of imps.slice(0, FIRST_DEMONS)) let_out(own, imp)
  }
  for (; run.running && own.haunted + MISCHIEF <= now; own.haunted += MISCHIEF)
    if (Object.keys(own.demons).length < FEW_DEMONS) let_out(own, imps[own.haunted % imps.length])
  return own
}

/** The board of somebody else, as it is now. */
export function dig_of(visit: Visit, run: Held, other: Player): Pick<Dig, 'board' | 'demons' | 'towers'> | undefined {
  if (!is_resident(other)) {
    const theirs = act_run({ ...visit, player: other }, run.act_id)
    return theirs?.running ? own_dig({ ...visit, player: other }, theirs) : undefined
  }
  const next = generator(other.user_id * DAY + run.day)
  const board = lay_out(run.act_id, next).map((cell) => (next() < 0.4 ? null : cell))
  const own = digs(run).sent.filter(({ to_user_id, state }) => to_user_id === other.user_id && !state)
  return {
    board,
    demons: Object.fromEntries(own.map(({ cell }) => [cell, [visit.player.user_id]])),
    towers: build_towers({ ...visit, player: other }, run.act_id, run.day),
  }
}

export function count_feat({ feats }: Dig, act: number, feat: dig_feat, by = 1): void {
  const type = feat_type(act, feat)
  feats[type] = feat === dig_feat.score ? Math.max(feats[type] ?? 0, by) : (feats[type] ?? 0) + by
}

export function note_find(own: Dig, find: DigFind): void {
  own.finds = [find, ...own.finds].slice(0, NOTES)
}

/** Demons on her board are gone: whoever let them out hears of it. */
export function end_demons(visit: Visit, run: Held, cells: readonly string[], triggered: boolean): number[] {
  const own = digs(run)
  const by = cells.flatMap((cell) => own.demons[cell] ?? [])
  own.ended = [{ time: visit.now, by, triggered }, ...own.ended].slice(0, NOTES)
  for (const cell of cells) {
    for (const id of own.demons[cell] ?? []) tell_imp(visit, run, id, Number(cell), triggered)
    delete own.demons[cell]
  }
  return by
}

function tell_imp(visit: Visit, run: Held, id: number, cell: number, triggered: boolean): void {
  const imp = player_of(visit.world, id)
  const theirs = imp && !is_resident(imp) && act_run({ ...visit, player: imp }, run.act_id)
  const note = theirs
    ? digs(theirs).sent.find((sent) => sent.to_user_id === visit.player.user_id && sent.cell === cell && !sent.state)
    : undefined
  if (note) Object.assign(note, { state: triggered ? 2 : 1, update_time: visit.now })
}

/** She has let one out on somebody's board. */
export function send_demon(visit: Visit, run: Held, other: Player, cell: number): void {
  const own = digs(run)
  const note = { update_time: visit.now, to_user_id: other.user_id, to_user_name: other.name, state: 0, cell }
  own.sent = [note, ...own.sent].slice(0, NOTES)
  if (is_resident(other)) return
  const theirs = act_run({ ...visit, player: other }, run.act_id)
  if (theirs) digs(theirs).demons[cell] = [...(digs(theirs).demons[cell] ?? []), visit.player.user_id]
}

/** Residents dig, too: sooner or later they meet it. */
export function sent_demons({ world, now }: Visit, own: Dig): readonly DemonNote[] {
  for (const note of own.sent) {
    const victim = player_of(world, note.to_user_id)
    if (!note.state && victim && is_resident(victim) && note.update_time + SOON <= now) note.state = 2
  }
  return own.sent.map(({ cell, ...note }) => note)
}
