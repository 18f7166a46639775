import { Lang } from '#core/tables/Lang'
import type { PosterParam } from '#ui/alerts/PosterParam'
import { Acty245DLAlert } from './Acty245DLAlert'

const SCENES = ['scene-kitchen_jpg', 'scene-hall_jpg', 'scene-peak_jpg']

/** The poster of a feast that has a challenge, too: a page for each thing to do there. */
export class Acty283DLAlert extends Acty245DLAlert {
  static override readonly S_NAME = 'Acty283DLAlert'

  protected override get poster(): PosterParam {
    const { role: _, desc_d: __, ...poster } = super.poster
    return {
      ...poster,
      pages: Lang.zxsy143.map(([txt, text]: [string, string], at: number) => ({ txt, text, bg: SCENES[at] ?? '' })),
    }
  }
}
