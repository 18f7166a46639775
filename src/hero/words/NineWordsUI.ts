import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { JiuZiRender } from '#hero/common/JiuZiRender'
import { level_of, WORDS, type WordedHero } from '#hero/state/awakening/word_rules'
import { widget } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { stage_name } from '../common/stage_name'
import skin from './NineWordsUI.skin.xml'

interface ShownWords extends WordedHero {
  /** All words are complete: the next stage is within reach. */
  tpshine?: boolean
  /** What has just changed. */
  fresh?: { type?: string; info?: object } | undefined
  /** The word that the panel beside it shows. */
  select_id?: number
}

/** The board of a hero's nine words. Whoever shows it listens for taps on `tab_list` and `jiuzi_g`. */
export class NineWordsUI extends widget(skin) {
  override pre_init(): void {
    this.tab_list.renderer = JiuZiRender
  }

  fresh_pop(hero: ShownWords): void {
    this.when_ready(() => this.draw(hero))
  }

  private draw({ tpshine = false, fresh, select_id = 0, ...hero }: ShownWords): void {
    this.tab_list.data = WORDS.map((id) => ({ id, level: level_of(hero, id) }))
    this.tab_list.selectedIndex = select_id - 1
    this.stage_t.text = stage_name(Number(hero.jiuzi_advance))
    this.shine_p.visible = tpshine
    this.next_t.textColor = tpshine ? colors.red : colors.softInk
    if (fresh?.type === 'jzyj' && fresh.info) Tools.pop_view('HeroJZTP2View', fresh.info as never)
  }
}

/** The word that was tapped. */
export const tapped_word = ({ item }: ListEvent<{ id: number }>): number => item?.id ?? 1
