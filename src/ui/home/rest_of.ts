import { OZ_COMMON } from '#core/names/common'
import { Tools } from '#core/tools/Tools'

/** How long it is until a server time: "2天14时", on the last day "05:41:20". */
export function rest_of(end: number): string {
  const rest = Math.max(0, end - Tools.s_time)
  return rest < OZ_COMMON.TIMESTAMP_DAY ? Tools.format_second(rest) : Tools.format_second1(rest, 'rs')
}
