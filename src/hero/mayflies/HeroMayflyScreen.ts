/*
 * Lets the player unlock, raise and advance mayflies and bind one to the hero for whom the screen
 * was opened. rebuild makes the list from the proxies and restores the choice, and draw fills the
 * right side for the chosen one. Taps on a mayfly or a tab only draw again, while answers from the
 * server rebuild, some after an animation. The chosen kind is kept apart from the list, because
 * each rebuild replaces all its entries.
 */
import type { AttrObject } from '#core/battle/attr/keys'
import { get_hero, hero_name } from '#core/battle/lookup'
import { mayfly_add } from '#core/battle/power/sources/lights'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Gain, GainRender } from '#hero/common/GainRender'
import { type BoundHero, MayflyHeroRender } from '#hero/common/MayflyHeroRender'
import { on_notices } from '#hero/common/on_notices'
import { hand_over } from '#hero/common/one_wearer'
import { mayfly_advances, mayfly_ladder } from '#hero/state/awakening/mayfly_rules'
import { type MayflyRecord, new_mayfly } from '#hero/state/awakening/records'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import skin from './HeroMayflyScreen.skin.xml'
import { achievements, level_effects } from './mayfly_effects'

/**
 * The values are the places of the tabs in tab_ui, since init_view numbers them from 0 in this
 * order.
 */
enum tab {
  level,
  effects,
  advance,
}
/**
 * These match the types in type_list, which count from 1. They also begin the key under which the
 * stages are shown.
 */
const BY_LEVEL = 1
const TOGETHER = 2

interface Listed extends BoundHero {
  /** The mayfly's own kind. */
  mid: number
  /** Her record as a mayfly, while she is one. */
  own: MayflyRecord | undefined
  /** The player has her as a hero. */
  hecheng: boolean
}

/**
 * With one argument the gain is 0 throughout. From { HP: 100 } to { HP: 130 } the line shows 100
 * and a gain of 30; a key that is missing in next counts as unchanged.
 */
const gains = (now: AttrObject, next = now): Gain[] =>
  Object.entries(now).map(([key, value]) => ({ key, now: value, gain: (next[key] ?? value) - value }))

/** Heroes who stand by another as her mayfly. */
export class HeroMayflyScreen extends view(skin)<{ mid: Id }> {
  static override readonly oz_support = () =>
    ['MAYFLY', 'MAYFLYLEVEL', 'MAYFLYADVANCE', 'MAYFLYTL'].map((table) => `api.${table}`)

  private cur_mid = 0
  private power = 0

  /** The kind of the hero who asks for one. */
  private get wearer(): number {
    // The id may come as a text, and the comparisons with a mayfly's owner are strict, so it is
    // made a number here.
    return Number(this.adata.mid)
  }

  override init_view(): void {
    this.back_ui.add_sm_btn(sm_type.mayfly)
    this.mayfly_list.renderer = MayflyHeroRender
    this.hero_list.renderer = this.elf_list.renderer = GainRender
    this.hero_t.text = `${Lang.mayfly04}·${Lang.mayfly06}`
    this.elf_t.text = `${Lang.mayfly05}·${Lang.mayfly07}`
    const tabs = [Lang.xinwu008, Lang.xinwu010, Lang.mayfly34].map((txt, type) => ({ txt, type }))
    this.tab_ui.set_list({ data: tabs, width: 140 }, () => this.draw())
    const types = [Lang.mayfly31, Lang.mayfly32].map((txt, place) => ({ txt, type: place + 1 }))
    this.type_list.set_list({ data: types }, () => this.draw())
    this.power = retrv('HeroProxy').teamzl
    this.listen()
    this.rebuild()
  }

  override fresh_cview(): void {
    this.rebuild()
  }

