import { AppConfig } from '#core/config/AppConfig'
import { find_proxy } from '#core/facade/proxies'
import { call_external, uploadLaunchStep } from '#core/host/external'
import { UserBehaviourField } from '#core/names/channels'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_TAG } from '#core/names/tags'
import { Tools } from '#core/tools/Tools'
import type { ChildRecord } from '#palace/state/records'
import { view } from '#ui/base/view'
import skin from './GuideNewAniScreen.skin.xml'
import { next_page } from './guide_config'
import { NewGuideAniLayer } from './NewGuideAniLayer'

interface AnimationParam {
  /** The first page: "hyani" tells of a child, all others belong to the guide. */
  jqid: string
  /** So many entries of each page are left out. */
  skil_step?: number
  child?: ChildRecord | undefined
}

const S_NAME = 'GuideNewAniScreen'
const CHILD = 'hyani'
const CHILD_SKIPPED = '10018'
/** Under these numbers the server counts who skips a page. */
const SKIPPED: Readonly<Record<string, string>> = { 1: '10012', 2: '10013', 3: '10014' }
/** In this row the companion moves into the palace. */
const MOVES_IN = 7

const FIGURES = {
  child: ['smshu_bg', 'xmddian', 'hd_qiyuan', 'lguodchu', 'lingguo_yao', 'lingguo_dianji', 'lingguo_wanc', 'shu'],
  guide: ['fling_bg1', 'fling_bg2', 'vhdj_bg1', 'vhdj_bg2', 'vhdj_bg3', 'xuszhi'],
}

const tells_child = (param: unknown): boolean => (param as AnimationParam | undefined)?.jqid === CHILD

/** Tells a story in moving pages, in the guide and when a child is born. */
export class GuideNewAniScreen extends view(skin)<AnimationParam | undefined> {
  static override oz_support = (param?: unknown): string[] => [
    'api.NEWGUIDEANICONFIG',
    ...(tells_child(param) ? ['res.new_hyani_bg'] : []),
  ]
  static override oz_dragon = (param?: unknown): string[] => [
    ...(tells_child(param) ? FIGURES.child : FIGURES.guide),
    'shu_zc',
  ]

  /** The one that plays is last. */
  private layers: NewGuideAniLayer[] = []

  override init_view(): void {
    if (AppConfig.IsTag([OZ_TAG.PF_WX_GAME, OZ_TAG.PF_QQ_GAME])) call_external('oz_jc', 1011)
    uploadLaunchStep(UserBehaviourField.guide, 1)
    this.oz_evter(this.tap_r, 'touchTap', () => this.layers.at(-1)?.touch_self())
    this.oz_evter(this.skip_b, 'touchTap', this.skip)
    this.skip_b.visible = !!this.adata
    if (this.adata) this.start(this.adata.jqid)
    else this.move_in()
  }

  /** Another animation. */
  override fresh_cview(param?: AnimationParam): void {
    if (!param?.jqid) return
    this.adata = param
    this.start(param.jqid)
  }

  private start(page: string): void {
    this.layer_g.removeChildren()
    this.layers = [new NewGuideAniLayer(), new NewGuideAniLayer()]
    for (const layer of this.layers) this.layer_g.addChild(layer)
    this.play(page)
  }

  private play(page: string): void {
    this.layers.at(-1)?.load_guide_config(page, (id) => this.page_end(id), this.adata?.skil_step)
  }

  /** The next page lies over the last one, which is cleared away then. */
  private page_end(id: string): void {
    const next = next_page(id)
    if (next) {
      const [below, above] = this.layers
      if (!below || !above) return
      this.layers = [above, below]
      this.layer_g.setChildIndex(below, 1)
      this.play(next)
      above.clean_self()
    } else if (tells_child(this.adata)) {
      this.skip_b.visible = false
      Tools.pop_view('ShowHzDataView', { child: this.adata?.child, from_scene: S_NAME })
    } else Tools.notice(OZ_NOTICE.NEXT_GUIDE)
  }

  private skip(): void {
    const layer = this.layers.at(-1)
    if (!layer) return
    const is_child = tells_child(this.adata)
    const yd_id = is_child ? CHILD_SKIPPED : SKIPPED[layer.guide_id]
    Tools.cs_data({ t: OZ_NETS.CS_GUIDE_RECORD, yd_id })
    if (is_child) layer.skip_layer()
    else layer.play_end()
  }

  private move_in(): void {
    const guide = find_proxy('GuideProxy')
    if (guide?.guide_id !== MOVES_IN) return
    if (!Object.keys(find_proxy('PalaceProxy')?.hzs_list1_copy ?? {}).length)
      Tools.cs_data({ t: OZ_NETS.CS_YXD_SPEED, mid: guide.slt_role })
    Tools.notice(OZ_NOTICE.NEXT_GUIDE)
  }
}
