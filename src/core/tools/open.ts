import { find_proxy, retrv } from '#core/facade/proxies'
import { LJJY_STAGE_ID } from '#core/names/lists'
import { MODULE_NAME, open_type } from '#core/names/modules'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import { fronts } from './fronts'
import { texts } from './texts'

/** Opened by the stage line and by blood line 71. */
const STAGE_AND_BLOOD = 7
const FRUIT_LEVEL = 60

const stage_reached = (stage: number): boolean => {
  const { tg_jying_stage, tg_stage_id } = retrv('GameProxy')
  return Number(stage > LJJY_STAGE_ID ? tg_jying_stage : tg_stage_id) >= stage
}

/** When a module is open, by the type of its row. */
const TESTS: Record<number, (param: number, value?: number) => boolean> = {
  [open_type.level]: (param) => retrv('GameProxy').user_lv >= param,
  [open_type.stage]: stage_reached,
  [open_type.xian]: (param) => retrv('GameProxy').user_xlv >= param,
  [open_type.diff_stage]: (param, value) => (value ?? retrv('GameProxy').tg_jying_stage) >= param,
  [open_type.xuetong]: (param) => !(retrv('GameProxy').user_lv < param),
  [STAGE_AND_BLOOD]: (param) => {
    const heroes = retrv('HeroProxy')
    return stage_reached(param) && (heroes.check_scxt_has(71) || heroes.check_xt_open(71))
  },
}

/** Is that district of the wild domain conquered? */
function district_open(number: number, toast: boolean): boolean {
  const row = ApiTool.getAPINode('HY_DISTRICT', { stage_id1: number, stage_id2: 1 })
  const open = Boolean(row && find_proxy('HYProxy')?.get_hystage_by_id(row.id))
  if (!open && toast) fronts.float(texts.format(Lang.tstj08, row?.stage_name2 ?? ''))
  return open
}

function open_without_row(key: string, toast: boolean, value = 1): boolean {
  if (key === 'fruit')
    return retrv('GameProxy').user_lv >= FRUIT_LEVEL || Boolean(retrv('HeroProxy').check_scxt_has(74))
  return key !== MODULE_NAME.yixi || district_open(value, toast)
}

/** Which modules the player has reached. */
export const open = {
  /** Is the module open? If not, a toast says why, unless it is switched off. */
  check_fun_open(key: string, toast = true, value?: number): boolean {
    const row = ApiTool.getAPINode('OPEN', { fun: key })
    const result = row ? Boolean(TESTS[row.type]?.(Number(row.param), value)) : open_without_row(key, toast, value)
    if (!result && toast) fronts.float(row ? row.desc : text_of(`noopen.${key}`))
    return result
  },
}
