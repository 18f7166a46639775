import type { Mediator } from '#core/facade/facade'
import { fronts } from '#core/tools/fronts'
import type { AnyView } from '#core/views/names'
import type { Wanted } from '#core/views/use'
import { Component } from '#engine/skin/Component'
import type { Skin } from '#engine/skin/Skin'
import { OZSimpleMediator } from './OZSimpleMediator'
import { owning } from './owning'

/**
 * A scene or a full page; pop-ups derive from AlertView. It lives from its making until it leaves the stage, once.
 * Views are opened by their `S_NAME` and refreshed by FRESH_VIEW with that name as type.
 */
export class BasicView<P = unknown> extends owning(Component) {
  static readonly S_NAME: string = ''
  static readonly skin: Skin | undefined
  /** What the view needs before it is made: "data." and a message id, "api." and a table, "res." and a picture group. */
  static oz_support?(param?: unknown): readonly string[]
  /** Fields of the requests among them, by message id. */
  static readonly oz_params?: Readonly<Record<string, object>>
  /** Animations it needs. */
  static oz_dragon?(param?: unknown): readonly string[]
  /** Pictures that it shows at once, beside those of its groups. */
  static oz_pictures?(param?: unknown): readonly Wanted[]
  /** It comes before the common pictures and tables, or without them. */
  static readonly comes_first?: boolean
  /** What plays in the scene, if that is not the music of most. */
  static readonly music?: string
  /** From 1 on, it is hidden instead of removed when it closes. */
  static readonly OPEN_CACHE?: number
  /** All other pop-ups close before it opens. */
  static readonly stands_alone?: boolean
  /** A scene in which she only looks at somebody: the windows from which she came are open again when she goes back. */
  static readonly is_aside?: boolean

  /** The parameter that it was opened with. */
  adata: P
  /** She comes back to this scene as she left it: what its parameter asked for is done already. */
  comes_back = false
  /** For a pop-up: when the event ends for which it was opened, in seconds of the server. */
  event_end?: number | undefined
  /** It covers the whole screen: what lies beneath is not drawn. */
  fullcover = false
  /** It uses the whole height of the stage. */
  screen_all = false
  /** While it is open, texts float so far above its lower edge, not in the middle: there is what she wants to see. */
  readonly words_at?: number
  private _shift = 0
  private _refreshed = false

  constructor(param?: P) {
    super()
    this.adata = param as P
    this.name = (this.constructor as typeof BasicView).S_NAME
    this.left = 0
    this.right = 0
    this.top = 0
    this.bottom = 0
  }

  /** Runs once, when all parts exist and the widgets among them are complete. */
  init_view(): void {}

  /** Runs with the body of each FRESH_VIEW that is meant for the view. */
  fresh_cview(_body?: unknown): void {}
  /** Take the choice of a filter pop-up that the view opened, in place of `fresh_cview`. */
  fresh_sx?(choice: unknown): void
  fresh_shaixuan?(choice: unknown): void

  /**
   * For a scene in which she moves on, say to another hero: the parameter with which the way back opens it again. Tabs, pages
   * and scrollers go by themselves where she left them. A pop-up that has it opens again with its scene, wherever she has been.
   */
  way_back?(): P
  /** A scene that closes: after this time of the server, in seconds, the way back leads past it. */
  open_until?: number | undefined

  /** A second OZSimpleMediator would refresh it twice. */
  override oz_mediator(mediator: Mediator): void {
    if (mediator instanceof OZSimpleMediator && mediator.view === this) {
      if (this._refreshed) return
      this._refreshed = true
    }
    super.oz_mediator(mediator)
  }

  /** A cached view is hidden, and comes back with a new parameter. */
  oz_do_in(): void {}
  oz_do_out(_param: P): void {}

  oz_in_cache(): void {
    this.visible = false
    this.oz_do_in()
  }

  oz_out_cache({ param }: { param?: unknown }): void {
    this.adata = param as P
    this.visible = true
    this.oz_do_out(this.adata)
  }

  close_self(): void {
    fronts.close_pop(this.name as AnyView)
  }

  /** Comes from so many pixels away. Only its picture moves: where its parts stand is where they will be. */
  slide_in(from: number, ms: number): void {
    const way = { left: from }
    const move = () => {
      this._shift = way.left
      this.moveView()
    }
    move()
    this.oz_tween(way, { onChange: move }).to({ left: 0 }, ms, 'out')
  }

  protected override moveView(): void {
    super.moveView()
    if (this.view) this.view.x += this._shift
  }

  protected override onSkin(): void {
    super.onSkin()
    if (this.fresh_cview !== BasicView.prototype.fresh_cview || this.fresh_sx || this.fresh_shaixuan)
      this.oz_mediator(new OZSimpleMediator(this))
    this.init_view()
  }
}
