import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './FactRender.skin.xml'
import type { Fact } from './facts'

/** A fact of the intro panel; those that take a tap are golden. */
export class FactRender extends row(skin)<Fact> {
  override oz_dataChanged(): void {
    const opens = this.data?.type === 'xuetong' || this.data?.type === 'weifen'
    this.value_t.textColor = opens ? colors.gold : colors.ivory
  }
}
