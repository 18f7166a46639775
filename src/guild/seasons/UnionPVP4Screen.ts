import { Lang } from '#core/tables/Lang'
import { scene } from '#ui/base/ways'
import { GuildSeasonScene } from '../common/GuildSeasonScene'
import { guild_war } from '../state/seasons/wars'

const BEAST = 310

/** By day duels of two kinds; by night the beast of the four seasons. A wheel has supplies for all members. */
export class UnionPVP4Screen extends GuildSeasonScene {
  static override readonly S_NAME = 'UnionPVP4Screen'

  protected readonly act = guild_war.sszf
  protected readonly ground = 'scene-camp_jpg?time:night'
  protected readonly shop = 3

  protected override boss() {
    return { figure: { mid: BEAST }, name: Lang.uniontrail190, special: this.raised, sayings: [Lang.uniontrail187] }
  }

  protected override get exchange() {
    return scene('UnionPVPWheelScreen')
  }
}
