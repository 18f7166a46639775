import type { Award, Num, Said } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import type { packet_look } from '../outcomes'

export const PAIRS = 153
/** Nobody below this level pairs up. */
export const PAIR_LEVEL = 30
/** So many may claim a packet. */
export const SHARES = 10

/** The words of a blessing; none for one that no table knows. */
export const blessing_of = (id: number): string => ApiTool.getAPINode('HDREDBAG_DESC', { id })?.desc ?? ''

export enum proposal {
  waiting = 1,
  /** Its sender has not yet seen that it was declined. */
  declined = 2,
  accepted = 3,
}

/** What one of the two tells the other's page of a proposal. */
export enum proposal_news {
  made = -1,
  declined = 0,
  accepted = 1,
}

/** What lists tell of somebody's looks. */
export interface Seen {
  name: string
  avatar: Num | Num[]
  level: Num
  vip: Num
  noble_id?: Num
  grade_id?: Num
}

/** A proposal, with the looks of the other one. */
export interface PairUpMessage extends Seen {
  msg_id: number
  type: proposal
  /** Who has proposed, and to whom. */
  user_id: number
  to_id: number
  send_time: number
  reply_time?: number
}

/** A new pair gives everybody something. */
export interface PairUpRedPacket extends Seen {
  id: number
  /** Its blessing, a row of HDREDBAG_DESC. */
  content: number
  user_id: number
  sid: number
  /** Ids of those who have claimed it, joined by ",". */
  get_people: string
  people_limit: number
  time: number
}

/** A packet, and who has claimed what of it. */
export interface OpenedPacket extends PairUpRedPacket {
  state: Said<typeof packet_look>
  opposite_name: string
  list: (Seen & { user_id: number; time: number; awards: Award[] })[]
}

export interface PairUpAnnouncement {
  sid_name: string
  launch_name: string
  accept_name: string
}

export interface PairUpRankEntry extends Omit<PairUpAnnouncement, 'sid_name'> {
  sid_name: string
  rank: number
  time: number
  accept_avatar: Num | Num[]
  accept_frame_id?: Num
  accept_level: Num
  accept_vip: Num
}
