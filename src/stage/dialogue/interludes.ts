import type { HUDONG_TYPE } from '#core/names/stage'
import type { HuDongInterface } from '../common/HuDongInterface'

/** The small scenes that a line may ask for. A line whose scene is not here is read like any other. */
export const INTERLUDES: Partial<Record<HUDONG_TYPE, new () => HuDongInterface>> = {}
