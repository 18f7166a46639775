import type { Handlers } from '../define'
import { wilds } from '../wilds'
import { army } from './wild_army'

export const handlers: Handlers = {
  CS_HY_MAIN: (_, { player }) => ({ mygy: wilds(player).guoyun, ds_num: 0, gj_info: army(player) }),
}
