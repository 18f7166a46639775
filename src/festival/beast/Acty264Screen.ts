import { event_dot } from '#activity/state/dots'
import { show_hit } from '#battle/common/Acty264PZObj'
import type { Choice } from '#core/battle/boons'
import { hit_type } from '#core/battle/enums'
import { get_hero } from '#core/battle/lookup'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { OZ_WEB_CONST } from '#core/names/chat'
import { first_look } from '#core/names/dots'
import { itemtype } from '#core/names/items'
import type { BeastBlow } from '#core/names/messages/festival'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { rules } from '#core/tools/rules'
import { Tools } from '#core/tools/Tools'
import { name_things } from '#core/tools/things'
import type { TextRun } from '#engine/text/look'
import { type Tool, ToolRender } from '#hero/common/ToolRender'
import type { EventHeroUI } from '#pvp/common/EventHeroUI'
import { first_visit } from '#pvp/common/first_visit'
import { leave_with_season } from '#pvp/common/leave_with_season'
import { bullet_of } from '#social/common/bullets'
import { view } from '#ui/base/view'
import { popup, scene } from '#ui/base/ways'
import { amount_text } from '#ui/cells/amounts'
import { event_shop } from '#ui/trade/event_shop'
import { BOON_LEVELS, FULL_ENERGY, HEALER, RAGE_LEVEL, STRIKER, striker_attributes } from '../state/beast/rules'
import skin from './Acty264Screen.skin.xml'

const MONSTER = 1182
const TABLES = [
  'ACTNIANBATTLE',
  'ACTNIANPOINTADD',
  'ACTNIANBUFF',
  'ACTNIANBUFFHERO',
  'ACTNIANKEEPSAKE',
  'ACTNIANREVIVE',
]
/** How often others' blows are asked for, in ms. */
const HISTORY = 90_000
/** After her blow the beast strikes back, and the healer helps, in ms. */
const REPLY = 600
/** How far above the foot both heroes stand. */
const ABOVE_FOOT = 372
/** On a lower stage there is no room for its words between its face and the heroes. */
const ROOM_TO_SPEAK = 1180

const events = () => retrv('Acty2Proxy')

/** The New Year's beast, which a whole zone strikes. */
export class Acty264Screen extends view(skin) {
  static override readonly S_NAME = 'Acty264Screen'
  static override readonly oz_support = () => [...TABLES.map((table) => `api.${table}`), `data.${OZ_NETS.CS_DNS_MAIN}`]
  static override get oz_params() {
    return { [OZ_NETS.CS_DNS_MAIN]: { act_id: events().act_nian_id } }
  }

  private readonly act_id = events().act_nian_id

