/*
 * Routes the wardrobe's messages and one local notice to the methods of ClothesProxy that handle
 * them. It keeps no state.
 */
import type { Command } from '#core/facade/commands'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'

/**
 * Looked up at each message, so the proxy need not exist when this module loads.
 */
const wardrobe = () => retrv('ClothesProxy')

export const ClothesCommand: Command = {
  // One reply feeds two parts: the worn clothes first, then the pets.
  [OZ_NETS.SC_CLOTH_DRESSED]: (reply) => {
    wardrobe().init_dressed_clothes(reply)
    wardrobe().init_cloth_pet(reply)
  },
  [OZ_NETS.SC_CLOTH_GET_BY_TYPE]: (reply) => wardrobe().init_clothes(reply),
  [OZ_NETS.SC_CLOTH_ADD]: (reply) => wardrobe().add_cloth(reply),
  [OZ_NETS.SC_CLOTH_REPLACE_DRESSED]: (reply) => wardrobe().save_cloth(reply),
  [OZ_NETS.SC_CLOTH_SAVE_TZHUANG]: (reply) => wardrobe().save_clothtz_cb(reply),
  [OZ_NETS.SC_CLOTH_DELETE_TZHUANG]: (reply) => wardrobe().delete_clothtz_cb(reply),
  [OZ_NOTICE.CLOTHES_TAKE_CHANGE]: (change) => wardrobe().take_clothes_change(change),
  [OZ_NETS.SC_CLOTH_SHEZHI]: (reply) => wardrobe().set_cloth_flag(reply),
  [OZ_NETS.SC_BZHUANG_USE]: (reply) => wardrobe().use_bzhuang_card(reply),
  [OZ_NETS.SC_BZHUANG_INFO]: (reply) => wardrobe().init_bzhuang_data(reply),
}
