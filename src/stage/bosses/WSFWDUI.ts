/*
 * Shows the contest's boss while the season runs, with a single fight, a repeat of the best result
 * and the claim of more fights. All figures come from qs_info in WSFProxy, read again at each
 * refresh and each tap.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { open_contest } from '../state/bosses/Contest'
import { contest_award } from '../state/bosses/contest_rules'
import skin from './WSFWDUI.skin.xml'

/** Who stands there. */
const BOSS = 1154

const bosses = () => retrv('WSFProxy')

/** While the contest runs: one boss for everybody, and the greatest damage counts. */
export class WSFWDUI extends widget(skin) {
  static override readonly S_NAME: string = 'WSFWDUI'

  override pre_init(): void {
    // Set up before the first fill, so that the view is tied to its mediator by the time it shows
    // data.
    this.oz_mediator(new OZSimpleMediator(this))
    this.boss.set_boss({ figure: { mid: BOSS }, name: Lang.boss_contest_name, sayings: Lang.boss_contest_says })
    this.oz_evter(this.claim_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_WSF_QS_LQ }))
    this.fresh_cview()
  }

  fresh_cview(): void {
    const { claimed, left, max_damage, talent_num, use_talent_num } = bosses().qs_info
    // The mark stands on the claim button as long as nothing has been claimed.
    set_tishi(this.claim_b, !claimed)
    // Repeating needs a best damage to repeat, so 0 gives a refusal. Having no fights left only
    // dims the button.
    this.boss.set_data({
      total: Tools.format(Lang.boss_contest_best, amount_text(max_damage)),
      best: `${Lang.boss_talents} ${talent_num - use_talent_num}`,
      fights: [
        {
          label: Lang.boss_fight,
          cost: Tools.format(Lang.boss_contest_left, left),
          action: () => this.fight(),
        },
        {
          label: Lang.jjc75,
          cost: Tools.format(Lang.boss_contest_left, left),
          refusal: max_damage ? undefined : Lang.wsf58[5],
          dimmed: !left,
          action: () => this.repeat(),
        },
      ],
    })
  }

  /** With none left she claims more first. */
  private fight(): void {
    // The added fight: 1 sets this claim apart from the one sent by the claim button, since here
    // she wanted to fight.
    if (bosses().qs_info.left) open_contest()
    else Tools.cs_data({ t: OZ_NETS.CS_WSF_QS_LQ, fight: 1 })
  }

  /**
   * The best damage is used both for the awards shown and in the request, so the two rest on the
   * same figure. Only the number of repeats is chosen in the popup.
   */
  private repeat(): void {
    const { max_damage: damage, left } = bosses().qs_info
    Tools.pop_view('JJCKuaFuSLYJAlert', {
      damage,
      awards: contest_award(damage),
      left,
      note: Lang.kfjjc507[4],
      ask: (num) => ({ t: OZ_NETS.CS_WSF_QS_BATTLE, type: 1, num, damage, stage_id: 1 }),
    })
  }
}
