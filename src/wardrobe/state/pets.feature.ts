/*
 * Adds the pets' part of `ClothesProxy`, as a type and as state, and routes the pet replies to its
 * methods. When an item changes that a `CATMAIN` row names in its `craft`, `check_pet_red` runs,
 * as it does from `look`. Until `getAPI2` yields that table, no item counts as one for pets.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { PetGrowth } from './PetGrowth'

declare module './ClothesProxy' {
  interface ClothesProxy extends PetGrowth {}
}

/**
 * Fetched at each call, so that the proxy is not yet needed while this module loads.
 */
const wardrobe = () => retrv('ClothesProxy')

/** Is a pet made of it? */
const is_for_pets = (item: number): boolean =>
  !!ApiTool.getAPI2('CATMAIN') &&
  ApiTool.getAPI('CATMAIN').some(({ craft }) => awards.get_award(craft).some(({ id }) => Number(id) === item))

export const feature: Feature = {
  state: { ClothesProxy: () => new PetGrowth() },
  command: {
    [OZ_NETS.SC_PET_INFO]: (reply) => wardrobe().init_pets(reply),
    [OZ_NETS.SC_PET_JS]: (reply) => wardrobe().pet_js(reply),
    [OZ_NETS.SC_PET_LV]: (reply) => wardrobe().pet_lv(reply),
    [OZ_NETS.SC_PET_CZ]: (reply) => wardrobe().pet_cz(reply),
    [OZ_NETS.SC_PET_ZZ]: (reply) => wardrobe().pet_zz(reply),
    [OZ_NETS.SC_PET_EC]: (reply) => wardrobe().pet_ec(reply),
    [OZ_NETS.SC_PET_HC]: (reply) => wardrobe().pet_hc(reply),
    [OZ_NETS.SC_PET_GS]: (reply) => wardrobe().pet_gs(reply),
    [OZ_NETS.SC_PET_LQ]: (reply) => wardrobe().pet_claimed(reply),
  },
  once: { [OZ_NETS.CS_PET_INFO]: 'never' },
  things: [{ ids: is_for_pets, changed: () => wardrobe().check_pet_red() }],
  look: () => retrv('ClothesProxy').check_pet_red(),
}
