import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'

/** Where a piece or a material is to be had. */
export const show_sources = (id: Id, need?: number): void => retrv('FubenProxy').set_sd_tar_info(id, need)
