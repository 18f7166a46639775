/*
 * Sample states of the level and unlock views, seen by a player at level 4 with the second reward
 * in her log.
 */
import { stand_in } from '#core/testing'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { States } from '#engine/skin/States'
import { open_content } from '#ui/testing'
import { HuangBangAlert } from './HuangBangAlert'
import { HuangBangScreen } from './HuangBangScreen'
import { UserLVUpAlert } from './UserLVUpAlert'

const early =
  (make: () => DisplayNode): (() => Promise<DisplayNode>) =>
  async () => {
    await open_content('HBANG STAGE TAIMIAO')
    stand_in('GameProxy', { user_lv: 4, tg_stage_id: 5, tg_jying_stage: 0, user_xlv: 0, hbang_log: [2], user_info: {} })
    return make()
  }

const awards = [
  { type: 2, id: 0, num: 20 },
  { type: 4, id: 901, num: 4 },
]

/**
 * From level 2 to 5 the alert names what opens at 3, 4 and 5 and shows +90 stamina.
 */
export const states: States = {
  level: early(() => new UserLVUpAlert({ oldlv: 36, newlv: 37, oldtl: 74, newtl: 104 })),
  opened: early(() => new UserLVUpAlert({ oldlv: 2, newlv: 5, oldtl: 1280, newtl: 1370 })),
  board: early(() => new HuangBangScreen()),
  reward: early(() => new HuangBangAlert({ awards, kaiqi: true, yling: false })),
}
