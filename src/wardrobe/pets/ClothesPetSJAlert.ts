/*
 * Shows one pet at a time out of the list the popup is opened with. The index picks an id, and the
 * pet getter reads the record from ClothesProxy each time, so every draw works on the current one.
 * draw fills the companion panel with the assist and reset requests and with a page callback,
 * which sends each tab to its own builder. The builders return GrowthPage data and mostly describe
 * requests rather than send them; the exception is succ, which sends the chosen level itself.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { type ClothPet, cal_pet_add } from '#core/battle/power/sources/space'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import type { GrowthPage } from '../common/GrowthPageUI'
import { assisting } from '../state/assist'
import { pet_favour, pet_levels } from '../state/companions'
import { PET_KEEPER } from '../state/PetGrowth'
import type { ClothPetRecord } from '../state/Pets'
import skin from './ClothesPetSJAlert.skin.xml'

/** The pets to page through, and the one that is shown first. */
interface PetChoice {
  arr: readonly { id: number }[]
  id: number
}

const TABS = ['0', '1', '2', '3'] as const
const OWN = 1
const TOGETHER = 2

/** Raises a pet, lets it help in battle, and favours it. */
export class ClothesPetSJAlert extends popup(skin)<PetChoice> {
  static override readonly oz_support = () => ['api.CATMAIN', 'api.CATLEVEL', 'api.CATSKILL']

  private index = 0

  private get pet(): ClothPetRecord | undefined {
    // An empty arr has no entry at the index, so id 0 is looked up instead.
    return retrv('ClothesProxy').get_pet_by_id(this.adata.arr[this.index]?.id ?? 0)
  }

