import { GemRender } from '#hero/common/GemRender'
import { play_then } from '#ui/base/play_then'

/** A gem among the materials of a recipe. */
export class GemMixRender extends GemRender {
  static override readonly S_NAME = 'GemMixRender'

  play_mix_ani(): void {
    play_then(this, 'zprhe1', () => {})
  }
}
