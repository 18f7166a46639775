/*
 * Keeps a player's place on the ladder of ranks and carries out what follows when it changes. Her
 * present rank lives in GameProxy, the highest one here; candidate joins both with her level and
 * silver for the rules in rank_rules. Replies about a restored rank and about an exam hand a new
 * rank to check_xian_up, which stores it and renews the dots, and only then open a view.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { task_newtype } from '#core/names/player'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { texts } from '#core/tools/texts'
import { temple_dots } from '../dots'
import { leave_battle, refused_otherwise } from '../settling'
import { rank_fight, rank_return } from './outcomes'
import { type Candidate, get_xianlevel_str, is_demoted, step, step_to } from './rank_rules'

/** The avatar of who has closed her palace. */
const SEALED = 'gtou'
/** From this rank on no dot calls her to an exam. */
const UNCALLED = 12

/** The ladder of ranks that she climbs by exams. */
export class Ranks {
  /** The highest that she has reached: closing her palace lowers the one she has. */
  user_xlv_max = 0

  /**
   * A missing or zero real_xian_level leaves the highest rank as it was known.
   */
  init_ranks({ real_xian_level }: Replies['SC_TEMPLE_MAIN']): void {
    if (real_xian_level) this.user_xlv_max = real_xian_level
    const player = retrv('GameProxy')
    if (is_demoted(player.user_xlv, this.user_xlv_max)) player.user_avatar = SEALED
    this.check_kaohe_red()
  }

  /** Who climbs. */
  get candidate(): Candidate {
    const { user_xlv: rank, user_lv: level } = retrv('GameProxy')
    // Climbing does not raise user_xlv_max, so the larger of the two counts: with rank 6 and a
    // stored 5 the highest is 6.
    return {
      rank,
      highest: Math.max(rank, this.user_xlv_max),
      level,
      silver: get_item_num(0, itemtype.YINBI),
    }
  }

  /** She has another rank now. */
  check_xian_up(rank: number): void {
    const player = retrv('GameProxy')
    // The rank is stored first, because the checks of the dots below read it from GameProxy.
    player.user_xlv = rank
    retrv('TempleProxy').check_trials_red()
    retrv('TempleProxy').check_worship_red()
    this.check_kaohe_red()
    fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.taimiao, cid: rank })
    // This is for a player who still wears the sealed avatar and whose new rank no longer counts
    // as demoted.
    if (player.user_avatar === SEALED && !is_demoted(rank, this.user_xlv_max))
      player.auto_cb({ type: auto_type.avatar, time: 0 })
  }

  /** Can she take the next exam, or have her next rank back? */
  check_kaohe_red(): void {
    // Without the table step_to would find no row and call an open exam closed, so the dot is left
    // as it is.
    if (!ApiTool.getAPI2('TAIMIAO')) return
    const { candidate } = this
    const way = step_to(candidate.rank + 1, candidate)
    const open = way === step.exam || way === step.restorable
    // At rank 11 the dot can still call her to 12; at 12 it stays dark, even if the next exam is
    // open.
    light(temple_dots.rank, open && candidate.rank < UNCALLED, { kept: true })
  }

  /**
   * The new rank is reckoned here: ranks come back one at a time, so it is the one above her
   * present rank.
   */
  jinji_cb = answer<'SC_TEMPLE_JINJI'>({
    [rank_return.done]: () => {
      const rank = retrv('GameProxy').user_xlv + 1
      this.check_xian_up(rank)
      fronts.pop_view('XianUpAlert', { xian_lv: rank })
    },
    [rank_return.refused]: null,
    [rank_return.failed]: null,
  })

  /** The exam is over. */
  check_temple_fight = answer<'SC_TEMPLE_FIGHT_JS'>({
    [rank_fight.bad]: ['err01', leave_battle],
    // The rank is stored before the view is made, since xian_lv is read back from GameProxy.
    [rank_fight.won]: ({ xian }) => {
      if (xian) this.check_xian_up(xian)
      fronts.pop_view('FightResult2View', {
        mode: battle_mode.temple,
        sl: true,
        awards: [],
        notice: OZ_NOTICE.POP_VIEW,
        sdata: { name: 'XianUpAlert', param: { xian_lv: retrv('GameProxy').user_xlv } },
      })
    },
    // A lost exam can bring a rank too, so the missed one is reckoned after that: if she then
    // stands at 4, the text names 5.
    [rank_fight.lost]: ({ xian }) => {
      if (xian) this.check_xian_up(xian)
      const missed = retrv('GameProxy').user_xlv + 1
      const param = texts.format(Lang.tm008, get_xianlevel_str(missed))
      fronts.pop_view('FightResult2View', {
        mode: battle_mode.temple,
        sl: false,
        notice: OZ_NOTICE.POP_VIEW,
        sdata: { name: 'AlertView', param: { param, btn_n: 1 } },
      })
    },
    other: refused_otherwise,
  })
}
