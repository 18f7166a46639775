/** The rules of masters and apprentices, which the server shares. */
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { prices } from '#core/prices'
import type { Row } from '#core/tables/ApiTool'

/** Whom she teaches or learns from, and who asks her. */
export const ASK_SCHOOL: readonly Request[] = [{ t: OZ_NETS.CS_SHITU_DATA }, { t: OZ_NETS.CS_SHITU_SHENGQIN }]

export enum school_role {
  none = 0,
  master = 1,
  apprentice = 2,
}

/** What the list of masters and apprentices shows. */
export enum find_mode {
  own_apprentices = 0,
  masters = 2,
  apprentices = 3,
}

/** How a plea is answered: one by itself, or a whole tab. */
export enum verdict {
  refuse = 0,
  accept = 1,
  all_apprentices = 4,
  all_masters = 5,
}

export enum graduation {
  plain = 1,
  feast = 2,
}

/** From here on she may have a master, or apprentices. */
export const LEAST_LEVEL = { apprentice: 15, master: 30 }
export const MOST_APPRENTICES = 3
/** An apprentice of this level can graduate. */
export const GRADUATION_LEVEL = 30
export const FEAST_PRICE = 500
/** In gold, for ending a bond without the other's consent. */
export const FORCED_PRICE = prices.leave_pupil

/** For master and apprentice alike. */
export const GRADUATION_AWARDS: Readonly<Record<graduation, string>> = {
  [graduation.plain]: `${itemtype.YINBI}#0#200000|${itemtype.ITEM}#902#10`,
  [graduation.feast]: `${itemtype.YINBI}#0#500000|${itemtype.ITEM}#902#30|${itemtype.ITEM}#1001#5`,
}

/** A task that is offered to the master, or one of the apprentice's homework. */
export interface SchoolTask extends Row<'MASTERTASK'> {
  select_flag?: boolean
  jindu?: number
  tjiao?: boolean
}
