/*
 * Builds the pages of a poster for an event and hands them to the common DLTAlert. The act_id
 * decides the content: BUILDING gets two fixed pages, anything else is treated as a blood line and
 * described by its heroes. A tap on success enters the event's run.
 */
import { get_hero, hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { DLTAlert } from '#ui/alerts/DLTAlert'
import type { PosterParam } from '#ui/alerts/PosterParam'
import { poster_of } from '#ui/home/posters'
import { BUILDING } from '../state/building/rules'

/** The poster of the tower, or of a blood line that comes with heroes. */
export class Acty198DLAlert extends DLTAlert<{ act_id: Id }> {
  static override readonly S_NAME = 'Acty198DLAlert'

  protected override get poster(): PosterParam {
    const { act_id } = this.adata
    const run = retrv('Acty2Proxy').get_acty(act_id)
    // Without a run the poster starts empty; fields chosen below replace those of the same name.
    const poster = run ? poster_of(run) : {}
    return {
      ...poster,
      ...(Number(act_id) === BUILDING ? this.tower : this.blood_line(poster)),
      success: () => retrv('Acty2Proxy').enter_acty(run),
    }
  }

  private get tower(): PosterParam {
    const [, draws, , , ranks] = Lang.hd126
    return {
      pages: [
        { txt: draws, bg: 'scene-heavens_jpg', text: Lang.zxsh03 },
        { txt: ranks, bg: 'scene-terrace_jpg', text: Lang.zxsh04 },
      ],
    }
  }

  /** Several heroes have a tab each. */
  private blood_line(poster: PosterParam): PosterParam {
    const { act_id } = this.adata
    // "12|34" becomes [12, 34]. Empty parts are dropped before Number, which would turn them into
    // hero 0.
    const heroes = String(retrv('Acty2Proxy').get_blood({ act_id })?.hero_id ?? '')
      .split('|')
      .filter(Boolean)
      .map(Number)
    const names = heroes.map((hero) => get_hero(hero)?.hero_name).join(Lang.dunh)
    // A text for this very act_id comes first, then one with the heroes' names, then the general
    // one.
    const text = Lang.acty19802[act_id] ?? (names ? Tools.format(Lang.actyblood12, names) : Lang.acty19801)
    const [first, second] = heroes
    // Tabs need at least two heroes; one gives a figure with the text, none the text alone.
    if (!second) return { desc_d: { text }, ...(first && { role: { mid: first } }) }
    const { bg = '' } = poster
    return { pages: heroes.map((mid) => ({ txt: hero_name(mid), bg, text, mid })) }
  }
}
