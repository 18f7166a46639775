/*
 * Runs the screen of the weapon's forms, where a form is unlocked, raised, put to use for the
 * beast in adata and dressed in a look. Its state is two list indexes and the open tab; `form`,
 * `own` and `look` turn the indexes into rows and records whenever they are read. fresh_cview
 * refills both lists, then gives the companion a card, the tabs and `page`, which sends each tab
 * to its builder. The last two tabs count all her forms together, whichever is chosen.
 */
import { forms_together, looks_in, together } from '#core/battle/power/sources/guardian_effects'
import { weapon_form_add } from '#core/battle/power/sources/guardians'
import { attributes } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { router } from '#core/system/router'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { GSSRender, type IconCellData } from '#ui/cells/GSSRender'
import { after } from '#wardrobe/common/after'
import type { GrowthPage } from '#wardrobe/common/GrowthPageUI'
import { form_dot } from '../state/guardians/Dots'
import { form_levels, form_look } from '../state/guardians/lines'
import type { WeaponFormRecord } from '../state/guardians/records'
import skin from './GuardHHScreen.skin.xml'

type Form = Row<'GUARDIAN_HUANHUA'>

/** What its tabs show; only some forms have looks. */
enum tab {
  /**
   * These numbers go along as the tabs' `type`, and `page` compares with them. So effects stays 2
   * even when the tab of looks is left out.
   */
  level,
  looks,
  effects,
  of_levels,
  of_looks,
}
/** So small that all tabs fit beside each other. */
const TAB = { width: 112, size: 24 }

const temple = () => retrv('TempleProxy')
const form_picture = (id: number): string => `hh${id}_png`
const look_picture = (id: number): string => `guardyhtx${id}_png`

/** Where she unlocks and raises the forms of the guardian beasts' weapon, and chooses one of them and its look. */
export class GuardHHScreen extends view(skin)<{ id: number }> {
  static override readonly oz_support = () => [
    'api.GUARDIAN_HUANHUA',
    'api.GUARDIAN_HUANHUA_LEVEL',
    'api.GUARDIAN_HUANHUA_TL',
    'api.DUARDIANYIHUA',
  ]

  /**
   * The index points straight into the table, which works because fresh_lists maps the same rows
   * in the same order. Sorting or filtering there would need the same here.
   */
  private get form(): Form | undefined {
    return ApiTool.getAPI('GUARDIAN_HUANHUA')[this.companion.select_list.selectedIndex]
  }

  /**
   * No record means that the form is still locked; the card, the level page and the looks all go
   * by that.
   */
  private get own(): WeaponFormRecord | undefined {
    return temple().beastHuanhuaData.find(({ huanhua_id }) => huanhua_id === this.form?.id)
  }

  /** The look that she has chosen on the tab of looks. */
  private get look(): number {
    // NaN when the form has no look at that index. Being falsy, it makes the card fall back to the
    // form's own picture.
    return Number(looks_in(this.form?.yihua_id)[this.companion.looks_list.selectedIndex])
  }

