import type { Handlers } from '../define'
import { running_buffs } from '../racial_skills'

export const handlers: Handlers = {
  CS_GET_FIGHT_BUFF(_, { player, now }) {
    const running = running_buffs(player, now)
    const racial_fight = running.map(({ end, ...buff }) => ({ ...buff, temp: 'racial' as const, time: end - now }))
    return { skill_buff: { fight: [], racial_fight } }
  },
}
