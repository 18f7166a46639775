/**
 * What the server tells a member once: it waits on her device until the guild's court has shown it, since any answer may have
 * brought it before she goes there.
 */
import { Main } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { storage } from '#core/storage'
import { lists } from '#core/tools/lists'

type GuildReply = Replies['SC_UNION_MAIN']

/** Her old and her new office, that the notice is new to her, and how the leader has changed. */
export interface GuildNews {
  zhiwei_info: GuildReply['my_zhiwu'] | undefined
  gonggao_up: boolean
  last_tanhe: GuildReply['last_tanhe'] | undefined
}

interface KeptNews extends GuildNews {
  guild: number
}

const KEY = 'JZNEWS|'
const key = (): string => KEY + Main.USER_ID

/** Those of another guild have nothing to say to her any more. */
export function kept_news(guild: number): Partial<GuildNews> {
  const kept = lists.get_json<KeptNews & Record<string, unknown>>(storage.get(key()))
  return kept.guild === guild ? kept : {}
}

export function keep_news(guild: number | undefined, { zhiwei_info, gonggao_up, last_tanhe }: GuildNews): void {
  const waits = zhiwei_info || gonggao_up || last_tanhe
  if (waits) storage.set(key(), JSON.stringify({ guild, zhiwei_info, gonggao_up, last_tanhe }))
  else if (storage.get(key())) storage.set(key(), '')
}
