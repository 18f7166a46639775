import { SeasonFameUI } from '#pvp/common/SeasonFameUI'
import { WORLD_RACE } from '../state/stables/rules'

/** Between two races of the servers. */
export class HorseMRTUI extends SeasonFameUI {
  static override readonly S_NAME = 'HorseMRTUI'

  protected readonly actid = WORLD_RACE

  override pre_init(): void {
    super.pre_init()
    this.bg_p.source = 'race-dawn_jpg'
  }
}
