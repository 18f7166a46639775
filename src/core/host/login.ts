import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import type { Command } from '#core/facade/commands'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { type Id, Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { SOUND_TYPE } from '#core/names/views'
import { cs_data } from '#core/net/NetLoader'
import { fronts } from '#core/tools/fronts'
import { view_queue } from '#core/views/view_queue'
import { clock } from '#engine/clock'
import { call_external } from './external'
import { OspreyTools } from './OspreyTools'
import { recover } from './recover'

/** What the host hands over when it has logged the player in. */
interface LoginRecord {
  id: Id
  pid?: Id
  plat?: string
  td?: unknown
  key?: string
  mid_log?: string
  channelID?: string
  /** "guest" or another way of logging in. */
  ltype?: string
  pf?: string
}

/** The member whose server list was last asked for, and the host's key for her. */
const asked = { member: '', key: '' }

/** The throttle is not asked: whoever has logged out, or deleted a role, needs the list again. */
const ask_servers = (): void => cs_data({ t: OZ_NETS.CS_SERVER_INFO, member_id: Main.MEMBER_ID, skip: true })

/** Asks for the member's servers, unless they are known. */
export function check_mid(): void {
  const { MEMBER_ID } = Main
  if (!MEMBER_ID) return
  const changed = asked.member !== '' && asked.member !== MEMBER_ID
  asked.member = MEMBER_ID
  if (changed || !retrv('GameProxy').serds) ask_servers()
}

/** The host has logged the player in: before, while or after the start screen is built. */
export function initgame({ id, pid, plat, td, key, mid_log, channelID, ltype, pf }: LoginRecord): void {
  // For the host's key the server has given her page one of its own. A login that is repeated leaves it to her.
  const member = String(id || '')
  const is_repeated = member === Main.MEMBER_ID && key === asked.key && !!Main.MEMBEK_ID
  Main.MEMBER_ID = member
  Main.OPEN_ID = pid ?? ''
  Main.PLATFORM = plat ?? ''
  Main.TD_SHARE = td
  Main.WB_PF = pf ?? ''
  if (key && !is_repeated) {
    Main.MEMBEK_ID = key
    asked.key = key
  }
  if (mid_log) Main.MID_LOG = mid_log
  if (channelID !== undefined) Main.YY_CHANNEL_TAG = String(channelID)
  if (ltype) Main.IOS_LOGIN_TYPE = ltype === 'guest' ? OZ_TAG.QV_IOS_GUEST : OZ_TAG.QV_IOS_PHONE
  check_mid()
}

const RETRY = 1800
let retry = 0

/** Carries out a logout that the shell has announced, or else goes on with the login. Never while a view is loading. */
export function check_logout(): void {
  clock.cancel(retry)
  if (view_queue.loadScreen) retry = clock.after(RETRY, check_logout)
  else if (Main.sign_out) {
    Main.sign_out = false
    notice(OZ_NOTICE.GAME_LOGOUT)
  } else check_mid()
}

/** So long a host's own `oz_logout` has to load the page anew, in ms. */
const HOST_END = 10_000

/**
 * A running game starts anew with the page, and so does any screen after an update of the server (`false`). Else the start
 * screen only forgets who was there.
 */
function logout(body: { type?: string } | boolean | undefined): void {
  if (body === false || (AppConfig.CURR_SCENE_ID && AppConfig.CURR_SCENE_ID !== 'StartScreen')) {
    WebTool.logout()
    OspreyTools.clear_heart()
    notice(OZ_NOTICE.CLOSE_MUSIC, SOUND_TYPE.music)
    call_external('oz_logout')
    // The page's own function has ended the game, and this timer with it.
    clock.after(HOST_END, recover, null, 'asked')
    return
  }
  const switched = typeof body === 'object' && body.type === 'midchanged'
  Main.USER_ID = undefined
  Main.SER_ID = undefined
  Main.SER_NAME = ''
  Main.USER_ID_CARD = ''
  if (!switched) {
    Main.MEMBER_ID = ''
    Main.MEMBEK_ID = ''
  }
  Object.assign(retrv('GameProxy'), { serds: undefined, user_info: keyed(), last_ser: 0 })
  fronts.fresh_view(undefined, 'StartScreen')
  check_mid()
}

export const LoginCommand: Command = {
  [OZ_NOTICE.GAME_LOGOUT]: logout,
  [OZ_NETS.SC_DELETE_ACCOUNT]() {
    // Nobody leads her into a new role at once, as if she were a new member.
    retrv('GameProxy').set_once('auto_create')
    ask_servers()
  },
}
