/*
 * Names the situations in which the hive and its skill popup can be shown, each with the player it
 * needs.
 */
import { member } from '#dev/member/member'
import { garden } from '#dev/server/gardens'
import type { States } from '#engine/skin/States'

export const states: States = {
  hive: member('FChaoScreen'),
  rich: member('FChaoScreen', { who: 'top1' }),
  complete: member('FChaoScreen', {
    who: 'top1',
    // Changes the player's garden beforehand, so that the screen opens on a hive at 21,000.
    prepare({ player }) {
      garden(player).hive = 21_000
    },
  }),
  skill: member('FChaoSkillAlert', { who: 'top1' }),
  unlearnt: member('FChaoSkillAlert'),
}
