/*
 * Keeps the gems chosen as materials for each recipe and carries out the server's answers to
 * composing, copying and infusing. A refusal maps to a text key; a success spends the book or the
 * items, removes the gems or treasures that were used up, and has the views updated. Choices are
 * stored as bare gem ids, so they can go stale, and get_craft_select sorts those out on reading.
 */
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { keyed } from '#core/keyed'
import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { awards } from '#core/tools/awards'
import { checks } from '#core/tools/checks'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'
import type { ViewName } from '#core/views/names'
import { gem_composing, gem_copying, treasure_composing, treasure_infusing } from './outcomes'
import { book_of, candidates, gem_slots, recipe_of, recipes_for } from './recipes'

/**
 * The handlers know only what was made, so the recipe is looked up from that; the first match
 * counts, and num of its book are spent. Returns the recipe's id, or undefined without a match, in
 * which case nothing is spent.
 */
const spend_book = (type: number, target: number, num: number): number | undefined => {
  const [row] = recipes_for(type, target)
  if (row) spend_items([item(book_of(row).id, num)])
  return row?.id
}

/** What has been made waits for the effect that its scene plays, or is shown at once when she has left that. */
export function show_made(scene: ViewName, play: () => void): void {
  if (checks.check_view_state(scene)) play()
  else fronts.notice(OZ_NOTICE.SHOW_AWARD)
}
const show_composed = (): void =>
  show_made('GemMixScreen', () => fronts.fresh_view({ type: 'show_ani' }, 'GemMixScreen'))

/** What she has chosen as materials, and what becomes of them. */
export class Compose {
  /** Recipe > slot, from 1 on > the gem that is chosen for it. */
  craft_select: Record<string, Record<string, number>> = keyed()

  /** Without those that have changed since, so that they no longer fit. */
  get_craft_select(recipe: number): Readonly<Record<string, number>> {
    const row = recipe_of(recipe)
    const slots = row ? gem_slots(row) : []
    // Slots count from 1 and shapes from 0, so slot 1 is checked against slots[0]. A choice drops
    // out when its gem is gone or worn, when the recipe has no such slot, or when the gem no
    // longer suits the shape.
    const fits = ([slot, id]: [string, number]): boolean => {
      const gem = retrv('HeroProxy').gem_info[id]
      const shape = slots[Number(slot) - 1]
      return !!gem && !!shape && !gem.mid && candidates(shape, [gem]).length > 0
    }
    // The result is a new object; craft_select itself keeps the stale entries until they are
    // replaced or cleared.
    return Object.fromEntries(Object.entries(this.craft_select[recipe] ?? {}).filter(fits))
  }

  /** Each gem fills one slot; with 0 the slot is empty again. */
  choose_material(recipe: number, slot: number, id: number): void {
    this.craft_select[recipe] ??= {}
    if (id) this.craft_select[recipe][slot] = id
    else delete this.craft_select[recipe][slot]
    state_changed()
  }

  clean_craft_select(recipe: number): void {
    delete this.craft_select[recipe]
  }

  /** The gem is gone, or somebody wears it. */
  unchoose_material(id: number): void {
    // The same gem can be chosen under several recipes, so the search covers them all. Object.keys
    // lists the slots beforehand, which allows deleting inside the loop.
    for (const slots of Object.values(this.craft_select))
      for (const slot of Object.keys(slots)) if (slots[slot] === id) delete slots[slot]
  }

  gemcs_hc = answer<'SC_GEMCS_HC'>({
    [gem_composing.bad]: 'err01',
    [gem_composing.bad_1]: 'err01',
    [gem_composing.worn]: 'gemmix20',
    [gem_composing.short]: 'gemmix21',
    [gem_composing.too_poor]: 'p0036',
    [gem_composing.no_book]: 'gem111.1',
    [gem_composing.done]: ({ g_id, num, del_je }) => {
      if (!Array.isArray(del_je)) return
      const recipe = spend_book(itemtype.GEM, g_id, num)
      retrv('HeroProxy').drop_gem(...del_je.map(({ g_inc_id }) => g_inc_id))
      // The materials of this recipe are used up, so its choices go as a whole. Those of other
      // recipes stay.
      if (recipe) this.clean_craft_select(recipe)
      show_composed()
    },
  })

  gem_copy = answer<'SC_GEM_COPY'>({
    [gem_copying.bad]: 'gemcopy11.1',
    [gem_copying.unknown]: 'gemcopy11.2',
    [gem_copying.unfit]: 'gemcopy11.3',
    [gem_copying.short]: 'gemcopy11.4',
    [gem_copying.done]: [
      'gemcopy11.0',
      ({ gem_id, need }) => {
        if (!gem_id) return
        fronts.close_pop('GemCSCopyAlert')
        fronts.pop_view('GemCSCopySuccAlert', { gem_id })
        // Entries whose id is 0 or missing name no item and are left out of the spending.
        spend_items(awards.arr2cost(need).filter(({ id }) => id))
      },
    ],
  })

  zhenbao_mix = answer<'SC_ZHENBAO_MIX'>({
    [treasure_composing.bad]: 'gem110.0',
    [treasure_composing.short]: 'gem110.2',
    [treasure_composing.no_book]: 'gem110.3',
    [treasure_composing.done]: [
      'gem110.1',
      ({ j_id, num, del_je }) => {
        if (!Array.isArray(del_je)) return
        spend_book(itemtype.ZHENBAO, j_id, num)
        // Treasures are keyed by instance and kind: instance 7 of kind 3 is 7_3. An entry without
        // num counts as one.
        for (const spent of del_je)
          retrv('HeroProxy').del_zhenbao_by_id(`${spent.j_inc_id}_${spent.j_id}`, spent.num ?? 1)
        show_composed()
      },
    ],
  })

  /** A treasure has become one of the next quality. */
  zhenbao_fs = answer<'SC_ZHENBAO_FS'>({
    [treasure_infusing.bad]: 'gemfs08.0',
    [treasure_infusing.unknown]: 'gemfs08.1',
    [treasure_infusing.short]: 'gemfs08.2',
    [treasure_infusing.done]: [
      'gemfs08.3',
      ({ need, back_id, back_inc_id }) => {
        if (!Array.isArray(need)) return
        const heroes = retrv('HeroProxy')
        spend_items(awards.arr2cost(need))
        // The list can mix items with treasures; the latter have to be removed one by one under
        // their joined key.
        for (const { type, id, j_inc_id, num } of need)
          if (type === itemtype.ZHENBAO) heroes.del_zhenbao_by_id(`${j_inc_id}_${id}`, num ?? 1)
        const data = { id: back_inc_id, j_id: back_id }
        fronts.fresh_view({ type: 'fs', data }, 'GemFSUI')
      },
    ],
  })
}
