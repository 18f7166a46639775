/*
 * Builds the list of doors to the arenas: the two standing ladders first, then the seasons from a
 * fixed table. A ladder's door opens its screen directly, while a season's door sends a request.
 * Names come from Lang.arena_doors by position, so the order of the ladders and of the table has
 * to agree with that list.
 */
import { countdown_of } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { by_request, scene } from '#ui/base/ways'
import type { Door } from '#ui/cells/DoorRender'
import { DoorsAlert } from '#ui/cells/DoorsAlert'
import { arena_act } from '../state/arena_acts'
import { too_early } from '../state/from_level'
import { SEASON_ASKS } from '../state/season_asks'

/** A season's answer opens its place. */
interface Season {
  act: arena_act
  /**
   * Set just for the raids; it reaches the door with the rest of the row.
   */
  module?: string
  picture: string
  dot: string
}

/**
 * The order counts: the row at place n takes label n + 2, as the first two belong to the ladders.
 * Palaces at 0 takes label 2, duels at 4 takes label 6. A new row needs its label at the matching
 * place.
 */
const SEASONS: readonly Season[] = [
  {
    act: arena_act.palaces,
    picture: 'banner-palace_png?time:day',
    dot: 'risk_kfjjc',
  },
  {
    act: arena_act.asura,
    picture: 'banner-arena_png?time:night',
    dot: 'risk_kfjjc2',
  },
  {
    act: arena_act.day_and_night,
    picture: 'banner-arena_png?time:dusk',
    dot: 'risk_kfjjc3',
  },
  {
    act: arena_act.raids,
    module: MODULE_NAME.ptxq,
    picture: 'banner-camp_png',
    dot: 'risk_kfjjc4',
  },
  {
    act: arena_act.duels,
    picture: 'banner-arena_png?time:dawn',
    dot: 'risk_kfjjc5',
  },
]

/** Leads to every arena. */
export class JJCEnter extends DoorsAlert {
  static override readonly S_NAME = 'JJCEnter'
  protected readonly title = Lang.nhjjc030

  protected doors(): readonly Door[] {
    return [...this.ladders, ...this.seasons]
  }

  private get ladders(): Door[] {
    // The empty defaults keep the doors whole when a label is missing: they then merely lack its
    // texts.
    const [classic = {}, empress = {}] = Lang.arena_doors
    return [
      {
        ...classic,
        picture: 'banner-arena_png',
        dot: 'risk_jjc',
        to: 'JJCNewMainScreen',
        enter: () => Tools.jump(scene_type.jjc),
      },
      {
        ...empress,
        picture: 'banner-hall_png',
        dot: 'risk_nhjjc',
        ...scene('NHJJCMainScreen'),
      },
    ]
  }

  private get seasons(): Door[] {
    // act is taken out and the remaining fields go into the door as they are. Later spreads win,
    // so what by_request gives stands over a field of the same name in the label or the row.
    return SEASONS.map(({ act, ...door }, place) => {
      // Without a run the door has no countdown. With one, the countdown is given a callback that
      // draws the doors anew.
      const run = retrv('Acty2Proxy').get_acty(act)
      return {
        ...Lang.arena_doors[place + 2],
        ...door,
        refusal: too_early(act),
        time: run && countdown_of(run, () => this.fresh_cview()),
        ...by_request(SEASON_ASKS[act].standing),
      }
    })
  }
}
