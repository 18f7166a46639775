import { Lang } from '#core/tables/Lang'
import { GuildSeasonScene } from '../common/GuildSeasonScene'
import { guild_war } from '../state/seasons/wars'

const GENERAL = 72

/** By day duels of two kinds; by night the guild strikes a general whom nobody fells. */
export class UnionPVP3Screen extends GuildSeasonScene {
  static override readonly S_NAME = 'UnionPVP3Screen'

  protected readonly act = guild_war.gxsz
  protected readonly ground = 'scene-camp_jpg?time:dawn'
  protected readonly shop = 2

  protected override boss() {
    return { figure: { mid: GENERAL }, name: Lang.uniontrail162, special: this.raised, sayings: [Lang.uniontrail187] }
  }
}
