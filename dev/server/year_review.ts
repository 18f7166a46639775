/** What a player has done since she came, for the book of her year. */
import type { YearReview } from '#core/names/messages/festival'
import { LOWEST_RANK } from '#palace/state/records'
import { armouries } from './armouries'
import { collections } from './collections'
import { pair_of } from './companionships'
import { DAY } from './daily'
import { deeds } from './deeds'
import type { Visit } from './define'
import { best_place } from './handlers/classic_arenas'
import { guardians } from './handlers/guardians'
import { heroes } from './handlers/heroes'
import { space } from './handlers/space_clothes'
import { space_companions } from './handlers/space_companions'
import { ascent } from './handlers/tower'
import { wardrobe } from './handlers/wardrobe'
import { household } from './household'
import { all_children, married } from './marriages'
import { stars_of } from './rivals'
import { rows } from './rows'
import { bond_of_student, bonds_of_master } from './schools'
import { space_weapons } from './space_weapons'
import { menagerie } from './spirits'
import { reached_stages } from './stage_progress'
import type { Player } from './World'

/** Slots of clothes as the book tells them: on her head, dresses, jewellery, and what she holds. */
const SLOTS = [[1, 2], [4], [3], [5]]
/**
 * Ids of clothes below this number are plain, those above it belong to space. Both kinds lie in
 * the same lists of the wardrobe, so whatever reads those lists has to split them by it.
 */
const SPACE = 100_000

const plainly_worn = (player: Player): number[] => wardrobe(player).worn.filter((id) => id < SPACE)

const as_worn = (ids: readonly number[]) => ids.map((cloth_id) => ({ cloth_id }))

/**
 * Six numbers that are told apart by position alone: one for each entry of `SLOTS` in its order,
 * then the suits she has whole, then her clothes of space.
 */
function clothes_of(player: Player): number[] {
  const ids = wardrobe(player).clothes.map(({ cloth_id }) => cloth_id)
  // The slot is the id in whole thousands: 4012 gives 4 and counts in the second number. An id of
  // space such as 100001 gives 100, which stands in no slot, so it counts only in the last number.
  const counts = SLOTS.map((slots) => ids.filter((id) => slots.includes(Math.floor(id / 1000))).length)
  // A suit lists its pieces as ids joined by "|", and a single missing piece keeps it from
  // counting. `String` lets a row with one plain number pass through the same split.
  const whole = rows('CLOTH_SUIT_CONFIG').filter(({ cloth_id }) =>
    String(cloth_id)
      .split('|')
      .every((id) => ids.includes(Number(id))),
  )
  return [...counts, whole.length, ids.filter((id) => id > SPACE).length]
}

/** Her best piece of a kind, and how many there are. */
function best<T extends { level: number }>(
  pieces: Readonly<Record<string, T>>,
): { id: number; num: number } | undefined {
  // `Object.entries` makes a new array, so sorting it leaves the player's record alone. Pieces of
  // equal level keep the order of the record's keys.
  const ranked = Object.entries(pieces).sort(([, one], [, other]) => other.level - one.level)
  const [first] = ranked
  // Without pieces this is undefined, and the review then leaves the key out. Keys of a record are
  // strings, hence `Number`.
  return first && { id: Number(first[0]), num: ranked.length }
}

/**
 * Heroes without a star are dropped before anything is counted: stars of 3, 0 and 5 give `num` 2,
 * `total_star` 8 and the `mid` of the one with 5.
 */
function awakened(player: Player): YearReview['user_awake'] {
  const stars = heroes(player)
    .map(({ mid }) => ({ mid, star: stars_of(player, mid) }))
    .filter(({ star }) => star > 0)
    .sort((one, other) => other.star - one.star)
  const [first] = stars
  const total_star = stars.reduce((sum, { star }) => sum + star, 0)
  return first && { num: stars.length, total_star, msg: { mid: first.mid } }
}

type Best = { num: number; name: string; level: number }

/** How many of these she has, and the highest of them. */
function highest<T extends { level: number }>(
  owned: readonly T[],
  name: (one: T) => string | undefined,
): Best | undefined {
  // `toSorted` copies, since `owned` can be the very list that the player's state holds.
  const [first] = owned.toSorted((one, other) => other.level - one.level)
  return first && { num: owned.length, name: name(first) ?? '', level: first.level }
}

