/** What the seasons of the arenas have in common. */
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { Main } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import type {
  Fight,
  Likes,
  SeasonGuild,
  SeasonLists,
  SeasonPlace,
  SentLists,
  SentPlace,
} from '#core/names/messages/arena'
import type { Num, Row, SentServer } from '#core/names/messages/fields'
import { apply_like } from '#core/tools/likes'
import { server_clock } from '#core/tools/server_clock'
import type { Awakenings } from '#core/tools/support'
import type { Famous } from '#hero/state/Halls'
import type { PlayerInfo } from '#player/state/game/Lookup'
import type { SeasonList } from './season_lists'

/** What a reply tells of a season, whatever it calls that. */
interface SeasonNews {
  /** She has never been there. */
  first?: boolean
  /** The servers that play against each other. */
  servers?: readonly SentServer[]
  /** Awakening stars of the season's hero, by member of her guild. */
  awakenings?: Awakenings
  /** On how many days of it she has been in the game, and those whose award she has claimed. */
  login_days?: number
  claimed_days?: readonly number[]
}

/** Her own line of the rankings, and that of her guild. */
export interface OwnPlace extends Row {
  name?: string
  gh_name?: string
  /** Among the players, by damage, and against monsters; missing without a place. */
  rank?: number | undefined
  damage_rank?: number | undefined
  pve_rank?: number | undefined
  /** Among the challengers. */
  jh_rank?: number | undefined
}

/** A list in the hall of fame of a season. */
interface FameList {
  entries: readonly Famous[]
  /** How often she has liked somebody of it today. */
  given: { num?: Num }
}

export const as_famous = (place: SeasonPlace): Famous => ({
  ...place,
  id: place.user_id,
  like_num: Number(place.like_num ?? 0),
})

/** What a season does not count. */
const NOTHING = { my_num: 0, my_num2: 0, max_damage: 0, pve_num: 0, num: 0, xj_num: 0, gh_name: '' }
const PLAYER = 2

/** Another server's players, and the computer's, may have her number. */
export const is_hers = ({ is_own, type, user_id }: SeasonPlace): boolean =>
  !!is_own || (type === PLAYER && user_id === Main.USER_ID)

const PLAYERS = ['user_rank', 'damage_rank', 'pve_rank', 'kfjjc_jhrank'] as const

type Sums = Partial<Record<'total_num' | 'asura_score' | 'bw_score' | 'likeTotal', number>> & { like_num?: Num }

/** What a place is worth, and how often it was liked, has several names in the rankings of the arenas. */
function with_points<Place extends Sums>(place: Place) {
  const { total_num, asura_score, bw_score, likeTotal, like_num = likeTotal, ...others } = place
  return { ...others, point: total_num ?? asura_score ?? bw_score ?? 0, ...(like_num !== undefined && { like_num }) }
}

export const read_lists = ({
  user_rank,
  gh_rank,
  damage_rank,
  pve_rank,
  kfjjc_jhrank,
  ...others
}: SentLists): SeasonLists => ({
  ...others,
  user_rank: user_rank?.map(with_points),
  gh_rank: gh_rank?.map(with_points),
  damage_rank: damage_rank?.map(with_points),
  pve_rank: pve_rank?.map(with_points),
  kfjjc_jhrank: kfjjc_jhrank?.map(with_points),
})

/** A season as the player knows it. */
export class ArenaSeason {
  first = false
  servers: readonly SentServer[] = []
  awakenings: Awakenings = {}
  login_days = 0
  claimed_days: readonly number[] = []
  /** Her battles against other players, the latest first. */
  fights: readonly Fight[] = []

  user_rank: readonly SeasonPlace[] = []
  gh_rank: readonly SeasonGuild[] = []
  damage_rank: readonly SeasonPlace[] = []
  pve_rank: readonly SeasonPlace[] = []
  kfjjc_jhrank: readonly SeasonPlace[] = []
  own_rank_info: OwnPlace = {}
  /** The lists of its hall of fame. */
  fame: readonly FameList[] = []
  /** What she has liked today, by the kind of list. */
  likes: Likes = keyed()

