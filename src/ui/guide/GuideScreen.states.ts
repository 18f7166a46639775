import { AppConfig } from '#core/config/AppConfig'
import type { GuideStep } from '#core/guide/steps'
import { stand_in } from '#core/testing'
import { renew_layers } from '#core/views/layers'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import type { States } from '#engine/skin/States'
import { MainScreen } from '#ui/home/MainScreen'
import { home_world } from '#ui/home/specimens'
import { GuideScreen } from './GuideScreen'

const STEP = { scene: 'MainScreen', offset: '', msg_pos_offset: '', yuyin: '', wait: '', res: 'mnan195_png' }

/** The home screen behind the mask. */
const at =
  (touchrect: string, msg: string, more?: Partial<GuideStep>): (() => Promise<DisplayNode>) =>
  async () => {
    await home_world({ lit: ['sign'] })
    AppConfig.CURR_SCENE_ID = 'MainScreen'
    stand_in('GuideProxy', { c_step: { ...STEP, touchrect, msg, ...more }, check_open_model: () => true })
    const { _screen_g, _guide_g, mask_g } = renew_layers()
    const stage = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
    for (const layer of [_screen_g, _guide_g]) stage.addChild(layer)
    // The home screen goes in before the mask, which looks for its control there.
    _screen_g.addChild(new MainScreen(undefined))
    mask_g.addChild(new GuideScreen())
    return stage
  }

/**
 * The last one names the view itself rather than a control in it.
 */
export const states: States = {
  chip: at('s|top_ui|purse_g', '左边元宝，中间银两，右边紫金。'),
  name: at('s|top_ui|name_g', '这是陛下的名牌。往后谁报错了您的名字，我替您吼回去！'),
  row: at('s|view_list|sign', '每天来点个卯，御膳房就给您留一份。'),
  foot: at('s|acty_g', '街上有什么热闹，都写在这块牌子上。'),
  view: at('s|this', '那……咱们走吧？'),
}
