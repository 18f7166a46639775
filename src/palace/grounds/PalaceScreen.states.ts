/*
 * Opens the palace grounds in three situations: as they are, with the further palaces won, and
 * inside one of those.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { Tools } from '#core/tools/Tools'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'
import { conquer_districts } from './testing'

export const states: States = {
  usual: member('PalaceScreen'),
  signs: member('PalaceScreen', {
    who: 'top1',
    async walk(game) {
      conquer_districts()
      Tools.notice(OZ_NOTICE.CHECK_NEWMODULAR)
      await game.settle()
    },
  }),
  further: member('PalaceScreen', {
    who: 'top1',
    async walk(game) {
      conquer_districts()
      // The third mark makes PalaceScreen show `cxgsj_btn`; it is set before the notice because
      // that notice triggers the redraw.
      retrv('PalaceProxy').biaoji = [0, 0, 1, 0]
      Tools.notice(OZ_NOTICE.CHECK_NEWMODULAR)
      await game.tap('长乐宫')
    },
  }),
}
