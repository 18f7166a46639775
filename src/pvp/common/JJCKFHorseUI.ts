import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import type { TextRun } from '#engine/text/look'
import { Marquee } from '#ui/chat/Marquee'

/** News of the seasons: who has taken which palace, and who wins again and again in the asura arena. */
export class JJCKFHorseUI extends Marquee {
  static override readonly S_NAME = 'JJCKFHorseUI'

  protected take(): TextRun[] | undefined {
    const { kfjjc_msg, asura_msg } = retrv('ChatProxy')
    const queue = AppConfig.CURR_SCENE_ID === 'JJCKuaFuPVPScreen' ? asura_msg : kfjjc_msg
    return queue.shift()?.content
  }
}
