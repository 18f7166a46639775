import { Lang } from '#core/tables/Lang'
import { DLTAlert } from '#ui/alerts/DLTAlert'
import type { PosterParam } from '#ui/alerts/PosterParam'

const HERALD = 195

/** Tells of the forum where players of this channel meet. */
export class ActyLtqdaoView extends DLTAlert {
  static override readonly S_NAME = 'ActyLtqdaoView'

  protected override get poster(): PosterParam {
    return { title: Lang.forum_title, bg: 'scene-bazaar_jpg', role: { mid: HERALD }, desc_d: { text: Lang.forum_text } }
  }
}
