import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { INCENSE_TRIAL, trial_gifts } from '../state/guardians/adds'

type Stage = Row<'TAIMIAOTESTSTAGE'>

/** The trial's event doubles all that it gives. */
export const factor_of = (type: number): number =>
  retrv('ActyProxy').check_act_open(OZ_COMMON.TEST_ACTY[type] ?? 0) ? 2 : 1

/** What a beast adds to a trial. */
export interface Gift {
  beast: Row<'GUARD'>
  gifts: AwardEntry[]
}

/** What each beast adds to a trial; one that she lacks, nothing. */
export function gifts_of(stage: Stage): Gift[] {
  const beasts = ApiTool.getAPINodes('GUARD', { taimiao_test_id: stage.type }) ?? []
  return beasts.map((beast) => {
    const star = retrv('TempleProxy').guard_infos[beast.id]?.star
    return { beast, gifts: star ? trial_gifts(stage, beast.id, star, factor_of(stage.type)) : [] }
  })
}

function line_of(trial: number, { beast, gifts }: Gift): string {
  const [share, incense] = gifts
  if (!share) return Tools.format(Lang.guard051, beast.name)
  const name = ApiTool.getAPINode('TAIMIAOTEST', { id: trial })?.name
  if (trial === INCENSE_TRIAL && incense) {
    const found = `${Tools.get_item_name(incense.type, incense.id)}${incense.num}${Lang.ge}`
    return `${Tools.format(Lang.guard33, beast.name, name, share.num)}${found}`
  }
  if (trial === 1) return Tools.format(Lang.guard049, beast.name, name, share.num)
  return Tools.format(Lang.guard050, beast.name, name, Tools.get_item_name(share.type, share.id), share.num)
}

/** The same in words, a line for each beast. */
export const gift_lines = (stage: Stage): string[] => gifts_of(stage).map((gift) => line_of(stage.type, gift))
