import { ApiTool } from '#core/tables/ApiTool'

const MUTING = 2
const PER_LEVEL = 20 * 60

/** For how long a player of that VIP level may mute one of the other; 0 when she may not. */
export function mute_seconds(punisher_vip: number, target_vip: number): number {
  const right = ApiTool.getAPINode('LDVIPLIMIT', { type: MUTING, punisher_vip })
  return right && target_vip <= right.punished_vip ? PER_LEVEL * (punisher_vip - target_vip) : 0
}

/** What names a line of the world channel. */
export const ban_key = ({ user_id, time }: { user_id?: unknown; time?: unknown }): string => `${user_id}_${time}`
