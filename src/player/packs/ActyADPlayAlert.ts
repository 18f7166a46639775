import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import skin from './ActyADPlayAlert.skin.xml'

const SECONDS = 15
const SCENES = ['scene-market_jpg', 'scene-theatre_jpg', 'scene-pond_jpg']

/** The house's own advert: a view of the city. Whoever looks to the end gets the pack, who leaves gets nothing. */
export class ActyADPlayAlert extends popup(skin)<{ id: number }> {
  override init_view_by_type(): void {
    const place = this.adata.id % SCENES.length
    this.scene_p.source = SCENES[place] ?? ''
    this.text_t.text = Lang.advert_lines[place]
    const { width, height } = this.stage_g
    this.stage_g.clip = { x: 0, y: 0, width, height }
    this.time_t.set_data({ until: Tools.s_time + SECONDS, text: Lang.advert_rest, done: () => this.end() })
  }

  private end(): void {
    this.close_self()
    Tools.cs_data({ t: OZ_NETS.CS_ADLIBAO_LQ, ad_id: this.adata.id, type: 0 })
  }
}
