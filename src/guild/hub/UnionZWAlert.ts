import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { type AlertParam, AlertView } from '#ui/base/AlertView'
import { colors } from '#ui/theme/colors'
import { DEPUTY, LEADER, office_name } from '../state/offices'

/** She was removed from the guild of that name; has another office, told as "old,new"; or a track has risen. */
export type Standing = { removed_from: string } | { offices: string } | { track: number }

function of_offices(offices: string): string {
  const [old = 0, now = 0] = offices.split(',').map(Number)
  if (now === LEADER) return Lang.jz088
  if (now === DEPUTY) return Lang.jz090
  if (old === DEPUTY) return Tools.format(Lang.jz089, office_name(now))
  return Tools.format(Lang.jz091, office_name(old), office_name(now))
}

function sentence(news: Standing): string | TextRun[] {
  if ('removed_from' in news) return Tools.format(Lang.jz212, news.removed_from)
  if ('offices' in news) return Tools.setKeywordColor2(of_offices(news.offices), [colors.red, colors.red])
  return Tools.format(Lang.jz094, Lang.jz057[news.track - 1], retrv('UnionProxy').track_lv(news.track))
}

/** News of her standing in the guild, or of the guild's own. */
export class UnionZWAlert extends AlertView<Standing> {
  static override readonly S_NAME = 'UnionZWAlert'

  protected override get wish(): AlertParam {
    return { title: Lang.jz244, param: sentence(this.adata), btn_n: 1 }
  }
}
