/*
 * Draws the nine words and the stage name for any state that has just those two fields, so a
 * planned state can be shown like a hero's present one.
 */
import { JiuZiRender } from '#hero/common/JiuZiRender'
import { level_of, WORDS, type WordedHero } from '#hero/state/awakening/word_rules'
import { widget } from '#ui/base/view'
import { stage_name } from '../common/stage_name'
import skin from './WordsUI.skin.xml'

const SCALE = 0.62

/** The words of a hero at one time. */
export class WordsUI extends widget(skin) {
  set_data(words: Pick<WordedHero, 'jiuzi_advance' | 'nine_word'>): void {
    // The parts of the skin are touched only once the widget is ready.
    this.when_ready(() => {
      this.word_list.renderer = JiuZiRender
      this.stage_t.text = stage_name(Number(words.jiuzi_advance))
      this.word_list.data = WORDS.map((id) => ({ id, level: level_of(words, id), scale: SCALE }))
    })
  }
}
