import type { Family } from './families'
import { cover } from './places/courts'
import { emblem, title } from './title'

/** What the start screen shows. All that this file imports is part of the first download. */
export const OPENING: Family[] = [
  [/^scene-cover_jpg()$/, 720, 1560, cover],
  [/^gamebtitw_png()$/, 424, 640, () => title('traditional')],
  [/^gamebti\w*_png()$/, 424, 640, () => title('simplified')],
  [/^(?:logo|sharebti)\w*_png()$/, 256, 256, emblem],
]
