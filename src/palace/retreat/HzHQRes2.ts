import { HzHQRes, type Thanks } from './HzHQRes'

/** What one of them leaves. */
export class HzHQRes2 extends HzHQRes<Thanks> {
  static override readonly S_NAME = 'HzHQRes2'

  protected override get thanks(): readonly Thanks[] {
    return [this.adata]
  }
}
