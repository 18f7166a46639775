import { Component } from '#engine/skin/Component'
import type { Skin } from '#engine/skin/Skin'
import { owning } from './owning'

/** A widget inside a view or a row. Its operations may be called before it has its parts: they wait for them with `when_ready`. */
export class BasicUI<P = unknown> extends owning(Component) {
  static readonly S_NAME: string = ''
  static readonly skin: Skin | undefined

  /** What it was made with, when it was made by code. */
  adata: P
  private waiting: (() => void)[] = []
  private in_render = false

  constructor(adata?: P) {
    super()
    this.adata = adata as P
    this.name = (this.constructor as typeof BasicUI).S_NAME
  }

  /** Runs once, when all parts exist; then what waited for them. */
  pre_init(): void {}

  /** Runs `draw` now, or as soon as the parts exist. Nothing happens once the widget is gone. */
  when_ready(draw: () => void): void {
    if (!this.hasSkin) this.waiting.push(draw)
    else if (!this.is_gone) draw()
  }

  remove_self(): void {
    this.removeSelf()
  }

  /** A row calls it when it is made and when it goes; the second call lets the widget go. Forgotten, it goes with the row. */
  checkInRender(): void {
    if (this.in_render) this.remove_self()
    this.in_render = true
  }

  protected override onSkin(): void {
    super.onSkin()
    this.pre_init()
    for (const draw of this.waiting.splice(0)) draw()
  }
}
