import type { Command } from '#core/facade/commands'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'

const wardrobe = () => retrv('ClothesProxy')

export const ClothesCommand: Command = {
  [OZ_NETS.SC_CLOTH_DRESSED]: (reply) => {
    wardrobe().init_dressed_clothes(reply)
    wardrobe().init_follower(reply)
  },
  [OZ_NETS.SC_PET_INFO]: (reply) => wardrobe().init_pets(reply),
  [OZ_NETS.SC_BZHUANG_INFO]: (reply) => wardrobe().init_bzhuang_data(reply),
}
