import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { AlertView } from '#ui/base/AlertView'

/** The second question before a rare skill may be lost. */
export class LYaoXXQRAlert extends AlertView {
  static override readonly S_NAME: string = 'LYaoXXQRAlert'

  constructor() {
    super({
      param: Lang.study_rare,
      danger: true,
      setquxiao: Lang.yhy011,
      success: () => Tools.fresh_view(undefined, 'LYaoXiuXiScreen'),
    })
  }
}