  override init_view(): void {
    const { title_ui, btn_list, striker_ui, healer_ui, act_id } = this
    title_ui.set_title(Lang.dns01)
    title_ui.add_sm_btn('', Lang.nian_rules)
    btn_list.renderer = ToolRender
    for (const ui of [striker_ui, healer_ui]) ui.bottom = ABOVE_FOOT
    this.oz_evter(title_ui.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_interval(this.ask_blows, this, HISTORY)
    this.ask_blows()
    light(first_look(act_id), false)
    leave_with_season(this, act_id)
    this.fresh_cview()
    if (first_visit(act_id)) Tools.pop_view('Acty264Server')
  }

  /** "danmu": others' blows have come. Her own shows what it has done. */
  override fresh_cview(news?: 'danmu' | BeastBlow): void {
    if (news === 'danmu') {
      this.boss.add_blows(retrv('ChatProxy').danianshou_msg.map((blow) => bullet_of(blow, Lang.nian_name)))
      return
    }
    this.draw_beast()
    this.draw_striker()
    this.draw_healer()
    this.btn_list.data = this.tools
    if (news) this.show_blow(news)
  }

  private draw_beast(): void {
    const { beast, best, points, struck, allowed } = events().beast
    const sleeps = beast.rest > Tools.s_time
    this.boss.set_boss({
      figure: { mid: MONSTER },
      name: Tools.format(Lang.dn_level, Lang.nian_name, beast.level),
      special: beast.level < RAGE_LEVEL ? Tools.format(Lang.nian_rage_later, RAGE_LEVEL) : Lang.nian_rage,
      sayings: sleeps || this.height < ROOM_TO_SPEAK ? [] : Lang.nian_sayings,
    })
    this.boss.figure.alpha = sleeps ? 0.4 : 1
    this.boss.set_data({
      total: Tools.format(Lang.nian_best, amount_text(best)),
      best: Tools.format(Lang.nian_falls, beast.falls),
      life: { now: beast.life, max: beast.max },
      countdown: sleeps ? { until: beast.rest, text: `${Lang.dns24}{0}`, done: () => this.fresh_cview() } : undefined,
      fights: [
        {
          label: Lang.jjc91,
          cost: `${Lang.dns04}${Math.max(0, allowed - struck)}/${allowed}　${Lang.dxwj12}${amount_text(points)}`,
          refusal: events().beast_refusal(),
          action: { t: OZ_NETS.CS_DNS_FIGHT, act_id: this.act_id },
        },
      ],
    })
  }

  private draw_striker(): void {
    const { act_id } = this
    const { beast, striker } = events()
    const mid = events().beast_hero(STRIKER)
    const life = striker.fighters[STRIKER]
    const { AD = 0 } = striker_attributes(act_id, beast.power)
    const fallen = !!life && life.hp <= 0
    this.striker_ui.set_data({
      mid,
      power: beast.power,
      text: Tools.format(Lang.nian_blow, Math.round(AD)),
      life,
      flag: life ? beast.surge && Lang.nian_surge : Lang.brawl_not_hers,
      button: fallen
        ? {
            label: Lang.brawl_revive,
            action: () => Tools.pop_view('Acty264FuHuoAlert', { act_id, revive_num: striker.revived, god_id: STRIKER }),
            lit: true,
          }
        : this.skill_of(mid, !!life),
    })
  }

  private draw_healer(): void {
    const { beast } = events()
    const mid = events().beast_hero(HEALER)
    this.healer_ui.set_data({
      mid,
      power: beast.power,
      text: Lang.nian_energy,
      life: beast.healer ? { hp: beast.energy, max: FULL_ENERGY } : undefined,
      awake: beast.healer,
      flag: beast.healer ? undefined : Lang.brawl_not_hers,
      button: beast.energy < FULL_ENERGY ? this.skill_of(mid, beast.healer) : this.release,
    })
  }

  /** Her special skill, or the way to win her. */
  private skill_of(mid: number, owned: boolean) {
    if (owned) return { label: Lang.nian_skill, action: () => Tools.pop_view('Acty264SkillAlert', { hero_id: mid }) }
    const id = get_hero(mid)?.equip_id ?? 0
    return { label: Lang.brawl_find, action: () => Tools.pop_view('GetWayView', { type: itemtype.ITEM, id }) }
  }

  /** Her energy is full: it brings a boon, or a stronger blow once none can grow any more. */
  private get release() {
    const { act_id } = this
    if (events().beast.offer.length) return { label: Lang.nian_choose, action: () => this.choose(), lit: true }
    return { label: Lang.nian_surge, action: { t: OZ_NETS.CS_DNS_ZY, act_id, type: 0 }, lit: true }
  }

  private choose(): void {
    const { act_id } = this
    Tools.pop_view('ActySelectZY', {
      act_id,
      att_type: events().beast.offer.map((type) => ({ type, hero_id: 0 })),
      add_val: BOON_LEVELS,
      ask: ({ type }: Choice) => ({ t: OZ_NETS.CS_DNS_ZY, act_id, type }),
    })
  }

  private show_blow({ damage, critical, taken, rage, healed, fell, awards }: BeastBlow): void {
    const { boss, striker_ui } = this
    const middle = { x: boss.width / 2, y: boss.height / 2 - 60 }
    show_hit(boss, { type: critical ? hit_type.baoji : hit_type.damage, value: -damage }, middle)
    if (fell) Tools.float(Tools.format(Lang.nian_fell, Lang.nian_name))
    Tools.float(name_things(awards.map(({ shuliang: num, ...thing }) => ({ ...thing, num }))))
    this.oz_time(() => hit(striker_ui, -taken, rage ? hit_type.baoji : hit_type.damage), this, REPLY)
    if (healed) this.oz_time(() => hit(striker_ui, healed, hit_type.heal), this, 2 * REPLY)
  }

  private ask_blows(): void {
    WebTool.web_msg(String(this.act_id), OZ_WEB_CONST.OZ_WEB_NYM_HISTORY)
  }

  private get tools(): Tool[] {
    const { act_id } = this
    const [ranking, shop, help, tasks, supply, boons] = Lang.nian_tools
    const tasks_told = { net: [{ t: OZ_NETS.CS_146_MAIN, act_id: Number(events().check_acty_by_type(act_id)) }] }
    const dot = event_dot(act_id, 'task')
    return [
      { ...scene('Acty264RankEnterAlert'), art: 'thing-crown_png', name: ranking },
      { ...event_shop(act_id), art: 'thing-coin_png', name: shop },
      {
        ...popup('Acty264YZAlert', { net: [{ t: OZ_NETS.CS_DNS_HELP_LIST, act_id }] }),
        art: 'thing-banner_png',
        name: help,
      },
      { ...scene('Acty264AwardAlert', tasks_told), art: 'thing-gift_png', name: tasks, dot },
      { ...scene('Acty264SFBJScreen', tasks_told), art: 'thing-chest_png', name: supply },
      {
        to: '',
        enter: () => Tools.show_tip(this.btn_list, { type: 'textscro', flow: this.boons }),
        art: 'thing-lotus_png',
        name: boons,
      },
    ]
  }

  /** What she has chosen so far. */
  private get boons(): TextRun[] {
    const { boons: add_data, surge } = events().beast
    const chosen = rules.get_zy2_arr({ add_data, act_id: this.act_id })
    const stronger = surge ? [{ text: Tools.format(Lang.nian_surge_now, surge) }] : []
    return chosen.length || surge ? [...chosen, ...stronger] : [{ text: Lang.nian_no_boons }]
  }
}

const hit = (ui: EventHeroUI, value: number, type: hit_type): void =>
  show_hit(ui, { type, value }, { x: ui.width / 2, y: 100, size: 0.8 })
