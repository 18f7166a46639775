import { ApiTool } from '#core/tables/ApiTool'
import type { ActyTimeItem } from '../state/entry'

/** The side story through which that race runs. */
export const story_of = (run: ActyTimeItem | undefined): string =>
  ApiTool.getAPINode('SSTEXT', { type: Number(run?.showExtra) })?.title ?? ''
