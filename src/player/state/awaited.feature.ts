/** What the frame knows of features that are not written yet. Whoever writes one takes its rows to a file of its own. */
import type { Feature } from '#core/facade/feature'
import { find_proxy, retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { storage } from '#core/storage'
import { light } from '#core/tools/dots'
import { format } from '#core/tools/format'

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

export const feature: Feature = {
  look,
  things: [
    {
      ids: [9192, 9193, 9194, 9967, 9968, 9969, 10_967, 10_968, 10_969],
      changed: () => find_proxy('Acty55Proxy')?.cal_pick_tishi?.(),
    },
  ],
}
