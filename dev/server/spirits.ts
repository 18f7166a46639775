/** The spirits of a player, as every handler finds them. */
import { chance, generator } from '#core/chance'
import { levelling } from '#core/growth/levelling'
import { OZ_COMMON } from '#core/names/common'
import type { Num } from '#core/names/messages/fields'
import { get_groth, growth_ranges, type SentSpirit, ties_of, untrained } from '#spirit/state/record'
import { is_rare, skill_kind } from '#spirit/state/studying'
import type { ElfWeaponRecord } from '#spirit/state/Weapons'
import { starting } from './accounts'
import type { Visit } from './define'
import { is_resident, shuffled } from './others'
import { profile } from './profile'
import { rows } from './rows'
import { corner, type Player } from './World'

/** The first ones fight. The veteran has a shining pair to fuse, and plain ones to refine and to assist. */
const PLAYED = [8, 4, 5, 6, 1, 2, 3, 1]
const VETERAN = [13, 11, 12, 14, 10, 12, 9, 9, 8, 7, 7, 6, 5, 4, 3, 3, 2, 2, 1, 1]
const FIRST_KIND = 60_000
/** The level at which spirits open, and that by which a resident leads one more. */
const OPENS = 20
const MORE_EVERY = 15

const level_curve = () => levelling(0, true).curve
const top_level = (star: number): number => rows('ELFSTAR').find((row) => row.star === star)?.max_level ?? 1

/** Each value that its kind has, in whole hundredths. */
export function roll_growth(mid: number, next = chance.next): Record<string, number> {
  const between = (least: number, most: number): number => Math.round(100 * (least + next() * (most - least))) / 100
  const ranges = growth_ranges(rows('ELF').find(({ id }) => id === mid))
  return Object.fromEntries(ranges.map(([key, least, most]) => [key, between(least, most)]))
}

function wild(player: Player, id: number, mid: number, next = chance.next): SentSpirit {
  const {
    elf_name = '',
    InitialStars = 1,
    elf_skill_id = 0,
    Talent = 1,
  } = rows('ELF').find((row) => row.id === mid) ?? {}
  const common = rows('ELFPASSIVE').filter((row) => !is_rare(skill_kind.passive, row.id))
  const passives = common.filter(() => next() < Talent / 10)
  return {
    ...untrained(),
    id,
    user_id: player.user_id,
    mid,
    name: elf_name,
    star: InitialStars,
    ult_skill: elf_skill_id,
    assist_id: [],
    passive_skill: passives.map((row) => row.id).join('#'),
    growth: JSON.stringify(roll_growth(mid, next)),
  }
}

function beginning(player: Player): { kinds: number[]; led: number; trained: number } {
  const { user_lv } = profile(player)
  if (!is_resident(player)) {
    const kinds = starting<number[]>(player, { fresh: [], played: PLAYED, veteran: VETERAN })
    const led = starting(player, { fresh: 0, veteran: 3, top: 5 })
    return { kinds: kinds.map((kind) => FIRST_KIND + kind), led, trained: led + 2 }
  }
  const led = user_lv < OPENS ? 0 : Math.min(5, Math.floor(user_lv / MORE_EVERY))
  const fit = rows('ELF').filter(({ Talent, transfer }) => !transfer && Talent <= 1 + user_lv / MORE_EVERY)
  const kinds = shuffled(fit, player.user_id).slice(0, led)
  return { kinds: kinds.map(({ id }) => id), led, trained: led }
}

export const menagerie = corner('spirits', (player) => {
  const { user_lv } = profile(player)
  const { kinds, led, trained } = beginning(player)
  const next = generator(player.user_id)
  const curve = level_curve()
  const all = kinds.map((mid, place) => {
    const spirit = wild(player, place + 1, mid, next)
    if (place >= trained) return spirit
    const level = Math.max(1, user_lv - 4 * place)
    const star = rows('ELFSTAR').find(({ max_level }) => max_level >= level)?.star ?? OZ_COMMON.LY_STAR
    return { ...spirit, level, exp: curve.total(level), star: Math.max(star, spirit.star) }
  })
  const teams: Record<string, number[]> = led ? { 1: all.slice(0, led).map(({ id }) => id) } : {}
  const weapons: Omit<ElfWeaponRecord, 'quality' | 'talent'>[] = []
  /** `extended`: how often she has bought places. `tips`: 1 once she wants no question before a re-roll. */
  return { all, last_id: all.length, teams, weapons, extended: 0, tips: 0 }
})

