import type { Handlers } from '../define'
import { rows } from '../rows'
import { corner } from '../World'
import { profile } from './login'

/** Her heroes: the first ones that the table names, a few more with each level. */
export const heroes = corner('heroes', (player) => {
  const { user_lv } = profile(player)
  const kinds = rows('HERO').filter(({ UnitType }) => UnitType === 'Hero')
  return kinds.slice(0, 3 + Math.floor(user_lv / 2)).map((kind, index) => ({
    id: index + 1,
    mid: kind.id,
    level: Math.max(1, user_lv - index),
    exp: 0,
    quality: Math.max(1, Math.floor(user_lv / 6) - (index % 3)),
    star: Number(kind.InitialStars) + (index % 2),
    equip: [] as number[],
    equip_gem: [] as object[],
    skin: '',
    use_skin: 0,
    battle_image: '',
    talent_star: 0,
    battle_soul: {},
    soul_beast: {},
    practice: {},
    nine_word: Array<number>(9).fill(0),
    skill_info: {},
  }))
})

/** Lineup id > hero record ids. */
const lineups = corner(
  'lineups',
  (player): Record<string, number[]> => ({
    1: heroes(player)
      .slice(0, 6)
      .map(({ id }) => id),
  }),
)

export const handlers: Handlers = {
  CS_HERO_INFO: (_, { player }) => ({ data: heroes(player) }),

  CS_QUEUE_INFO({ team_id }, { player }) {
    const known = Object.entries(lineups(player)).map(([id, team]) => ({ team_id: Number(id), team }))
    return { team_id: Number(team_id), data: known }
  },

  CS_SAVE_QUEUE({ team_id, team }, { player }) {
    const asked = String(team).split('|').map(Number)
    if (!asked.every((id) => heroes(player).some((hero) => hero.id === id))) return { state: 0 }
    lineups(player)[String(team_id)] = asked
    return { state: 1, team_id: Number(team_id), team: asked }
  },
}
