/*
 * Lets the player choose a spirit, a book and the passive skills to lock, then sends the lesson to
 * the server. Choosing, picking and locking change a few private fields, and draw repaints the
 * screen from them. Confirming sends nothing directly: one or two questions end in a refresh of
 * this screen without a body, and fresh_cview takes that as the order to study. When the answer
 * arrives, the new skills are found by comparison with those known before, and the choice starts
 * afresh.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import type { TextRun } from '#engine/text/look'
import { get_elf_skill_list } from '#spirit/state/describe'
import type { ElfRecord } from '#spirit/state/record'
import { can_read, is_rare, type Lesson, lesson_of, lock_price, STUDY_SILVER, skill_kind } from '#spirit/state/studying'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import skin from './LYaoXiuXiScreen.skin.xml'
import { LYaoXxSkillRender, type StudiedSkill } from './LYaoXxSkillRender'

const { passive, special } = skill_kind

/** A spirit learns a skill from a book. She may lock those that must not go. */
export class LYaoXiuXiScreen extends view(skin)<void> {
  /**
   * The lock prices must be loaded before the first draw, as lock_price counts a missing row as 0.
   */
  static override readonly oz_support = () => ['api.ELFPASSIVE_LOCK', `data.${OZ_NETS.CS_LINGYAO_INFO}`]

  /**
   * While this is undefined, locking and confirming are refused and study sends nothing.
   */
  private book: ({ id: number } & Lesson) | undefined
  private picked: StudiedSkill | undefined
  /**
   * Ids of locked passive skills. It is filled only while a passive book is chosen, and emptied
   * whenever the book or the spirit changes, so a special book never carries locks.
   */
  private readonly locks = new Set<number>()
  /** What it knew when the skills were last drawn, and what it has learnt since. */
  private known: readonly number[] = []
  private fresh: readonly number[] = []

  override init_view(): void {
    const { back_ui, strip_ui } = this
    back_ui.add_sm_btn('', Lang.study_help)
    this.skill_list.renderer = LYaoXxSkillRender
    strip_ui.on_change(() => this.begin())
    this.oz_evter(back_ui.back_b, 'touchTap', () => Tools.scene_change('TeamScreen', { type: 'elf' }))
    this.oz_evter(this.skill_list, 'itemTap', ({ item }: ListEvent<StudiedSkill>) => item?.id && this.pick(item))
    this.oz_evter(this.add_book_b, 'touchTap', this.choose_book)
    this.oz_evter(this.lock_b, 'touchTap', this.toggle_lock)
    this.oz_evter(this.xiuxi_b, 'touchTap', this.confirm)
    this.begin()
  }

  /** It begins to study. */
  readonly by_name = true

  /** Nothing is said: she has confirmed. Else the spirit has learnt something. */
  override fresh_cview(learnt?: { fresh_data: number }): void {
    const { spirit } = this.strip_ui
    if (!spirit) return
    if (!learnt) this.study(spirit)
    else if (learnt.fresh_data === spirit.id) {
      // Must run before begin, which overwrites known and would leave no difference. If A, B and S
      // were known and the record now holds A, B, C and S, then C is marked as new.
      const fresh = skills_of(spirit).filter((id) => !this.known.includes(id))
      this.begin(fresh)
      play_then(this, { name: 'sdsji', on: this.figure_ui }, () => {})
    }
  }

  /** Another spirit, or another set of skills: the book is put away and the locks open. */
  private begin(fresh: readonly number[] = []): void {
    const { spirit } = this.strip_ui
    this.book = this.picked = undefined
    this.locks.clear()
    this.known = spirit ? skills_of(spirit) : []
    this.fresh = fresh
    this.draw()
  }

  private draw(): void {
    const { spirit } = this.strip_ui
    if (!spirit) return
    const { book, locks, fresh, picked } = this
    this.figure_ui.set_data(spirit)
    // The first cell is not shown here. Of the rest, place 0 is the special skill and the later
    // ones are passive, so kind follows from the position alone.
    this.skill_list.data = get_elf_skill_list(spirit)
      .slice(1)
      .map((cell, place): StudiedSkill => {
        // Empty places get 0. They never look picked or locked, because the tap handler ignores
        // cells without an id and toggle_lock refuses without a pick.
        const id = cell.id ?? 0
        const kind = place ? passive : special
        // A book replaces skills of its own kind only, so those of the other kind are safe once a
        // book is chosen.
        const safe = !!book && book.kind !== kind
        return { ...cell, kind, safe, picked: id === picked?.id, locked: locks.has(id), fresh: fresh.includes(id) }
      })
    this.book_p.source = book ? Tools.get_item_res(itemtype.ITEM, book.id) : ''
    this.book_t.text = book ? Tools.get_item_name(itemtype.ITEM, book.id) : Lang.study_pick
    this.cost_t.textFlow = this.price(spirit)
    // Merely dims the button; confirm makes the same check on a tap and says what is missing.
    this.xiuxi_b.dimmed = !!this.refusal(spirit)
    this.lock_b.label = Lang.study_lock[Number(locks.has(picked?.id ?? 0))]
  }

  private gold(spirit: ElfRecord): number {
    // The price of one lock depends on how many passive skills the spirit has. With two skills and
    // one lock it is 30 gold, with four skills and three locks 3 × 50 = 150.
    return lock_price(spirit.passive_skill.length, this.locks.size)
  }

