import { GemRender } from '#hero/common/GemRender'
import { play_then } from '#ui/base/play_then'
import { styled } from '#ui/theme/styled'

/** A gem among the materials of a recipe, over a scene. */
export class GemMixRender extends GemRender {
  static override readonly S_NAME = 'GemMixRender'

  override init_render(): void {
    super.init_render()
    styled(this.word_t, 'count')
  }

  play_mix_ani(): void {
    play_then(this, 'zprhe1', () => {})
  }
}
