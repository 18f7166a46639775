/** What the contest between guilds earns its fighters: a badge and a frame that grow. For client and server alike. */
import { ApiTool, type Row } from '#core/tables/ApiTool'

/** Kinds of TXNAME rows. */
export enum honour {
  badge = 14,
  frame = 15,
}

/** Experience from one level to the next. */
export const HONOUR_SPAN = 100

export const honour_level = (exp: number): number => 1 + Math.floor(exp / HONOUR_SPAN)

/** The rows that such a level has reached, the first one first. */
export const reached_honours = (kind: honour, level: number): Row<'TXNAME'>[] =>
  (ApiTool.getAPINodes('TXNAME', { type: kind }) ?? []).filter(({ unlock_level }) => unlock_level <= level)
