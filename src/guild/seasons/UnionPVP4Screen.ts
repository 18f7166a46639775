import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import type { Tool } from '#hero/common/ToolRender'
import { GuildSeasonScene } from '../common/GuildSeasonScene'
import { WHEEL_GIFTS } from '../state/gifts/channels'
import { guild_war } from '../state/seasons/wars'

const BEAST = 310

/** By day duels of two kinds; by night the beast of the four seasons. A wheel has supplies for all members. */
export class UnionPVP4Screen extends GuildSeasonScene {
  static override readonly S_NAME = 'UnionPVP4Screen'

  static override readonly oz_support = () => [
    ...GuildSeasonScene.oz_support(),
    ...['KEEPSAKE', 'ACTY146_LIBAO', 'ACTY146_TASK', 'ACTY146_BOX', 'ACTY146_AWARD', 'ACTY146_AWARD_COST'].map(
      (table) => `api.${table}`,
    ),
  ]

  protected readonly act = guild_war.sszf
  protected readonly ground = 'scene-camp_jpg?time:night'
  protected readonly shop = 3

  protected override boss() {
    return { figure: { mid: BEAST }, name: Lang.uniontrail190, special: this.raised, sayings: [Lang.uniontrail187] }
  }

  /** The wheel stands in the place of the bag. */
  protected override tools(): Tool[] {
    const wheel = {
      to: 'UnionPVPWheelScreen',
      enter: () => retrv('Acty146Proxy').enter(this.act),
      art: 'thing-dice_png',
      name: Lang.war_wheel,
      dot: WHEEL_GIFTS.dot,
    }
    return super.tools().map((tool) => (tool.to === 'ZXSYPackageScreen' ? wheel : tool))
  }
}
