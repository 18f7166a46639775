/*
 * Shows the boss of a feast's challenge, her points and best damage, and the two ways to fight.
 * What stays the same, the boss and the buttons, is set once in init_view; fresh_cview draws the
 * rest from the proxy, and the countdown calls it as well. Fighting goes through open_challenge,
 * while a sweep opens a popup that builds its message from the number chosen there.
 */
import { why_closed } from '#activity/common/times'
import { countdown_of } from '#activity/state/entry'
import { open_challenge } from '#battle/state/open_challenge'
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { lingyao_team } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { MANY } from '#pvp/state/damage_sweeps'
import type { AwardBox } from '#ui/awards/BoxRender'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { damage_awards } from '../state/feast/challenge_rules'
import { CHANNELS } from '../state/feast/gifts'
import skin from './SHTYScreen.skin.xml'

/** So many tiers are seen at once. */
const BOXES = 5

const feast = () => retrv('ActyZXSYProxy')

/** The challenge of a feast: one boss for its whole time, and the best damage counts. */
export class SHTYScreen extends view(skin)<void> {
  static override readonly oz_support = () =>
    ['ACTPEACHSTAGE', 'ACTPEACHSTAGETASK', 'ACTPEACHSTAGEAWARD'].map((table) => `api.${table}`)

  override init_view(): void {
    const { row, boss } = this
    // The fallbacks keep the screen standing when the table has no row for this event.
    boss.set_boss({
      figure: { mid: row?.monster_id ?? 0 },
      name: row?.name ?? '',
      special: Tools.setKeywordColor2(row?.boss_desc ?? '', [colors.gold]),
      sayings: row?.effect_text.split('|') ?? [],
    })
    this.oz_evter(this.back_b, 'touchTap', () => feast().enter())
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: sm_type.peach_guardian }))
    this.oz_evter(this.gift_b, 'touchTap', () => Tools.pop_view('TYZLScreen', { act_id: feast().act_id }))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { act_id, run, zxsy_data, shty_data } = feast()
    const { challenge_num: left, damage } = shty_data
    // A closed run is named before a lack of fights. With fights left and an open run it stays
    // undefined, which means no refusal. The sweep below has one more condition: without any
    // damage so far it is refused with a text of its own.
    const none = (run && why_closed(run)) || (left ? undefined : Lang.act256_6[3])
    // At most one channel is taken for the event. Without one, set_tishi gets undefined.
    const [channel] = CHANNELS.filter(({ act }) => act === act_id)
    set_tishi(this.gift_b, channel && Tools.get_tishi(channel.dot))
    this.boss.set_data({
      total: `${Lang.zxsy029}${amount_text(zxsy_data?.point ?? 0)}`,
      best: `${Lang.kfjjc507[0]}：${amount_text(damage)}`,
      bar: { points: zxsy_data?.point ?? 0, boxes: this.boxes },
      countdown: run && countdown_of(run, () => this.fresh_cview()),
      fights: [
        {
          label: Lang.boss_fight,
          cost: Tools.format(Lang.kfjjc505, left),
          refusal: none,
          lit: Tools.get_tishi(event_dot(act_id, 'shty_tz')) && left > 0,
          action: () => this.fight(),
        },
        { label: Lang.jjc75, refusal: damage ? none : Lang.jfs20, action: () => this.sweep() },
      ],
    })
  }

  /**
   * Looked up anew at each reading, by the event that the proxy holds then.
   */
  private get row() {
    return ApiTool.getAPINode('ACTPEACHSTAGE', { act_id: feast().act_id })
  }

  /** Behind the last tier that she has claimed. A tap claims all that are ready. */
  private get boxes(): AwardBox[] {
    const { act_id, shty_lq_log } = feast()
    const tiers = ApiTool.getAPI('ACTPEACHSTAGETASK')
    // The window starts at the last claimed tier, taking the length of the log as her place in the
    // table. Of 12 tiers with 4 claimed, first is min(3, 7) = 3, so the fourth to the eighth are
    // shown. With all 12 claimed it is min(11, 7) = 7, which keeps five in view. Fewer than five
    // tiers start at 0.
    const first = Math.min(Math.max(0, shty_lq_log.length - 1), Math.max(0, tiers.length - BOXES))
    return tiers.slice(first, first + BOXES).map(({ id, integral, award }) => ({
      need: integral,
      award,
      done: shty_lq_log.includes(id),
      claim: { t: OZ_NETS.CS_SHTY_JFLQ, act_id },
    }))
  }

  private fight(): void {
    const team_id = lingyao_team.shty
    open_challenge({ id: this.row?.id ?? 0, team_id, mode: battle_mode.shty })
  }

  private sweep(): void {
    // Damage, awards and fights left are taken when the popup opens; only the number is chosen
    // later. The awards follow from her best damage.
    const { act_id, shty_data } = feast()
    const { challenge_num: left, damage } = shty_data
    Tools.pop_view('JJCKuaFuSLYJAlert', {
      damage,
      awards: damage_awards(act_id, damage),
      left,
      note: Lang.act256_7,
      // Once or ten times: for fewer fights the server repeats as many as she has.
      ask: (num) => ({ t: OZ_NETS.CS_SHTY_FIGHT, act_id, num: num > 1 ? MANY : 1, saodang: 1 }),
    })
  }
}
