import { row } from '#ui/base/view'
import skin from './RiddleAnswerRender.skin.xml'

export interface RiddleAnswer {
  number: number
  text: string
  /** Once she has answered: whether this one was right; nothing of those that she has left alone. */
  right?: boolean | undefined
}

/** One of a riddle's answers, on a lantern's slip. */
export class RiddleAnswerRender extends row(skin)<RiddleAnswer> {
  override oz_dataChanged(): void {
    const { right } = this.data ?? {}
    this.currentState = right === undefined ? '' : right ? 'right' : 'wrong'
  }
}
