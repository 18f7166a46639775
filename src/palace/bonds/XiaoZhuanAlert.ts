/*
 * Tells a consort's life from her row in the table: a portrait, some prose, an introduction and
 * numbered chapters. Without an id it tells that of FIRST_TOLD, and without a row the texts stay
 * empty.
 */
import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './XiaoZhuanAlert.skin.xml'

const FIRST_TOLD = 302

const section = (title: string, text: string) => [
  { text: `${title}\n`, style: { textColor: colors.green, bold: true } },
  { text },
]

/** The life of one of the game's own consorts. */
export class XiaoZhuanAlert extends popup(skin)<{ id?: Id } | undefined> {
  static override readonly oz_support = () => ['api.XIOAZHUAN', 'api.SYSFZINFO']

  override init_view_by_type(): void {
    const id = this.adata?.id ?? FIRST_TOLD
    const { name, prose = '', introduction = '', undergo = '' } = ApiTool.getAPINode('XIOAZHUAN', { id }) ?? {}
    // 'A#x|B#y' becomes two chapters, A with the text x and B with the text y.
    const chapters = undergo.split('|').map((chapter) => chapter.split('#'))
    this.alert_title_t.text = (name ? name + Lang.hszd009 : '') + Lang.hszd008
    this.figure_p.source = Tools.get_mn_res(id, 'dh')
    this.jjie_t.text = prose
    this.info_t.textFlow = [
      ...section(Lang.acty_czxh003, introduction),
      ...chapters
        .filter((parts) => parts.length > 1)
        .flatMap(([title, text = ''], place) => section(`\n${Tools.num2chinese2(place + 1)}.${title}`, text)),
    ]
  }
}
