import { by_segments, type Ladder, type Segment } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { HeroSJConfirmAlert, type LevelChoice } from './HeroSJConfirmAlert'

interface ArtChoice extends LevelChoice {
  quality?: number
  way_id?: number
  /** The rows of another line, and what takes its level in place of the request. */
  apis?: readonly Segment[]
  succ?: (level: number) => void
}

/** The level of a formation's art, or of any line with a stepped table. */
export class ZFJueSJConfirmAlert extends HeroSJConfirmAlert<ArtChoice> {
  static override readonly S_NAME: string = 'ZFJueSJConfirmAlert'

  protected override line(): Ladder {
    const { apis, quality = 0 } = this.adata
    return by_segments<Segment>(apis ?? ApiTool.getAPINodes('WAR_JUE_ADD', { type: quality }) ?? [])
  }

  protected override request(level: number): Request {
    return { t: OZ_NETS.CS_ZJUE_SJ, way_id: this.adata.way_id ?? 0, level }
  }

  protected override tap_click(level: number): void {
    if (this.adata.succ) this.adata.succ(level)
    else super.tap_click(level)
  }
}
