/*
 * Turns the chosen hallow, the chosen look and the open tab into what the companion view displays.
 * The choices live only in the selectedIndex of the two lists, and the getters derive the hallow,
 * her record and the look from them. Each tap or tab change runs fresh_cview, which refills the
 * lists and hands over a description made by shown; the companion then asks for a tab's page
 * through the callback in it. Her actions leave as requests, and nothing here writes to her
 * records.
 */
import { attributes, SPIRITS } from '#core/battle/power/sources/rules'
import { get_shengqi_add } from '#core/battle/power/sources/space'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { widget } from '#ui/base/view'
import { GSSRender, type IconCellData } from '#ui/cells/GSSRender'
import type { Companion } from '../common/CompanionUI'
import type { GrowthPage } from '../common/GrowthPageUI'
import { SuitFigure } from '../common/SuitFigure'
import { type HallowRecord, hallow_levels, hallow_rows, skin_price, skins_in } from '../state/companions'
import skin from './SpaceShengQiUI.skin.xml'

type Hallow = Row<'SPACEWEAPONHALLOWS'>

/**
 * The tab numbers are places in the tabs array built in shown, so both must keep the same order.
 */
const LEVEL = 0
const SKINS = 1
const EFFECTS = 2
const OF_SKINS = 3
const OF_LEVELS = 4
/** The kinds of achievements: by the levels of all hallows, and by the number of skins. */
const BY_LEVELS = 1
const BY_SKINS = 2

/** Her height with what she wears on her head, and how far she makes room for the hallow. */
const TALL = 1050
const ASIDE = 70
/** So small that all tabs fit beside each other. */
const TAB = { width: 104, size: 23 }

const wardrobe = () => retrv('ClothesProxy')
const picture = (id: number): string => `sweaponsq${id}_png`

/** Where she raises hallows, lets one help in battle, and changes their looks. */
export class SpaceShengQiUI extends widget(skin) {
  static override readonly S_NAME: string = 'SpaceShengQiUI'
  /**
   * The needs of SuitFigure are spread in because this view creates such a figure itself.
   */
  static readonly NEEDS = ['api.space_cig', ...SuitFigure.NEEDS] as const

  /** On the tab of looks, who has the hallow beside her. */
  private readonly wearer = new SuitFigure()

  /**
   * The list's place is used directly as a place in the table, so fresh_lists must list the rows
   * in table order, without filtering or sorting. Undefined when nothing is selected or the table
   * is absent.
   */
  private get hallow(): Hallow | undefined {
    return ApiTool.getAPI('SPACEWEAPONHALLOWS')?.[this.companion.select_list.selectedIndex]
  }

  /**
   * Undefined while she does not have the selected hallow; the pages tell winning from raising by
   * it.
   */
  private get own(): HallowRecord | undefined {
    return wardrobe().space_shengqi[this.hallow?.id ?? '']
  }

  /**
   * 0 when no look is found at the selected place; callers treat it as having no look.
   */
  private get skin_id(): number {
    return skins_in(this.hallow?.show_id)[this.companion.looks_list.selectedIndex] ?? 0
  }

  override pre_init(): void {
    const { companion } = this
    const { select_list, looks_list } = companion
    select_list.renderer = looks_list.renderer = GSSRender
    this.oz_evter(select_list, 'itemTap', () => {
      // Another hallow has its own looks, so the old place might not exist in the new list.
      looks_list.selectedIndex = 0
      this.fresh_cview()
    })
    this.oz_evter(looks_list, 'itemTap', () => this.fresh_cview())
    companion.on_tab = () => this.fresh_cview()
    this.oz_mediator(new OZSimpleMediator(this))
    this.fresh_lists()
    // Selected only after the first filling, because fresh_lists puts back whatever place it
    // found. The fresh_cview that follows then fills the looks for the hallow now selected.
    select_list.selectedIndex = looks_list.selectedIndex = 0
    this.fresh_cview()
  }

