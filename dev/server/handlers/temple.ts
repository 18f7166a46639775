import type { Handlers } from '../define'
import { highest_rank } from '../forts'
import { guardians } from './guardians'

export const handlers: Handlers = {
  CS_TEMPLE_MAIN(_, { player }) {
    const { beasts, clothes, forms, equipment } = guardians(player)
    return {
      real_xian_level: highest_rank(player),
      beast: beasts.map(({ id, ...beast }) => ({ ...beast, beast_id: id })),
      beast_cloth_info: clothes,
      beastHuanhuaData: forms,
      beastEquipData: equipment,
    }
  },
}
