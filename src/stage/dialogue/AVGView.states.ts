/*
 * Describes dialogues at chosen moments, each as a parameter for AVGView and a walk to the line
 * wanted. `after` waits and taps once for each line to pass, waits again, and then does what the
 * state adds.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_AVG } from '#core/names/stage'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'
import type { DialogueParam } from '../state/scripts/param'

/** A dialogue after so many lines, each written whole. */
const after = (lines: number, param: DialogueParam | (() => DialogueParam), then?: (game: Game) => Promise<unknown>) =>
  member('AVGView', {
    param,
    async walk(game) {
      for (let line = 0; line < lines; line++) {
        // Long enough for the opening names (1600 ms) or a skill's banner (1900 ms) to be over;
        // until then a tap does nothing.
        await game.pass(3500)
        await game.tap('tap_r')
      }
      await game.pass(3500)
      await then?.(game)
    },
  })

const stage = { type: OZ_AVG.FB, id: 1 }
const child = { id: '1', name: '沈小棠', avatar: '11101', zhuangtai: 1, meili: 86 }

function summons(): DialogueParam {
  // Read when the function is called, not when the module loads. A made-up record stands in if the
  // palace has nobody.
  const [cd] = Object.values(retrv('PalaceProxy').mn_d)
  const skill = [{ id: 6, 6: { alreadyDrop: 3 }, awards: [{ type: 4, id: 901, shuliang: 2 }] }]
  return { type: OZ_AVG.SHQ, cd: cd ?? { mid: 302, name: '谢同尘', status: 0 }, pet: 1, skill }
}

export const states: States = {
  narrator: after(0, stage),
  me: after(2, stage),
  boss: after(1, { type: OZ_AVG.FB, id: 8 }),
  branch: after(1, { type: OZ_AVG.GUIDE, api: { value: '1' } }),
  review: after(5, stage, (game) => game.tap('review_b')),
  banner: after(1, summons, async (game) => {
    await game.touch('tap_r')
    // A banner slides in for 300 ms and stays for 1300, so at 1400 it stands still.
    await game.pass(1400)
  }),
  award: after(3, summons),
  question: after(0, { type: OZ_AVG.ZNXG, cd: child, xuanze: 1 }),
  spirit: after(0, {
    type: OZ_AVG.ZY,
    id: 1,
    state: 'init',
    elf_id: 60001,
    uname: '墨团',
    role_p: 'role60001_png',
    diamond: 60,
  }),
  temple: after(0, { type: OZ_AVG.TP, cd: 2 }),
  captive: after(5, { type: OZ_AVG.LDZN, res: 2, user: { name: '北境女王' }, info: child }),
}
