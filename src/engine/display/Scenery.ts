import { Container } from 'pixi.js'
import { Group } from './Group'

/** A house or a land that a finger draws and brings closer: PixiJS then moves it as a whole, and not each thing in it. */
export class Scenery extends Group {
  protected override createView(): Container {
    return new Container({ isRenderGroup: true })
  }
}