  private price(spirit: ElfRecord): TextRun[] {
    const part = (type: itemtype, num: number): TextRun[] => [
      { text: `${Tools.get_item_name(type, 0)} ` },
      { text: amount_text(num), style: { textColor: Tools.get_item_num(0, type) < num ? colors.red : colors.green } },
    ]
    // Gold is left out of the line while it is 0, that is without locks. An amount turns red when
    // the player owns less than it.
    const gold = this.gold(spirit)
    return [...part(itemtype.YINBI, STUDY_SILVER), ...(gold ? [{ text: '　' }, ...part(itemtype.YBAO, gold)] : [])]
  }

  private pick(skill: StudiedSkill): void {
    this.picked = skill
    // A tap takes the mark of novelty off this skill; other new ones keep theirs.
    this.fresh = this.fresh.filter((id) => id !== skill.id)
    this.draw()
  }

  private choose_book(): void {
    const { spirit } = this.strip_ui
    if (!spirit) return
    Tools.pop_view('LYaoSelectBookAlert', {
      skillList: skills_of(spirit),
      is_cs: can_read(spirit, { deep: true }),
      book_cb: (id) => {
        const lesson = lesson_of(id)
        this.book = lesson && { id, ...lesson }
        // Locks belong to the book for which they were set. The picked skill stays, so it can be
        // locked at once for the new book.
        this.locks.clear()
        this.draw()
      },
    })
  }

  /** The toast that refuses to lock the skill. */
  private lock_refusal(): string | undefined {
    // A lock makes sense only for a passive skill under a passive book, the one pairing that gives
    // undefined. A special book already spares passive skills and a passive book spares the
    // special one; each of those cases has its own toast.
    const { book, picked } = this
    if (!book) return Lang.lyao_xiuxi_alert[2]
    if (!picked?.id) return Lang.lyao_xiuxi_lock_tips
    if (picked.kind === passive) return book.kind === passive ? undefined : Lang.lyao_xiuxi_lock_tips5[1]
    return book.kind === passive ? Lang.lyao_xiuxi_lock_tips5[0] : Lang.lyao_xiuxi_lock_tips2
  }

  private toggle_lock(): void {
    const refusal = this.lock_refusal()
    const { locks } = this
    const id = this.picked?.id ?? 0
    if (refusal) Tools.float(refusal)
    else {
      // delete tells whether the id was locked, so one call both opens a lock and shows whether to
      // set one. The result also picks the toast: 0 for locked, 1 for opened.
      const opened = locks.delete(id)
      if (!opened) locks.add(id)
      Tools.float(Lang.lyao_xiuxi_lock_tips3[Number(opened)])
      this.draw()
    }
  }

  /** What is missing for a lesson. */
  private refusal(spirit: ElfRecord): string | undefined {
    // The first three texts are the refusals for silver, gold and book. They are checked in
    // another order, the book first, since the price in gold means little without one.
    const [no_silver, no_gold, no_book] = Lang.lyao_xiuxi_alert
    if (!this.book) return no_book
    if (Tools.get_item_num(0, itemtype.YINBI) < STUDY_SILVER) return no_silver
    return Tools.get_item_num(0, itemtype.YBAO) < this.gold(spirit) ? no_gold : undefined
  }

  private confirm(): void {
    const { strip_ui, book, locks } = this
    const { spirit } = strip_ui
    if (!spirit) return
    const refusal = this.refusal(spirit)
    // refusal already covers a missing book; the second test lets the type checker see that book
    // is set below.
    if (refusal || !book) Tools.float(refusal)
    else {
      const [, , , special_text, passive_text] = Lang.lyao_xiuxi_alert
      // The special skill is counted as well: two passive skills and one lock read as 3 skills, 1
      // locked, 30 gold. Without locks the text depends on the kind of book.
      const text = locks.size
        ? Tools.format(Lang.lyao_xiuxi_lock_tips4, spirit.passive_skill.length + 1, locks.size, this.gold(spirit))
        : book.kind === passive
          ? passive_text
          : special_text
      Tools.ask_first(
        Tools.setKeywordColor2(text, [colors.red, colors.green, colors.red]),
        () => {
          // The second window ends in the same refresh, so both ways lead to study.
          if (this.risks(spirit, book)) Tools.pop_view('LYaoXXQRAlert')
          else Tools.fresh_view(undefined, 'LYaoXiuXiScreen')
        },
        { setquxiao: Lang.yhy011 },
      )
    }
  }

  /** A skill that is hard to come by may go. */
  private risks({ special_skill, passive_skill }: ElfRecord, { kind }: Lesson): boolean {
    // A special book endangers the one special skill, a passive book each passive skill without a
    // lock. Free places are not considered, so an open 3226001, just above the bound of 3,226,000,
    // brings the second question even when nothing would be replaced.
    const exposed = kind === special ? [special_skill] : passive_skill.filter((id) => !this.locks.has(id))
    return exposed.some((id) => is_rare(kind, id))
  }

  private study({ id }: ElfRecord): void {
    const { book, locks } = this
    // The locked ids travel as one string, such as 3212001|3212002. Nothing is changed here; the
    // new skills show when the answer reaches fresh_cview.
    if (book) Tools.cs_data({ t: OZ_NETS.CS_LINGYAO_XIUXI, id, book_id: book.id, lock: [...locks].join('|') })
  }
}

const skills_of = ({ passive_skill, special_skill }: ElfRecord): number[] => [...passive_skill, special_skill]
