import { starting } from '../accounts'
import type { Handlers } from '../define'
import { profile } from '../profile'
import { rows } from '../rows'
import { corner } from '../World'

/** Whom players lead at which level. */
const LED: readonly (readonly [level: number, heroes: readonly number[]])[] = [
  [10, [195, 104, 109, 106, 107]],
  [40, [195, 111, 113, 112, 120]],
  [60, [128, 120, 131, 123, 103]],
  [120, [183, 510, 318, 549, 139]],
]
const MOST = 5
/** Those who open something for whoever owns them, and two more who can awaken. */
const RARE = [136, 137, 183, 184, 196, 311, 318, 361, 510, 549, 564, 565, 601, 678]
/** One short of the last; four such forms pass every gate that counts their stars. */
const FORM_STARS = 6

/** Hero types in the order of their numbers. */
const TYPES = ['STRENGTH', 'AGILITY', 'INTELLIGENCE']

/** All awakened forms of a hero, the last of them in use. */
function awakened(mid: number): Record<string, { star: number; status: number }> {
  const forms = rows('SKIN').filter(({ hero_id, type }) => hero_id === mid && type > 0)
  return Object.fromEntries(
    forms.map((form) => [form.type, { star: FORM_STARS, status: Number(form === forms.at(-1)) }]),
  )
}

/** Her heroes: those she leads, then more with each level. Equipment and advancement keep up with their levels. */
export const heroes = corner('heroes', (player) => {
  const { user_lv } = profile(player)
  const [, led] = LED.find(([most]) => user_lv <= most) ?? [0, []]
  const place_of = (id: number): number => (led.includes(id) ? led.indexOf(id) : MOST)
  const kinds = rows('HERO').filter(({ UnitType }) => UnitType === 'Hero')
  const rare = starting(player, { fresh: [], veteran: RARE, top: kinds.map(({ id }) => id) })
  const has_forms = starting(player, { fresh: false, top: true })
  const owned = kinds
    .sort((a, b) => place_of(a.id) - place_of(b.id))
    .filter(({ id }, index) => index < 3 + Math.floor(user_lv / 2) || rare.includes(id))
  return owned.map((kind, index) => {
    const level = Math.max(1, user_lv - Math.max(0, index - MOST + 1))
    const quality = 1 + rows('HEROUPGRADE').filter(({ upgrade }) => upgrade <= level).length
    const hero_type = TYPES.indexOf(kind.HeroType) + 1
    const gear = rows('HEROEQUIP').findLast((row) => row.hero_type === hero_type && row.quality <= quality)
    return {
      ...{ id: index + 1, mid: kind.id, level, exp: 0, quality, star: Math.min(7, kind.InitialStars + (level >> 4)) },
      equip: [1, 2, 3, 4, 5, 6].map((slot) => Number(gear?.[`Equip${slot}ID` as 'Equip1ID'] ?? 0)),
      ...{ equip_gem: [], skin: '', use_skin: 0, battle_image: '', talent_star: 0, battle_soul: {}, soul_beast: {} },
      ...{ practice: {}, nine_word: Array<number>(9).fill(0), skill_info: {} },
      csjx: has_forms && RARE.includes(kind.id) ? awakened(kind.id) : {},
    }
  })
})

/** Lineup id > hero record ids. */
const lineups = corner(
  'lineups',
  (player): Record<string, number[]> => ({
    1: heroes(player)
      .slice(0, MOST)
      .map(({ id }) => id),
  }),
)

export const handlers: Handlers = {
  CS_HERO_INFO: (_, { player }) => ({ data: heroes(player) }),

  CS_QUEUE_INFO({ team_id }, { player }) {
    const known = Object.entries(lineups(player)).map(([id, team]) => ({ team_id: Number(id), team }))
    return { team_id: Number(team_id), data: known }
  },

  CS_SAVE_QUEUE({ team_id, team }, { player }) {
    const asked = String(team).split('|').map(Number)
    if (!asked.every((id) => heroes(player).some((hero) => hero.id === id))) return { state: 0 }
    lineups(player)[String(team_id)] = asked
    return { state: 1, team_id: Number(team_id), team: asked }
  },
}