  private listen(): void {
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.mayfly_list, 'change', () => {
      // cur_mid has to follow the list before draw, because the skill picture and the cancel
      // request are made from it.
      this.cur_mid = this.shown?.mid ?? 0
      this.draw()
    })
    this.oz_evter(this.build_b, 'touchTap', this.bind)
    this.oz_evter(this.take_b, 'touchTap', this.bind)
    this.oz_evter(this.cancel_b, 'touchTap', () =>
      Tools.cs_data({ t: OZ_NETS.CS_MAYFLY_CANCEL, mayfly_mid: this.cur_mid }),
    )
    this.oz_evter(this.skill_b, 'touchTap', this.show_skill)
    this.oz_mediator(
      on_notices({
        [OZ_NOTICE.ON_MAYFLY_UNLOCK]: ({ body }) => this.unlocked(body as { mid: number }),
        // The list is rebuilt only after the animation, so the new level and the change in power
        // appear together.
        [OZ_NOTICE.MAYFLY_LEVELUP]: () =>
          play_then(this, { name: 'fasj', on: this.level_g }, () => this.rebuild({ tell: true })),
      }),
    )
  }

  private get shown(): Listed | undefined {
    return this.mayfly_list.selectedItem as Listed | undefined
  }

  private unlocked({ mid }: { mid: number }): void {
    play_then(this, { name: 'rc_jiefeng', on: this.figure_g }, () => {
      Tools.pop_view('MayflyUnlockAlert', { mid })
      this.rebuild()
    })
  }

  /** Lists the mayflies anew; the chosen one stays. With `tell`, her new power shows. */
  private rebuild({ tell = false } = {}): void {
    const before = this.power
    // The old value is kept aside first, since check_zl_tishi needs both. It is renewed on silent
    // rebuilds too, so a later message tells only of the latest step.
    this.power = retrv('HeroProxy').teamzl
    if (tell) retrv('HeroProxy').check_zl_tishi(before, this.power)
    const listed = this.listed()
    this.mayfly_list.data = listed
    // If the chosen one isn't found, the index -1 becomes 0 and the first is chosen. That is also
    // what happens on opening, when cur_mid is 0.
    this.mayfly_list.selectedIndex = Math.max(
      0,
      listed.findIndex(({ mid }) => mid === this.cur_mid),
    )
    // Read back from the list, in case the choice fell to the first entry.
    this.cur_mid = this.shown?.mid ?? 0
    this.draw()
  }

  /** Hers first, then those that are unlocked, then the best. */
  private listed(): Listed[] {
    const entries = ApiTool.getAPI('MAYFLY').map(({ hero_id: mid }): Listed => {
      const hero = retrv('HeroProxy').get_hero_by_mid(mid)
      const own = retrv('HeroProxy').get_mayfly_by_mid(mid)
      const cur_gm = !!own && own.mid === this.wearer
      // An unlocked mayfly shows her level. One who is still locked shows a different text
      // depending on whether the player has her as a hero.
      const state = own ? `${own.level}${Lang.ji}` : hero ? Lang.jq15 : Lang.mayfly10
      const shown = hero ?? { mid, quality: 1, not_my_hero: true }
      return { mid, own, hecheng: !!hero, hero: shown, state, cur_gm, gm_mid: own?.mid ?? 0, locked: !own }
    })
    const rank = ({ mid, own, cur_gm, hecheng }: Listed): number[] => {
      // For a hero whom the player lacks, the stars she starts with take the place of her own; her
      // quality and level count as 0.
      const { star = get_hero(mid)?.InitialStars, quality, level } = retrv('HeroProxy').get_hero_by_mid(mid) ?? {}
      return [cur_gm, !!own, star, quality, level, !!own?.mid, hecheng, mid].map((value) => Number(value ?? 0))
    }
    // The first value that differs decides, and the larger goes first. With [0, 1, 5] against [0,
    // 1, 6] the result is 6 - 5 = 1, so the second leads. The kind comes last and breaks any tie.
    return entries.sort((a, b) => {
      const ours = rank(a)
      const theirs = rank(b)
      const place = ours.findIndex((value, at) => value !== theirs[at])
      return (theirs[place] ?? 0) - (ours[place] ?? 0)
    })
  }

  private draw(): void {
    const { shown } = this
    if (!shown) return
    const { mid, own, cur_gm } = shown
    const type = Number(this.tab_ui.type) as tab
    const bound = own?.mid ?? 0
    this.figure_p.source = Tools.get_mn_res(mid, 'lh', retrv('HeroProxy').get_hero_by_mid(mid)?.use_skin ?? 0)
    this.name_t.text = hero_name(mid)
    this.level_t.text = own ? `${own.level}${Lang.ji}` : Lang.jq15
    this.owner_t.text = bound ? hero_name(bound) : Lang.mayfly_free
    this.skill_p.source = `skill${this.skill_id}_png`
    this.skill_b.visible = !!own
    // At most one of the three buttons shows: bind a free mayfly, take one from another hero, or
    // release the wearer's own. A locked mayfly shows none.
    this.build_b.present = !!own && !bound
    this.take_b.present = bound > 0 && !cur_gm
    this.cancel_b.present = cur_gm === true
    // A hero can't be her own mayfly. The button is only dimmed, and bind answers the tap with a
    // message.
    this.build_b.dimmed = mid === this.wearer
    this.level_g.visible = type === tab.level
    this.effect_g.visible = type === tab.effects
    this.compare.visible = type === tab.advance
    // The levels and the advances share this one panel and each fills it with its own data, so it
    // is hidden only on the tab of effects.
    this.step.visible = type !== tab.effects
    if (type === tab.level) this.draw_level(shown)
    else if (type === tab.advance) this.draw_advance(mid, own)
    else this.draw_effects(mid, own)
  }

  private draw_level({ mid, own, hecheng }: Listed): void {
    const ladder = mayfly_ladder(mid)
    const level = own?.level ?? 0
    // Starts from an empty record, lays her own over it and then sets the level, so the same sum
    // works for mayflies who are still locked.
    const at = (value: number) => ({ ...new_mayfly(), ...own, mayfly_mid: mid, level: value })
    const now = at(level || 1)
    // At level 5 it compares 5 with 6. A locked mayfly has level 1 on both sides and one at the
    // top has the top on both, so their gains are 0.
    const next = at(level ? Math.min(level + 1, ladder.top) : 1)
    this.hero_list.data = gains(mayfly_add(now, 'hero_add'), mayfly_add(next, 'hero_add'))
    this.elf_list.data = gains(mayfly_add(now, 'elf_add'), mayfly_add(next, 'elf_add'))
    const levelup = (target: number) => ({ t: OZ_NETS.CS_MAYFLY_LEVELUP, mayfly_mid: mid, level: target })
    // With a record the panel raises levels, singly or all at once. Without one it unlocks her,
    // and that is closed with a reason while the player lacks her as a hero.
    this.step.set_data({
      ladder,
      level,
      top: Lang.mayfly13,
      ...(own
        ? { label: Lang.mayfly08[1], short: Lang.mayfly26, request: levelup, one_key: { label: Lang.mayfly08[2] } }
        : {
            label: Lang.mayfly08[0],
            judge: 'server',
            request: () => ({ t: OZ_NETS.CS_MAYFLY_UNLOCK, mayfly_mid: mid }),
            ...(!hecheng && { gate: { cap: 0, text: Tools.format(Lang.mayfly17, hero_name(mid)) } }),
          }),
    })
  }

  private draw_effects(mid: number, own: MayflyRecord | undefined): void {
    const together = Number(this.type_list.type) === TOGETHER
    this.stages.set_data({
      stages: together ? achievements() : level_effects(mid),
      value: together ? retrv('HeroProxy').mayfly_tlv : (own?.level ?? 0),
      of: together ? TOGETHER : `${BY_LEVEL}${mid}`,
      marks: together ? [Lang.kfjjc421[0], Lang.kfjjc421[1]] : [Lang.mayfly12[2], ''],
    })
  }

  private draw_advance(mid: number, own: MayflyRecord | undefined): void {
    const ladder = mayfly_advances()
    const advance = own?.advance ?? 0
    const add = (id: number): number => ApiTool.getAPINode('MAYFLYADVANCE', { id })?.add ?? 0
    // At the top there is no next step, so the comparison gets neither a second name nor a second
    // value.
    const next = advance < ladder.top ? advance + 1 : undefined
    this.compare.set_data({
      names: [`${advance}${Lang.train16}`, next ? `${next}${Lang.train16}` : undefined],
      lines: [{ name: Lang.mayfly35, now: add(advance), next: next && add(next), unit: '%' }],
      of: mid,
    })
    // The advance can be looked at while she is locked, but the gate holds the request back until
    // she has a record.
    this.step.set_data({
      ladder,
      level: advance,
      unit: 'jie',
      label: Lang.mayfly34,
      top: Lang.mayfly13,
      short: Lang.mayfly42,
      ...(!own && { gate: { cap: 0, text: Lang.mayfly45 } }),
      request: () => ({ t: OZ_NETS.CS_MAYFLY_JJ, mayfly_mid: mid }),
      beside: { label: Lang.mayfly33, act: () => Tools.pop_view('MayFJScreen') },
    })
  }

  private bind(): void {
    const { own, mid = 0 } = this.shown ?? {}
    // Both buttons come here, and neither does anything for a mayfly who isn't unlocked.
    if (!own) return
    const { wearer } = this
    if (mid === wearer) {
      Tools.float(Lang.mayfly30)
      return
    }
    // Two bonds may have to give way: the wearer's present mayfly and the chosen one's present
    // hero. hand_over gets both, with a question for each, and own.mid is 0 if the chosen one is
    // free.
    const former = retrv('HeroProxy').get_mayfly_by_hero_id(wearer)
    hand_over({
      mid: wearer,
      wearer: own.mid,
      has_other: !!former,
      worn: Lang.mayfly02,
      // The texts are functions, so former is read only when this question is asked, which
      // has_other says is possible.
      replace: () =>
        Tools.format(Lang.mayfly27, former?.level, hero_name(former?.mayfly_mid ?? 0), own.level, hero_name(mid)),
      take: () =>
        Tools.setKeywordColor2(Tools.format(Lang.mayfly28, hero_name(own.mid), hero_name(wearer)), [colors.green]),
      request: { t: OZ_NETS.CS_MAYFLY_BUILD, mayfly_mid: mid, mid: wearer },
    })
  }

  /** Her big skill, which she brings into the battle. */
  private get skill_id(): number {
    // The id is built from her kind: 183 gives 18301.
    return 100 * this.cur_mid + 1
  }

  private show_skill(): void {
    const hero = retrv('HeroProxy').get_hero_by_mid(this.cur_mid)
    // The details need the player's own hero and this skill among hers. Without either the tap
    // opens nothing.
    const skill = hero?.skills[this.skill_id]
    if (skill) Tools.pop_view('SkillXQView', { hero, skill })
  }
}