export const spirit_of = (player: Player, id: Num): SentSpirit | undefined =>
  menagerie(player).all.find((spirit) => spirit.id === Number(id))

export const spirit_team = (player: Player, team = 1): SentSpirit[] =>
  (menagerie(player).teams[team] ?? []).flatMap((id) => spirit_of(player, id) ?? [])

export function spirit_ties(player: Player, spirit: SentSpirit): ReturnType<typeof ties_of> {
  const { all, teams } = menagerie(player)
  const host = all.find(({ assist_id }) => assist_id.includes(spirit.id))
  return ties_of({ ...spirit, assist_to: host?.id ?? 0 }, teams)
}

export function has_place(player: Player): boolean {
  const { all, extended } = menagerie(player)
  const bought = rows('ELFLIMITBUY').filter(({ id }) => id <= extended)
  return all.length < bought.reduce<number>((places, { add }) => places + add, OZ_COMMON.MAX_LINGYAOS)
}

/** A spirit of that kind becomes hers. */
export function new_spirit_of(player: Player, mid: number): SentSpirit {
  const own = menagerie(player)
  const spirit = wild(player, ++own.last_id, mid)
  own.all.push(spirit)
  return spirit
}

/** The same, and her client is told. */
export function add_spirit(visit: Visit, mid: number): SentSpirit {
  const data = new_spirit_of(visit.player, mid)
  visit.say('SC_LINGYAO_NEW', { data })
  return data
}

/** The kinds of spirits that she had when some of them went. */
const remembered = corner('spirit_kinds', () => ({ kinds: [] as number[] }))

/** Every kind that was ever hers. */
export const known_kinds = (player: Player): number[] => [
  ...new Set([...remembered(player).kinds, ...menagerie(player).all.map(({ mid }) => mid)]),
]

/** They are consumed: only for those without ties. */
export function consume(player: Player, gone: readonly SentSpirit[]): void {
  const own = menagerie(player)
  remembered(player).kinds = known_kinds(player)
  own.all = own.all.filter((spirit) => !gone.includes(spirit))
}

/** Each spirit of the main lineup learns, up to the brim of what its stars and her level allow. */
export function share_spirit_exp(player: Player, amount: number) {
  const curve = level_curve()
  return spirit_team(player).map((spirit) => {
    const most = curve.total(Math.min(profile(player).user_lv, top_level(spirit.star)) + 1) - 1
    const add = Math.max(0, Math.min(amount, most - spirit.exp))
    spirit.exp += add
    spirit.level = Math.max(spirit.level, curve.level_of(spirit.exp))
    return { id: spirit.id, add, exp: spirit.exp, level: spirit.level }
  })
}

interface ToldSpirit extends Omit<SentSpirit, 'mid' | 'level' | 'star' | 'growth' | 'assist_id'> {
  elf_info: Pick<SentSpirit, 'mid' | 'level' | 'star'>
  growth: object
  elfAssist: ToldSpirit[]
}

/** The spirits of a lineup as an opponent's client reads them. */
export function goblin_info(player: Player, team: number): ToldSpirit[] {
  const entry_of = ({ mid, level, star, growth, assist_id, ...grown }: SentSpirit): ToldSpirit => ({
    ...grown,
    elf_info: { mid, level, star },
    growth: get_groth({ growth }),
    elfAssist: assist_id.flatMap((id) => spirit_of(player, id) ?? []).map(entry_of),
  })
  return spirit_team(player, team).map(entry_of)
}
