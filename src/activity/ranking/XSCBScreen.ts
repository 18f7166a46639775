/*
 * Fills the shared screen XLPHScreen with the race: its words, the leading players and guilds, the
 * likes and the ways onward. Data comes from Acty2Proxy at each call and nothing is kept here. A
 * kind from race_kind ties the parts together, as each tab carries one and the likes are looked up
 * by it. The button for the ranking takes one of two ways, depending on whether the edition has
 * phases.
 */
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { SeasonEntry, SeasonTab } from '#pvp/common/season_tabs'
import { XLPHScreen } from '#pvp/common/XLPHScreen'
import { Avatar } from '#ui/clothes/Avatar'
import { has_phases, RACE, race_kind } from '../state/ranking/rules'
import { guild_entry } from './race_tabs'
import { race_title, way_up } from './story_of'

/**
 * A function and not a constant, so that the proxy is fetched at use and not while the module
 * loads.
 */
const race = () => retrv('Acty2Proxy')

/** Who is furthest in the race, and who is liked for it. */
export class XSCBScreen extends XLPHScreen {
  static override readonly S_NAME = 'XSCBScreen'
  static override readonly oz_support = () => [...Avatar.NEEDS, 'api.SSTEXT', 'api.BOOSTRANKINGAWARD']

  protected override readonly actid = RACE
  protected override readonly ranking = 'ActyXSCBRankEnter'
  protected override readonly ground = 'scene-track_jpg'

  protected override words() {
    return { title: race_title(), status: Lang.xscb10, tip: way_up(), way_up: way_up() }
  }

  protected override tabs(): SeasonTab[] {
    // The players may be missing and then count as an empty list. The guilds have to be an array
    // already, since map is called on them at once.
    const { xscb_three_personal_data: players = [], xscb_three_union_data: guilds } = race()
    const [first = '', second = ''] = Lang.xscb26
    return [
      { txt: first, list: players, guilds: false, kind: race_kind.player, own: undefined },
      {
        txt: second,
        list: guilds.map(guild_entry),
        guilds: true,
        kind: race_kind.guild,
        own: undefined,
      },
    ]
  }

  /**
   * The key is the kind of the tab: after she likes one player, entry 1 holds { num: 1 }.
   */
  protected override likes(kind: number) {
    return race().xscb_dzan_data[kind]
  }

  protected override like({ id = 0 }: SeasonEntry, type: number): Request {
    return { t: OZ_NETS.CS_XSCB_DZAN, id, type }
  }

  /** Without phases there is one answer for players and guilds, which opens its window. */
  protected override show_ranking(): void {
    const run = race().get_acty(RACE)
    // Step 0 asks for the ranking of the race as a whole. With phases, or with no run listed, the
    // base class opens the window named in `ranking`.
    if (run && !has_phases(run)) Tools.cs_data({ t: OZ_NETS.CS_XSCB_RANK, step: 0 })
    else super.show_ranking()
  }

  protected override enter(): void {
    Tools.jump(scene_type.lfy)
  }

  protected override after() {
    return undefined
  }
}
