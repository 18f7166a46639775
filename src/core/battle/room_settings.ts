import { ApiTool } from '#core/tables/ApiTool'
import { fconfig } from './fconfig'

/** A setting of the battles of team rooms. The table FCONFIG has it; for a key that it lacks, `rooms` of `fconfig` does. */
export const room_setting = (key: string): string =>
  ApiTool.getAPINode('FCONFIG', { key })?.add || fconfig.rooms[key] || ''