  override init_view(): void {
    const { companion, title_ui } = this
    const { select_list, looks_list } = companion
    select_list.renderer = looks_list.renderer = GSSRender
    companion.on_tab = () => this.fresh_cview()
    title_ui.add_sm_btn('guardhh')
    this.oz_evter(title_ui.back_b, 'touchTap', () => router.check_screen('GuardJSScreen', { toid: this.adata.id }))
    this.oz_evter(looks_list, 'itemTap', () => this.fresh_cview())
    this.oz_evter(select_list, 'itemTap', () => {
      // The index of a look has meaning for one form only, so another form starts at its first
      // look.
      looks_list.selectedIndex = 0
      this.fresh_cview()
    })
    temple().check_hh_red()
    this.fresh_lists()
    select_list.selectedIndex = looks_list.selectedIndex = 0
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.fresh_lists()
    const { form, own, companion } = this
    if (!form) return
    const { id: huanhua_id, name = '', talent } = form
    // The tab of looks may still be open when she moves to a form that has none, so the form is
    // checked too.
    const shows_looks = companion.tab === tab.looks && !!form.yihua_id
    const used = !!own?.is_assist
    // On the tab of looks the card previews the chosen look, even a locked one. Elsewhere it shows
    // the look that the form wears, or the form itself if it wears none.
    const look = shows_looks ? this.look : own?.use_yihua
    companion.set_data({
      name,
      level: `${own ? `${Lang.guard80[0]}${own.level}` : Lang.guard80[1]} · ${Tools.format(Lang.guard82, talent)}`,
      picture: look ? look_picture(look) : form_picture(huanhua_id),
      locked: !own,
      assist: own && {
        on: used,
        label: used ? Lang.guard_form_rest : Lang.guard74,
        request: { t: OZ_NETS.CS_GUARD_WEAPON_HH_USING, beast_id: this.adata.id, huanhua_id, is_assist: used ? 0 : 1 },
      },
      looks: shows_looks,
      tabs: [
        { txt: Lang.guard73[0], type: tab.level },
        ...(form.yihua_id ? [{ txt: Lang.guard85, type: tab.looks }] : []),
        { txt: Lang.guard73[1], type: tab.effects },
        { txt: Lang.guard_form_together[0], type: tab.of_levels },
        { txt: Lang.guard_form_together[1], type: tab.of_looks },
      ].map((each) => ({ ...each, ...TAB })),
      page: (open) => this.page(open, form, own),
    })
  }

  private fresh_lists(): void {
    const { select_list, looks_list } = this.companion
    // Both indexes are read before either list gets new data, and put back afterwards.
    const form_at = select_list.selectedIndex
    const look_at = looks_list.selectedIndex
    select_list.data = ApiTool.getAPI('GUARDIAN_HUANHUA').map(({ id, name, quality }): IconCellData => {
      const own = temple().beastHuanhuaData.find(({ huanhua_id }) => huanhua_id === id)
      const tishi = Tools.get_tishi(form_dot(id))
      return { id, name, quality, is_hh: true, item: form_picture(id), lv: own?.level, gray: !own, tishi }
    })
    // Has to be back before the looks are filled: `own` and `form` below read this index to find
    // whose looks to list.
    select_list.selectedIndex = form_at
    const unlocked = looks_in(this.own?.unlock_yihua)
    looks_list.data = looks_in(this.form?.yihua_id).map((id): IconCellData => {
      // Ids are compared as looks_in gives them, without turning them into numbers.
      const gray = !unlocked.includes(id)
      return { id, quality: this.form?.quality ?? 1, is_hh: true, item: look_picture(Number(id)), gray }
    })
    looks_list.selectedIndex = look_at
  }

  private page(open: number, form: Form, own?: WeaponFormRecord): GrowthPage {
    // Any tab not named here falls through to the levels.
    if (open === tab.looks) return this.looks(form, own)
    if (open === tab.effects) return effects(form, own?.level ?? 0)
    if (open === tab.of_levels) return achievements(together.levels, Lang.ghh01)
    if (open === tab.of_looks) return achievements(together.looks, Lang.guard90)
    return this.levels(form, own)
  }

  /** A locked form shows what it adds at its top. */
  private levels({ id: huanhua_id }: Form, own?: WeaponFormRecord): GrowthPage {
    const ladder = form_levels(huanhua_id)
    const level = own?.level ?? 0
    const at = (shown: number) => weapon_form_add(huanhua_id, shown, '')
    // A locked form has level 0, so `level || ladder.top` takes the top: with a top of 30 it shows
    // at(30) and no next. An owned form at level 5 shows at(5) and what follows.
    const adds = { now: at(level || ladder.top), next: level ? after(ladder, level, at) : undefined }
    const ask = { beast_id: this.adata.id, huanhua_id }
    return {
      adds: [{ title: own ? Lang.guard_both : Lang.guard77, ...adds }],
      step: {
        ladder,
        level,
        top: Lang.guard75[1],
        counted: !!own,
        judge: 'server',
        ...(own
          ? { label: Lang.guard76[0], one_key: { label: Lang.guard76[1], short: Lang.guard78 } }
          : { label: Lang.guard76[2] }),
        // Raising sends the target level; unlocking sends just the beast and the form, and drops
        // the target.
        request: (target) =>
          own
            ? { t: OZ_NETS.CS_GUARD_WEAPON_HH_UPGRADE, ...ask, level: target }
            : { t: OZ_NETS.CS_GUARD_WEAPON_HH_LOCK, ...ask },
      },
    }
  }

