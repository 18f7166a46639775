import type { Handlers } from '../define'
import { keepsakes } from '../keepsakes'

export const handlers: Handlers = {
  CS_XINWU_HERO_INFO: (_, { player }) => ({ keepsake: keepsakes(player), keepsake_select_data: [] }),
}
