import type { Entry } from '#ui/text/ExplainUI'

/** The servers whose players meet in an event, under that title. */
export const together = (title: string, servers: readonly { sid_name: string }[]): Entry[] => [
  { type2: 'title', text: title },
  { text: `${servers.map(({ sid_name }) => sid_name).join('、')}\n` },
]
