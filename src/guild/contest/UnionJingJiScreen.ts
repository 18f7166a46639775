/*
 * Adapts the guild season scene to the contest: its own words, tools and zone view, and a rule for
 * when a challenge is let through. Duels, tasks and records are read from UnionProxy on each use,
 * and level changes from GameProxy, so the screen keeps no copy of them.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import type { Tool } from '#hero/common/ToolRender'
import type { Rival } from '#pvp/state/rivals'
import { popup } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import { GuildSeasonScene } from '../common/GuildSeasonScene'
import type { DuelGain } from '../state/seasons/GuildWars'
import { guild_war } from '../state/seasons/wars'

/** Things of which its tasks give one in all, and that she has had. */
function had_once(): number[] {
  // Tasks not yet done are kept here too, for the count below must see every task that gives the
  // thing.
  const given = retrv('UnionProxy').contest_tasks.flatMap(({ award, done }) =>
    awards.get_award(award).map(({ id, num }) => ({ id, num, done })),
  )
  // A thing passes only if its task is done, gives exactly 1, and no other entry gives it. Two
  // tasks with one each of the same thing rule it out, even if only one is done.
  return given
    .filter(({ id, num, done }) => done && num === 1 && given.filter((thing) => thing.id === id).length === 1)
    .map(({ id }) => id)
}

/** The contest between guilds: six opponents, three duels against them, and others for nothing afterwards. */
export class UnionJingJiScreen extends GuildSeasonScene {
  static override readonly S_NAME = 'UnionJingJiScreen'
  static override readonly oz_support = () => [...GuildSeasonScene.oz_support(), 'api.JZJJTASK', 'api.TXNAME']

  protected readonly act = guild_war.jzjj
  protected readonly ground = 'scene-arena_jpg?time:day'
  protected readonly shop = 0
  protected override readonly bonus: ViewName = 'UnionJingJiJJAlert'
  protected override readonly zone: ViewName = 'UnionJingJiXZAlert'

  protected override get words(): string {
    const { fed, own, points } = this.record
    return Tools.format(Lang.contest_words, fed, amount_text(points[1] ?? 0), own.beast_exp)
  }

  /** A new level of her badge or her frame is shown after the duel's result. */
  override fresh_cview(body?: 'danmu' | DuelGain): void {
    super.fresh_cview(body)
    const { hz_info, jjyk_info } = retrv('GameProxy')
    // Only a duel's gain is an object; 'danmu' or no body opens nothing. One call is enough for
    // both changes, since HuiZhangRes goes on to the frame by itself.
    if (typeof body === 'object' && (hz_info || jjyk_info)) Tools.pop_view('HuiZhangRes')
  }

  /** Who has met three of them goes on with others. */
  private get has_duels(): boolean {
    // Nothing known about the duels counts as none left, so `challenge` then shows a hint instead
    // of fighting.
    return !!retrv('UnionProxy').duels_left(this.act, this.list)?.left
  }

  protected override challenge(rival: Rival): void {
    if (this.has_duels) super.challenge(rival)
    else Tools.float(Lang.contest_renew)
  }

  protected override tools(): Tool[] {
    const [tasks, honours] = Lang.contest_tools
    // Taken apart by place, so this depends on the order in which the parent lists its tools; the
    // fourth is left out. Tools that are absent drop out below.
    const [ranking, log, bonus, , exchange, bag] = super.tools()
    const open_bag = () => Tools.pop_view('ZXSYPackageScreen', { act_id: this.act, pop: 1, get_arr: had_once() })
    return [
      { ...popup('UnionYZXBAlert'), art: 'thing-scroll_png', name: tasks, dot: 'jiazu_jzjj_award' },
      ...[ranking, log && { ...log, art: 'thing-swords_png' }, bonus, exchange].flatMap((tool) => tool ?? []),
      ...(bag ? [{ ...bag, enter: open_bag }] : []),
      { ...popup('UnionJingjiRYAlert'), art: 'thing-medal_png', name: honours },
    ]
  }
}
