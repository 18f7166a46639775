import { concerns } from '#core/chat/history'
import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { OZ_MARK } from '#core/names/common'
import { OZ_TAG } from '#core/names/tags'
import { ApiTool } from '#core/tables/ApiTool'

const NEW_PLAYER_GUIDE = 5

const on_channel = (): boolean => {
  if (AppConfig.OZTag === 'dev' || channel.Is_WXG2 || channel.Is_QQG2) return true
  return AppConfig.OZTag !== OZ_TAG.PF_WX_GAME && channel.is_wx_union_server()
}

/** The customer service that writes by itself. */
export class Service {
  /** Has it something to say to this player? */
  check_zskf_msg(): boolean {
    if (OZ_MARK.IN_GUIDE === NEW_PLAYER_GUIDE || !on_channel()) return false
    return ApiTool.getAPI('WEBCHATLIMIT').some(concerns)
  }
}
