import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import { GuildSeasonScene } from '../common/GuildSeasonScene'
import { BEAST_GIFTS } from '../state/gifts/channels'
import { guild_war } from '../state/seasons/wars'

/** In the evening the guilds fight each other; whoever wins goes on against the other guild's beast. */
export class UnionPVP2Screen extends GuildSeasonScene {
  static override readonly S_NAME: string = 'UnionPVP2Screen'

  protected readonly act = guild_war.hysz
  protected readonly ground: string = 'scene-camp_jpg?time:dusk'
  protected readonly shop = 1

  /** She also remembers her hardest blow against a beast. */
  protected override get words(): string {
    const { max_damage } = this.record
    return max_damage ? `${super.words}　${Tools.format(Lang.realm_best, amount_text(max_damage))}` : super.words
  }

  protected override get exchange() {
    return { ...popup('UnionPVPZLScreen'), dot: BEAST_GIFTS.dot }
  }

  protected override get keepers() {
    return popup('UnionPVPSupportXqAlert')
  }
}
