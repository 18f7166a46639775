/*
 * Sets up the partner screen twice for one hero, as she begins and with partners seated.
 */
import { member } from '#dev/member/member'
import { hero_of, lineups } from '#dev/server/handlers/heroes'
import type { States } from '#engine/skin/States'

const MID = 183

export const states: States = {
  begun: member('HeroZhuZhanScreen', { who: 'top1', param: { mid: MID } }),
  partners: member('HeroZhuZhanScreen', {
    who: 'top1',
    param: { mid: MID },
    // The field covers each kind of place: two filled, one empty and one locked.
    prepare: ({ player }) => {
      lineups(player)[1] = [hero_of(player, { mid: MID })?.id ?? 0]
      Object.assign(hero_of(player, { mid: MID }) ?? {}, {
        resonance_field: { 1: 111, 2: 113, 3: 0, 4: -1 },
        resonance_level: 8,
      })
    },
  }),
}
