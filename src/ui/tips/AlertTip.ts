import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { call_external, callNative } from '#core/host/external'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { after_error } from '#core/net/neterror'
import { PreloadTool } from '#core/preload/PreloadTool'
import type { PreloadOrder } from '#core/preload/view_order'
import { fronts } from '#core/tools/fronts'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { type AlertParam, AlertView } from '#ui/base/AlertView'

/** A message of the system itself, above everything else. */
interface SystemMessage {
  param: AlertParam['param']
  /** What the confirm button does beside closing it. */
  level?: after_error
  /** False: it has no buttons and stays. */
  visible?: boolean
  /** The view that was on its way: where it does not come, the confirm button tries again. */
  awaits?: PreloadOrder
  /** The account was bound to the union's: the player logs in anew. */
  bindWeChat?: boolean
}

/** The guide's own scenes have no way out: when what follows them does not come, it can only be tried again. */
const is_stranded = (): boolean => ['GuideNewAniScreen', 'GuideSelectScreen'].includes(AppConfig.CURR_SCENE_ID)

function log_out({ level, param }: SystemMessage): void {
  const invalid = param === `${AppConfig.ILANG.ner3}!`
  if (level === after_error.reload) fronts.notice(OZ_NOTICE.GAME_LOGOUT, false)
  else if (AppConfig.OZTag === OZ_TAG.TAP_WD && invalid && AppConfig.CURR_SCENE_ID === 'StartScreen') {
    // The key that has ended is forgotten: the shell may give the same member again.
    fronts.notice(OZ_NOTICE.GAME_LOGOUT, true)
    fronts.pop_view('AppLogin2Alert')
  }
  // A shell logs her in once for each page: hers is loaded anew, also on the start screen.
  else fronts.notice(OZ_NOTICE.GAME_LOGOUT, AppConfig.GamePlatform !== 'phone')
}

/** Needs no language table, and nothing loaded. */
export class AlertTip extends AlertView<SystemMessage & AlertParam> {
  static override readonly S_NAME = 'AlertTip'

  constructor(message: SystemMessage) {
    const choice = (message.level || message.awaits) && !is_stranded()
    super({ ...message, btn_n: message.visible === false ? 0 : choice && !message.bindWeChat ? undefined : 1 })
  }

  override close_self(): void {
    this.removeSelf()
  }

  override btn_click({ currentTarget }: TouchEvent): void {
    this.close_self()
    const { awaits, bindWeChat, level } = this.adata
    if (bindWeChat && channel.is_official_ios()) callNative('signOut')
    else if (bindWeChat) call_external('gameLogout')
    else if (currentTarget !== this.ok_b && !is_stranded()) return
    else if (level) log_out(this.adata)
    else if (awaits) PreloadTool.repeat(awaits)
  }
}
