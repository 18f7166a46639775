import { OZ_AVG } from '#core/names/stage'
import type { DialogueParam } from '../state/scripts/param'

/** By the kind of story. */
const STORIES: Partial<Record<OZ_AVG, string>> = {
  [OZ_AVG.ZN]: 'zinv_cig SBAVG BABYMEILI',
  [OZ_AVG.GUIDE]: 'guide_jq',
  [OZ_AVG.TP_SM]: 'TAIMIAOSHUOMING',
  [OZ_AVG.FB]: 'TASKJQ STAGE',
  [OZ_AVG.FISH]: 'FISHJQ FISHAVG',
  [OZ_AVG.TX]: 'TIAOXIJQYH',
  [OZ_AVG.SCDJ]: 'AVGJUQING SBAVG',
  [OZ_AVG.JB]: 'AVGJIBAN',
  [OZ_AVG.HZGLAI]: 'ACTAVG',
  [OZ_AVG.MMWY]: 'ACTAVG',
  [OZ_AVG.ACT]: 'ACTAVG',
  [OZ_AVG.ZY]: 'ELFPROCESS ELFBATTLE ELF',
  [OZ_AVG.SYSFZ]: 'JUQING_AVG',
  [OZ_AVG.FWACT]: 'SSAVG',
  [OZ_AVG.YOUXUE]: 'TRAVELAVG TRAVELXZ',
  [OZ_AVG.huangyu]: 'AVGJUQING HY_AVG',
  [OZ_AVG.ZNXG]: 'XUANZE',
  [OZ_AVG.TP]: 'TAIMIAO',
  [OZ_AVG.TX_RES]: 'TIAOXIJQYH ZINVSKILL',
  [OZ_AVG.TX_XDZ]: 'TIAOXIJQYH',
  [OZ_AVG.baoju]: 'AVGJUQING BAOJU BAOJUTYPE',
}

/** A consort's summons: the greeting, what was said, and what may come of it. */
const summons = ({ shicong, skill, xm_skill, racial_skill }: DialogueParam): string[] => [
  ...(shicong ? ['HERODIALOG'] : []),
  ...['SBAVG', 'AVGJUQING', 'AVGPREGNANCY'],
  ...(skill || xm_skill ? ['ZINVSKILL', 'AVG', 'MASTERTASK'] : []),
  ...(racial_skill ? ['RACIALSKILL'] : []),
  'feizi_cig',
]

/** The tables that a dialogue is read from. */
export const story_tables = (param: DialogueParam): readonly string[] =>
  param.type === OZ_AVG.SHQ ? summons(param) : ((param.type && STORIES[param.type]) ?? 'AVGJUQING').split(' ')
