import { chance, generator } from '#core/chance'
import {
  type Addition,
  CARRIED,
  enchant_range,
  type Forge,
  FREE,
  LISTED,
  read_weapon,
  resonance,
  type SpaceWeapon,
} from '#wardrobe/state/weapon_rules'
import { starting } from './accounts'
import { rows } from './rows'
import { corner, type Player, seconds } from './World'

interface Armoury {
  owned: SpaceWeapon[]
  forges: Forge[]
  /** Lineup > its weapon. */
  worn: Record<string, number>
  /** How many she has begun to forge, which tells their ids. */
  made: number
}

type Dice = () => number

/** Ids of her weapons lie between this times her own and the next player's. */
const IDS = 10_000
const next_id = (player: Player, armoury: Armoury): number => player.user_id * IDS + ++armoury.made

/** How often a weapon turns out to have so many stars. */
const STARS = [26, 24, 19, 14, 9, 5, 3]
const MOST_BONUSES = 4
const TIERS = [0.5, 0.8, 0.95, 1]

const base_score = (level: number): number => Math.round(level ** 2 / 4)

function roll_stars(dice: Dice): number {
  const bag = STARS.flatMap((weight, place) => Array<number>(weight).fill(place + 1))
  return bag[Math.floor(dice() * bag.length)] ?? 1
}

function roll_additions(dice: Dice, level: number): Record<string, Addition> {
  const kinds = rows('SPACEWEAPONARTISAN')
  const count = 1 + Math.floor(dice() * MOST_BONUSES)
  return Object.fromEntries(
    Array.from({ length: count }, () => {
      const kind = kinds[Math.floor(dice() * kinds.length)]
      const luck = dice()
      const type = 1 + TIERS.findIndex((share) => luck < share)
      return [kind?.id, { type, value: kind?.percentage ? 2 * type : type * level }]
    }),
  )
}

/** What becomes known of a weapon: its stars, its bonuses and how many can be linked into it. */
export function identified({ level }: SpaceWeapon, dice: Dice = chance.next) {
  const star = roll_stars(dice)
  const addition = roll_additions(dice, level)
  const tiers = Object.values(addition).reduce((sum, { type }) => sum + type, 0)
  const score = Math.round(base_score(level) * (1 + 0.12 * star)) + tiers * level
  return { star, addition, score, hole_num: 1 + Math.floor(star / 3) }
}

/** A value that the item leads to, and what it makes the weapon worth. */
export function enchanted({ level }: SpaceWeapon, item: number, dice: Dice = chance.next) {
  const [from, to] = enchant_range(item) ?? [0, 0]
  const enchant = from + Math.floor(dice() * (to - from + 1))
  return { enchant, other_score: Math.round((enchant * level) / 100) }
}

const kind_row = (weapon_id: number) => rows('SPACEWEAPON').find(({ id }) => id === weapon_id)

function forged(player: Player, armoury: Armoury, weapon_id: number): SpaceWeapon {
  const { type = 1, level = 0 } = kind_row(weapon_id) ?? {}
  const weapon = read_weapon({ id: next_id(player, armoury), weapon_id, type, level, score: base_score(level) })
  armoury.owned.push(weapon)
  return weapon
}

/** Of who plays for long: the kinds that she has. The last ones are not identified, and one waits in the forge. */
const KINDS = [103, 402, 102, 101, 101, 302, 202, 501, 601, 301]
const UNKNOWN = 2
const FINISHED = 201

function furnished(player: Player): Armoury {
  const armoury: Armoury = { owned: [], forges: [], worn: {}, made: 0 }
  if (!starting(player, { fresh: false, veteran: true })) return armoury
  const dice = generator(player.user_id)
  for (const [place, kind] of KINDS.entries()) {
    const weapon = forged(player, armoury, kind)
    if (place < KINDS.length - UNKNOWN) Object.assign(weapon, identified(weapon, dice))
  }
  begin(player, armoury, FINISHED, player.since)
  carry(armoury, 1, armoury.owned[0]?.id ?? 0)
  return armoury
}

/** Her weapons of space, her forges and what her lineups carry. */
export const space_weapons = corner('space_weapons', furnished)

export const weapon_of = (player: Player, id: unknown): SpaceWeapon | undefined =>
  space_weapons(player).owned.find((weapon) => weapon.id === Number(id))

/** Puts a kind into a forge. */
export function begin(player: Player, armoury: Armoury, weapon_id: number, now = seconds()): Forge {
  const { type = 1, level = 0, time = 0 } = kind_row(weapon_id) ?? {}
  const forge = { id: next_id(player, armoury), weapon_id, type, level, end_time: now + time }
  armoury.forges.push(forge)
  return forge
}

/** What comes out of a forge. */
export function collect(player: Player, forge: Forge): SpaceWeapon {
  const armoury = space_weapons(player)
  armoury.forges = armoury.forges.filter((each) => each !== forge)
  return forged(player, armoury, forge.weapon_id)
}

/** Gives a lineup this weapon, or none. Each weapon knows whether one carries it. */
export function carry(armoury: Armoury, lineup: number, id: number): void {
  armoury.worn[lineup] = id
  const carried = Object.values(armoury.worn)
  for (const weapon of armoury.owned)
    if (weapon.status !== LISTED) weapon.status = carried.includes(weapon.id) ? CARRIED : FREE
}

/** After a change of what is linked: what it gives the main ones. */
export function fresh_resonance({ owned }: Armoury): void {
  for (const main of owned) Object.assign(main, resonance(owned.filter((each) => each.main_weapon_id === main.id)))
}

/** The weapon that a lineup brings to a battle. */
export const lineup_weapon = (player: Player, lineup: number): SpaceWeapon | undefined =>
  weapon_of(player, space_weapons(player).worn[lineup])

/** As it travels. */
export const told = (weapon: SpaceWeapon) => ({ ...weapon, addition: JSON.stringify(weapon.addition) })
