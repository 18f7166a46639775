import { AppConfig } from '#core/config/AppConfig'

/** Pop-ups that both ladders share belong to the one whose screen lies below. */
export const on_empress = (): boolean => AppConfig.CURR_SCENE_ID === 'NHJJCMainScreen'
