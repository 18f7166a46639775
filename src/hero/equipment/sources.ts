import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'

/** Where a piece or a material is to be had. */
export const show_sources = (id: Id, need?: number): void => retrv('FubenProxy').set_sd_tar_info(id, need)

/** In `hecheng_type` and `wanneng_type` of the stages: what is made next is for a hero's slot. */
export const FOR_HERO = 1
