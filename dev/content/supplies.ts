/** What she buys every day, stamina and silver, is worth its price, and not many times as much. */
import { OZ_ITEM } from '#core/names/named-items'
import { REFILL } from '#core/tools/stamina_limit'
import { EARTHLY } from '#hero/state/trainee'
import type { Book, Row } from './Book'
import { coins, in_gold, SILVER, type Thing, things_in, worth } from './worth'

/** What a run of a stage brings is worth so many times its stamina at most: heroes grow by it, and it can't be sold. */
const GROWTH = 6.5
/** The first silver of a day is worth so many times its price at most. */
const FIRST_SILVER = 2.5

const drops_of = ({ RaidBonusID, RaidBonusExp, UIreward1 }: Row): Thing[] => [
  ...things_in(RaidBonusID),
  ...things_in(RaidBonusExp),
  { ...coins(UIreward1), num: 1 },
]

/** Gold for a point of stamina, where it is cheapest. */
function stamina_price(book: Book): number {
  const refills = book.rows('TILIPRICE').map(({ jiage }) => Number(jiage) / REFILL)
  const cake = worth(book, OZ_ITEM.kyu) / Number(book.find('EQUIP', OZ_ITEM.kyu)?.Vitality)
  return Math.min(...refills, cake)
}

function check_stages(book: Book): void {
  const point = stamina_price(book)
  for (const stage of book.rows('STAGE').filter(({ KeyStage, VitalityCost }) => KeyStage && VitalityCost)) {
    const price = point * Number(stage.VitalityCost)
    const drops = drops_of(stage)
    const value = drops.reduce((sum, thing) => sum + in_gold(book, thing), 0)
    const silver = drops.reduce((sum, { id, num }) => sum + num * Number(book.find('EQUIP', id)?.Sellprice ?? 0), 0)
    if (value > GROWTH * price)
      book.fault('STAGE', stage, `brings ${value} gold's worth for stamina that costs ${price.toFixed(0)}`)
    if (silver > price * SILVER)
      book.fault(
        'STAGE',
        stage,
        `drops what sells for ${silver} silver, and takes stamina for ${price.toFixed(0)} gold`,
      )
  }
}

function check_silver_purchases(book: Book): void {
  const [first] = book.rows('GOLDHAND')
  for (const level of book.rows('LEVEL')) {
    const bought = (Number(level.MidasMoney) * Number(first?.Yield1)) / SILVER
    if (bought > FIRST_SILVER * Number(first?.Price))
      book.fault('LEVEL', level, `buys silver for ${bought} gold with ${first?.Price}`)
  }
}

/** What becomes a piece of any spirit, hero or embodiment, by their tables. */
const ANY: Readonly<Record<string, (row: Row) => number>> = {
  ELF: ({ Talent }) => (Number(Talent) > EARTHLY ? OZ_ITEM.cswxyp : OZ_ITEM.wxyp),
  HERO: () => OZ_ITEM.smhpo,
  HUASHENFZ: () => OZ_ITEM.hshp,
}

/** It costs as much as the dearest of them. */
function check_pieces(book: Book): void {
  for (const [table, any_of] of Object.entries(ANY))
    for (const row of book.rows(table)) {
      const any = any_of(row)
      const piece = worth(book, row.equip_id)
      const price = worth(book, any)
      if (piece > price)
        book.fault('EQUIP', book.find('EQUIP', any), `costs ${price}, and becomes a piece that costs ${piece}`)
    }
}

/** Nobody buys things to sell them. */
function check_sales(book: Book): void {
  for (const item of book.rows('EQUIP')) {
    const price = worth(book, item.id)
    if (price && Number(item.Sellprice) > price * SILVER)
      book.fault(
        'EQUIP',
        item,
        `costs ${price} gold, and sells for ${item.Sellprice} silver: ${price * SILVER} at most`,
      )
  }
}

export function check_supplies(book: Book): void {
  check_stages(book)
  check_silver_purchases(book)
  check_pieces(book)
  check_sales(book)
}
