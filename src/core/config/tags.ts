import { build } from '#core/config/build'
import { CHANNELS, type Channel, type Trait } from '#core/names/tags'

const channels: readonly Channel[] = [
  ...Object.values(CHANNELS),
  { tag: 'dev', agreement: 'platform', order: 'plain', bill: 'settled', is: ['yhxy'] },
]

/** The channel of that tag. A build of our own is like one of which nothing is said. */
export const channel_of = (tag: string): Channel =>
  channels.find((channel) => channel.tag === tag) ?? { tag, agreement: 'vivo', order: 'plain' }

/** That of this build. */
export const channel_here = (): Channel => channel_of(build.OZTag)

/** Does that hold on this channel? */
export const holds_here = (trait: Trait): boolean => !!channel_here().is?.includes(trait)
