/*
 * Shows the ranking of the race between servers, with a podium and a list made from the same
 * entries. The caller gives the note and whether likes are open; entries, step and her right to
 * like are read from the proxy at the call, and are put into the skin once it is ready.
 */
import { retrv } from '#core/facade/proxies'
import type { RaceLeader } from '#core/names/messages/games'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { PLACES, WORLD_RACE } from '../state/stables/rules'
import skin from './HorsePHUI.skin.xml'

const PODIUM = 3

/**
 * A time of 0 gives an empty text.
 */
export const time_text = ({ finish_time }: { finish_time: number }): string =>
  finish_time ? Tools.format(Lang.race_seconds, finish_time) : ''

/** The ranking of the race between servers with its podium. */
export class HorsePHUI extends widget(skin) {
  set_data(note: string, likes: boolean): void {
    const { best, step, may_like } = retrv('RacingProxy')
    const with_server = (entry: RaceLeader) => ({ ...entry, gh_name: entry.sid_name })
    this.when_ready(() => {
      this.note_t.text = note
      this.podium.set_data(best.map(with_server), {
        may: may_like,
        closed: !likes,
        like: ({ user_id }: RaceLeader) => ({ t: OZ_NETS.CS_RACING_WGMS_DZ, to_id: user_id, act_id: WORLD_RACE }),
      })
      // A step that has no places of its own takes those of step 4.
      this.list.set_data<RaceLeader>({
        rows: best,
        places: PLACES[step] ?? PLACES[4],
        podium: PODIUM,
        score: time_text,
        heads: Lang.racing14,
      })
    })
  }
}
