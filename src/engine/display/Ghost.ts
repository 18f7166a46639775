import { type Container, RenderTexture, Sprite } from 'pixi.js'
import { app } from '../app'
import { DisplayNode } from './DisplayNode'

/** A picture of the stage as it is when the ghost is made: it fades away over what comes next. */
export class Ghost extends DisplayNode {
  private readonly texture: RenderTexture

  constructor() {
    super()
    const { renderer, stage } = app
    this.texture = RenderTexture.create({
      width: stage.width,
      height: stage.height,
      resolution: renderer.resolution,
    })
    renderer.render({ container: stage.view, target: this.texture })
    this.width = stage.width
    this.height = stage.height
    this.touchEnabled = false
  }

  protected override createView(): Container {
    return new Sprite(this.texture)
  }

  protected override onRemoved(): void {
    super.onRemoved()
    this.texture.destroy(true)
  }
}
