import { still_here } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import type { GuildEntry } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { plain } from '#core/tools/plain'
import { Pages } from '#social/state/pages'
import { LONGEST_NOTICE } from './joining'
import { application, founding, quick_joining, withdrawal } from './outcomes'

const PAGE = 50

/** A guild in a list of hers. Only the ranking says which place it has. */
export interface ListedGuild extends GuildEntry {
  index?: number
}

/** What guilds write about themselves is one line. */
const readable = (guild: GuildEntry): GuildEntry => ({ ...guild, gonggao: plain(guild.gonggao, LONGEST_NOTICE) })

/** She is in a guild and stays where she is: only her state and her power change. */
function learn(): void {
  fronts.cs_data({ t: OZ_NETS.CS_UNION_MAIN })
  fronts.cs_data({ t: OZ_NETS.CS_UNION_DONATE_INFO })
}

/** She is in a guild, and is led there unless she has gone elsewhere meanwhile. */
function enter(): void {
  if (still_here()) fronts.enter_by({ t: OZ_NETS.CS_UNION_MAIN })
  else learn()
}

/** Nobody is led out of the chat. */
const joined = (): void => (AppConfig.CURR_SCENE_ID === 'ChatScreen' ? learn() : enter())

/** The guilds that she may join, and what becomes of her applications. */
export class GuildLists {
  /** All guilds of her server, the most active first. */
  readonly union_list = new Pages<ListedGuild>(
    (page) => ({ t: OZ_NETS.CS_UNION_RANK, ...(page > 1 && { page }) }),
    PAGE,
  )
  /** Some that were drawn, or what she has searched for. */
  randten_list: ListedGuild[] = []
  /** What she has searched for; empty while the list was drawn. */
  key_word = ''

  union_rank_cb({ page, total, data, paiming, act_num }: Replies['SC_UNION_RANK']): void {
    if (!data) return
    const before = (page - 1) * this.union_list.size
    const guilds = data.map((guild, place) => ({ ...readable(guild), index: before + place + 1 }))
    this.union_list.store(page, guilds, total)
    retrv('UnionProxy').union_rank = paiming || 0
    retrv('UnionProxy').union_act = act_num || 0
  }

  randten_cb({ data }: Replies['SC_UNION_RANDTEN'], sought = ''): void {
    if (!data) return
    this.randten_list = data.map(readable)
    this.key_word = sought
  }

  build_cb = answer<'SC_UNION_BUILD'>({
    [founding.bad]: 'err01',
    [founding.bad_name]: 'jz002',
    [founding.bad_badge]: 'err01',
    [founding.has_guild]: 'jz006',
    [founding.low_level]: 'jz005',
    [founding.name_taken]: 'jz007',
    [founding.too_poor]: jumps.offer_gold,
    [founding.bad_notice]: 'jz002',
    [founding.done]: enter,
    [founding.low_rank]: 'h0077',
    [founding.resting]: 'jz008',
  })

  union_shenqing_cb = answer<'SC_UNION_SHENQ'>({
    [application.has_guild]: () => (AppConfig.CURR_SCENE_ID === 'ChatScreen' ? fronts.float(Lang.jz103) : enter()),
    [application.waits]: ['jz016', (_, { request }) => this.#mark(request.gh_id, 1)],
    [application.gone]: () => fronts.ask_first(Lang.jz220, () => this.#refresh()),
    [application.full]: 'jz013',
    [application.unfit]: 'jz014',
    [application.too_many]: 'jz015',
    [application.joined]: ['jz068', joined],
    [application.closed]: 'jz217',
    [application.resting]: 'jz102',
  })

  /** When she has been accepted meanwhile, she is led into the guild. */
  union_cxsq_cb = answer<'SC_UNION_CHEXIAO'>({
    [withdrawal.none]: (_, { request }) => this.#mark(request.gh_id, 0),
    [withdrawal.done]: (_, { request }) => this.#mark(request.gh_id, 0),
    [withdrawal.accepted]: enter,
  })

  quick_join_cb = answer<'SC_UNION_KSJR'>({
    [quick_joining.none_open]: 'guild_none',
    [quick_joining.joined]: ['jz068', joined],
    [quick_joining.resting]: 'jz102',
  })

  #mark(gh_id: unknown, apply: number): void {
    this.union_list.change(Number(gh_id), { apply })
    for (const guild of this.randten_list) if (guild.gh_id === Number(gh_id)) guild.apply = apply
  }

  #refresh(): void {
    this.union_list.forget()
    fronts.cs_data(this.union_list.ask(1))
  }
}
