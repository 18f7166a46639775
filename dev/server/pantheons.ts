/** The gods who fight for a player in a season, and keep their wounds. */
import type { GodTalent, SentGod } from '#core/names/messages/arena'
import { god_life, highest_god_talent, is_awake } from '#pvp/state/gods'
import type { Visit } from './define'
import { power } from './faces'
import { stars_of } from './rivals'
import type { Player } from './World'
import { fighter_of, type Infirmary, type Wounds } from './wounded'

interface Pantheon {
  /** Whose forms they are, and their numbers. */
  hero: number
  gods: readonly number[]
  wounds: Wounds
  /** Talent points that the player has won. */
  points: number
}

/** The life of each god who has woken for that player, by its number. */
export function god_lives(player: Player, { hero, gods }: Pick<Pantheon, 'hero' | 'gods'>): Record<number, number> {
  const strength = power(player)
  const stars = stars_of(player, hero)
  return Object.fromEntries(gods.filter((id) => is_awake(id, stars)).map((id) => [id, god_life(id, strength)]))
}

export function god_infirmary({ player }: Visit, { wounds, points, ...whose }: Pantheon): Infirmary {
  const lives = god_lives(player, whose)
  return { wounds, points, max: (id) => lives[id], highest: highest_god_talent }
}

/** What each of those who have woken has left. */
export const gods_told = (place: Infirmary, gods: readonly number[]): SentGod[] =>
  gods.flatMap((god_id) => {
    const fighter = fighter_of(place, god_id)
    return fighter ? { god_id, hp: fighter.hp, max_hp: fighter.max } : []
  })

/** What gods have learnt. */
export const talents_told = (learnt: Wounds['talents']): GodTalent[] =>
  Object.entries(learnt).flatMap(([god, levels]) =>
    Object.entries(levels).map(([type, num]) => ({ god_id: Number(god), skill_type: Number(type), num })),
  )

/** After a battle: `left` is what each of them has left, in percent. Nobody has more than before it. */
export function hurt_gods(place: Infirmary, gods: readonly number[], left: readonly number[]): void {
  for (const [slot, god] of gods.entries()) {
    const fighter = fighter_of(place, god)
    const share = Math.min(100, Math.max(0, left[slot] || 0))
    if (fighter?.hp) place.wounds.hp[god] = Math.min(fighter.hp, Math.round((fighter.max * share) / 100))
  }
}
