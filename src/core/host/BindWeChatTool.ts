/*
 * Asks the server for the current role's binding code and keeps it in BindWeChat.wx_bind_code.
 * Nothing is returned to the caller: the answer comes to a callback, which refreshes ActyApp
 * whatever the outcome.
 */
import { AppConfig } from '#core/config/AppConfig'
import { BindWeChat, Main } from '#core/Main'
import { NetLoader } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { transfer_code } from './outcomes'

interface CodeReply {
  state?: number | string
  bindingCode?: string
}

function take(reply?: CodeReply): void {
  // A state of "2" and of 2 compare alike. Without a reply this is NaN, which matches neither
  // outcome, and the stored code stays.
  const state = Math.trunc(Number(reply?.state))
  if (state === transfer_code.refused) fronts.float(Lang.bind_wechat_tip[2])
  else if (state === transfer_code.needless) BindWeChat.wx_bind_code = 'oz'
  else if (reply?.bindingCode) BindWeChat.wx_bind_code = reply.bindingCode
  fronts.fresh_view(undefined, 'ActyApp')
}

/** The code with which another account can take over the current role. */
export const BindWeChatTool = {
  c2s_get_code(): void {
    const url = AppConfig.SERVER_ADD('App/generateBindingCode')
    NetLoader.GET_OZ_LOADER({ type: '', url, param: { user_id: Main.USER_ID }, nop: true, cb: take })
  },

  /** The last one received, or "". */
  get_wx_bind_code: (): string => BindWeChat.wx_bind_code,
}
