/*
 * Stretches PixiJS's shared white texture over the node's box and tints it, so neither a new size
 * nor a new colour needs a texture of its own.
 */
import { type Container, Sprite, Texture } from 'pixi.js'
import { DisplayNode } from './DisplayNode'

/** A filled rectangle. With alpha 0 it still takes touches. */
export class Rect extends DisplayNode {
  private _color = 0

  get color(): number {
    return this._color
  }

  set color(value: number) {
    this._color = value
    // Until there is a view, the colour is only kept; `createView` then starts with it.
    if (this.view instanceof Sprite) this.view.tint = value
  }

  protected override createView(): Container {
    return new Sprite({ texture: Texture.WHITE, tint: this._color })
  }

  protected override placeView(): void {
    this.viewUnitX = this.boxWidth / Texture.WHITE.width
    this.viewUnitY = this.boxHeight / Texture.WHITE.height
    super.placeView()
  }

  override get maskTexture(): Texture {
    return Texture.WHITE
  }

  protected override hitSelf(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.boxWidth && y < this.boxHeight
  }
}
