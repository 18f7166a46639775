import { battle_mode } from '#core/battle/battle_mode'
import { check_pvp, get_fight_info } from '#core/battle/modes'
import type { LaunchRecord } from '#core/battle/record'

const { cmpvp, ldzz, temple, ghsecret, nianshou, kfjjc, zudui, zdcm } = battle_mode

/** From this VIP level on a battle of the mode may be skipped. */
const SKIP_FROM: Partial<Record<battle_mode, number>> = {
  [cmpvp]: Number.POSITIVE_INFINITY,
  [ldzz]: Number.POSITIVE_INFINITY,
  [temple]: Number.POSITIVE_INFINITY,
  [ghsecret]: 13,
  [nianshou]: 7,
}

/** Nobody keeps other players waiting, or leaves them when she is about to lose. */
const is_binding = (mode: battle_mode): boolean => [zudui, zdcm].includes(mode) || check_pvp(mode)

/** What the player is offered in a battle. */
export const controls_of = ({ mode, huifang }: Pick<LaunchRecord, 'mode' | 'huifang'>, vip: number) => ({
  speed: ![cmpvp, ldzz, ghsecret, nianshou].includes(mode) && (mode !== kfjjc || Boolean(huifang)),
  pause: Boolean(huifang) || !is_binding(mode),
  skip: vip >= (SKIP_FROM[mode] ?? 0),
  round: mode !== cmpvp,
})

/** The scene that the stage names last, else the mode's; by night, so that figures and effects shine before it. */
export function background_of({ mode, stage_data }: LaunchRecord): string {
  const scene = String(stage_data?.stage_info?.bg ?? '').match(/\b(s\d+|scene-\w+)$/)?.[0]
  return `${scene ? `${scene}_jpg` : get_fight_info(mode).zdbg}?time:night`
}
