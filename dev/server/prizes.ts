import type { Awards, Ours } from '#core/tables/rows/cells'
import { send_mail } from './handlers/mail'
import type { Player } from './World'

/** What her place in an event's ranking gets, by mail. Each tier reaches down to the place `bottom`; 0 is no place. */
export function mail_prize(
  player: Player,
  event: string,
  rank: number,
  tiers: readonly { bottom: number; award: Ours<Awards> }[],
): void {
  const prize = rank && tiers.find(({ bottom }) => rank <= bottom)
  if (prize)
    send_mail(player, {
      title: event,
      text: `您在${event}中名列第${rank}，奖励请查收。`,
      award: String(prize.award ?? ''),
    })
}
