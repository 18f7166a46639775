import type { Handlers } from '../define'
import { corner } from '../World'

const sign = corner('sign', () => ({ month: '', days: [] as number[] }))

/** What the home screen asks at first, for a role that has not yet begun with these features. */
export const handlers: Handlers = {
  CS_SIGN_INFO(_, { player, now }) {
    const date = new Date((now + 8 * 3600) * 1000)
    const month = date.toISOString().slice(0, 7)
    const own = sign(player)
    if (own.month !== month) Object.assign(own, { month, days: [] })
    const day = date.getUTCDate()
    return { state: 1, count: own.days.length, has_sign: Number(own.days.includes(day)), day, bu_q: 0, box: [] }
  },

  CS_TOUXIANG_INFO: () => ({
    ex_avatar: [1, 2, 3],
    limit_avatar: [],
    head_frame: [],
    chat_bubble: [],
    title_info: [],
    scene: [1],
    space_scene: [1],
    noble_frame_info: [],
    grade_frame_info: [],
  }),
  CS_XXIU_INFO: () => ({ data: [], pick: {}, pickData: [], junzi_buy: 0 }),
  CS_XINWU_HERO_INFO: () => ({ keepsake: [], keepsake_select_data: [] }),
  CS_LINGYAO_INFO: () => ({ data: [], tips: 0, team_data: [] }),
  CS_INIT_SKILL: () => ({ num: 10, cold: 0, buy: 0, teyin: 0, rapt_total: [] }),
  CS_CHENGJIU_MAIN: () => ({ achievement_exp: 0, all_achievement: [], result: [] }),
  CS_LIBAO_INFO: () => ({ data: [] }),
  CS_PINGBI_LIST: () => ({ data: [] }),
  CS_YHYUAN_DATA: () => ({ data: [], full: 0, full_time: 0 }),
  CS_XUYUAN_INFO: () => ({ data: { level: 1, exp: 0, energy: 0 } }),
}
