/*
 * Gives the inherited awards alert the contest's own note, with green and red handed over as its
 * keyword colours.
 */
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { colors } from '#ui/theme/colors'
import { UnionPVPJJAlert } from '../standing/UnionPVPJJAlert'

export class UnionJingJiJJAlert extends UnionPVPJJAlert {
  static override readonly S_NAME = 'UnionJingJiJJAlert'
  protected override readonly note = Tools.setKeywordColor2(Lang.unionjj06, [colors.green, colors.red])
}
