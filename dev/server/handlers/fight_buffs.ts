import type { Handlers } from '../define'
import { buff_ends, steps } from '../racial_skills'
import { rows } from '../rows'

export const handlers: Handlers = {
  /** The second step of a racial skill is its buff. */
  CS_GET_FIGHT_BUFF(_, { player, now }) {
    const running = Object.entries(buff_ends(player)).filter(([, end]) => end > now)
    const racial_fight = running.flatMap(([id, end]) => {
      const row = rows('RACIALSKILL').find((each) => each.id === Number(id))
      if (!row) return []
      const [, type = 0] = steps(row.effectType)
      const [[, value2 = 0], [, value3 = 0]] = [steps(row.value2), steps(row.value3)]
      return { temp: 'racial' as const, type, time: end - now, value2, value3 }
    })
    return { skill_buff: { fight: [], racial_fight } }
  },
}
