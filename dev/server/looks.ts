/** What players show themselves with, and where they live. */
import { generator } from '#core/chance'
import { itemtype } from '#core/names/items'
import { kind_of, LOOKS, WOUNDED } from '#player/state/looks'
import { starting } from './accounts'
import type { Visit } from './define'
import { honour_ids } from './honours'
import { is_resident } from './others'
import { profile } from './profile'
import { rows } from './rows'
import { corner, type Player, seconds } from './World'

type Whose = Pick<Visit, 'player' | 'now'>

/** Types of TXNAME. */
const AVATARS = [1, 2]
const FRAMES = [3, 5]
const BUBBLES = [4, 6]
const TITLES = [7, 8]
/** From here on the table has prizes of single events. */
const FIRST_PRIZE = 1000

/** The frames that everybody has. */
const PLAIN = { noble_id: 9001, grade_id: 11_001 }

/** What she has chosen to be seen with. Residents own more of it the higher they are. */
export const looks = corner('looks', (player) => {
  if (!is_resident(player)) return { avatar: 1, frame: 0, bubble: 0, title_id: 0, ...PLAIN }
  const next = generator(-player.user_id)
  const usual = rows('TXNAME').filter(({ id }) => id < FIRST_PRIZE)
  const any = (types: number[]): number => {
    const all = usual.filter(({ type }) => types.includes(type))
    return all[Math.floor(next() * all.length)]?.id ?? 0
  }
  const maybe = (types: number[]): number => (next() * 90 < profile(player).user_lv ? any(types) : 0)
  return { avatar: any(AVATARS), frame: maybe(FRAMES), bubble: maybe(BUBBLES), title_id: maybe(TITLES), ...PLAIN }
})

/** Where her record has what she wears of each. */
export const WORN = ['avatar', 'frame', 'bubble', 'title_id', 'noble_id', 'grade_id'] as const

export const row_of = (id: number) => rows('TXNAME').find((row) => row.id === id)

/** Look > when it ends, in server seconds; 0: never. What has none is everybody's. */
const kept = corner('owned_looks', (player): Record<number, number> => {
  const ids = starting(player, { fresh: [], veteran: [103, 203, 303, 403] })
  return Object.fromEntries([...LOOKS.map(({ plain }) => plain), ...ids].filter(Boolean).map((id) => [id, 0]))
})

/** What a look's `unlock_level` counts: VIP levels, her own, or stages. */
function progress(player: Player, item?: itemtype): number {
  const { tg_stage_id, user_lv, user_vip } = profile(player)
  if (item === itemtype.NOBLE_FRAME) return user_vip
  return item === itemtype.GRADE_FRAME ? user_lv : tg_stage_id
}

/** The same with all that has become hers by getting so far. */
export function owned(player: Player): Record<number, number> {
  const own = kept(player)
  for (const { id, type, unlock_level } of rows('TXNAME')) {
    const kind = LOOKS[kind_of(type)]
    if (kind && unlock_level && unlock_level <= progress(player, kind.item)) own[id] ??= 0
  }
  return own
}

/** The places she owns at home and in space, and those that she has put on. */
export const scenes = corner('scenes', () => ({ owned: [1, 101], home: 1, space: 101 }))

/** When her wounds are healed. */
export const wound = corner('wound', () => ({ until: 0 }))

/** Somebody has wounded her: it shows for so many seconds. */
export const wounds = ({ player, now }: Whose, seconds: number): void => {
  wound(player).until = now + seconds
}

export const has = (player: Player, id: number, now: number): boolean => {
  const end = owned(player)[id]
  return end !== undefined && (!end || end > now)
}

export const keep = ({ player, now }: Whose, id: number): void => {
  const limit = Number(row_of(id)?.limit_time)
  owned(player)[id] = limit ? Math.max(owned(player)[id] ?? 0, now + limit) : 0
}

/** What she wears now: what has ended is taken off. */
export function worn({ player, now }: Whose) {
  const own = looks(player)
  for (const [kind, field] of WORN.entries()) {
    const { plain } = LOOKS[kind] ?? { plain: 0 }
    if (own[field] !== plain && !has(player, own[field], now)) own[field] = plain
  }
  return own
}

/** For the login: the fate comes before her own avatar, which it covers. */
export function looks_data(visit: Whose): object {
  const { avatar, frame, bubble, title_id, noble_id, grade_id } = worn(visit)
  const { home, space } = scenes(visit.player)
  const { until } = wound(visit.player)
  const hurt = until > visit.now
  return {
    avatime_over: hurt ? until : 0,
    user_avatar: hurt ? WOUNDED : avatar,
    user_avatar0: hurt ? avatar : '',
    user_txkuang: frame,
    user_qpao: bubble,
    user_title: title_id,
    user_vipframe: noble_id,
    user_grade_id: grade_id,
    user_scene: home,
    user_space_scene: space,
  }
}

/** What power is reckoned with, as her own client does. Of a resident only what she wears counts. */
export function owned_for_power(player: Player) {
  const hers = Object.keys(owned(player)).map(Number)
  const looks_on = WORN.map((field) => looks(player)[field])
  return {
    looks: is_resident(player) ? looks_on : [...hers.filter((id) => has(player, id, seconds())), ...honour_ids(player)],
    places: scenes(player).owned,
  }
}
