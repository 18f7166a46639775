/*
 * Turns one achievement entry into the description that ClaimRender draws. The entry brings
 * progress and state, and its CHENGJIU row brings the words, the reward and the target. The second
 * number of the target is put into words by asked, according to the type.
 */
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Claimable, ClaimRender } from '#ui/awards/ClaimRender'
import type { AchievementEntry } from '../state/hall/Achievements'
import { target_of } from '../state/hall/feats'

const QUALITY = 3
/** Kinds 11 to 60, and from 1051 on, are of a blood line. */
const is_of_line = (type: number): boolean => (type > 10 && type <= 60) || (type > 1050 && type <= 2000)

/** What a star asks for beside its count, in words. */
function asked({ type, target }: Row<'CHENGJIU'>): string | number {
  // For a blood line the number becomes its name, for most types it stays a number. For type 3 it
  // is split into a grade and a plus: grade 2 with plus 1 gives the name at place 2 and +1, and a
  // plus of 0 is left out.
  const [, least] = target_of({ target })
  if (is_of_line(type)) return Tools.get_wh_name(least)
  if (type !== QUALITY) return least
  const [grade, plus] = Tools.cal_quality_cornow(least)
  return (Lang.cjg0021[grade] ?? '') + (plus ? `+${plus}` : '')
}

/** A star of an achievement. */
export class ChengJiuRender extends ClaimRender<AchievementEntry> {
  protected override look({ id, jd, state }: AchievementEntry): Claimable {
    // An id without a row gives a blank entry that counts as done and whose claim does nothing.
    const row = ApiTool.getAPINode('CHENGJIU', { id })
    if (!row) return { text: '', award: '', claim: () => {}, done: true }
    const { name, desc, exp, point, type, stars } = row
    const [need] = target_of(row)
    // The sign of the state decides: below 0 is done, above 0 is reached, and 0 is neither.
    return {
      text: name,
      note: `${Tools.format(desc, need, asked(row))}　${Tools.format(Lang.cxgcj04, exp)}`,
      award: point,
      now: jd,
      need,
      done: state < 0,
      reached: state > 0,
      claim: { t: OZ_NETS.CS_CHENGJIU_LQ, type, stars },
      too_early: Lang.cjg0010,
    }
  }
}
