import { AppConfig } from '#core/config/AppConfig'
import { channel_of } from '#core/config/tags'

/** From which age on the channel lets people play; 0: it does not say. */
export const rated_age = (): 0 | 12 | 16 | 18 => channel_of(AppConfig.OZTag)?.age ?? 12
