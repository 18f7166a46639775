/*
 * Lets the player try clothes on a guardian beast, save the set, and unlock or level single
 * pieces. What is tried on lives in a map from place to piece, filled on opening with what the
 * beast wears and changed by taps without any request. The picture, the save request and the
 * question on leaving are all derived from that map, while the proxy's records tell what is owned
 * and really worn. The list shows the pieces of the open place, and its selected index picks the
 * one described on the page.
 */
import { get_guard_cloth_lv } from '#core/battle/power/sources/guardians'
import { retrv } from '#core/facade/proxies'
import { as_ladder } from '#core/growth/curve'
import { by_steps } from '#core/growth/ladder'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { router } from '#core/system/router'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { guardian_picture } from '#core/tools/guardian_look'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { ask_to_save } from '#ui/alerts/ask_to_save'
import { view } from '#ui/base/view'
import { GSSRender, type IconCellData } from '#ui/cells/GSSRender'
import { after } from '#wardrobe/common/after'
import type { GrowthPage } from '#wardrobe/common/GrowthPageUI'
import { check_guardz_open, cloth_price, guardz2txt } from '../state/guardians/conditions'
import { looks_dot } from '../state/guardians/Dots'
import { beast_row, cloth_levels } from '../state/guardians/lines'
import type { GuardClothRecord } from '../state/guardians/records'
import skin from './GuardZbanScreen.skin.xml'

type Cloth = Row<'GUARDCLOTH'>

const temple = () => retrv('TempleProxy')
/**
 * Looked up by the id of the piece in the table. The record found has an id of its own, which is
 * the one that requests for owned clothes carry.
 */
const own_of = (id: number): GuardClothRecord | undefined => temple().beast_cloth_info[id]

/** Where she dresses a guardian beast. What she tries on is worn once she has saved it. */
export class GuardZbanScreen extends view(skin)<{ id: number; from?: string }> {
  /** Place > the piece that the beast shows there. */
  private readonly tried = new Map<number, number>()

  /** Those for the open place, below the beast as it is there. */
  private get pieces(): (Cloth | undefined)[] {
    // Tabs count from 0 and places from 1. The leading undefined stands for the bare beast, so
    // index 0 of the list means nothing worn in this place.
    const type = this.companion.tab + 1
    return [undefined, ...(ApiTool.getAPINodes('GUARDCLOTH', { guardian_id: this.beast_id, type }) ?? [])]
  }

  private get beast_id(): number {
    return Number(this.adata.id)
  }

  override init_view(): void {
    const { companion, title_ui } = this
    const { select_list } = companion
    select_list.renderer = GSSRender
    companion.on_tab = () => this.open_place()
    title_ui.add_sm_btn(sm_type.guardian_cloth)
    this.oz_evter(title_ui.back_b, 'touchTap', this.leave)
    this.oz_evter(select_list, 'itemTap', () => this.try_on())
    this.oz_evter(companion.reset_b, 'touchTap', this.undress)
    // The place is the thousands of the cloth_id: 3012 belongs to place 3. The map must be filled
    // before the first drawing, or the beast would appear undressed.
    for (const { cloth_id, dress } of temple().get_guard_cloth(this.beast_id))
      if (dress) this.tried.set(Math.floor(cloth_id / 1000), cloth_id)
    this.fresh_cview()
    this.open_place()
  }

  /** It begins with what the beast wears there. */
  private open_place(): void {
    const { select_list, tab } = this.companion
    this.fresh_list()
    // With nothing tried in this place, get returns undefined, which equals the id of the
    // undefined first entry, so the bare beast is selected without a case of its own.
    select_list.selectedIndex = this.pieces.findIndex((piece) => piece?.id === this.tried.get(tab + 1))
    this.fresh_cview()
  }

  private try_on(): void {
    const { select_list, tab } = this.companion
    const piece = this.pieces[select_list.selectedIndex]
    // Since the map has one entry for each place, a new piece pushes out the old one. Choosing the
    // bare beast removes the entry, so nothing is left for the picture or the save request.
    if (piece) this.tried.set(tab + 1, piece.id)
    else this.tried.delete(tab + 1)
    this.fresh_cview()
  }

  /** What was only tried on goes with what the beast wears. */
  private undress(): void {
    // Only the map is emptied here; reopening the place then moves the selection to the bare beast
    // and redraws.
    this.tried.clear()
    this.open_place()
  }

  override fresh_cview(): void {
    this.fresh_list()
    const { companion, beast_id } = this
    const beast = beast_row(beast_id)
    const piece = this.pieces[companion.select_list.selectedIndex]
    if (!beast) return
    companion.set_data({
      name: beast.name,
      level: piece?.name ?? '',
      picture: guardian_picture({ id: beast_id, clothes: [...this.tried.values()].join('|') }),
      locked: false,
      assist: {
        on: false,
        label: Lang.guard_save,
        refusal: this.unsaved ? undefined : Lang.guard68,
        request: this.dressed_in([...this.tried.values()]),
      },
      reset: {
        label: Lang.guard_undress,
        refusal: this.tried.size || this.unsaved ? undefined : Lang.guard71,
        request: this.dressed_in([]),
      },
      tabs: Lang.guard_places.map((txt: string, type: number) => ({
        txt,
        type,
        ts: Tools.get_tishi(looks_dot(beast_id, type + 1)),
      })),
      page: () => (piece ? this.piece(piece) : { note: Lang.guard71 }),
    })
  }