/** What she has of space; nothing as long as that is nothing. */
function space_review(player: Player): YearReview['skAllData'] {
  const { suit, levels, wings } = space(player)
  // The 0 is needed for a player without wings: `Math.max` of nothing would be -Infinity, which is
  // truthy and would put `userHy` into the book.
  const userHy = { level: Math.max(0, ...Object.values(wings)) }
  const level = Object.values(levels[suit] ?? {}).reduce((sum, each) => sum + each, 0)
  // The suit she has on becomes a list of one or none, so that `highest` can treat it like the
  // others. Its level is the sum of the levels kept for that suit.
  const suits = suit ? [{ suit, level }] : []
  const userSkClothes = highest(
    suits,
    () => rows('CLOTH_SUIT_CONFIG').find(({ suit_id }) => suit_id === suit)?.suit_name,
  )
  const userUnrealBeast = highest(
    space_companions(player).space_beast,
    ({ unreal_beast_id: id }) => rows('UNREALBEAST').find((row) => row.id === id)?.name,
  )
  const userSpaceWeapon = highest(
    space_weapons(player).owned.map(({ weapon_id, level }) => ({ weapon_id, level })),
    ({ weapon_id }) => rows('SPACEWEAPON').find((row) => row.id === weapon_id)?.name,
  )
  if (!userSkClothes && !userUnrealBeast && !userSpaceWeapon && !userHy.level) return undefined
  return {
    ...(userSkClothes && { userSkClothes }),
    ...(userUnrealBeast && { userUnrealBeast }),
    ...(userSpaceWeapon && { userSpaceWeapon }),
    ...(userHy.level && { userHy }),
    skNowClothes: as_worn(wardrobe(player).worn.filter((id) => id > SPACE)),
  }
}

export function year_review(visit: Visit): Omit<YearReview, 'state'> {
  const { player, world, now } = visit
  const { consorts } = household(player)
  const { normal_fb_stage, jying_fb_stage } = reached_stages(player)
  // Undefined when she has no consorts; `top_relation` is then left out.
  const [dearest] = consorts.toSorted((one, other) => other.pet - one.pet)
  const companion = pair_of(world, player)
  const { jq, zf } = armouries(player)
  const awake = awakened(player)
  const skAllData = space_review(player)
  const userJq = best(jq.infos)
  const user_zf_data = best(zf.infos)
  const userHj = best(collections(player).hj_infos)
  // Days count from 1: who came one and a half days ago gets floor(1.5) + 1 = 2. A consort whose
  // `weifen` is 0 counts as one of `LOWEST_RANK` and adds nothing to `special_hero_num`, while one
  // two below that number adds 2. What is spread with `&&` vanishes when there is nothing to tell;
  // `cp_time` and `cp_dress` stay without a companion, as 0 and an empty list.
  return {
    register_time: player.since,
    register_day: Math.floor((now - player.since) / DAY) + 1,
    hero_num: deeds(player, 'fz_sq'),
    special_hero_num: consorts.reduce((sum, { weifen }) => sum + Math.max(0, LOWEST_RANK - (weifen || LOWEST_RANK)), 0),
    see_num: consorts.length,
    ...(dearest && { top_relation: dearest.mid }),
    child_num: all_children(player).length,
    qingjia_num: married(player).length,
    user_elf_num: menagerie(player).all.length,
    top_stage: normal_fb_stage,
    top_stage_qz: jying_fb_stage,
    jjc_rank: best_place(player),
    pjjc_rank: 0,
    top_tower: ascent(player).floor,
    xbsTopNum: deeds(player, 'xbs'),
    wsfTopNum: deeds(player, 'wsf'),
    ulMaxDamage: 0,
    total_cloth: clothes_of(player),
    now_clothes: as_worn(plainly_worn(player)),
    master_num: bonds_of_master(world, player).length,
    graduate_num: 0,
    stu_num: Number(!!bond_of_student(world, player)),
    succ_graduate_stu: 0,
    cp_time: companion?.bond.since ?? 0,
    cp_dress: companion ? plainly_worn(companion.other) : [],
    ...(companion && { cp_name: companion.other.name }),
    beast_data: guardians(player).beasts.map(({ id }) => ({ beast_id: Number(id) })),
    ...(userJq && { userJq }),
    ...(userHj && { userHj }),
    ...(awake && { user_awake: awake }),
    ...(user_zf_data && { user_zf_data }),
    ...(skAllData && { skAllData }),
  }
}
