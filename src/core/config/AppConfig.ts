import { addresses } from '#core/config/addresses'
import { build } from '#core/config/build'
import { daynight } from '#core/config/daynight'
import { start_texts } from '#core/config/start_texts'
import { gather } from '#core/tools/gather'

type Config = typeof build & typeof start_texts & typeof addresses & typeof daynight

/** The client's configuration: what the page was built for, where its servers are, which scene is open. */
export const AppConfig = gather(build, start_texts, addresses, daynight) as Config
