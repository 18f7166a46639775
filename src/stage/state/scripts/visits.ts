/** The player teases a consort in a friend's palace. */

import { retrv } from '#core/facade/proxies'
import { RED } from '#core/names/colours'
import { fz_skill } from '#core/names/palace'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { texts } from '#core/tools/texts'
import { any_of, type Builder, figure_of, line_of, plain_figure } from './compose'
import { ROLE, type ScriptLine } from './line'
import { type DialogueParam, subject } from './param'

const CHAMBER = 1514
const SERVANT = '904_1'
const REFUSED = 3
const WARDED_OFF = 4
const REFUSALS = 7

/**
 * `line` is spread last, so whatever it names replaces the defaults, and a key that is present but
 * undefined replaces them too.
 */
function consort_says(param: DialogueParam, line: ScriptLine): ScriptLine {
  const consort = subject(param)
  return { uname: ROLE, avatar: figure_of(consort), scene: CHAMBER, use_skin: consort.use_skin, ...line }
}

export const init_tx: Builder = (param) => {
  const { zinv, is_birth, rate } = subject(param)
  const greeting =
    zinv === 1 || zinv === 2
      ? { content: Lang.tx013, values: [Lang.hg009] }
      : { content: Lang.tx012, values: [retrv('GameProxy').user_name], descTf: [RED] }
  // The extra sentence needs both conditions; `words_of` puts it in red on a new line below the
  // greeting.
  const assert = is_birth === 1 && rate === 5 ? { text: Lang.tx052, textColor: RED } : undefined
  return [consort_says(param, { ...greeting, assert })]
}

/**
 * Picks the rows that are played. A result of 3 or more gives one random refusal; anything lower
 * gives one whole scene for her `rate`. Missing rows lead to an empty list.
 */
function outcome(param: DialogueParam): readonly Row<'TIAOXIJQYH'>[] {
  const rows = (key: { result?: number; sort: number }) => ApiTool.getAPINodes('TIAOXIJQYH', key) ?? []
  if (Number(param.result) >= REFUSED) {
    const refusal = any_of(rows({ sort: REFUSALS }))
    return refusal ? [refusal] : []
  }
  const { rate: sort = 0 } = subject(param)
  const scenes = rows({ result: 1, sort })
  // The ids are made unique before the draw, so a scene with many rows stands in it once: 5, 5, 5,
  // 8 is drawn from as 5, 8.
  const drawn = any_of([...new Set(scenes.map(({ tiaoxi_id }) => tiaoxi_id))])
  // Only the first closing row is added, and only when `skip` is set.
  const farewell = param.skip ? rows({ result: 2, sort }).slice(0, 1) : []
  return [...scenes.filter(({ tiaoxi_id }) => tiaoxi_id === drawn), ...farewell]
}

export const init_txjg_avg: Builder = (param) => {
  // Must come before `outcome`, which would treat this result as an ordinary refusal because 4 is
  // also at least REFUSED.
  if (Number(param.result) === WARDED_OFF)
    return [
      consort_says(param, { skill_type: 'zinv', skill_id: fz_skill.fszx }),
      consort_says(param, { content: Lang.avg4 }),
    ]
  const friend = retrv('FriendProxy').get_curr_tx_friend()?.name
  // The servant's rows go before the last row is determined, so the sentence about the raised rate
  // is attached to a line that is really shown. `init_tx_xdz` draws from the servant's rows.
  const rows = outcome(param).filter(({ avatar }) => avatar !== SERVANT)
  const cheered = { text: texts.format(Lang.tx014, subject(param).name), textColor: RED }
  // The friend's name is the line's only value, so {5} is rewritten to {0}; left alone, `words_of`
  // would look it up among the shared slots. Just the first {5} of a row is rewritten. An avatar
  // of ROLE, "0" or nothing keeps the consort's figure.
  return rows.map((row) =>
    consort_says(param, {
      uname: row.uname === ROLE ? ROLE : row.name,
      content: row.content.replace('{5}', '{0}'),
      values: [friend],
      descTf: [RED],
      command: row.command,
      scene: row.scene || CHAMBER,
      assert: param.rateup && row === rows.at(-1) ? cheered : undefined,
      ...(![ROLE, '0', ''].includes(String(row.avatar)) && { avatar: row.avatar }),
    }),
  )
}

export const init_tx_xdz: Builder = () => {
  const row = any_of(ApiTool.getAPINodes('TIAOXIJQYH', { avatar: SERVANT }))
  return row ? [{ ...line_of(row), uname: row.name }] : []
}

/**
 * The avatar given here replaces the usual figure from `consort_says`.
 */
export const init_tx_over: Builder = (param) => [
  consort_says(param, { content: param.content, avatar: plain_figure(subject(param)) }),
]
