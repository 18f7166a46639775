import type { PlunderLog } from '#core/names/messages/social'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { colors } from '#ui/theme/colors'
import { sentence } from '../state/chat/sentences'

/** What a record's type says: a child was taken, or a consort. */
const CHILD = 0
const CONSORTS = [1, 3]

/** How long ago something was is told in the largest of these, by their length in seconds. */
const UNITS = [
  [31_104_000, 'nian'],
  [2_592_000, 'yue'],
  [604_800, 'ld039'],
  [86_400, 'ld040'],
  [3600, 'ld041'],
  [60, 'ld042'],
  [1, 'second'],
] as const

function age_text(seconds: number): string {
  const [length, unit] = UNITS.find(([least]) => seconds >= least) ?? UNITS[6]
  return `${Math.floor(seconds / length)}${Lang[unit]}`
}

/** Who was taken, by a text such as "2,1,祝承光,88", and what more is told of her. */
function taken({ type, str }: PlunderLog): readonly [name: string, note: string, charm: number] | undefined {
  const parts = String(str).split(',')
  const [first = '', second = '', third = '', sex] = parts
  const charm = Number(parts.at(-1)) || 0
  if (type === CHILD) {
    if (parts.length < 4) return [first, second, charm]
    return [`${Tools.num2chinese(Number(first))}${Number(second) === 1 ? Lang.hg046 : Lang.hg045}`, third, charm]
  }
  if (!CONSORTS.includes(type)) return undefined
  const rank = ApiTool.getAPINode('JINJI', { id: second })
  return [`${first}${(Number(sex) === 1 ? rank?.weifeng : rank?.weifenb) ?? ''}`, third, charm]
}

/** What happened: in her own records, or in those of somebody else. */
export function record_text(record: PlunderLog, victim?: string): TextRun[] {
  const { jieguo, time, self_fangyu, qinmi } = record
  const ago = age_text(Math.max(0, Tools.s_time - time))
  const hers = victim === undefined ? [] : [victim]
  const [failed, raided, robbed] =
    victim === undefined ? [Lang.ld038, Lang.ld036, Lang.ld037] : [Lang.ld073, Lang.ld071, Lang.ld072]
  const tell = (text: string, ...slots: (string | number)[]): TextRun[] =>
    sentence(text, [ago, ...hers, ...slots], [colors.green, ...hers.map(() => colors.brown), colors.red])
  if (jieguo) return tell(failed)
  const prey = taken(record)
  if (!prey) return tell(raided, self_fangyu, qinmi)
  return tell(robbed, prey[0], prey[1], self_fangyu, qinmi)
}
