import type { Handlers } from '../define'

/** What the home screen asks at first, for a role that has not yet begun with these features. */
export const handlers: Handlers = {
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
  CS_XINWU_HERO_INFO: () => ({ keepsake: [], keepsake_select_data: [] }),
  CS_CHENGJIU_MAIN: () => ({ achievement_exp: 0, all_achievement: [], result: [] }),
  CS_LIBAO_INFO: () => ({ data: [] }),
  CS_PINGBI_LIST: () => ({ data: [] }),
  CS_YHYUAN_DATA: () => ({ data: [], full: 0, full_time: 0 }),
}
