/*
 * Hands the shared star widget the rows, requests and shortage texts of one gear line, for stars
 * and for talent stars, with a message for the talent's cap.
 */
import { type GearStars, GearStarUI } from '#hero/common/GearStarUI'
import type { GearFront } from '#hero/common/gear_fronts'

export class WornStarUI extends GearStarUI {
  constructor(private readonly line: GearFront) {
    super()
  }

  protected lines(id: number): GearStars {
    const { line } = this
    const { star_short, talent_short, talent_capped } = line.texts()
    return {
      kind: line.key,
      star: { rows: line.stars(id), request: line.star(id), short: star_short },
      talent: { rows: line.talents(id), request: line.talent(id), short: talent_short, gate: { text: talent_capped } },
    }
  }
}
