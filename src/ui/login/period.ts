import { AppConfig } from '#core/config/AppConfig'
import { channel as kinds } from '#core/config/channel'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { storage } from '#core/storage'
import { branding } from '#core/tools/branding'
import { server_clock } from '#core/tools/server_clock'

/** The server list may hold an entry that only says when the channel tests and when it opens. */
export function take_period(): void {
  const player = retrv('GameProxy')
  const number = branding.get_channle_tag()
  if (number <= 0) return
  const entry = Object.values(player.serds ?? {}).find(({ id, apptype }) => id < 0 && Number(apptype) === number)
  player.server_begintime = entry ? Number(entry.begintime) || player.server_begintime : 0
  player.server_endtime = entry ? Number(entry.endtime) || player.server_endtime : 0
  player.restart_time = entry ? Number(entry.launch_time) || player.restart_time : 0
}

/** Shows the channel's test period, or the client's version something new? Once a page, and once a version. */
export function board_due(): boolean {
  const testing = branding.check_notice()
  if (testing === 1) storage.set('LAST_NOTICE', String(server_clock.s_time))
  const seen = storage.get(OZ_COMMON.OZ_VERSION) === AppConfig.VERSION && !kinds.is_TW_channel()
  if (!testing && (!Main.MEMBER_ID || !storage.usable || seen)) return false
  if (!testing) storage.set(OZ_COMMON.OZ_VERSION, AppConfig.VERSION)
  return !retrv('GameProxy').get_once('notice_board')
}
