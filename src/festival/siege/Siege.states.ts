import { OZ_NETS } from '#core/names/nets'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

const who = 'act511'
const act_id = 511
const friends = { net: [{ t: OZ_NETS.CS_DNS_HELP_LIST, act_id }] }

export const states: States = {
  towers: member('ActySWJGMainScreen', { who }),
  allies: member('ActySWJGYZSelAlert', { who, param: friends }),
  help: member('ActySWJGYZAlert', { who, param: friends }),
  talents: member('ActySWJGXqAlert', { who, param: { type: 1 } }),
  tasks: member('ActySWJGAwardAlert', { who }),
  ranking: member('ActySWJGPHScreen', { who }),
  over: member('ActySWJGPHScreen', { who: 'act511_over' }),
}
