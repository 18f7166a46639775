/*
 * Applies the server's answers about pets: activating, raising, resetting, assisting, crafting and
 * following. Most changes to a record go through raise, which settles the cost, writes the fields
 * and has the red dots checked again. The pets themselves live in ClothesProxy. check_pet_red
 * works out the dots for each pet in the CATMAIN table from its record and from what can be
 * afforded or stepped up.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { can_step } from '#core/growth/ladder'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { assist } from './assist'
import { pet_craft, pet_favour, pet_levels } from './companions'
import {
  pet_awakening,
  pet_finds_claim,
  pet_following,
  pet_grace,
  pet_growth,
  pet_help,
  pet_making,
  pet_reset,
} from './outcomes'
import type { ClothPetRecord } from './Pets'

const wardrobe = () => retrv('ClothesProxy')

/** Whoever has this hero may activate pets. */
export const PET_KEEPER = 565
/** Tabs that have red dots. */
const LEVEL = 0
const FAVOUR = 3

/**
 * For a pet that she does not have it returns false and touches nothing, not even the cost, and
 * callers use that to skip what follows. The dots come last because they depend on the level and
 * grace_unlock written just before.
 */
function raise(id: Id, fields: Partial<ClothPetRecord>, need?: Parameters<typeof awards.check_xh>[0]): boolean {
  const pet = wardrobe().pets[id]
  if (!pet) return false
  awards.check_xh(need)
  Object.assign(pet, fields)
  wardrobe().check_pet_red()
  return true
}

function activated({ pet_id, need }: Replies['SC_PET_JS']): void {
  if (!raise(pet_id, { level: 1 }, need)) return
  retrv('HeroProxy').addzl()
}

/**
 * Makes a handler that only refreshes the view with the given state and leaves the records alone.
 */
const told =
  (is_assist: number) =>
  ({ pet_id }: Replies['SC_PET_ZZ']): void => {
    if (pet_id) fronts.fresh_view({ is_assist }, 'ClothesPetSJAlert')
  }

const tell_craft = entry_by_state('pet23')

/** What becomes of her pets. */
export class PetGrowth {
  readonly pet_js = answer<'SC_PET_JS'>({
    [pet_awakening.done]: activated,
    [pet_awakening.no_pet]: 'pet06',
    [pet_awakening.done_2]: activated,
    [pet_awakening.no_keeper]: 'pet04',
    [pet_awakening.short]: 'pet07',
  })

  readonly pet_lv = answer<'SC_PET_LV'>({
    [pet_growth.done]: ({ pet_id, level, need }) => {
      // The level is tested first, so that a missing one or 0 never reaches raise and nothing is
      // paid.
      if (!level || !raise(pet_id, { level }, need)) return
      retrv('HeroProxy').addzl()
    },
    [pet_growth.no_pet]: 'pet06',
    [pet_growth.bad]: 'err01',
    [pet_growth.top]: 'scfy127',
    [pet_growth.capped]: 'train20.1',
    [pet_growth.short]: 'scfy125',
  })

  /** What was paid comes back as a reward. */
  readonly pet_cz = answer<'SC_PET_CZ'>({
    [pet_reset.done]: (_, { request: { pet_id = 0 } }) => {
      // Back to 1 and not to 0, since 0 marks a pet that is not yet activated. No cost is passed
      // on, and the id comes from the request.
      if (raise(pet_id, { level: 1 })) retrv('HeroProxy').addzl({ add: false })
    },
    [pet_reset.no_pet]: 'pet06',
    [pet_reset.needless]: 'pet05',
  })

  readonly pet_zz = answer<'SC_PET_ZZ'>({
    // This outcome alone changes who assists. The outcomes helps and rests below just refresh the
    // view, with 1 and 0.
    [pet_help.done]: (reply) => {
      if (!wardrobe().pets[reply.pet_id]) return
      assist(wardrobe().pets, reply.pet_id, reply.is_assist)
      told(reply.is_assist)(reply)
    },
    [pet_help.no_pet]: 'pet06',
    [pet_help.no_pet_2]: 'pet06',
    [pet_help.helps]: told(1),
    [pet_help.rests]: told(0),
  })

