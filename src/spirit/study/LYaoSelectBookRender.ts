/*
 * Draws one skill book with its stock, name and effect, and greys it when it cannot be read. It
 * defines the SkillBook that LYaoSelectBookAlert fills in, and decides nothing about readability
 * itself.
 */
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { effect_text, get_passive_desc } from '#spirit/state/describe'
import { type Lesson, skill_kind } from '#spirit/state/studying'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './LYaoSelectBookRender.skin.xml'

export interface SkillBook extends Lesson {
  bookID: number
  name: string
  /** The spirit knows that skill. */
  known: boolean
  /** Why it cannot be read now. */
  xxts: string
}

const EDGE = 86

/** What the book teaches, at the first level. */
function describe({ kind, skill }: Lesson): string {
  // For a special skill, row is false, and for a passive id without a table row it is undefined;
  // both fall through to effect_text.
  const row = kind === skill_kind.passive && ApiTool.getAPINode('ELFPASSIVE', { id: skill })
  return row ? get_passive_desc(row).desc : effect_text(skill)
}

/** A skill book. */
export class LYaoSelectBookRender extends row(skin)<SkillBook> {
  override oz_dataChanged(): void {
    // A row may be told of a change while it holds no data.
    if (!this.data) return
    const { bookID: id, name, known, xxts } = this.data
    // Shows how many copies the player owns, which may be 0, as unowned books are listed too.
    this.book.data = { type: itemtype.ITEM, id, num: String(Tools.get_item_num(id)), chicun: EDGE }
    this.name_t.text = name
    this.desc_t.text = describe(this.data)
    this.known_t.visible = known
    oz_grayfy(this, !(known || xxts))
  }
}
