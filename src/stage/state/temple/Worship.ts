/*
 * Keeps whether a player may still worship today and which prizes she has chosen from the pools.
 * The temple's main reply fills both; later one answer uses up the worship and the other stores or
 * drops the choice. The dot is lit from can_jibai and her rank, so it is checked again whenever
 * either changes.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { just_given } from '#player/state/data/just_given'
import { temple_dots } from '../dots'
import { WORSHIPPER } from '../guardians/adds'
import { prize_choice, temple_look, worship } from './outcomes'
import { type Chosen, open_pools } from './worship_rules'

/** The task of the day that a worship fulfils. */
const TASK = 21

/** What she asks of her ancestors, once a day. */
export class Worship {
  can_jibai = false
  jbAwards: Chosen = {}

  init_worship({ state, jbAwards }: Replies['SC_TEMPLE_MAIN']): void {
    this.can_jibai = state === temple_look.waiting
    // The spread turns a missing choice into an empty one.
    this.jbAwards = { ...jbAwards }
    this.check_worship_red()
  }

  /** How many pools are open. */
  get_jb_add(): number {
    return open_pools(retrv('TempleProxy').guard_infos[WORSHIPPER]?.star)
  }

  check_worship_red(): void {
    // At rank 0 the dot stays dark even while a worship waits.
    const ready = this.can_jibai && retrv('GameProxy').user_xlv > 0
    light(temple_dots.worship, ready, { kept: true })
  }

  readonly jibai_award_cb = answer<'SC_JIBAI_AWARD'>({
    [worship.bad]: 'tm003',
    // can_jibai goes first, or the dot would stay lit. The guide leaves out the reward view, but
    // the day's task still counts.
    [worship.done]: () => {
      this.can_jibai = false
      this.check_worship_red()
      if (!OZ_MARK.IN_GUIDE) fronts.pop_view('PRewardAlert', { item: just_given() })
      fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: TASK, num: 1 })
    },
    [worship.twice]: 'tm018',
  })

  /**
   * Only bad and failed drop the choice; closed and no_hero leave the present one standing.
   */
  readonly guard_award = answer<'SC_GUARD_AWARD'>({
    [prize_choice.closed]: 'tm032',
    [prize_choice.bad]: ['err01', () => this.#forget()],
    [prize_choice.failed]: ['err01', () => this.#forget()],
    [prize_choice.no_hero]: 'tm038',
    [prize_choice.done]: ({ awards }) => {
      this.jbAwards = { ...awards }
      fronts.close_pop('PoolSel')
    },
  })

  /** The pools have changed: she chooses anew. */
  #forget(): void {
    this.jbAwards = {}
  }
}