  override init_view_by_type(): void {
    const { arr, id } = this.adata
    // findIndex gives -1 for an id that is not in arr; the maximum turns that into 0, so the first
    // pet is shown.
    this.index = Math.max(
      0,
      arr.findIndex((each) => each.id === id),
    )
    // The bounds are kept by draw, which hides left_b at index 0 and right_b at the last one: with
    // three pets, right_b shows at 0 and 1 and is gone at 2.
    const step = (by: number) => (): void => {
      this.index += by
      this.draw()
    }
    this.oz_evter(this.left_b, 'touchTap', step(-1))
    this.oz_evter(this.right_b, 'touchTap', step(1))
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => this.close_self())
    this.draw()
  }

  /**
   * A change of assistance is announced first, with pet08 for 1 and pet09 for 0; without a change
   * the popup is only redrawn.
   */
  override fresh_cview(change?: { is_assist: number }): void {
    const { pet } = this
    if (pet && change)
      Tools.float(
        Tools.format(change.is_assist ? Lang.pet08 : Lang.pet09, Tools.get_item_name(itemtype.MM, pet.pet_id)),
      )
    this.draw()
  }

  private draw(): void {
    const { pet, index, adata } = this
    const row = pet && ApiTool.getAPINode('CATMAIN', { id: pet.pet_id })
    this.left_b.visible = index > 0
    this.right_b.visible = index < adata.arr.length - 1
    // The arrows are set before this exit, so she can page on from a pet that has no record or no
    // row.
    if (!pet || !row) return
    const { pet_id, level, is_assist } = pet
    const now = assisting(retrv('ClothesProxy').pets)
    // Falsy when this pet helps already or when none does; the question below is then left
    // undefined.
    const other = !is_assist && now && Tools.get_item_name(itemtype.MM, now.pet_id)
    // Level 0 means locked: neither assist nor reset is offered. From level 1 on both are, but at
    // level 1 the reset carries a refusal, as there is nothing to undo.
    this.companion.set_data({
      name: row.name,
      level: [level ? `${level}${Lang.ji}` : Lang.templetest008, pet.grace_unlock && Lang.pet29]
        .filter(Boolean)
        .join(' · '),
      picture: Tools.get_item_res(itemtype.MM, pet_id),
      locked: !level,
      assist: level
        ? {
            on: !!is_assist,
            question: other ? Tools.format(Lang.pet14, other, row.name) : undefined,
            request: { t: OZ_NETS.CS_PET_ZZ, pet_id, is_assist: is_assist ? 0 : 1 },
          }
        : undefined,
      reset: level
        ? {
            refusal: level < 2 ? Lang.pet05 : undefined,
            question: Tools.format(Lang.pet10, level, row.name),
            request: { t: OZ_NETS.CS_PET_CZ, pet_id },
          }
        : undefined,
      tabs: TABS.map((type) => ({ type, txt: Lang.pet02[type], ts: Tools.get_tishi(`cloth_pet_yc${pet_id}_${type}`) })),
      // Called as an element of this array, a builder gets the array as its "this", so none of the
      // four may use instance members. Tab '2' picks achievements, which ignores its arguments.
      page: (tab) => [this.levels, this.skills, this.achievements, this.favour][tab]?.(pet, row) ?? {},
    })
  }

  private levels({ pet_id, level, grace_unlock = 0 }: ClothPet): GrowthPage {
    const ladder = pet_levels(pet_id)
    // Keeps the pet's real grace state at each level asked for, so now and next differ by level
    // alone. Next is capped at ladder.top, where both columns become equal.
    const adds = (at: number) => cal_pet_add({ pet_id, level: at, grace_unlock })
    // Matters only at level 0: without this hero the step gets a gate with cap 0 and its own text.
    const keeper = retrv('HeroProxy').get_hero_by_mid(PET_KEEPER)
    // Goes to the confirm popup as succ and sends CS_PET_LV with the target level, whereas the
    // step's own request is CS_PET_JS and names no level.
    const succ = (target: number): void => Tools.cs_data({ t: OZ_NETS.CS_PET_LV, pet_id, level: target })
    const apis = ApiTool.getAPINodes('CATLEVEL', { pet_id }) ?? []
    return {
      adds: [
        level
          ? { title: Lang.attr15, now: adds(level), next: adds(Math.min(level + 1, ladder.top)) }
          : { title: Lang.yhy067, now: adds(ladder.top) },
      ],
      step: {
        ladder,
        level,
        top: Lang.scdju115,
        counted: level > 0,
        ...(level
          ? {
              label: Lang.yhy065,
              short: Lang.scfy125,
              pick: (c_max) => Tools.pop_view('ZFJueSJConfirmAlert', { c_max, apis, level, succ }),
            }
          : {
              label: Lang.pet03,
              judge: 'server',
              ...(!keeper && { gate: { cap: 0, text: Lang.pet04, judge: 'server' } }),
            }),
        request: () => ({ t: OZ_NETS.CS_PET_JS, pet_id }),
      },
    }
  }

  private skills({ pet_id, level }: ClothPet, { talent }: Row<'CATMAIN'>): GrowthPage {
    // These rows depend on the pet's talent and are measured against its own level.
    const rows = ApiTool.getAPINodes('CATSKILL', { type: OWN, talent }) ?? []
    const stages = rows.map((row) => ({
      at: row.level,
      text: row.skill_group,
      hint: `【${row.level}${Lang.ji}】`,
    }))
    return { stages: { stages, value: level, of: pet_id } }
  }

  private achievements(): GrowthPage {
    // Shared by all pets: the rows have talent 0 and are measured against get_pettlv(), not
    // against the level of the pet on show.
    const rows = ApiTool.getAPINodes('CATSKILL', { type: TOGETHER, talent: 0 }) ?? []
    const stages = rows.map((row) => ({
      at: row.level,
      text: row.skill_group,
      hint: Tools.format(Lang.pet12, row.level),
    }))
    return { stages: { stages, value: retrv('ClothesProxy').get_pettlv(), of: 'all' } }
  }

  /**
   * Here grace_unlock serves as the level on the ladder; a missing one counts as 0 and picks pet27
   * for the note instead of pet26.
   */
  private favour({ pet_id, grace_unlock = 0 }: ClothPet, row: Row<'CATMAIN'>): GrowthPage {
    const adds = AttrTools.getatt2(row.zudui_add, { sm: 1 }).map(
      ({ show_attr, show_val }) => `${show_val}${Lang.dian}${show_attr}`,
    )
    const told = Tools.format(Lang.pet28, row.level_add, adds.join('、'))
    return {
      note: `${grace_unlock ? Lang.pet26 : Lang.pet27}\n${told}`,
      step: {
        ladder: pet_favour(row),
        level: grace_unlock,
        label: Lang.pet30,
        short: Lang.yhy075,
        top: Lang.pet29,
        // This request names the pet as id, while the others in this class use pet_id.
        request: () => ({ t: OZ_NETS.CS_PET_EC, id: pet_id }),
      },
    }
  }
}
