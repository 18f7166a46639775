/*
 * Checks that the numbers of the tables grow with the level, and that chapter bosses are neither
 * too easy nor too hard. For the second, `strength` turns a hero and a level into a function that
 * gives any attribute by its column, and `check_balance` adds these up for a team and sets them
 * against the boss's side. What is out of range goes to the book as a fault, and the check goes
 * on.
 */
import type { Book, Row } from './Book'
import { check_rising } from './cells'

/** What she needs, pays and gets grows with the level, as in RISING of ./columns. */
const GROWING = `
  LEVEL : Exp MidasMoney+
  HEROUPGRADE : upgrade+
  HEROSTARS : Up_Fragments+ Summon_Fragments+ Summon_Price+ coin_price+
  STARADD hero_talent,hero_type : HP+ AD+ AD_Armor+
  QUALITYADD hero_type : HP+ AD+ AD_Armor+
  STARADDRATIO : star_add_ratio+ exp+
  STAGE Difficulty : MonsterLevel UnlockLevel ChapterID
  VIP : Recharge+ jjc_challenge MaxSkillPoints+ tower_key
  GOLDHAND : Price Yield1+
  TILIPRICE : jiage
  SKILLPOINTPRICE : price
  DAILYPOINT : jindu+
  MEILIMAIN : min+ max+
  MEILIBIRTH : rate1+ rate2+ rate3+ rate4+
  YUHUAYUAN type : ratio+ max_num
  TAIMIAO : limit+ cost+ defense_num+ attack_num+
  ELFSTAR : max_level+ Up_Fragments+ coin_price+
  QINMI : need+
  GHZHIWEI : name1
  GHTLSTAGE : HP+
  EMPIRESOUL : stars+ jijie_num+
  GHTLSUPPLYBUFF : level+
  ACTZUDUISTAGE act_id,act_open_id : combat_power_value+
  CHENGJIU type : exp+
`

/** Teams that a player has by that level. */
const TEAMS: readonly (readonly [level: number, heroes: readonly number[]])[] = [
  [10, [195, 104, 109, 106, 107]],
  [30, [195, 111, 113, 112, 120]],
  [60, [128, 120, 131, 123, 103]],
]
/**
 * The place in this list is the `hero_type` of the tables: STRENGTH is 1, and the empty entry
 * takes up 0.
 */
const TYPES = ['', 'STRENGTH', 'AGILITY', 'INTELLIGENCE']

type Strength = (key: string) => number

/**
 * A cell holds "first|growth", and level 1 has the first value alone: "100|20" gives 100 + 20 * 9
 * = 280 at level 10.
 */
function grown(row: Row | undefined, key: string, level: number): number {
  const [first = 0, growth = 0] = String(row?.[key]).split('|').map(Number)
  return first + growth * (level - 1)
}

/**
 * A missing row adds 0, so an empty gear slot does no harm.
 */
const sum = (rows: readonly (Row | undefined)[], key: string): number =>
  rows.reduce((total, row) => total + Number(row?.[key] ?? 0), 0)

/** A hero geared as the level allows. */
function strength(book: Book, id: number, level: number): Strength {
  const hero = book.find('HERO', id)
  const type = TYPES.indexOf(String(hero?.HeroType))
  const quality = 1 + book.rows('HEROUPGRADE').filter((row) => Number(row.upgrade) <= level).length
  // Level 10 gives 1 star, level 30 gives 3, and from level 70 on it stays at 6.
  const star = Math.min(6, 1 + Math.floor(level / 14))
  const reached = (row: Row): boolean => row.hero_type === type && Number(row.quality) <= quality
  // The last match in table order is taken, so the rows of a type have to stand by rising quality.
  const gear = book.rows('HEROEQUIP').findLast(reached)
  const worn = [1, 2, 3, 4, 5, 6].map((slot) => book.find('EQUIP', gear?.[`Equip${slot}ID`]))
  const stars = book
    .rows('STARADD')
    .filter((row) => row.hero_type === type && row.star === star && row.hero_talent === hero?.Talent)
  const more = [...book.rows('QUALITYADD').filter(reached), ...stars]
  return (key) => grown(hero, key, level) + sum(worn, key) * 0.7 + sum(more, key)
}

/** Up to here players are taught, and a test plays the battles themselves: `npm run battle lessons`. */
const TAUGHT = 3

/** A plain team of the boss's level needs 4 to 9 rounds for a chapter's boss and would last 6 to 14. */
export function check_balance(book: Book): void {
  check_rising(book, GROWING)
  for (const stage of book.rows('STAGE')) {
    if (stage.Difficulty !== 1 || !stage.BossPosition || Number(stage.ChapterID) <= TAUGHT) continue
    const level = Number(stage.MonsterLevel)
    // The first team whose level is not below the boss's, so TEAMS has to rise by level and reach
    // the highest boss.
    const heroes = TEAMS.find(([top]) => level <= top)?.[1] ?? []
    const team = heroes.slice(0, Math.min(5, 2 + Math.floor(level / 4))).map((id) => strength(book, id, level))
    const enemies = [1, 2, 3, 4, 5, 6].map((slot) => book.find('HERO', stage[`Monster${slot}ID`])).filter(Boolean)
    const harder = 1 + Number(stage.extra_nature) / 10000
    const ours: Strength = (key) => team.reduce((total, hero) => total + hero(key), 0)
    const theirs: Strength = (key) => enemies.reduce((total, row) => total + grown(row, key, level) * harder, 0)
    // Enemy HP of 27000 against our AD of 4000 gives 6.75, and divided by 1.35 that is 5 rounds,
    // within 4 to 9.
    const won = theirs('HP') / ours('AD') / 1.35
    const lost = ours('HP') / theirs('AD') / 1.25
    if (won < 4 || won > 9 || lost < 6 || lost > 14)
      book.fault('STAGE', stage, `is won after ${won.toFixed(1)} rounds, lost after ${lost.toFixed(1)}`)
  }
}
