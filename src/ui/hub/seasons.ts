import { find_proxy } from '#core/facade/proxies'
import { text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'

interface Season {
  /** The activity that says when. */
  act_id: number
  /** Key of the words for "not now", "on" and "over". */
  words: string
  /** Open at night, too. */
  nights?: true
}

/** Buildings that are at their best for some weeks. */
const SEASONS: Readonly<Record<string, Season>> = {
  xbs: { act_id: 273, words: 'xbskh01' },
  wsfang: { act_id: 525, words: 'wsf41', nights: true },
  tower: { act_id: 537, words: 'starjj03' },
}

enum Phase {
  closed = 0,
  open = 1,
  over = 2,
}

const SIGNS = ['xbskhst2_png', 'xbskhst1_png', 'xbskhst3_png']
const MORNING = 5

function phase_of({ act_id, nights }: Season): Phase | undefined {
  const run = find_proxy('ActyProxy')?.acty_time?.[act_id]
  const now = Tools.s_time
  if (!run || now > run.show_endTime) return undefined
  if (now >= run.endTime) return Phase.over
  return now >= run.startTime && (nights || Tools.check_time_zone2(MORNING, 24)) ? Phase.open : Phase.closed
}

/** How a building's season stands: words, and the picture behind them. Nothing between seasons. */
export function season_note(key: string): [text: string, picture: string] | [] {
  const season = SEASONS[key]
  const phase = season && phase_of(season)
  return season && phase !== undefined ? [text_of(season.words)[phase], SIGNS[phase] ?? ''] : []
}
