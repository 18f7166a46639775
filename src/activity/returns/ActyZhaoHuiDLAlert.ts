/*
 * Builds the poster that greets her while friends are called back, and leads on to
 * ActyZhaoHuiScreen. The goback flag in GameProxy decides the text: it is either the general
 * invitation or a welcome that lists the gift.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { RECALL, recall } from '#player/state/privileges/recall'
import { DLTAlert } from '#ui/alerts/DLTAlert'
import type { PosterParam } from '#ui/alerts/PosterParam'
import { poster_of } from '#ui/home/posters'

/** Greets everybody while friends are called back; who has come back herself reads what waits for her. */
export class ActyZhaoHuiDLAlert extends DLTAlert {
  static override readonly S_NAME = 'ActyZhaoHuiDLAlert'
  static override readonly oz_support = () => ['api.RETURNAWARD']

  /**
   * The general poster is spread first, so the background, text and action set here win over its
   * own. Without a run only these three remain.
   */
  protected override get poster(): PosterParam {
    const run = retrv('Acty2Proxy').get_acty(RECALL)
    return {
      ...(run && poster_of(run)),
      bg: 'scene-street_jpg',
      desc_d: { text: retrv('GameProxy').goback ? this.welcome : `${Lang.zhaohui002}\n${Lang.zhaohui010}` },
      success: () => Tools.scene_change('ActyZhaoHuiScreen'),
    }
  }

  private get welcome(): string {
    // The gift is found in RETURNAWARD by its type. Two things are written as name ×count and
    // joined with 、 on one line.
    const gift = ApiTool.getAPINode('RETURNAWARD', { type: recall.welcome })?.award ?? ''
    const things = awards.get_award(gift).map(({ type, id, num }) => `${Tools.get_item_name(type, id)} ×${num}`)
    return `${Lang.zhaohui001}\n${Lang.zhaohui011}：${things.join('、')}`
  }
}
