/*
 * Lists the states in which the task view and the sign-in alert can be opened for a look. Each one
 * names a view, a fixed time and, where needed, a preparation of the player or taps that lead
 * further.
 */
import { member } from '#dev/member/member'
import { deed } from '#dev/server/deeds'
import type { Visit } from '#dev/server/define'
import { profile } from '#dev/server/profile'
import type { States } from '#engine/skin/States'

/**
 * Months count from 0, so this is the 9th of March, at 15 o'clock local time.
 */
const epoch = new Date(2026, 2, 9, 15).getTime()

function busy(visit: Visit): void {
  for (const kind of ['fuben1', 'pick', 'level_up', 'skill_up'] as const) deed(visit, kind, 4)
}

/**
 * The void drops the profile that Object.assign returns, so that the preparation gives back
 * nothing.
 */
const first_day = ({ player }: Visit) => void Object.assign(profile(player), { user_lv: 1, tg_stage_id: 0 })

export const states: States = {
  tasks_first: member('TaskView', { epoch, prepare: first_day }),
  tasks: member('TaskView', { epoch, prepare: busy }),
  tasks_claimed: member('TaskView', {
    epoch,
    prepare: busy,
    // Starts from the same busy player as the state before it, then claims everything and confirms
    // two award windows in turn.
    walk: (game) => game.tap('一键领取', 'PRewardAlert.ok_b', 'PRewardAlert.ok_b'),
  }),
  sign: member('DailySignAlert', { epoch }),
  sign_missed: member('DailySignAlert', { epoch, walk: (game) => game.tap('sign_b', 'PRewardAlert.ok_b') }),
}
