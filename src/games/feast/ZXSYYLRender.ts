/*
 * Shows a title by its id, with what it adds for heroes on one line and for spirits on the next.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { entries } from '#core/battle/power/sources/rules'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { row } from '#ui/base/view'
import skin from './ZXSYYLRender.skin.xml'

/**
 * The owner is put before each gain and not once before them all, so two gains for heroes name
 * them twice.
 */
const adds_of = (text: Cell, whose = ''): string =>
  entries(text)
    .map(({ attr, value }) => `${whose}${AttrTools.attr_gain(attr, value)}`)
    .join(' ')

/** A title that can be won. Its view preloads TXNAME. */
export class ZXSYYLRender extends row(skin)<{ id: number }> {
  override oz_dataChanged(): void {
    const id = this.data?.id ?? 0
    const title = ApiTool.getAPINode('TXNAME', { id })
    this.title.set_data(id)
    // Without a row for the id, the text of the gains stays as it was.
    if (!title) return
    const [heroes, spirits]: readonly string[] = Lang.kfjjc008
    // A side without gains is left out, so no empty line stands in its place.
    this.adds_t.text = [adds_of(title.hero_att, heroes), adds_of(title.elf_att, spirits)].filter(Boolean).join('\n')
  }
}
