import type { Family } from '../families'
import { bigFish, fish } from './fish'
import { boat, grade, marker, pond, pullBar, shadow } from './pond'

/** For `FAMILIES`, before its own rows. */
export const PASTIMES: Family[] = [
  [/^fish(\d+)_png$/, 128, 128, fish],
  [/^fish(\d+)_big_png$/, 480, 320, bigFish],

  [/^pond_(\d)_bg_jpg$/, 720, 1560, pond],
  [/^boat-([0-4](?:-behind)?)_png$/, 400, 290, boat],
  [/^boat-shadow_png()$/, 400, 40, shadow],
  [/^pull-bar-(\d+-\d+-\d+)_png$/, 600, 84, pullBar],
  [/^fishs_pj([1-4])_png$/, 160, 160, grade],
  [/^pull-marker_png()$/, 40, 112, marker],
]