  private fresh_list(): void {
    const { select_list } = this.companion
    // Kept over the change of data, since both the page and try_on read the selected index.
    const { selectedIndex } = select_list
    select_list.data = this.pieces.map((piece): IconCellData => {
      if (!piece) return { id: 0, quality: 1, item: `guardytx${this.beast_id}_png`, name: Lang.guard_plain }
      const { id, name, quality } = piece
      const own = own_of(id)
      return { id, name, quality: quality + 1, item: `guard9zbicon${id}_png`, lv: own?.level, gray: !own }
    })
    select_list.selectedIndex = selectedIndex
  }

  /** Does the beast show another set of her clothes than it wears? */
  private get unsaved(): boolean {
    // Goes through the beast's own records and looks for one whose being tried differs from its
    // being worn. With 1001 worn and 1002 tried, both differ if both are in the records. A locked
    // piece has no record of its own and does not count by itself, but the worn piece it has
    // replaced does.
    const tried = [...this.tried.values()]
    return temple()
      .get_guard_cloth(this.beast_id)
      .some(({ cloth_id, dress }) => tried.includes(cloth_id) !== !!dress)
  }

  /** Of these it wears those that she owns. */
  private dressed_in(cloth_ids: readonly number[]): Request {
    // Turns table ids into record ids and drops what is not owned, because the empty array
    // vanishes in flatMap. Two owned pieces with the records 7 and 9 give "7|9".
    const cloth_str = cloth_ids.flatMap((id) => own_of(id)?.id ?? []).join('|')
    return { t: OZ_NETS.CS_GUARD_ZB_USE, beast_id: this.beast_id, cloth_str }
  }

  private piece(row: Cloth): GrowthPage {
    const own = own_of(row.id)
    return own ? this.levels(row, own) : this.unlocking(row)
  }

  private levels(row: Cloth, own: GuardClothRecord): GrowthPage {
    const { id, cloth_id, level, exp, dress } = own
    const ladder = as_ladder(cloth_levels(row, exp))
    const adds = (at: number) => get_guard_cloth_lv(cloth_id, at)
    // What the beast really wears in the other places, without the pieces merely tried on there.
    // The request names the whole set, so these must be sent along or they would be taken off.
    const worn = temple()
      .get_guard_cloth(this.beast_id)
      .filter((cloth) => cloth.dress && Math.floor(cloth.cloth_id / 1000) !== row.type)
      .map((cloth) => cloth.cloth_id)
    return {
      adds: [{ title: Lang.guard_both, now: adds(level), next: after(ladder, level, adds) }],
      step: {
        ladder,
        level,
        label: Lang.yhy065,
        short: Lang.guardzb17[3],
        top: Lang.guardzb17[2],
        pick: (c_max) => Tools.pop_view('GuardZBSJAlert', { id, cloth_id, level, exp, c_max }),
        request: (target) => ({ t: OZ_NETS.CS_GUARD_ZB_SJ, pri_id: id, level: target }),
        beside: {
          label: dress ? Lang.guard48[4] : Lang.guard48[1],
          // The map follows the request at once, so the picture and the test for unsaved changes
          // agree with the set asked for. A worn piece is taken off, and any other takes its place
          // among the worn ones.
          act: () => {
            if (dress) this.tried.delete(row.type)
            else this.tried.set(row.type, cloth_id)
            Tools.cs_data(this.dressed_in(dress ? worn : [...worn, cloth_id]))
          },
        },
      },
    }
  }

  /** A locked piece shows what it adds at its top. */
  private unlocking(row: Cloth): GrowthPage {
    const { id: cloth_id, guardian_need } = row
    // The condition is checked against all beasts and all clothes of the player, not only those of
    // this beast.
    const clothes = Object.values(temple().beast_cloth_info)
    const open = check_guardz_open(row, Object.values(temple().guard_infos), clothes)
    const beast_id = this.beast_id
    // Unlocking is put as a ladder of a single step from level 0, so the page can treat it like a
    // level. If the condition is not met, a gate closes it and a second button leads to the beast
    // named by guardian_need.
    return {
      adds: [{ title: Lang.yhy067, now: get_guard_cloth_lv(cloth_id, cloth_levels(row, 0).curve.top) }],
      note: guardian_need ? `${Lang.mjsx02}：${guardz2txt(row)}` : '',
      step: {
        ladder: by_steps(1, () => cloth_price(row)),
        level: 0,
        label: Lang.guardzb39,
        short: Lang.yhy075,
        counted: false,
        ...(!open && {
          gate: { cap: 0, text: Lang.guardzb11 },
          beside: { label: Lang.guard_go, act: () => router.check_screen('GuardJSScreen', { toid: guardian_need }) },
        }),
        request: () => ({ t: OZ_NETS.CS_GUARD_ZB_JS, beast_id, cloth_id }),
      },
    }
  }

  private leave(): void {
    const { id, from } = this.adata
    const go = (): void => {
      if (from) LayerManager.return_to(from)
      else router.check_screen('GuardJSScreen', { toid: id })
    }
    // With nothing unsaved she leaves without being asked. Otherwise the question gets two ways
    // on: one sends the set and then leaves, the other just leaves.
    if (!this.unsaved) {
      go()
      return
    }
    // Built before the question is put, so it holds the set as it was when she chose to leave.
    const request = this.dressed_in([...this.tried.values()])
    const success = (): void => {
      Tools.cs_data(request)
      go()
    }
    ask_to_save(Lang.guardzb22, success, go)
  }
}