  /** A look is unlocked once, then put on. Whichever the form has is taken off before another is. */
  private looks({ id: huanhua_id }: Form, own?: WeaponFormRecord): GrowthPage {
    const yihua_id = this.look
    const row = ApiTool.getAPINode('DUARDIANYIHUA', { id: yihua_id })
    // Without a row for the look there is nothing to price or add, so the page stays empty.
    if (!row) return {}
    // The ids in the record are strings, hence String(); the bare number would never match.
    const unlocked = looks_in(own?.unlock_yihua).includes(String(yihua_id))
    // True for whichever look the form wears, not just the chosen one. With look 3 on and 5
    // chosen, the first tap sends 0 to take 3 off; once the record has changed, the next sends 5.
    const worn = !!own?.use_yihua
    const ask = { beast_id: this.adata.id, huanhua_id }
    const wear = () => Tools.cs_data({ t: OZ_NETS.CS_GUARD_WEAPON_YH_USING, ...ask, yihua_id: worn ? 0 : yihua_id })
    // A look has a single step, so its level is 0 or 1. While the form itself isn't hers, a gate
    // with a cap of 0 is added with the text that the form comes first. The button to wear a look
    // joins in once that look is unlocked.
    return {
      adds: [
        { title: Lang.zhenfa14[0], now: attributes(row.add_sum) },
        { title: Lang.zhenfa14[1], now: attributes(row.elf_add_sum) },
      ],
      step: {
        ladder: form_look(yihua_id),
        level: Number(unlocked),
        label: Lang.guard86,
        judge: 'server',
        top: unlocked ? Lang.guard_look_owned : '',
        counted: false,
        ...(!own && { gate: { cap: 0, text: Lang.guard_form_first } }),
        ...(unlocked && { beside: { label: worn ? Lang.guard48[4] : Lang.guard48[1], act: wear } }),
        request: () => ({ t: OZ_NETS.CS_GUARD_WEAPON_YH_LOCK, ...ask, yihua_id }),
      },
    }
  }
}

function effects({ id: huanhua_id }: Form, value: number): GrowthPage {
  // Rows without a skill_group are dropped: if levels 1 and 3 have a text and 2 has none, two
  // stages remain, at 1 and 3. A form without rows gives an empty list, and a locked form comes in
  // with a value of 0.
  const stages = (ApiTool.getAPINodes('GUARDIAN_HUANHUA_LEVEL', { huanhua_id }) ?? []).flatMap(
    ({ level: at, skill_group: text }) => (text ? { at, text, hint: `【${at}${Lang.ji}】` } : []),
  )
  return { stages: { stages, value, of: huanhua_id } }
}

/** What all forms do together. */
function achievements(type: together, need: string): GrowthPage {
  // The row's level is the count that the stage needs, and `need` puts it into words for the hint.
  const stages = (ApiTool.getAPINodes('GUARDIAN_HUANHUA_TL', { type }) ?? []).map(({ level: at, text }) => ({
    at,
    text,
    hint: Tools.format(need, at),
  }))
  // The value is reckoned from all her form records, and `type` picks which of the totals applies:
  // the one for levels or the one for looks.
  return { stages: { stages, value: forms_together(temple().beastHuanhuaData)[type], of: `together${type}` } }
}
