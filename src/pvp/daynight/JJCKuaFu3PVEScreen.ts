/*
 * Shows the current wave with two ways to attack it: a played battle and a repeat that is sent as
 * a message. draw rebuilds the whole panel from the JingJiProxy record, the ticket count and the
 * hour, and hands it callbacks into fight and repeat. It runs on opening, on each refresh and when
 * the countdown of day_hours is done, because the change of day and night decides what is allowed.
 */
import { open_challenge } from '#battle/state/open_challenge'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { leave_with_season } from '#pvp/common/leave_with_season'
import { arena_act } from '#pvp/state/arena_acts'
import { DAY_TICKET, TICKETS } from '#pvp/state/day_rules'
import { can_repeat, is_boss, quick_blow } from '#pvp/state/waves'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { day_hours, is_day } from './day_hours'
import skin from './JJCKuaFu3PVEScreen.skin.xml'

const MODE = battle_mode.dnpve

/** Waves of monsters, open by day; each keeps its wounds until it is beaten. */
export class JJCKuaFu3PVEScreen extends view(skin) {
  static override readonly oz_support = () => ['api.KFJJC3STAGE', 'api.KFJJCCSJJ', `data.${OZ_NETS.CS_KFJJC3_MAIN}`]

  override init_view(): void {
    this.title_ui.set_title(Lang.dn_doors[0].name)
    this.title_ui.add_sm_btn('', Lang.dn_rules)
    this.oz_evter(this.title_ui.back_b, 'touchTap', () => Tools.scene_change('JJCKuaFu3MainScreen'))
    leave_with_season(this, arena_act.day_and_night)
    this.fresh_cview()
  }

  /** "passed": the next wave comes. */
  override fresh_cview(body?: 'passed'): void {
    // The new record is handed over first, so the panel already holds the next wave when advance
    // is called.
    this.draw()
    if (body === 'passed') this.waves.advance()
  }

  private get sayings(): string[] {
    const { wave_num, round_num } = retrv('JingJiProxy').kfjjc3.wave
    // A row counts from its own round until a later row takes over: with rows for num 1 and 5,
    // round 4 uses the first and round 5 the second. This relies on rows in rising order of num.
    // Without a fitting row there are no sayings.
    const row = ApiTool.getAPINodes('KFJJC3STAGE', { wave: wave_num })?.findLast(({ num }) => num <= round_num)
    return row?.text.split('#') ?? []
  }

  /**
   * Refusals are ranked: closed hours come before missing tickets, and for the repeat a record
   * that cannot be repeated comes before both. With day_fights at zero the buttons are dimmed, but
   * no refusal is set for it.
   */
  private draw(): void {
    const { kfjjc3, day_fights } = retrv('JingJiProxy')
    const { wave: record, point } = kfjjc3
    const tickets = Tools.get_item_num(DAY_TICKET)
    const closed = is_day() ? undefined : Lang.kfjjc317 + Lang.kfjjc318
    // Whether the day has fights left, the server says.
    const refusal = closed ?? (tickets < TICKETS ? Lang.kfjjc321 : undefined)
    this.waves.set_data({
      mode: MODE,
      wave: record,
      place: Tools.format(Lang.dn_wave, record.round_num, record.wave_num),
      sayings: this.sayings,
      best: Tools.format(Lang.dn_points, amount_text(point[0]), amount_text(point[1])),
      item: `4|${DAY_TICKET}`,
      countdown: day_hours(() => this.draw()),
      fights: [
        {
          label: Lang.jjc91,
          cost: Tools.format(Lang.dn_price, TICKETS),
          refusal,
          dimmed: !day_fights,
          action: () => this.fight(),
        },
        {
          label: Lang.kfjjc332,
          cost: `${Lang.kfjjc329}${day_fights}`,
          refusal: can_repeat(record) ? refusal : Lang.kfjjc359,
          dimmed: !day_fights,
          action: () => this.repeat(),
        },
      ],
    })
  }

  private fight(): void {
    const { round_num, wave_num } = retrv('JingJiProxy').kfjjc3.wave
    const team_id = lingyao_team.dnpve
    // The wave serves as both id and stage_id, the round as battle_id: wave 5 of round 2 opens
    // with 5, 5 and 2.
    open_challenge({ id: wave_num, stage_id: wave_num, battle_id: round_num, team_id, mode: MODE })
  }

  /** A wave is beaten again at once; how often she strikes a boss is hers to say. */
  private repeat(): void {
    const { kfjjc3, day_fights } = retrv('JingJiProxy')
    const { round_num, wave_num } = kfjjc3.wave
    // Round and wave are taken at the tap, so the message names the wave she saw even if the
    // record changes while the alert is open. The alert gets the function to fill in a number;
    // other waves send it here with 1.
    const ask = (num: number) => ({ t: OZ_NETS.CS_KFJJC3_KSTZ, round_num, wave_num, num })
    if (is_boss(MODE, kfjjc3.wave))
      Tools.pop_view('JJCKuaFu3KSAlert', {
        ...quick_blow(MODE, kfjjc3.wave),
        left: day_fights,
        ticket: { id: DAY_TICKET, num: TICKETS },
        ask,
      })
    else Tools.cs_data(ask(1))
  }
}
