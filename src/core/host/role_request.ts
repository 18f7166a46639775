import { AppConfig } from '#core/config/AppConfig'
import { text_opt } from '#core/config/options'
import { OZ_NETS } from '#core/names/nets'
import { OZ_TAG } from '#core/names/tags'
import { LoginTool } from './LoginTool'

/** The binding that the universal build's accounts come through. */
const UNIVERSAL = 29

/** Asks for the role that she plays, and for all that she owns. */
export const role_request = () => ({
  t: OZ_NETS.CS_USER_INFO,
  universal: LoginTool.bindTag === UNIVERSAL ? 1 : undefined,
  qiyeios: AppConfig.OZTag === OZ_TAG.WX_UNION && AppConfig.IsIOS ? 1 : undefined,
  iosbag: text_opt('iosbag') || text_opt('iosbagTag') || undefined,
})
