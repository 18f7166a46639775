/*
 * Makes a poster of three pages, each joining a scene with the name and text at the same place in
 * their lists.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { DLTAlert } from '#ui/alerts/DLTAlert'
import type { PosterParam } from '#ui/alerts/PosterParam'
import { poster_of } from '#ui/home/posters'

const SCENES = ['scene-shrine_jpg', 'scene-treasury_jpg', 'scene-hall_jpg']

/** The poster of a wish pool with a ranking. */
export class Acty222DLAlert extends DLTAlert<{ act_id: Id } | Id> {
  static override readonly S_NAME = 'Acty222DLAlert'

  protected override get poster(): PosterParam {
    const { adata } = this
    // adata may be the bare id or an object around it.
    const act_id = typeof adata === 'object' ? adata.act_id : adata
    const run = retrv('Acty2Proxy').get_acty(act_id)
    const names = [Lang.wish_prizes, Lang.wish_packs, Lang.wish_rank]
    const pages = SCENES.map((bg, at) => ({ bg, txt: names[at] ?? '', text: Lang.acty222_11[at] }))
    // pages and success stand after the spread and so win over what poster_of gives; without a run
    // they are all there is.
    return { ...(run && poster_of(run)), pages, success: (act) => act && retrv('Acty146Proxy').enter(act) }
  }
}
