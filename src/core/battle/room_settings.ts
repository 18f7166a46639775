import { ApiTool } from '#core/tables/ApiTool'

const DEFAULTS: Readonly<Record<string, string>> = {
  /** So much power#is worth so much mana. */
  act_zudui_cmwd1: '5000#1',
  /** What a career's supply adds, attack#HP; and its mana item, HP#mana a round. */
  act_zudui_cmwd2: '300#3000',
  act_zudui_cmwd3: '2000#10',
  /** What the formation adds for each member who brings it, joined by "$". */
  zudui_hzsf: '2#200$2#300$2#500',
  /** What the supply gift adds against a boss without one of its own. */
  zudui15_supply: '1#3000|2#300',
}

/** A setting of the battles of team rooms, from the table FCONFIG or else from here. */
export const room_setting = (key: string): string => ApiTool.getAPINode('FCONFIG', { key })?.add || DEFAULTS[key] || ''
