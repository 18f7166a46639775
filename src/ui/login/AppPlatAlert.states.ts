/*
 * Maps state names to functions that each build one account window and hand it to over_cover. What
 * a window reads from shared state is set just before it is built.
 */
import { LoginTool } from '#core/host/LoginTool'
import type { States } from '#engine/skin/States'
import { AppLogin2Alert } from './AppLogin2Alert'
import { AppPlatAlert } from './AppPlatAlert'
import { BindPhoneAlert } from './BindPhoneAlert'
import { BindWeChatAlert } from './BindWeChatAlert'
import { over_cover, players } from './specimens'

const PLATFORMS = [
  { apptype: 1, member_id: 'a', role_num: 3 },
  { apptype: 3, member_id: 'b', role_num: 1 },
]

/** Everything about accounts. */
export const states: States = {
  platforms() {
    // The current platform heads the list, so with 3 chosen the rows run 3, then 1.
    LoginTool.selcet_platform(3)
    return over_cover(new AppPlatAlert({ plat_list: PLATFORMS }))
  },
  ways: () => over_cover(new AppLogin2Alert(undefined)),
  transfer: () => over_cover(new BindWeChatAlert(undefined)),
  phone() {
    players({ bindCountDown: 0 })
    return over_cover(new BindPhoneAlert(undefined))
  },
}
