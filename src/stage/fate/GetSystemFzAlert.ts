/*
 * Opens a popup for one consort in one of two wordings: a plain arrival, or, when `type` is ITEM,
 * a note of what she turned into because she was here already. init_view_by_type fills picture,
 * name and text from the tables and fades the content in. btn_click closes the popup and picks the
 * next step by the scene underneath, then sends the notice that the opener asked for.
 */
import { AppConfig } from '#core/config/AppConfig'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { write_upright } from '#ui/text/upright'
import { colors } from '#ui/theme/colors'
import skin from './GetSystemFzAlert.skin.xml'

interface Arrival {
  id?: Id | undefined
  /** ITEM: she was here already, and has come as things. */
  type?: number
  /** Sent when it closes. */
  notice?: string
  senddata?: unknown
  ntype?: string
}

const RINGS = 'huode'
const FADE = 600
/** These have a further palace of their own. */
const PALACES: Record<string, number> = { 420: 1, 421: 2, 422: 3, 423: 4 }

/** What she has become instead. */
function converted(id: Id): TextRun[] {
  const { quality = 0, convert } = ApiTool.getAPINode('HUASHENFZ', { id }) ?? {}
  // Just the first thing in `convert` is named; when there is none, a fixed line stands in.
  const [things] = awards.get_award(convert)
  if (!things) return [{ text: Lang.dh_sysfz_tips[5] }]
  // Quality indexes the names directly but the colours one lower: quality 3 reads cjg0021[3] and
  // asks for colour 2.
  const values = [Lang.cjg0021[quality], things.num + Lang.ge + Lang.acty11304, Lang.acty11305]
  return Tools.setStrColor(Lang.acty11302, values, [Tools.cal_talent_cor(quality - 1), colors.gold, colors.ivory])
}

/** Announces one of the game's own consorts. */
export class GetSystemFzAlert extends popup(skin)<Arrival> {
  static override readonly oz_support = () => ['api.HUASHENFZ', 'api.SYSFZINFO']
  static override readonly oz_dragon = () => [RINGS]

  override fullcover = true
  override eject = 0

  override init_view_by_type(): void {
    const { id = 0, type } = this.adata
    // Number() lets a type sent as a string match too. A missing type becomes NaN and so counts as
    // a plain arrival.
    const known = Number(type) === itemtype.ITEM
    const name = ApiTool.getAPINode('SYSFZINFO', { id })?.feizi_name ?? ''
    const rings = this.oz_dragon(RINGS)
    if (rings) this.ef_g.addChild(rings.play())
    this.hero_p.source = Tools.get_mn_res(id, 'lh')
    this.title_t.text = Lang.fate_arrival[known ? 1 : 0]
    write_upright(this.name_t, name)
    this.kind_t.text = Lang.fate_tabs[0]
    this.desc_t.textFlow = known
      ? converted(id)
      : Tools.setStrColor(Lang.acty11301, [name, name, Lang.acty11303], [colors.gold, colors.ivory, colors.ivory])
    // An id outside PALACES takes entry 0; id 421 takes entry 2.
    this.tip_t.text = Tools.format(Lang.hydrama08, Lang.yxdbt0[PALACES[id] ?? 0])
    this.new_p.visible = this.tip_t.present = !known
    this.oz_tween(this.c_g)
      .to({ alpha: 1 }, FADE)
      .call(() => Tools.notice(OZ_NOTICE.CHENGJIU_JINDU))
  }

  override btn_click(): void {
    const { notice, senddata, ntype } = this.adata
    // Read before close_self, so that the choice below rests on the scene in which the popup
    // stood.
    const scene = AppConfig.CURR_SCENE_ID
    this.close_self()
    if (scene === 'YFDHFZScreen') Tools.scene_change('YFDHScreen')
    else if (scene === 'HYDramaScreen') Tools.notice(OZ_NOTICE.FIGHT_OVER, undefined, scene)
    // The cast merely satisfies the compiler: whatever name the opener gave is sent, and after the
    // change of scene above.
    if (notice) Tools.notice(notice as 'FRESH_VIEW', senddata, ntype)
  }
}
