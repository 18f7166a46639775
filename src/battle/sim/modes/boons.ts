import { battle_mode } from '#core/battle/battle_mode'
import { source } from '../hooks'
import { reads } from '../tables'
import { nian2buff } from './brawl'

/* In a duel of two alone each side has the boons that it had chosen before, as levels by kind. */

reads('add_data', ['ACTNIANBUFF'])
source(
  {
    'side.set': [
      80,
      (b, camp) => {
        const chosen = Object.entries(b.zdinfo[camp].add_data ?? {})
        b.side[camp].own.boons = chosen.map(([type, lv]) => ({ type: Number(type), lv, hero: 0 }))
      },
    ],
    'round.start': [80, nian2buff],
  },
  [battle_mode.dxwj, battle_mode.dxxjx],
)
