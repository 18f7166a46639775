/*
 * Presents a child with a picture, its facts and a hint, and holds back other news for as long as
 * it is open. The texts fade in one after the other, and the tip about the lineage follows on a
 * timer. Closing leads on to a scene of the guide or back to the scene before; on_remove lets the
 * news go again.
 */
import { retrv } from '#core/facade/proxies'
import { is_guided } from '#core/guide/new_player'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_AVG } from '#core/names/stage'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { facts_of } from '../common/facts'
import { half_figure_of } from '../common/heads'
import { codex_news } from '../state/hall/codex'
import { hold_news } from '../state/hall/hold_news'
import { type ChildRecord, mother_of } from '../state/records'
import skin from './ShowHzDataView.skin.xml'

/** ms in which a text fades in, and after which the second one begins. */
const FADE = 1000
const STAGGER = 500
/** Where the tip about the parent hides nothing of the child. */
const ABOVE = { left: 80, top: 12 }

/** A newborn; without one, the youngest. The scene that told of the birth is left with it. */
export class ShowHzDataView extends popup(skin)<{ child?: ChildRecord | undefined; from_scene?: string }> {
  static override readonly oz_support = () => ['api.XUETONG']

  override init_view_by_type(): void {
    const child = this.adata.child ?? retrv('PalaceProxy').hzs_list1[0]
    if (!child) return
    hold_news(true)
    const facts = facts_of(child, 'yehd').map(({ caption, value }) => `${caption}　${value}`)
    this.figure_p.source = half_figure_of(child)
    this.facts_t.text = facts.join('\n')
    // place is 0 for the facts and 1 for the hint: they start at 0 and 500 ms and are fully seen
    // at 1000 and 1500 ms.
    for (const [place, text] of [this.facts_t, this.hint_t].entries()) {
      text.alpha = 0
      this.oz_tween(text)
        .wait(place * STAGGER)
        .to({ alpha: 1 }, FADE)
    }
    // By now the facts are fully seen, while the hint is still fading in.
    this.oz_time(() => this.show_guide_tujian(child), this, FADE)
  }

  override btn_click(): void {
    // is_guided picks the chapter, but IN_GUIDE decides whether it is played at all. During the
    // guide from_scene is not looked at.
    const cd = is_guided() ? 'hcs1001' : 'hyhc1001'
    const api = { name: 'guide_juqing', key: 'chapter', value: cd }
    this.close_self()
    if (OZ_MARK.IN_GUIDE) Tools.pop_view('AVGView', { cd, type: OZ_AVG.GUIDE, id: 0, api })
    else if (this.adata.from_scene) Tools.notice(OZ_NOTICE.SCENE_BACK)
  }

  override on_remove(): void {
    hold_news(false)
    retrv('PalaceProxy').delay_show(false)
  }

  /**
   * A child without a known mother gets no tip, and the guide does not move on from here. Without
   * a current consort just the tip is left out, and the guide still goes on.
   */
  private show_guide_tujian(child: ChildRecord): void {
    const mn = retrv('PalaceProxy').get_curr_mn()
    const mom_name = mother_of(child)
    if (!mom_name) return
    if (mn)
      Tools.notice(OZ_NOTICE.SHOW_TOP_UI, {
        type: 'tujian',
        pos: ABOVE,
        stype: codex_news.lineage,
        mn,
        mom_name,
      })
    if (OZ_MARK.IN_GUIDE) Tools.notice(OZ_NOTICE.NEXT_GUIDE)
  }
}
