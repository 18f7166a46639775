import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import type { TextRun } from '#engine/text/look'
import { GUILD_WHEEL } from '../state/wishes/wheel_scenes'
import { PrizeNoticeUI } from './PrizeNoticeUI'

/** Great prizes of the wish pools; on the guilds' wheel its own. */
export class Acty146NoticeUI extends PrizeNoticeUI {
  static override readonly S_NAME = 'Acty146NoticeUI'

  protected override get record(): TextRun[][] {
    const { big_record, big_record_pvp } = retrv('Acty146Proxy')
    return AppConfig.CURR_SCENE_ID === GUILD_WHEEL ? big_record_pvp : big_record
  }
}
