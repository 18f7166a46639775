import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { callNative } from '#core/host/external'
import { OspreyTools } from '#core/host/OspreyTools'
import { TapDbTool } from '#core/host/TapDbTool'
import { Main } from '#core/Main'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { storage } from '#core/storage'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { check_douyin_side } from './everyday'

/** Has the time come that the arena has left for this player on the device? */
function is_paid(): boolean {
  try {
    const times = JSON.parse(storage.get('NHJJCFHB') ?? '{}') as Record<string, number>
    const time = Number(times[String(Main.USER_ID)])
    return time > 0 && time <= Tools.s_time
  } catch {
    return false
  }
}

const GATHERINGS = [214, 215, 216]

/** Has the guild's gathering begun anew since the player last looked at it? */
function has_gathering(): boolean {
  const act_id = retrv('Acty2Proxy').current_act(GATHERINGS)
  const run = act_id && retrv('Acty2Proxy').get_acty(act_id)
  return !!run && Number(storage.get(`jzassembly|${Main.USER_ID}`)) < run.show_startTime
}

const has_contest = (): boolean =>
  Tools.check_fun_open(MODULE_NAME.wulin, false) &&
  Tools.check_time_zone2(5, 24) &&
  Tools.check_user_locals(OZ_COMMON.WLM_POP, { set: false, date: true })

/** Dots that wait for a time, by their key; `up`: the server remembers it. */
const REMINDERS: readonly (readonly [key: string, is_due: () => boolean, up?: true])[] = [
  ['acty_changqi_74_adtask_first', () => !storage.get(`acty74_${Main.USER_ID}${Tools.format_time(0, 'nyr')}`)],
  ['risk_nhjjc_award', () => !Tools.get_tishi('risk_nhjjc_award') && is_paid(), true],
  ['jiazu_assembly_first', has_gathering],
  ['risk_wlm_tz', has_contest],
  ['douyin_side', check_douyin_side],
]

export function remind(): void {
  for (const [key, is_due, up = false] of REMINDERS) if (is_due()) light(key, true, { kept: up })
}

/** Tells the channel, once, that somebody plays. */
export function uploadInfo(): void {
  if (TapDbTool.isUpload) return
  TapDbTool.setUpload(true)
  TapDbTool.qihooUploadData(OZ_MARK.NEW_ROLE ? 'createRole' : 'enterServer')
  OspreyTools.uploadUserInfo()
  if (Tools.is_official_ios()) callNative('checkMissOrder')
  if (AppConfig.IsIOS && AppConfig.GameLanguage === OZ_TAG.GT_LAN_CN) Tools.notice(OZ_NOTICE.UPLOADUSERINFO)
}
