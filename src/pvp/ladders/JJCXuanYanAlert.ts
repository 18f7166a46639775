import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { AskTextAlert, type TextQuestion } from '#social/common/AskTextAlert'

const LONGEST = 20

/** What she tells everybody on the arena's ladder. */
export class JJCXuanYanAlert extends AskTextAlert {
  static override readonly S_NAME = 'JJCXuanYanAlert'

  protected question = (): TextQuestion => ({
    title: Lang.arena_words,
    prompt: Lang.jjc49,
    text: retrv('JingJiProxy').classic.declaration,
    longest: LONGEST,
    filtered: true,
    closes: true,
    send: (declare) => ({ t: OZ_NETS.CS_JJC_XUANYAN, declare }),
  })
}
