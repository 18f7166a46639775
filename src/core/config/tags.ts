import { CHANNELS, type Channel, type Trait } from '#core/names/tags'

const channels: readonly Channel[] = Object.values(CHANNELS)

/** The channel of that tag. Builds of our own, such as "dev", are none. */
export const channel_of = (tag: string): Channel | undefined => channels.find((channel) => channel.tag === tag)

/** The tags of all channels on which that holds. */
export const tags_with = (trait: Trait): readonly string[] =>
  channels.filter(({ is }) => is?.includes(trait)).map(({ tag }) => tag)
