/** What the frame knows of features that are not written yet. Whoever writes one takes its rows to a file of its own. */
import type { Feature } from '#core/facade/feature'
import { Main } from '#core/Main'
import { storage } from '#core/storage'
import { light } from '#core/tools/dots'
import { format } from '#core/tools/format'

/** Dots that wait for a time. */
function look(): void {
  if (!storage.get(`acty74_${Main.USER_ID}${format.format_time(0, 'nyr')}`)) light('acty_changqi_74_adtask_first', true)
}

export const feature: Feature = {
  look,
}
