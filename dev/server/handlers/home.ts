import type { Handlers } from '../define'

/** What the home screen asks at first, for a role that has not yet begun with these features. */
export const handlers: Handlers = {
  CS_XINWU_HERO_INFO: () => ({ keepsake: [], keepsake_select_data: [] }),
  CS_CHENGJIU_MAIN: () => ({ achievement_exp: 0, all_achievement: [], result: [] }),
  CS_LIBAO_INFO: () => ({ data: [] }),
  CS_YHYUAN_DATA: () => ({ data: [], full: 0, full_time: 0 }),
}
