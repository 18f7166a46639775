/*
 * Declares preview states of the assistants screen for the member old1: spirit 1 with two
 * assistants, on its first tab and on the one tapped as UR, and spirit 3 unprepared.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { spirit_of } from '#dev/server/spirits'
import type { States } from '#engine/skin/States'

/**
 * Changes the player's record before the screen opens; if the spirit is missing, the assignment
 * falls on a throwaway object.
 */
const helped = ({ player }: Visit) => void Object.assign(spirit_of(player, 1) ?? {}, { assist_id: [7, 8] })

export const states: States = {
  divine: member('LYaoZhuZhanScreen', { who: 'old1', param: { lyao_info: { id: 1 } }, prepare: helped }),
  divine_earthly: member('LYaoZhuZhanScreen', {
    who: 'old1',
    param: { lyao_info: { id: 1 } },
    prepare: helped,
    walk: (game) => game.tap('action_g > UR'),
  }),
  earthly: member('LYaoZhuZhanScreen', { who: 'old1', param: { lyao_info: { id: 3 } } }),
}
