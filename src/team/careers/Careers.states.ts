import { OZ_NETS } from '#core/names/nets'
import { Tools } from '#core/tools/Tools'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const who = 'act529'

const arrive = async (game: Game): Promise<undefined> => {
  Tools.enter_by({ t: OZ_NETS.CS_ZDTZ_INIT, act_id: 529 })
  await game.settle()
  Tools.close_pop('ActyTeamServer')
  await game.settle()
  return undefined
}

const skills = async (game: Game): Promise<void> => {
  await game.tap('技能')
}

export const states: States = {
  careers: member('ActyTeamRoleScreen', { who, param: arrive }),
  career_skills: member('ActyTeamRoleScreen', { who, param: arrive, walk: skills }),
  duels: member('ActyTeamCMWDJJAlert', { who, param: arrive }),
  pick: member('ActyTeamRoleSelect', { who, param: arrive }),
  mounts: member('ActyTeamZuoqiScreen', { who, param: arrive }),
  mount_preview: member('ActyTeamZuoqiYLAlert', { who, param: { id: 1 } }),
  mount_skills: member('ActyTeamZuoqiScreen', { who, param: arrive, walk: skills }),
}
