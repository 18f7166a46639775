import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { type RiddleAnswer, RiddleAnswerRender } from './RiddleAnswerRender'
import skin from './ShengDanDmAlert.skin.xml'

const NUMBERS = [1, 2, 3, 4] as const
/** How long a mark is seen, and how fast the next riddle comes. */
const SEEN = 900
const FADE = 300

/** Each order is equally likely. */
const shuffled = (): (1 | 2 | 3 | 4)[] =>
  NUMBERS.map((number) => ({ number, place: chance.next() }))
    .sort((a, b) => a.place - b.place)
    .map(({ number }) => number)

/** Riddles, one after another, until none is left today. */
export class ShengDanDmAlert extends popup(skin)<undefined> {
  static override readonly S_NAME = 'ShengDanDmAlert'
  static override readonly oz_support = () => ['api.XMASDENGMI']

  /** The riddle that she reads, and its answers in their order. */
  private shown: Row<'XMASDENGMI'> | undefined
  private order: readonly (1 | 2 | 3 | 4)[] = NUMBERS
  private turning = false

  override init_view_by_type(): void {
    this.alert_title_t.text = Lang.winter_entries.riddles
    this.answers.renderer = RiddleAnswerRender
    this.oz_evter(this.answers, 'itemTap', ({ item }: ListEvent<RiddleAnswer>) => item && this.choose(item))
    this.turn()
  }

  /** The answer that has been given is marked before the next riddle comes. */
  override fresh_cview(): void {
    const { riddle, said } = retrv('Acty55Proxy')
    if (this.turning || riddle === (this.shown?.id ?? 0)) return
    this.turning = true
    this.draw(said)
    this.oz_tween(this.riddle_g)
      .wait(said ? SEEN : 0)
      .to({ alpha: 0 }, FADE)
      .call(() => this.turn())
      .to({ alpha: 1 }, FADE)
  }

  private turn(): void {
    const { riddle } = retrv('Acty55Proxy')
    this.shown = riddle ? ApiTool.getAPINode('XMASDENGMI', { id: riddle }) : undefined
    this.order = shuffled()
    this.turning = false
    this.draw()
  }

  /** Once she has said something, that and the right answer are marked. */
  private draw(said?: string): void {
    const { shown } = this
    const { guess, id } = retrv('Acty55Proxy').dengmi_info
    this.none_g.visible = !shown
    this.riddle_g.visible = !!shown
    if (!shown) return
    this.count_t.text = `${Lang.acty_sd041}${Math.min(guess.length, said ? id - 1 : id)}/${guess.length}`
    this.guess_t.text = shown.guess
    this.answers.data = this.order.map((number) => {
      const text = shown[`choose${number}`]
      const right = number === shown.answer
      return { number, text, right: said && (right || text === said) ? right : undefined }
    })
  }

  private choose({ text }: RiddleAnswer): void {
    if (!this.shown || this.turning) return
    Tools.cs_data({ t: OZ_NETS.CS_XMAS_ANSWER, id: this.shown.id, answer: text })
  }
}
