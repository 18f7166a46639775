import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { AskTextAlert, type TextQuestion } from '#social/common/AskTextAlert'

const LONGEST = 20

interface Words {
  declaration: string
  send(declare: string): Request
}

/** What she tells everybody on a ladder; by default on that of the arena. */
export class JJCXuanYanAlert extends AskTextAlert<Words | undefined> {
  static override readonly S_NAME = 'JJCXuanYanAlert'

  protected question = (): TextQuestion => ({
    title: Lang.arena_words,
    prompt: Lang.jjc49,
    text: (this.adata ?? retrv('JingJiProxy').classic).declaration,
    longest: LONGEST,
    filtered: true,
    closes: true,
    send: (declare) => this.adata?.send(declare) ?? { t: OZ_NETS.CS_JJC_XUANYAN, declare },
  })
}
