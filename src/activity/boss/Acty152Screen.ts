import { open_challenge } from '#battle/state/open_challenge'
import { role_type } from '#core/battle/enums'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_WEB_CONST } from '#core/names/chat'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { SystemTool } from '#core/system/SystemTool'
import { Lang } from '#core/tables/Lang'
import { claim_of } from '#core/tools/claims'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import { bullet_of } from '#social/common/bullets'
import type { AwardBox } from '#ui/awards/BoxRender'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { why_act_closed } from '../common/times'
import { achievements_of, boss_of, feat, rules_of } from '../state/boss/bosses'
import { countdown_of, title_of } from '../state/entry'
import { claim_feat } from './Acty152AwardRender'
import skin from './Acty152Screen.skin.xml'

/** How often others' blows are asked for, in ms. */
const HISTORY = 90_000
/** So many achievements are seen at once. */
const BOXES = 5

/** The guardian beasts that are fought where the table names nobody. */
const BEASTS: Readonly<Record<string, { mid: number; battle_skin?: number }>> = {
  155: { mid: 2 },
  156: { mid: 1 },
  183: { mid: 4 },
  187: { mid: 5, battle_skin: 3 },
  193: { mid: 7 },
}

const events = () => retrv('Acty2Proxy')

interface Entrance {
  act_id: Id
  /** Where the way back leads. */
  P_NAME?: ViewName
}

/** An event in which everybody fights one boss. */
export class Acty152Screen extends view(skin)<Entrance> {
  static override readonly oz_support = () =>
    ['ACTBOSSACHIEVEMENT', 'BLOODVIP', 'FUNCTIONDESC', 'JMWJEQUIP', 'JMWJTEXT'].map((table) => `api.${table}`)

  override init_view(): void {
    const boss = boss_of(this.act)
    this.boss.set_boss({
      figure: boss?.hero_id ? { mid: boss.hero_id } : { mid: 1, ...BEASTS[this.act], roletype: role_type.guard },
      name: boss?.name ?? '',
      special: Tools.setKeywordColor2(boss?.special ?? '', [colors.gold]),
      sayings: boss?.bubble.split('|') ?? [],
    })
    this.oz_evter(this.back_b, 'touchTap', () => SystemTool.check_screen(this.adata.P_NAME ?? 'ActyScreen'))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: rules_of(this.act) }))
    this.oz_evter(this.award_b, 'touchTap', () => Tools.pop_view('Acty152AwardAlert'))
    this.oz_evter(this.dh_b, 'touchTap', () => Tools.pop_view('Acty146Libao', { act_id: this.act }))
    this.oz_interval(this.ask_blows, this, HISTORY)
    this.ask_blows()
    this.fresh_cview()
    this.next_day()
  }

  /** "danmu": others' blows have come. */
  override fresh_cview(body?: 'danmu'): void {
    const boss = Lang.actboss106[this.act]
    if (body === 'danmu') this.boss.add_blows(retrv('ChatProxy').nshou_msg.map((blow) => bullet_of(blow, boss)))
    else this.draw()
  }

  private get act(): Id {
    return events().actboss_type
  }

  private draw(): void {
    const { act } = this
    const {
      actboss_total_damage,
      actboss_today_damage,
      actboss_num,
      actboss_free,
      actboss_tries,
      actboss_item,
      get_acty,
    } = events()
    const run = get_acty(act)
    this.title_t.text = title_of(run)
    const { closed } = this
    const cost = actboss_free
      ? Lang.actboss07
      : Tools.setKeywordColor2(Tools.format(Lang.actboss10, 1), [actboss_tries ? colors.ink : colors.red])
    this.boss.set_data({
      total: Lang.actboss107 + amount_text(actboss_total_damage),
      best: Tools.format(Lang.boss_best, amount_text(actboss_today_damage)),
      bar: { points: actboss_total_damage, boxes: this.boxes() },
      item: `${itemtype.ITEM}|${actboss_item}`,
      more_items: () => (this.closed ? Tools.float(this.closed) : events().show_boss_buy()),
      countdown: run && countdown_of(run, () => this.draw()),
      fights: [
        {
          label: Lang.boss_fight,
          cost,
          refusal: closed,
          dimmed: !actboss_tries,
          lit: Tools.get_tishi(`acty_libao_${act}_free`),
          action: () => this.fight(),
        },
        {
          label: Lang.jjc86,
          cost: Tools.setKeywordColor2(Tools.format(Lang.actboss08, actboss_num), [colors.red]),
          refusal:
            closed || (!actboss_today_damage && Lang.actboss04) || (!actboss_tries && Lang.actboss05) || undefined,
          action: () => Tools.pop_view('Acty152TipAlert'),
        },
      ],
    })
    set_tishi(this.award_b, Tools.get_tishi(`acty_libao_${act}_award`))
  }

  /** The achievements that come next, behind the last one that she has claimed. */
  private boxes(): AwardBox[] {
    const all = achievements_of(this.act, feat.damage, events())
    const next = all.findIndex((row) => claim_of(row) !== 'done')
    const first = next < 0 ? all.length : Math.max(0, next - 1)
    const shown = all.slice(Math.min(first, Math.max(0, all.length - BOXES))).slice(0, BOXES)
    return shown.map(({ id, award, num, done }) => ({ need: num, award, done, claim: claim_feat(id) }))
  }

  /** Why no challenge is possible now. */
  private get closed(): string | undefined {
    return why_act_closed(this.act)
  }

  private ask_blows(): void {
    WebTool.web_msg(Number(this.act), OZ_WEB_CONST.OZ_WEB_NYM_HISTORY)
  }

  /** At midnight there is a free challenge again. */
  private next_day(): void {
    this.oz_at(Tools.get_hour_time(Tools.s_time, 24), () => {
      Tools.cs_data({ t: OZ_NETS.CS_ACTBOSS_MAIN, act_id: events().check_acty_by_type(this.act) })
      this.next_day()
    })
  }

  private fight(): void {
    const team_id = lingyao_team.nianshou
    open_challenge({ team_id, id: boss_of(this.act)?.id ?? 0 })
  }
}
