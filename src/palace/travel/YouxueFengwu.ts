import { type Homecoming, YouxueFengwu2 } from './YouxueFengwu2'

/** A custom alone, by its id. */
export class YouxueFengwu extends YouxueFengwu2<number> {
  static override readonly S_NAME = 'YouxueFengwu'

  protected override get brought(): Partial<Homecoming> {
    return { fengwu: this.adata }
  }
}
