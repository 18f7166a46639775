/** Short talks: with a spirit that is being caught, in the temple, and after a long absence. */

import { find_proxy, retrv } from '#core/facade/proxies'
import { RED } from '#core/names/colours'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { any_of, type Builder, line_of, ME } from './compose'
import { ROLE, type ScriptLine } from './line'

const WILDS = 'scene-woods_jpg'

/**
 * The first meeting is one random line with the choice to catch the spirit; afterwards the player
 * speaks first and the spirit answers.
 */
export const init_zy_avg: Builder = ({ id = 0, state, diamond }) => {
  const step = ApiTool.getAPINode('ELFPROCESS', { type: id })
  if (!step) return []
  const spirit = { uname: ROLE, avatar: ROLE, scene: WILDS }
  if (state === 'init') return [{ ...spirit, content: any_of(step.text.split('|')), opt: 'zhuoyao', diamond }]
  // A step with a success rate of 100 uses the first text, others the one at their id, counted
  // from 1. Of "a|b|c", id 2 gives "b" and id 5, which has none, falls back to "a".
  const entry = (list: string) => list.split('|')[step.success_rate === 100 ? 0 : Number(id) - 1] ?? list.split('|')[0]
  // Every state but "succ" reads the texts of failure.
  const [mine, its] =
    state === 'succ' ? [step.user_success_text, step.elf_success_text] : [step.user_failue_text, step.elf_failue_text]
  return [
    { uname: Lang.p0139, avatar: ME, scene: WILDS, content: entry(mine) },
    { ...spirit, content: entry(its) },
  ]
}

const PRIEST = { avatar: 12303, scene: 1520 }

/**
 * For this dialogue cd is the id of a rank and not a subject.
 */
export const init_tp: Builder = ({ cd }) => {
  const rank = ApiTool.getAPINode('TAIMIAO', { id: Number(cd) })?.name
  return [{ ...PRIEST, uname: Lang.tm028, content: Lang.tm027, values: [rank], descTf: [RED] }]
}

const WELCOME = { act_id: 158, chapter: 1 }

/** What the welcome's lines tell of her palace, by their ids. */
const FACTS: Record<number, () => ScriptLine['values']> = {
  // These are functions so that the proxies are asked when the welcome is built, not when the
  // module loads. Without a garden proxy its share is 0.
  6563: () => {
    const { feizi_nums, hzs_total1 } = retrv('PalaceProxy')
    const in_garden = (kind: 1 | 2): number => find_proxy('GYuanProxy')?.get_num(kind) ?? 0
    return [(feizi_nums[0] ?? 0) + in_garden(1), hzs_total1 + in_garden(2)]
  },
  6567: () => [retrv('PalaceProxy').get_most_pet_name()],
}

/**
 * Rows without an entry in FACTS keep their text as it is, with no values.
 */
export const init_hzglai: Builder = () =>
  (ApiTool.getAPINodes('ACTAVG', WELCOME) ?? []).map((row) => ({
    ...line_of(row),
    values: FACTS[row.id]?.(),
    descTf: [RED],
  }))