  fresh_cview(): void {
    this.fresh_lists()
    const { hallow, own, companion, wearer } = this
    // Must be set before shown is called, which reads it to decide between the plain picture and
    // the room for the figure.
    wearer.visible = companion.tab === SKINS
    if (!hallow) return
    companion.set_data(this.shown(hallow, own))
    // Without a look the hallow's own picture is held beside her.
    if (wearer.visible) this.show_wearer(picture(this.skin_id || hallow.id))
  }

  private show_wearer(hallow: string): void {
    const { wearer, companion } = this
    const { figure_g } = companion
    // Fits TALL units into the height of the group: a group 525 high gives a scale of 0.5.
    const scale = figure_g.height / TALL
    // She stands to the right of the middle by ASIDE, which is not scaled: in a group 600 wide x
    // is 370.
    wearer.x = figure_g.width / 2 + ASIDE
    wearer.y = figure_g.height
    wearer.scaleX = scale
    wearer.scaleY = scale
    figure_g.addChild(wearer)
    wearer.show({ hallow })
  }

  private fresh_lists(): void {
    const { select_list, looks_list } = this.companion
    // Both places are read before the data is replaced and written back afterwards, so a refresh
    // keeps her choice.
    const hallow_at = select_list.selectedIndex
    const skin_at = looks_list.selectedIndex
    select_list.data = (ApiTool.getAPI('SPACEWEAPONHALLOWS') ?? []).map(({ id, name, quality }): IconCellData => {
      const own = wardrobe().space_shengqi[id]
      return { id, name, quality, type: 'weaponsq', item: picture(id), lv: own?.level, gray: !own }
    })
    // Has to be restored before the looks are filled, since the own and hallow getters used below
    // read this place.
    select_list.selectedIndex = hallow_at
    const owned = skins_in(this.own?.skin)
    looks_list.data = skins_in(this.hallow?.show_id).map((id) => ({
      id,
      quality: this.hallow?.quality,
      type: 'weaponsq',
      item: picture(id),
      gray: !owned.includes(id),
    }))
    looks_list.selectedIndex = skin_at
  }

  private shown(hallow: Hallow, own?: HallowRecord): Companion {
    const { id, name, talent } = hallow
    const tabs = [Lang.yhy065, Lang.spacesq05, Lang.scfy118[1], Lang.spacesq12, Lang.mayfly32]
    // At most one other helper is named: other stays empty if this hallow already helps or if none
    // does, and then no question is asked. The request carries the wanted state, so a helping
    // hallow sends 0 and an idle one 1.
    const now = wardrobe().assist_unreal_sacred_id
    const other = !own?.is_assist && now && ApiTool.getAPINode('SPACEWEAPONHALLOWS', { id: now })?.name
    return {
      name,
      level: `${Lang.dji}${own?.level ?? 0} · ${Lang.zizhi}${talent}`,
      picture: this.wearer.visible ? '' : picture(own?.use_skin || id),
      locked: !own,
      assist: own && {
        on: !!own.is_assist,
        question: other ? Tools.format(Lang.spacesq08, other, name, Lang.spacesq01) : undefined,
        request: { t: OZ_NETS.CS_SPACE_SHENGQI_JLIN, sacred_id: id, is_assist: own.is_assist ? 0 : 1 },
      },
      looks: this.wearer.visible,
      tabs: tabs.map((txt, type) => ({ txt, type, ...TAB })),
      // The page is built when the companion asks for it, from the hallow and record captured at
      // this refresh.
      page: (tab) => this.page(tab, hallow, own),
    }
  }

  private page(tab: number, hallow: Hallow, own?: HallowRecord): GrowthPage {
    if (tab === LEVEL) return this.levels(hallow, own)
    if (tab === SKINS) return this.skins(hallow, own)
    if (tab === EFFECTS) {
      // Rows without a skill text return an empty array, which flatMap drops, so only levels that
      // bring an effect become stages.
      const stages = hallow_rows(hallow.id).flatMap(({ level: at, skill_text: text }) =>
        text ? { at, text, hint: `【${at}${Lang.ji}】` } : [],
      )
      return { stages: { stages, value: own?.level ?? 0, of: hallow.id } }
    }
    if (tab === OF_SKINS) return this.achievements(BY_SKINS, Lang.guard90, wardrobe().shengqi_skin_num)
    return tab === OF_LEVELS ? this.achievements(BY_LEVELS, Lang.spacesq06, wardrobe().get_shenqi_tlv()) : {}
  }

