/*
 * Edits a villa's layout in a Draft that stays on this side until the save button sends its text.
 * The screen calls open first, which hands over the room and a callback and starts the draft from
 * the saved layout. Changes made here end in show: it gives the draft to the room and calls back,
 * and the screen then calls fresh, which rebuilds buttons and lists from the draft.
 */
import { retrv } from '#core/facade/proxies'
import { unit_type } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { widget } from '#ui/base/view'
import type { BYUI } from '../room/BYUI'
import { Draft } from '../state/villa/Draft'
import { hangs, is_paper, type Piece, piece_of } from '../state/villa/layout'
import skin from './BYOPUI.skin.xml'
import { type StoredPiece, UNITRender } from './UNITRender'

/** Furniture, wallpaper, floors. */
const PAPERS = [undefined, unit_type.qiangzhi, unit_type.diban]
/**
 * The kind with number 0 lets pieces of all kinds through.
 */
const ALL = 0

const villa = () => retrv('BieYuanProxy')

/** She furnishes: what is in store, what is in her hand, and what becomes of it. Nothing of it holds until it is saved. */
export class BYOPUI extends widget(skin) {
  /**
   * Each open puts a new draft here, so the handlers must read this field when they are tapped and
   * not keep a draft of their own.
   */
  private draft = new Draft('')
  private by: BYUI | undefined
  private changed_there = (): void => {}

  override pre_init(): void {
    this.list.renderer = UNITRender
    this.oz_evter(this.list, 'itemTap', ({ item }: ListEvent<StoredPiece>) => item && this.take(item))
    this.tab_ui.set_list({ data: Lang.by0001.map((txt: string, type: number) => ({ txt, type })) }, this.turn, this)
    this.oz_evter(this.clear_b, 'touchTap', this.clear)
    this.oz_evter(this.plans_b, 'touchTap', this.open_plans)
    this.oz_evter(this.save_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_BIEYUAN_SAVE, detail: this.draft.text }))
    this.oz_evter(this.stow_b, 'touchTap', () => this.act(() => this.draft.stow()))
    this.oz_evter(this.turn_b, 'touchTap', () => this.act(() => this.turn_piece()))
    this.oz_evter(this.put_b, 'touchTap', () => this.act(() => this.draft.put()))
  }

  /** She begins with what is saved. `tell` hears of every change. */
  open(by: BYUI, tell: () => void): void {
    this.by = by
    this.changed_there = tell
    this.draft = new Draft(villa().by_data?.detail ?? '')
    this.show()
  }

  get changed(): boolean {
    return this.draft.changed
  }

  get worth(): number {
    return this.draft.worth
  }

  /** Takes one of these into her hand, if there is room for it. */
  hold(id: number): void {
    const held = this.draft.held && piece_of(this.draft.held.id)
    // The hand has to be free first. A piece is put down where it is; paper, or a piece that
    // cannot be put there, is stowed instead.
    if (held && (is_paper(held) || !this.draft.put())) this.draft.stow()
    // Even when there is no room, show must follow, for what she held before has been put down or
    // stowed by now.
    if (!this.draft.hold(id)) Tools.float(Lang.hy072)
    this.show()
  }

  fresh(): void {
    this.when_ready(() => {
      const { draft } = this
      const held = draft.held && piece_of(draft.held.id)
      this.tools_g.visible = !held
      this.hand_g.visible = !!held
      this.turn_b.present = !!held && !hangs(held)
      // Paper gets another label because the same button strips it instead of turning it.
      this.turn_b.label = Lang.villa_hands[held && is_paper(held) ? 3 : 1]
      this.put_b.dimmed = draft.blocked
      // The kinds come before the pieces, since list_pieces filters by the kind that is chosen in
      // them.
      this.list_kinds()
      this.list_pieces()
    })
  }

  /**
   * Gives the room two callbacks: changed leads to a full refresh by the screen, while moved only
   * dims or lights the put button and leaves the lists alone.
   */
  private show(): void {
    const moved = () => {
      this.put_b.dimmed = this.draft.blocked
    }
    this.by?.furnish(this.draft, { changed: () => this.changed_there(), moved })
    this.changed_there()
  }

  private act(change: () => unknown): void {
    change()
    this.show()
  }

  /**
   * Another tab means another list, so scrolling starts at 0 again.
   */
  private turn(): void {
    this.sco.scrollH = 0
    this.fresh()
  }

  private list_kinds(): void {
    const paper = PAPERS[this.tab_ui.selectedIndex]
    const kinds = Lang.furshop02.map((txt: string, type: number) => ({ txt, type }))
    // A paper tab keeps a single kind: for kind 5, slice(5, 6). The first tab offers the kinds
    // before qiangzhi.
    this.kind_ui.set_list(
      { data: paper ? kinds.slice(paper, paper + 1) : kinds.slice(0, unit_type.qiangzhi) },
      this.turn,
      this,
    )
  }

  private list_pieces(): void {
    const { used, held } = this.draft
    const kind = Number(this.kind_ui.type)
    const owned = Object.entries(villa().has_furn).flatMap(([id, num]): StoredPiece[] => {
      const piece = num && piece_of(Number(id))
      if (!piece || (kind !== ALL && piece.type !== kind)) return []
      // What the draft uses is no longer in store: of 3 owned with 2 used, 1 is left.
      return [{ piece, total: num, left: num - (used[piece.id] ?? 0), held: held?.id === piece.id }]
    })
    // Whatever is still in store outranks what is used up, as long as quality stays below 100: one
    // left with quality 2 makes 102, none left with quality 5 makes 5. Equal values go by the
    // lower id.
    const value = ({ left, piece }: StoredPiece) => (left > 0 ? 100 : 0) + piece.quality
    this.list.data = owned.sort((a, b) => value(b) - value(a) || a.piece.id - b.piece.id)
    this.none_t.visible = !owned.length
  }

  /** What is in her hand goes first. */
  private take({ piece, left }: { piece: Piece; left: number }): void {
    // With something in her hand only paper can be taken from the list; hold then clears the hand.
    if (left < 1 || (this.draft.held && !is_paper(piece))) return
    this.hold(piece.id)
  }

  private turn_piece(): void {
    const held = this.draft.held && piece_of(this.draft.held.id)
    if (held?.type === unit_type.qiangzhi || held?.type === unit_type.diban) this.draft.strip(held.type)
    else this.draft.turn()
  }

  /**
   * Empties the draft only; the saved villa stays as it is until she saves.
   */
  private clear(): void {
    Tools.ask_first(Lang.by0007, () => {
      this.act(() => this.draft.clear())
      Tools.float(Lang.by0008)
    })
  }

  private open_plans(): void {
    // The plans get the draft's text, so changes that are not saved yet are part of it.
    Tools.pop_view('BYFAGLAlert', { layout: this.draft.text, net: [{ t: OZ_NETS.CS_BIEYUAN_FANGAN, flag: 1 }] })
  }
}
