/*
 * Lists the skill books for one spirit and hands the chosen one back to the opener. Each book
 * becomes a SkillBook whose xxts holds the reason against reading it, or is empty. That one text
 * sorts the list, greys the row and answers a tap, so a new obstacle needs adding just where xxts
 * is made.
 */
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { elf_skill_books } from '#spirit/state/describe'
import { lesson_of } from '#spirit/state/studying'
import { popup } from '#ui/base/view'
import skin from './LYaoSelectBookAlert.skin.xml'
import { LYaoSelectBookRender, type SkillBook } from './LYaoSelectBookRender'

interface BookParam {
  /** What the spirit knows. */
  skillList: readonly number[]
  book_cb: (id: number) => void
  /** It can read every book. */
  is_cs: boolean
}

/** All skill books; those that the spirit can learn from come first. */
export class LYaoSelectBookAlert extends popup(skin)<BookParam> {
  override init_view_by_type(): void {
    const { list } = this.paged
    list.renderer = LYaoSelectBookRender
    this.oz_evter(list, 'itemTap', ({ item }: ListEvent<SkillBook>) => item && this.choose(item))
    const books = elf_skill_books().flatMap((id) => this.book_of(id) ?? [])
    // Readable books get 0 and the others 1; the sort is stable, so each group keeps the order of
    // elf_skill_books.
    this.paged.set_data(books.sort((one, other) => Number(!!one.xxts) - Number(!!other.xxts)))
  }

  private book_of(bookID: number): SkillBook | undefined {
    const { skillList, is_cs } = this.adata
    const lesson = lesson_of(bookID)
    if (!lesson) return undefined
    const known = skillList.includes(lesson.skill)
    const unreadable = lesson.deep && !is_cs ? Lang.study_too_deep : ''
    // The first reason wins: a known skill, then a book too deep for this spirit, then none in
    // stock. Buying a copy would not help with the first two, so they are told first.
    const xxts = known
      ? Lang.lyao_xiuxi_repeatSkill
      : unreadable || (Tools.get_item_num(bookID) ? '' : Lang.study_no_book)
    return { ...lesson, bookID, name: Tools.get_item_name(itemtype.ITEM, bookID), known, xxts }
  }

  private choose({ bookID, xxts }: SkillBook): void {
    if (xxts) Tools.float(xxts)
    else {
      this.close_self()
      this.adata.book_cb(bookID)
    }
  }
}
