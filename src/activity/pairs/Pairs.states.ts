/*
 * Lists views of the pairing event that can be opened ready-made, each from a member and, where
 * needed, a change to the server's world and a walk of taps. States prepared with `free` begin
 * without a companion; the others take the member as it is.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { ties_of } from '#dev/server/ties'
import type { States } from '#engine/skin/States'

const RING = 1120

/** She has no companion, and so many rings. */
const free =
  (rings = 0) =>
  ({ world, player }: Visit): void => {
    // Drops the bond from each of her ties. The rings are set and not added to, so 0 wipes out
    // what she had.
    for (const { tie } of ties_of(world, player)) delete tie.companions
    bag(player)[RING] = rings
  }

export const states: States = {
  pairs: member('Acty153Screen', { who: 'act153' }),
  over: member('Acty153Screen', { who: 'act153_over' }),
  free: member('Acty153Screen', { who: 'act153', prepare: free() }),
  letters: member('Acty153Screen', { who: 'act153', prepare: free(), walk: (game) => game.tap('msg_b') }),
  proposal: member('Acty153Screen', {
    who: 'act153',
    prepare: free(),
    // Goes one tap further than `letters`.
    walk: (game) => game.tap('msg_b', 'Acty153Msg > 查看'),
  }),
  vow: member('Acty153Screen', {
    who: 'act153',
    prepare: free(),
    // Agreeing turns the popup of `proposal` into the vow.
    walk: (game) => game.tap('msg_b', 'Acty153Msg > 查看', 'Acty153Heart.yes_b'),
  }),
  ranking: member('Acty153Screen', { who: 'act153', walk: (game) => game.tap('rank_b') }),
  rings: member('Acty153Screen', { who: 'act153', prepare: free(), walk: (game) => game.tap('ring_b') }),
  rings_owned: member('Acty153Screen', {
    who: 'act153',
    prepare: free(1),
    // With the level reached and no companion, one ring makes `obstacle()` answer 1, so the pack
    // shows as locked.
    walk: (game) => game.tap('ring_b'),
  }),
  packets: member('Acty153HBScreen', { who: 'act153' }),
  packet: member('Acty153HBScreen', { who: 'act153', walk: (game) => game.tap('已领完') }),
}
