/*
 * Checks the recipe and copy tables against the growth rules, then single recipes against known
 * results. The first two tests walk through all gem recipes: slots are turned into gem records,
 * which go back through the functions that judge materials. A table row that asks for more than a
 * gem can reach therefore fails here.
 */
import { expect, test } from 'vitest'
import { itemtype } from '#core/names/items'
import { by_rules, rows } from '#dev/server/rows'
import { GemTools } from './gem_tools'
import {
  candidates,
  copy_tests,
  fills,
  gem_slots,
  get_mfbook_type,
  heirs_of,
  inherited,
  mix_counts,
  recipe_of,
} from './recipes'
import { type GemRecord, gem_record } from './record'

const full = (equip_gem: number, id = equip_gem): GemRecord =>
  GemTools.full_grown(gem_record({ id, equip_gem }) as GemRecord)

test('every recipe can be filled with gems that grow so far, and so does every gem to copy', () => {
  by_rules(() => {
    for (const row of rows('GEM_MIX_CONFIG').filter(({ type }) => type === itemtype.GEM)) {
      const chosen = gem_slots(row).map(({ equip_gem = 40_515, ...grown }, place) => {
        const gem = Object.assign(gem_record({ id: place + 1, equip_gem }) as GemRecord, grown)
        // Caps are read after the slot's growth is applied, since the caps of level and talent
        // star depend on the star.
        const beyond = GemTools.get_gem_tarr(gem).filter((field) => gem[field] > GemTools.check_gem_max(gem, field))
        expect(beyond, `recipe ${row.id}`).toEqual([])
        return gem
      })
      expect(fills(row, chosen), `recipe ${row.id}`).toBe(true)
      expect(heirs_of(row, chosen), `recipe ${row.id}`).not.toEqual([])
    }
    for (const { equip_gem_id } of rows('GEMCSCOPY'))
      expect(copy_tests(equip_gem_id, full(equip_gem_id)).filter(({ met }) => !met)).toEqual([])
  })
})

test('a mixed gem is a material as it comes, so that one recipe leads to the next', () => {
  by_rules(() => {
    const recipes = rows('GEM_MIX_CONFIG').filter(({ type }) => type === itemtype.GEM)
    const made = recipes.map((row) => {
      const materials = gem_slots(row).map(({ equip_gem = 40_505, ...grown }) => gem_record({ equip_gem, ...grown }))
      // Only the first heir hands down its growth. Without one the new gem keeps the defaults of
      // its record.
      const [heir] = heirs_of(row, materials as GemRecord[])
      return gem_record({ equip_gem: row.equip_gem_inlay_id, ...(heir && inherited(heir)) }) as GemRecord
    })
    const next = recipes.flatMap(gem_slots).filter(({ equip_gem }) => made.some((gem) => gem.equip_gem === equip_gem))
    // Without this the next check would pass on an empty list, having compared nothing.
    expect(next.length).toBeGreaterThan(0)
    // A slot's fields are compared for equality, so a made gem has to match the asked growth
    // exactly; more of it doesn't help.
    expect(next.filter((slot) => !candidates(slot, made).length)).toEqual([])
  })
})

test('what a recipe takes', () => {
  by_rules(() => {
    const [own, wild, wings, high] = [1, 6, 7, 8].flatMap((id) => recipe_of(id) ?? [])
    // A missing row adds nothing to the list and the later ones move up, so at least the last name
    // is undefined.
    if (!own || !wild || !wings || !high) throw new Error('A recipe is missing')
    expect([own, wild, wings, high].map(get_mfbook_type)).toEqual([1, 2, 3, 4])
    // Its slots stand in an order of their own; only wings hand down.
    const materials = gem_slots(wings).map(({ equip_gem = 0 }) => full(equip_gem))
    expect(materials.map(({ type }) => type)).toEqual([1, 2, 5, 4, 3])
    expect(heirs_of(wings, materials).map(({ type }) => type)).toEqual([5])
    const mixed = { ...own, craft: '26#40505#1|26#40105#1' }
    expect(gem_slots(mixed).map(({ equip_gem }) => equip_gem)).toEqual([40_505, 40_105])

    // Any wings of the fifth quality, with four stars and all the levels that these allow.
    const [slot = {}] = gem_slots(wild)
    const raised = (equip_gem: number, level = 40) => gem_record({ equip_gem, star: 4, level }) as GemRecord
    // The first two pass though their kinds differ. The fourth is one level short, and the
    // full-grown one is refused too, because growth beyond the slot's is no match.
    const offered = [raised(40_505), raised(40_515), raised(40_105), raised(40_505, 39), full(40_505)]
    expect(candidates(slot, offered)).toEqual(offered.slice(0, 2))

    // 50105 refined to the fifth level, 50205 and two of 50501, with a book and 80000 silver.
    const pearls = recipe_of(24)
    const stack = (j_id: number, num: number, refine_level = 0, gem_id = 0) => ({
      id: j_id,
      j_id,
      num,
      refine_level,
      gem_id,
      refine_exp: 0,
    })
    const treasures = [
      stack(50_105, 9),
      stack(50_105, 3, 5),
      stack(50_205, 4),
      stack(50_501, 5),
      stack(50_501, 9, 0, 1),
    ]
    const owned = ({ type }: { type: number }) => (type === itemtype.YINBI ? 399_999 : 7)
    // Silver covers 399,999 / 80,000, rounded down to 4. Of the treasures, the refined 50105
    // suffice 3 times, 50205 4 times and 50501 only 5 / 2, so 2 times, and the least counts. The
    // nine unrefined 50105 and the nine 50501 set in a gem are left out.
    expect(pearls && mix_counts(pearls, owned, treasures)).toEqual({ book: 7, silver: 4, treasures: 2 })
  })
})
