import { channel_here } from '#core/config/tags'

/** From which age on the channel lets people play; 0: it does not say. */
export const rated_age = (): 0 | 12 | 16 | 18 => channel_here().age ?? 12
