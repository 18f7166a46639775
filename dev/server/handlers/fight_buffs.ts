/*
 * Reports the player's running buffs from two sources, replacing each absolute end with the time
 * remaining and marking every entry with its source.
 */
import type { Handlers } from '../define'
import { child_skills, running_buffs } from '../racial_skills'

export const handlers: Handlers = {
  CS_GET_FIGHT_BUFF(_, { player, now }) {
    const told = <Buff extends { end: number }>({ end, ...buff }: Buff) => ({ ...buff, time: end - now })
    const fight = child_skills(player, now).map((buff) => ({ ...told(buff), temp: 'skill' as const }))
    const racial_fight = running_buffs(player, now).map((buff) => ({ ...told(buff), temp: 'racial' as const }))
    return { skill_buff: { fight, racial_fight } }
  },
}
