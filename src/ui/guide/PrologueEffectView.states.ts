/*
 * Catches the prologue 1500 ms into its 1800 ms dawn, before full brightness.
 */
import { member } from '#dev/member/member'

export const states = {
  dawn: member('PrologueEffectView', { param: {}, walk: (game) => game.pass(1500) }),
}
