/*
 * Makes a poster out of what the feast proxy holds at the moment of asking. What poster_of gives
 * for the run comes first, so the fields written after it win.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { DLTAlert } from '#ui/alerts/DLTAlert'
import type { PosterParam } from '#ui/alerts/PosterParam'
import { poster_of } from '#ui/home/posters'

const feast = () => retrv('ActyZXSYProxy')

/** The poster of a feast: its host invites, and the button leads to the table. */
export class Acty245DLAlert extends DLTAlert<{ act_id: Id } | undefined> {
  static override readonly S_NAME: string = 'Acty245DLAlert'

  protected override get poster(): PosterParam {
    const { run, act_id, feast: variant } = feast()
    // Without a variant, or with no hosts in it, mid is 0.
    const [mid = 0] = variant?.hosts ?? []
    return {
      ...(run && poster_of(run)),
      bg: 'scene-kitchen_jpg',
      role: { mid },
      desc_d: { text: Lang.zxsy141[act_id] ?? '' },
      success: () => feast().enter(),
    }
  }
}
