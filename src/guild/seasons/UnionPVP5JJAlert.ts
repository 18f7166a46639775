import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { colors } from '#ui/theme/colors'
import { UnionPVPJJAlert } from '../standing/UnionPVPJJAlert'

/** In the empire's season the supports also decide what the captured leave. */
export class UnionPVP5JJAlert extends UnionPVPJJAlert {
  static override readonly S_NAME = 'UnionPVP5JJAlert'
  protected override readonly note = Tools.setKeywordColor2(Lang.xzjj07, [colors.green, colors.red])

  protected override preview(): void {
    Tools.pop_view('UnionPVP5YLAlert')
  }
}
