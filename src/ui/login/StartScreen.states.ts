/*
 * Builds the start screen for several channels and accounts by writing to the shared AppConfig,
 * Main and player data first.
 */
import { AppConfig } from '#core/config/AppConfig'
import { Main } from '#core/Main'
import { OZ_TAG } from '#core/names/tags'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { States } from '#engine/skin/States'
import { StartScreen } from './StartScreen'
import { players, SERVERS } from './specimens'

/** As a member sees it whose list has arrived. */
const known =
  (page: object = {}, member: object = {}): (() => DisplayNode) =>
  () => {
    // The overrides come last and win over the defaults: `store` changes only OZTag and keeps
    // GamePlatform 'pc'.
    Object.assign(AppConfig, { OZTag: 'vivo_wd', GamePlatform: 'pc', VERSION: '4.27.4.8' }, page)
    Object.assign(Main, { MEMBER_ID: '1000234', USER_ID_CARD: '', MEMBEK_ID: 'k' }, member)
    // Server 3 is both the last one played and the one with a role.
    players({ serds: SERVERS, user_info: { 3: { user_id: 101, name: '云初', level: 36 } }, last_ser: 3 })
    return new StartScreen()
  }

export const states: States = {
  known: known(),
  account: known({ OZTag: OZ_TAG.TAP_WD, GamePlatform: 'phone' }, { USER_ID_CARD: '13800006699', IOS_LOGIN_TYPE: 102 }),
  store: known({ OZTag: OZ_TAG.HUAWEI_WD }),
  named: known({ OZTag: OZ_TAG.PF_SHANYI }),
  alone() {
    // The builder fills in the server list itself, so the list can only be emptied after it has
    // run.
    const screen = known({}, { MEMBER_ID: '' })()
    players({ serds: undefined })
    return screen
  },
}