  readonly pet_ec = answer<'SC_PET_EC'>({
    [pet_grace.bad]: 'err01',
    [pet_grace.done]: ({ id, need }) => {
      if (!raise(id, { grace_unlock: 1 }, need)) return
      fronts.pop_view('ClothesPetJSSuccAlert', { id })
    },
    [pet_grace.no_pet]: 'pet06',
    [pet_grace.short]: 'yhy075',
    [pet_grace.short_4]: 'pet31',
  })

  readonly pet_hc = answer<'SC_PET_HC'>({
    other: tell_craft,
    [pet_making.done]: (reply) => {
      const { id, cost } = reply
      if (!id) return
      awards.check_xh(awards.get_award(cost))
      // Told not to show the reward, because the result popup below announces the pet instead.
      wardrobe().get_pet({ pet_id: id }, false)
      fronts.close_pop('ClothesPetJFAlert')
      fronts.pop_view('SpaceWingRes', { new: 1, type: 'pet', id })
      tell_craft(reply)
    },
  })

  /** It follows her from now on, and she sees it beside her, unless she has gone elsewhere. */
  readonly pet_gs = answer<'SC_PET_GS'>({
    [pet_following.nothing_chosen]: 'clothpet001',
    [pet_following.done]: ({ pet_id, position, pet_lq }) => {
      if (!wardrobe().pets[pet_id]) return
      wardrobe().follow(pet_id, position)
      // The finds change together with the follower, since pet_lqnum counts them by the CATFOLLOW
      // row of the current pet.
      wardrobe().set_pet_lq(pet_lq)
      fronts.scene_change('NHZhuangBanScreen')
    },
    [pet_following.no_pet]: 'clothpet016',
  })

  readonly pet_claimed = answer<'SC_PET_LQ'>({
    [pet_finds_claim.nothing]: 'pet_no_finds',
    [pet_finds_claim.done]: ({ pet_lq }) => wardrobe().set_pet_lq(pet_lq),
  })

  /** It comes to her with levels that it has reached elsewhere. */
  pet_learns(pet_id: number, level: number): void {
    if (raise(pet_id, { level })) retrv('HeroProxy').addzl()
  }

  /** She has won one; `show` says so. */
  get_pet({ pet_id }: { pet_id: number }, show = true): void {
    wardrobe().add_pet(pet_id)
    wardrobe().check_pet_red()
    if (show) fronts.pop_view('PRewardAlert', { item: [{ type: itemtype.MM, id: pet_id, num: 1 }] })
  }

  /** The levels of all her pets together. */
  get_pettlv(pets: readonly Pick<ClothPetRecord, 'level'>[] = Object.values(wardrobe().pets)): number {
    // Levels 2 and 5 give 7, and no pets give 0. Other pets than hers can be passed in.
    return pets.reduce((sum, { level }) => sum + level, 0)
  }

  check_pet_red(): void {
    // The first answer may come before her heroes have.
    const heroes = find_proxy('HeroProxy')
    // Until both tables and the heroes are there, the dots stay as they are.
    if (!heroes || !['CATMAIN', 'CATLEVEL'].every((name) => ApiTool.getAPI2(name))) return
    const keeper = heroes.get_hero_by_mid(PET_KEEPER)
    for (const row of ApiTool.getAPI('CATMAIN')) {
      const pet = wardrobe().pets[row.id]
      // For pet 1002 the names are cloth_pet_yc1002_craft, cloth_pet_yc1002_0 and
      // cloth_pet_yc1002_3. All three are set on each run, lit or not, so that a dot does not
      // outlast its reason.
      const light_tab = (tab: number | 'craft', lit: unknown): void => light(`cloth_pet_yc${row.id}_${tab}`, lit)
      // Crafting concerns pets that she lacks, the two tabs below those that she has.
      light_tab('craft', !pet && can_step(pet_craft(row), 0))
      // Lit for activation only: from level 1 on, this dot stays dark however much she could raise
      // the pet.
      light_tab(LEVEL, keeper && pet?.level === 0 && can_step(pet_levels(row.id), 0))
      light_tab(FAVOUR, pet && !pet.grace_unlock && can_step(pet_favour(row), 0))
    }
  }
}
