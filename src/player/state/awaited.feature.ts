/** What the frame knows of features that are not written yet. Whoever writes one takes its rows to a file of its own. */
import type { ChallengeRules } from '#battle/state/challenges'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { find_proxy, retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { get_way } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { storage } from '#core/storage'
import { light } from '#core/tools/dots'
import { format } from '#core/tools/format'
import { fronts } from '#core/tools/fronts'
import { in_place, to_scene } from '#core/tools/places'

/** The feature judges, and tells her why not. */
const ask = (allowed: () => boolean | undefined): ChallengeRules => ({ refusal: () => (allowed() ? undefined : false) })

const GATHERINGS = [214, 215, 216]

/** Has the guild's gathering begun anew since the player last looked at it? */
function has_gathering(): boolean {
  const act_id = retrv('Acty2Proxy').current_act(GATHERINGS)
  const run = act_id && retrv('Acty2Proxy').get_acty(act_id)
  return !!run && Number(storage.get(`jzassembly|${Main.USER_ID}`)) < run.show_startTime
}

/** Dots that wait for a time. */
function look(): void {
  if (!storage.get(`acty74_${Main.USER_ID}${format.format_time(0, 'nyr')}`)) light('acty_changqi_74_adtask_first', true)
  if (has_gathering()) light('jiazu_assembly_first', true)
}

const PATROL_SEASON = { act_id: 273 }

function to_patrol(): void {
  const asks = [OZ_NETS.CS_KFJJC5_MAIN, OZ_NETS.CS_XBS_MRT, OZ_NETS.CS_XBS_SMKH_MAIN]
  const season = asks.map((t) => ({ t, ...PATROL_SEASON }))
  fronts.scene_change('XBSScreen', { net: [{ t: OZ_NETS.CS_XBS_MAIN }, ...season] })
}

export const feature: Feature = {
  challenges: {
    [battle_mode.wsf]: ask(() => find_proxy('WSFProxy')?.check_tz?.()),
    [battle_mode.xbs]: { ...ask(() => find_proxy('XBSProxy')?.check_xbs_tz?.()), start: OZ_NETS.CS_XBS_FIGHT_START },
    [battle_mode.xbsl]: ask(() => find_proxy('XBSProxy')?.check_xlsl_tz?.()),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_WSF_MAIN }] }, { asks: [{ t: OZ_NETS.CS_XBS_MAIN }], module: MODULE_NAME.xbs }],
  once: {
    [OZ_NETS.CS_XBS_MAIN]: 'never',
  },
  look,
  things: [
    {
      ids: [9192, 9193, 9194, 9967, 9968, 9969, 10_967, 10_968, 10_969],
      changed: () => find_proxy('Acty55Proxy')?.cal_pick_tishi?.(),
    },
  ],
  places: {
    [scene_type.wsf]: to_scene('WSFScreen'),
    [scene_type.xbs]: { module: MODULE_NAME.xbs, enter: to_patrol },
  },
  ways: {
    [get_way.xbs_sl]: in_place(scene_type.xbs),
    [get_way.wsf]: in_place(scene_type.wsf),
  },
}
