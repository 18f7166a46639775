/*
 * Composes an explanation of what play yields in a festival, fitted to the act and her noble rank.
 * Things that drop are listed with the count of today and their limit, followed by two lines on
 * draws and deeds. Those two go through `limit_line`, which also looks one rank ahead.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Explanation, GeneralExplainAlert } from '#ui/alerts/GeneralExplainAlert'
import { colors } from '#ui/theme/colors'
import { line_of } from '../state/blood/lines'
import { deed_limit, draw_limit, drop_limits } from '../state/bloodgoods/drops'

/** What her play brings in a festival, how much of it has come today, and what a higher noble gets. */
export class MsjAlert extends GeneralExplainAlert<{ act_id: Id }> {
  static override readonly S_NAME = 'MsjAlert'
  static override readonly oz_support = () => ['api.HHDROP', 'api.HHPICK', 'api.FESTIVALDROP', 'api.FESTIVALVIP']

  protected override get explained(): Explanation {
    const act_id = Number(this.adata.act_id)
    const { user_vip } = retrv('GameProxy')
    const { drop } = line_of(act_id).acty_of(act_id)
    // The `num` of a limit moves into the text and the thing itself is shown as 1. With 3 in
    // `drop` and a limit of 10, the texts are filled with 3 and 10; a thing that has not dropped
    // yet counts as 0.
    const drops = drop_limits(act_id, user_vip).map((thing) => ({
      thing: { ...thing, num: 1 },
      text: `${Tools.format(Lang.acty_msj22, drop[thing.id] ?? 0)}　${Tools.format(Lang.acty_msj23, thing.num)}`,
    }))
    // Acts without words of their own start straight with the title.
    const words: string[] = Lang.acty_msj19[act_id] ?? []
    return {
      title: Lang.blood_entries.drops,
      textFlow: [
        ...words.flatMap((text) => [...Tools.setKeywordColor2(text, [colors.green]), { text: '\n' }]),
        { type2: 'title', text: Tools.format(Lang.acty_msj20, user_vip) },
        { type2: 'odds', rows: drops },
        { text: `${Lang.acty_msj21[act_id] ?? ''}\n` },
        { text: limit_line(Lang.acty_msj24[act_id], (vip) => draw_limit(act_id, vip), user_vip) },
        { text: limit_line(Lang.acty_msj25[act_id], (vip) => deed_limit(act_id, vip), user_vip) },
      ],
    }
  }
}

/** What a noble of her rank may do so often a day, and one of the next. */
function limit_line(template: string | undefined, limit: (vip: number) => number | undefined, vip: number): string {
  const now = limit(vip)
  const next = limit(vip + 1)
  // Compared with undefined, not by truth, so that a limit of 0 still makes a line.
  if (!template || now === undefined) return ''
  // If rank 4 allows 5 and rank 5 allows 8, the line tells 5 and puts 8 in brackets; with no limit
  // known for the next rank, a fixed wording takes its place.
  const more = next === undefined ? Lang.acty_msj27 : Tools.format(Lang.acty_msj26, next)
  return `${Tools.format(template, now)}（${more}）\n`
}
