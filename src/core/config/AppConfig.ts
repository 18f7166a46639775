import { addresses } from '#core/config/addresses'
import { build } from '#core/config/build'
import { texts } from '#core/config/texts'
import { gather } from '#core/tools/gather'

/** The client's configuration: what the page was built for, where its servers are, which scene is open. */
export const AppConfig: typeof build & typeof texts & typeof addresses = gather(build, texts, addresses) as never
