import { build } from '#core/config/build'
import { CHANNELS, type Channel, type Trait } from '#core/names/tags'

const channels: readonly Channel[] = [
  ...Object.values(CHANNELS),
  { tag: 'dev', agreement: 'platform', order: 'plain', bill: 'settled' },
]

/** The channel of that tag. A build of our own is like one of which nothing is said. */
export const channel_of = (tag: string): Channel =>
  channels.find((channel) => channel.tag === tag) ?? { tag, agreement: 'vivo', order: 'plain' }

/** That of this build. */
export const channel_here = (): Channel => channel_of(build.OZTag)

/** The tags of all channels on which that holds. */
export const tags_with = (trait: Trait): readonly string[] =>
  channels.filter(({ is }) => is?.includes(trait)).map(({ tag }) => tag)
