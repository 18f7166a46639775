/** The villas of all players. Residents have furnished theirs after a theme, each in her own way. */
import { generator } from '#core/chance'
import type { Award } from '#core/names/messages/fields'
import type { VillaNote } from '#core/names/messages/games'
import { count_units, read_layout, worth_of, write_layout } from '#games/state/villa/layout'
import { villa_note } from '#games/state/villa/outcomes'
import { gift_caps, gifts_by } from '#games/state/villa/rules'
import { starting } from './accounts'
import { day_of, type Moment } from './daily'
import { bag } from './handlers/bag'
import { is_resident } from './others'
import { profile } from './profile'
import { rows } from './rows'
import { corner, type Player, seconds } from './World'

/** What the furniture shop takes, and what a new villa finds of it. */
const COIN = 91_201
const FIRST_COINS = 40

/** So much is blown in each day, and so much lies there at most. */
const DAILY_LITTER = 4
const MOST_LITTER = 10
const NOTES = 40

const KEPT = 0.75

/** In store from the beginning. */
const SPARE = '205|0|0|0#206|0|0|0#206|0|0|0#408|0|0|0#505|0|0|0#601|0|0|0#701|0|0|0#803|0|0|0'

/** By theme: what a role begins with. */
const FIRST_THEMES = { fresh: 0, played: 4, veteran: 2, top: 1 }
const FIRST_PIECES = '202|8|8|0#201|7|9|0#401|1|4|0#409|13|1|0#601|12|11|0'

const theme = (id: number): string => rows('FURNITURE_SUIT').find((row) => row.id === id)?.detail ?? FIRST_PIECES

/** A theme with gaps: what its owner did not like. */
function after_own_taste({ user_id }: Player): string {
  const next = generator(user_id)
  const themes = rows('FURNITURE_SUIT')
  const units = read_layout(themes[Math.floor(next() * themes.length)]?.detail)
  return write_layout(units.filter(() => next() < KEPT))
}

const villas = corner('villa', (player) => {
  const detail = is_resident(player) ? after_own_taste(player) : theme(starting(player, FIRST_THEMES))
  if (!is_resident(player)) bag(player)[COIN] = (bag(player)[COIN] ?? 0) + FIRST_COINS
  return {
    name: '',
    res_time: 0,
    detail,
    owned: count_units(read_layout(`${detail}#${SPARE}`)),
    plans: {} as Record<number, string>,
    waiting: [] as Award[],
    since: seconds(),
    litter: 0,
    littered: 0,
    swept: starting(player, { fresh: 0, played: 1 }),
    notes: [] as VillaNote[],
  }
})

export type Villa = ReturnType<typeof villas>

export const worth = ({ detail }: Villa): number => worth_of(read_layout(detail))

/** As it is now, with what magpies and wind have brought meanwhile. */
export function villa_of({ player, now }: Moment): Villa {
  const own = villas(player)
  const gifts = gifts_by(now, own, worth(own), gift_caps(profile(player).user_vip))
  own.waiting = gifts.waiting
  own.since = gifts.since
  const today = day_of({ now })
  const days = own.littered ? today - own.littered : 1
  own.litter = Math.min(MOST_LITTER, own.litter + Math.max(0, days) * DAILY_LITTER)
  own.littered = today
  return own
}

/** Somebody has been there. */
export function note_visit(own: Villa, name: string, time: number): void {
  const sentences = rows('BY_RIZHI').filter(({ type }) => type === villa_note.visited)
  const row = sentences[time % sentences.length]
  note_villa(own, { type: villa_note.visited, time, msg: `${name}|${row?.id}` })
}

export function note_villa(own: Villa, note: VillaNote): void {
  own.notes = [note, ...own.notes].slice(0, NOTES)
}
