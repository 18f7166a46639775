/** The rules of friendship, which the server shares. */
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { relation_at } from '#core/tools/players'

export enum friend_list {
  companion = 0,
  in_laws = 1,
  friends = 2,
  /** Players outside the tabs: search results and recommendations. */
  strangers = 3,
  enemies = 4,
  applications = 5,
}

/** Who has applied last. */
export const ASK_APPLICANTS: Request = { t: OZ_NETS.CS_FRIEND_SQ_DATA, type: friend_list.applications, page: 1 }

/** What an application asks for. */
export enum sq_type {
  friendship = 1,
  separation = 2,
}

/** Relation codes. */
export const GUANXI = { none: 0, friend: 1, in_law: 2, friend_and_in_law: 3 }
export const is_friend = (guanxi = 0): boolean => [1, 3, 6, 7].includes(Number(guanxi))

export const FRIENDS_PAGE = 5
/** What a visit adds to the intimacy, and the stamina that it brings a friend. */
export const VISIT = { qinmi: 10, tili: 5 }
/** So many gifts of stamina can be received in a day. */
export const DAILY_GIFTS = 30
/** An application lapses after so many seconds. */
export const APPLICATION_TIME = 259_200
export const LONGEST_REMARK = 7

export const relation_name = (qinmi: number): string =>
  ApiTool.getAPI('QINMI')[relation_at(qinmi)]?.relation ?? Lang.friend_foe
