import { ApiTool } from '#core/tables/ApiTool'

/** Several tables may come in one file. */
export const file_of = (table: string): string => ApiTool.source(table)?.bundle || table

export const is_loaded = (table: string): boolean => ApiTool.getAPI2(file_of(table)) !== undefined