  /** She enters, or it has changed. What the news leave out stays as it was. */
  enter(news: SeasonNews): void {
    Object.assign(this, news)
    retrv('JingJiProxy').entered = this
  }

  /** Rankings have come; those that the answer leaves out stay as they were. `rank` is her own, where the list does not reach so far down. */
  kfjjc_rank(lists: SeasonLists, rank?: number): void {
    const { own = {}, likeNum } = lists
    for (const list of PLAYERS) if (lists[list]) this[list] = lists[list]
    if (lists.gh_rank) this.gh_rank = lists.gh_rank
    if (likeNum) this.likes = likeNum
    const { user_rank, gh_rank, damage_rank, pve_rank, kfjjc_jhrank } = this
    const { user_name: name, user_avatar: avatar, user_txkuang: frame_id, user_vip: vip } = retrv('GameProxy')
    const first = user_rank.findLast(is_hers)
    const guild = gh_rank.findLast(({ is_own }) => is_own)
    const {
      gh_name = guild?.gh_name,
      frame_id: gh_frame_id = guild?.frame_id,
      logo = guild?.gh_logo,
      gh_num = guild?.point ?? 0,
      ...counts
    } = own
    const damage = damage_rank.findLast(is_hers)
    const pve = pve_rank.findLast(is_hers)
    this.own_rank_info = {
      ...this.own_rank_info,
      ...NOTHING,
      ...(first && { my_num: first.point }),
      ...(damage && { max_damage: damage.point }),
      ...counts,
      name,
      avatar,
      frame_id,
      vip,
      sid_name: retrv('GameProxy').get_serd_name(),
      rank: (lists.user_rank || !rank ? first?.rank : undefined) ?? rank,
      damage_rank: damage?.rank,
      jh_rank: kfjjc_jhrank.findLast(is_hers)?.rank,
      ...(pve && { pve_rank: pve.rank }),
      ...(gh_name && { gh_name, gh_rank: guild?.rank, gh_frame_id, logo, gh_num }),
    }
  }

  /** Between two seasons: the best of the last one. */
  remember(fame: readonly FameList[]): void {
    this.fame = fame
    const [first] = fame[0]?.entries ?? []
    if (first) this.look_up(first)
  }

  /** Lists tell little of who is in the hall of fame: her profile tells more. */
  look_up({ user_id }: Pick<Famous, 'user_id'>): void {
    const tell = (entry: Famous, info: PlayerInfo): Famous =>
      entry.user_id === user_id ? { ...entry, ...info } : entry
    retrv('GameProxy').look_up(user_id, (info) => {
      this.fame = this.fame.map(({ entries, given }) => ({ given, entries: entries.map((entry) => tell(entry, info)) }))
    })
  }

  /** She has liked somebody of the hall of fame, in that list. */
  liked_famous(list: number, { num, ...like }: { num: Num; target_id: Num; like_num: Num }): void {
    this.fame = this.fame.map((known, place) =>
      place === list ? { given: { num }, entries: apply_like(known.entries, 'user_id', like) } : known,
    )
  }

  /** The challengers have a ranking of their own. */
  challengers_ranked(list: readonly SentPlace[]): void {
    this.kfjjc_jhrank = list.map(with_points)
    this.own_rank_info = { ...this.own_rank_info, jh_rank: this.kfjjc_jhrank.findLast(is_hers)?.rank }
  }

  /** She has liked somebody in that list; `kind` is its place among the lists, from 1 on. */
  liked(list: SeasonList, kind: Num, { num, ...like }: { num: Num; target_id: Num; like_num: Num }): void {
    this.likes = keyed({ ...this.likes, [kind]: { num: Number(num) || 0 } })
    if (list === 'gh_rank') this.gh_rank = apply_like(this.gh_rank, 'gh_id', like)
    else this[list] = apply_like(this[list], 'user_id', like)
  }
}

/** Which day of that season it is, from 1 on. */
export function season_day(act: number): number {
  const run = retrv('Acty2Proxy').get_acty(act)
  return run ? Math.floor((server_clock.s_time - run.startTime) / OZ_COMMON.TIMESTAMP_DAY) + 1 : 0
}

/** The season of that act. */
export const season = (act: number): ArenaSeason => retrv('JingJiProxy').season(act)
