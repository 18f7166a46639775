/*
 * Lights the dot of the Douyin side entry when its check passes, and sends one round of reports to
 * the channel, guarded by the upload flag of TapDbTool.
 */
import { AppConfig } from '#core/config/AppConfig'
import { callNative } from '#core/host/external'
import { OspreyTools } from '#core/host/OspreyTools'
import { TapDbTool } from '#core/host/TapDbTool'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { check_douyin_side } from './everyday'

/** The reward of a platform, which the server does not know of. */
export function remind(): void {
  if (check_douyin_side()) light('douyin_side', true)
}

/** Tells the channel, once, that somebody plays. */
export function uploadInfo(): void {
  if (TapDbTool.isUpload) return
  // The flag goes up before the first report, so a call that comes in during the reports already
  // finds it raised.
  TapDbTool.setUpload(true)
  TapDbTool.qihooUploadData(OZ_MARK.NEW_ROLE ? 'createRole' : 'enterServer')
  OspreyTools.uploadUserInfo()
  if (Tools.is_official_ios()) callNative('checkMissOrder')
  if (AppConfig.IsIOS && AppConfig.GameLanguage === OZ_TAG.GT_LAN_CN) Tools.notice(OZ_NOTICE.UPLOADUSERINFO)
}
