/*
 * Hooks the bag into the frame: its state, its commands and two ways that lead the player to where
 * an item can be had.
 */
import type { Feature } from '#core/facade/feature'
import { get_way } from '#core/names/items'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { recipe_of } from '#core/system/recipes'
import { router } from '#core/system/router'
import { fronts } from '#core/tools/fronts'
import { in_screen } from '#core/tools/places'
import { PackCommand } from './PackCommand'
import { pack_proxy } from './PackProxy'

export const feature: Feature = {
  state: { PackProxy: pack_proxy },
  command: PackCommand,
  once: { [OZ_NETS.CS_PACK_TYPE_ITEM]: 'never' },
  ways: {
    // An item with a recipe opens the fusing pop-up for that very item; without one the player is
    // sent to the package screen.
    [get_way.fuse]: ({ s_id }) =>
      recipe_of(s_id) ? fronts.pop_view('EquipHechengAlert', s_id) : router.check_screen('PackageScreen'),
    [get_way.zyjdz]: in_screen('PackJXScreen', MODULE_NAME.gduo),
  },
}
