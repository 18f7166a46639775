import { ApiTool, type Row } from '#core/tables/ApiTool'

export const RACE = 169

/** What is ranked on that day of the race. */
export const kinds_of_day = (day: number): Row<'169_TYPE'>[] =>
  ApiTool.getAPI('169_TYPE').filter(({ step }) => String(step).split('|').includes(String(day)))
