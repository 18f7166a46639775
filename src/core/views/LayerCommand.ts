/*
 * Turns notices into calls on the layer manager, the engine's touch switch, the guide mask and the
 * top layer. What is to be opened passes through the manager's queue, and LOAD_COMPLETE hands the
 * loaded order back, which opens it and lets the next one start.
 */
import type { Command } from '#core/facade/commands'
import { remove_guide, set_guide_show, show_guide } from '#core/guide/mask'
import { OZ_NOTICE } from '#core/names/notices'
import { app } from '#engine/app'
import { LayerManager, opening } from './LayerManager'
import { show_tip, show_top_ui } from './top'

export const LayerCommand: Command = {
  [OZ_NOTICE.POP_VIEW]: (order) => LayerManager.pre_pop(order),
  [OZ_NOTICE.CLOSE_POP]: (name) => LayerManager.closePop(name),
  [OZ_NOTICE.SCENE_CHANGE](to) {
    if (!to) LayerManager.back()
    else if (typeof to === 'string') LayerManager.pre_screen(to)
    else LayerManager.pre_screen(to.sname, to.param)
  },
  [OZ_NOTICE.SCENE_BACK]: () => LayerManager.back(),
  [OZ_NOTICE.LOAD_COMPLETE]: (order) => LayerManager.loaded(order),
  // The order is spread last, so a `why` of its own replaces the cause of this moment.
  [OZ_NOTICE.WAIT_POP]: (order) => LayerManager.in_turn({ why: opening(), ...order }),
  [OZ_NOTICE.SWITCH_TOPTIPUI]() {
    const bar = LayerManager._top_g.getChildByName('TopTipUI')
    if (bar) bar.visible = !bar.visible
  },
  [OZ_NOTICE.SET_GAME_TOUCH](free) {
    app.touch.enabled = free
  },
  [OZ_NOTICE.SHOW_GUIDE]: show_guide,
  [OZ_NOTICE.SET_GUIDE_SHOW]: set_guide_show,
  [OZ_NOTICE.REMOVE_GUIDE]: remove_guide,
  [OZ_NOTICE.SHOW_TOP_UI]: show_top_ui,
  [OZ_NOTICE.SHOW_TIP]: (data) => show_tip(data as object),
}
