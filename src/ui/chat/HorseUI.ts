import { find_proxy } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import type { TextRun } from '#engine/text/look'
import { Marquee } from './Marquee'

/** Gifts and prizes that the whole world is told of. */
export class HorseUI extends Marquee {
  static override readonly S_NAME = 'HorseUI'

  protected take(): TextRun[] | string | undefined {
    return find_proxy('ChatProxy')?._msg_que[MSG_TYPE.horse]?.shift()?.content
  }
}
