/*
 * Offers the doors to the guild's contests. The trial and the puppets come first and open by a
 * request to the server; a door for each entry of guild_seasons follows and opens through
 * enter_season.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { by_request } from '#ui/base/ways'
import type { Door } from '#ui/cells/DoorRender'
import { DoorsAlert } from '#ui/cells/DoorsAlert'
import { enter_season } from '../state/doors'
import { guild_war, SEASON_DOT, SEASONS } from '../state/seasons/wars'

/**
 * A season without an entry here gets an empty picture.
 */
const BANNERS: Readonly<Record<number, string>> = {
  [guild_war.hysz]: 'banner-arena_png?time:dusk',
  [guild_war.gxsz]: 'banner-field_png?time:dawn',
  [guild_war.sszf]: 'banner-lair_png?time:night',
  [guild_war.xzjj]: 'banner-dunes_png?time:dusk',
}

/** Leads to what a guild is tried by. */
export class UnionTrialEnter extends DoorsAlert {
  static override readonly S_NAME = 'UnionTrialEnter'
  protected readonly title = Lang.trial_gate

  protected doors(): readonly Door[] {
    // The empty defaults let the doors be built even if the table holds fewer than two texts.
    const [trial = {}, puppet = {}] = Lang.trial_doors
    const { guild_seasons } = retrv('UnionProxy')
    // Only the season that runs now carries SEASON_DOT; the other seasons have no dot.
    const now = retrv('Acty2Proxy').current_act(SEASONS)
    return [
      {
        ...trial,
        picture: 'banner-camp_png',
        dot: 'jiazu_jzsl',
        ...by_request({ t: OZ_NETS.CS_UNIONTL_MAIN }),
      },
      {
        ...puppet,
        picture: 'banner-forge_png',
        dot: 'jiazu_jgsl',
        ...by_request({ t: OZ_NETS.CS_UNIONPP_MAIN }),
      },
      ...guild_seasons.map((act) => ({
        to: '',
        name: Lang.uniontrail160[act] ?? '',
        text: Lang.season_doors[act] ?? '',
        picture: BANNERS[act] ?? '',
        dot: act === now ? SEASON_DOT : '',
        enter: () => enter_season(act),
      })),
    ]
  }
}
