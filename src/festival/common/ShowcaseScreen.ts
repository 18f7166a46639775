import { draw_head } from '#activity/common/head'
import type { ActyTimeItem } from '#activity/state/entry'
import { chance } from '#core/chance'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import { view } from '#ui/base/view'
import { FIGURE } from '#ui/clothes/Dressed'
import type { Draws } from '#ui/draws/DrawBarUI'
import { write_upright } from '#ui/text/upright'
import { SuitFigure } from '#wardrobe/common/SuitFigure'
import { type ShowcaseEntry, ShowcaseEntryRender } from './ShowcaseEntryRender'
import skin from './ShowcaseScreen.skin.xml'

/** Who or what stands on the stage. */
export interface Exhibit {
  id: number
  /** A picture, as large as the stage. */
  picture?: string
  /** In its place, the suit that she wears. */
  suit?: number
  name: string
  /** What it is, in a word. */
  kind: string
}

/** So many buttons stand in one column. */
const COLUMN = 5
const GAP = 12
const SLIDE = 500
const FADE = 400

/** What is left of the stage's height beside a figure in a suit. */
const AROUND = 430

function worn(suit_id: number, height: number): SuitFigure {
  const figure = new SuitFigure()
  figure.scaleX = figure.scaleY = (height - AROUND) / FIGURE
  figure.show({ suit_id })
  return figure
}

/** A scene of a draw. A tap on whoever is on show takes everything else away, and brings it back. */
export abstract class ShowcaseScreen<P> extends view(skin)<P> {
  override screen_all = true

  protected abstract readonly place: string
  /** Which of the exhibits is on show. */
  protected index = 0
  private sliding = false

  protected abstract get run(): ActyTimeItem | undefined
  protected abstract exhibits(): readonly Exhibit[]
  protected abstract entries_shown(): readonly ShowcaseEntry[]
  /** What whoever is on show says, one of these at a time. */
  protected abstract lines(): readonly string[]
  protected abstract draws(): Draws
  /** What a draw takes, as in "4|901". */
  protected abstract token(): string
  protected abstract note(): string
  protected abstract tell_rules(): void
  protected abstract leave(): void

  /** Names of the pools, where there are several. */
  protected pools(): readonly string[] {
    return []
  }

  protected choose_pool(_pool: number): void {}

  override init_view(): void {
    this.bg_p.source = this.place
    this.entries.renderer = this.own_entries.renderer = ShowcaseEntryRender
    this.oz_evter(this.back_b, 'touchTap', this.leave)
    this.oz_evter(this.sm_b, 'touchTap', this.tell_rules)
    this.oz_evter(this.next_b, 'touchTap', this.turn)
    this.oz_evter(this.figure_p, 'touchTap', this.slide)
    this.oz_evter(this.bg_p, 'touchTap', this.slide)
    this.oz_evter(this.word_g, 'touchTap', this.say)
    this.show_exhibit()
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { run } = this
    const all = this.entries_shown()
    const entries = all.filter(({ own }) => !own)
    const pools = this.pools().map((txt, type) => ({ txt, type }))
    draw_head(this, run)
    this.note_t.text = this.note()
    this.next_b.visible = this.exhibits().length > 1
    this.entries.layout = Object.assign(new TileLayout(), {
      columns: entries.length > COLUMN ? 2 : 1,
      gapX: GAP,
      gapY: GAP,
    })
    this.entries.data = entries
    this.own_entries.data = all.filter(({ own }) => own)
    this.pool_ui.present = pools.length > 1
    this.pool_ui.set_list({ data: pools }, this.turn_to_pool, this)
    this.token_ui.set_data(this.token())
    this.bar.set_data(this.draws())
    // It may have begun or ended since she spoke.
    if (!this.lines().includes(this.word_t.text)) this.say()
  }

  protected get exhibit(): Exhibit | undefined {
    return this.exhibits()[this.index]
  }

  private turn_to_pool(pool: number): void {
    this.choose_pool(pool)
    this.fresh_cview()
  }

  private turn(): void {
    this.index = (this.index + 1) % this.exhibits().length
    this.show_exhibit()
    // Some of what she can open tells of whoever is on show.
    this.fresh_cview()
  }

  private show_exhibit(): void {
    const { picture = '', suit, name = '', kind = '' } = this.exhibit ?? {}
    this.wearer_g.removeChildren()
    if (suit) this.wearer_g.addChild(worn(suit, this.height))
    this.figure_p.source = picture
    this.figure_p.alpha = 0
    this.oz_remove_tween(this.figure_p)
    this.oz_tween(this.figure_p).to({ alpha: 1 }, FADE)
    write_upright(this.name_t, name)
    this.kind_t.text = kind
    this.say()
  }

  private say(): void {
    this.word_t.text = chance.pick(this.lines()) ?? ''
    this.word_g.visible = !!this.word_t.text
  }

  /** Taps between do nothing. */
  private slide(): void {
    const { frame_g, sliding } = this
    if (sliding) return
    this.sliding = true
    const alpha = frame_g.alpha ? 0 : 1
    frame_g.touchChildren = !!alpha
    this.oz_tween(frame_g)
      .to({ alpha }, SLIDE)
      .call(() => {
        this.sliding = false
      })
  }
}
