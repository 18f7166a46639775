import { GNumRender } from '#ui/cells/GNumRender'

/** A thing of an event with a line below it. */
export class Acty146PoolNumRender extends GNumRender {
  static override readonly S_NAME = 'Acty146PoolNumRender'
}