  private levels(hallow: Hallow, own?: HallowRecord): GrowthPage {
    const ladder = hallow_levels(hallow)
    const sacred_id = hallow.id
    const level = own?.level ?? 0
    // Before the hallow is hers, level is 0: the top level's gains are shown as a prospect, with
    // nothing next. With a top of 10, level 3 shows 3 and 4, while level 10 shows 10 twice, since
    // Math.min holds the next level at the top.
    const adds = (kind?: number) => {
      const at = (shown: number) => get_shengqi_add({ sacred_id, level: shown }, kind)
      return { now: at(level || ladder.top), next: level ? at(Math.min(level + 1, ladder.top)) : undefined }
    }
    return {
      adds: [
        { title: Lang.zhenfa14[0], ...adds() },
        { title: Lang.mayfly05, ...adds(SPIRITS) },
      ],
      step: own
        ? {
            ladder,
            level,
            label: Lang.guard76[0],
            one_key: { label: Lang.guard76[1] },
            judge: 'server',
            top: Lang.spacesq02,
            request: (target) => ({ t: OZ_NETS.CS_SPACE_SHENGQI_SJ, sacred_id, level: target }),
          }
        : {
            ladder,
            level,
            label: Lang.jfcloth004,
            short: Lang.beast05,
            counted: false,
            // Winning needs no target, so the level is left out of this request.
            request: () => ({ t: OZ_NETS.CS_SPACE_SHENGQI_JF, sacred_id }),
          },
    }
  }

  /** A skin is bought once, then worn or taken off. */
  private skins({ id: sacred_id }: Hallow, own?: HallowRecord): GrowthPage {
    const { skin_id } = this
    const row = ApiTool.getAPINode('SPACEWEAPONHALLOWSSHOW', { id: skin_id })
    // Also the way out for a hallow without looks, whose skin_id is 0: with no row found, the page
    // stays empty.
    if (!row) return {}
    // Serves as the level on the price ladder, so buying is a step from 0 to 1. The button to wear
    // the look appears only once this is true, and a gate with cap 0 holds the step back while the
    // hallow itself is not hers.
    const unlocked = skins_in(own?.skin).includes(skin_id)
    const worn = own?.use_skin === skin_id
    // The button switches: skin 0 takes off the look she wears, any other id puts that look on.
    const wear = () => Tools.cs_data({ t: OZ_NETS.CS_SPACE_SHENGQI_USEXX, sacred_id, skin: worn ? 0 : skin_id })
    return {
      adds: [
        { title: Lang.zhenfa14[0], now: attributes(row.show_hero_add) },
        { title: Lang.zhenfa14[2], now: attributes(row.show_elf_add) },
      ],
      step: {
        ladder: skin_price(skin_id),
        level: Number(unlocked),
        label: Lang.spacesq10,
        judge: 'server',
        top: worn ? Lang.hallow_worn : Lang.hallow_unlocked,
        counted: false,
        ...(!own && { gate: { cap: 0, text: Lang.hallow_first } }),
        ...(unlocked && { beside: { label: worn ? Lang.hallow_take_off : Lang.hallow_wear, act: wear } }),
        request: () => ({ t: OZ_NETS.CS_SPACE_SHENGQI_XXJS, sacred_id, skin: skin_id }),
      },
    }
  }

  /**
   * Serves both tabs of achievements from one table, with type choosing the rows. It is also part
   * of the stages' key, so that the two sets stay apart.
   */
  private achievements(type: number, need: string, value: number): GrowthPage {
    const rows = ApiTool.getAPINodes('SPACEWEAPONHALLOWSACH', { type }) ?? []
    const stages = rows.map(({ level: at, text }) => ({ at, text, hint: Tools.format(need, at) }))
    return { stages: { stages, value, of: `achievements${type}` } }
  }
}
