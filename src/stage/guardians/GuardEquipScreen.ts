/*
 * Shows the equipment that one beast carries and lets her raise or advance the chosen piece.
 * fresh_cview takes the piece at the list's index and hands the companion a card and a `page`
 * builder, which leads to `levels` or `advances`. These turn the piece's record and the tables
 * into adds, a ladder and a request. The selection is a bare index, so the list and the lookup
 * must both go through `pieces`, whose order by type they share.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { keyOf } from '#core/battle/attr/keys'
import { guard_equip_add } from '#core/battle/power/sources/guardians'
import { attributes, SPIRITS } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { view } from '#ui/base/view'
import { GSSRender, type IconCellData } from '#ui/cells/GSSRender'
import { after } from '#wardrobe/common/after'
import type { GrowthPage } from '#wardrobe/common/GrowthPageUI'
import { beast_row, equip_advances, equip_levels } from '../state/guardians/lines'
import type { GuardEquipRecord } from '../state/guardians/records'
import { equip_picture } from './GuardEquipIconUI'
import skin from './GuardEquipScreen.skin.xml'

const ADVANCES = 1
const QUALITIES = 6
const SHIELD = 'shield'

/** Where a guardian beast's equipment is raised and advanced. */
export class GuardEquipScreen extends view(skin)<{ beast_id: number; equip_id: number }> {
  /**
   * toSorted makes a copy, so the proxy's own array keeps its order. Nothing is cached: a changed
   * record shows at the next refresh.
   */
  private get pieces(): GuardEquipRecord[] {
    return retrv('TempleProxy')
      .get_equip_by_beastid(this.adata.beast_id)
      .toSorted((a, b) => a.type - b.type)
  }

  override init_view(): void {
    const { companion, title_ui, adata } = this
    companion.select_list.renderer = GSSRender
    companion.on_tab = () => this.fresh_cview()
    title_ui.add_sm_btn(sm_type.guard_equip)
    this.oz_evter(title_ui.back_b, 'touchTap', () => LayerManager.return_to('GuardScreen'))
    this.oz_evter(companion.select_list, 'itemTap', () => this.fresh_cview())
    this.fresh_list()
    // A piece that the beast doesn't carry gives -1, which becomes 0, the first in the list. The
    // index can be set now because fresh_list has filled the list.
    companion.select_list.selectedIndex = Math.max(
      0,
      this.pieces.findIndex(({ equip_id }) => equip_id === adata.equip_id),
    )
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.fresh_list()
    const { companion } = this
    const piece = this.pieces[companion.select_list.selectedIndex]
    const row = piece && ApiTool.getAPINode('BEAST_EQUIP', { id: piece.equip_id })
    if (!piece || !row) return
    const { beast_id, equip_id, level, advance } = piece
    // The open tab also decides which reset the button asks for: that of the advances on tab 1,
    // otherwise that of the levels. The label is given for the advances alone.
    const advancing = companion.tab === ADVANCES
    companion.set_data({
      name: row.name,
      level: `${Lang.dji}${level} · ${Tools.format(Lang.train3, advance)}`,
      picture: equip_picture(equip_id),
      locked: false,
      reset: {
        label: advancing ? Lang.guardzb31[0] : undefined,
        request: {
          t: advancing ? OZ_NETS.CS_GUARD_EQUIP_ADVANCE_RESET : OZ_NETS.CS_GUARD_EQUIP_RESET,
          beast_id,
          equip_id,
        },
      },
      tabs: Lang.guardzb29.map((txt: string, type: number) => ({ txt, type })),
      // Goes by the tab it is handed, not by `advancing` above.
      page: (tab) => (tab === ADVANCES ? advances(piece, row) : levels(piece)),
    })
  }

  private fresh_list(): void {
    const { select_list } = this.companion
    // Saved and put back around the new data, so that a refresh stays on the same piece.
    const { selectedIndex } = select_list
    select_list.data = this.pieces.map(({ equip_id, level, advance }): IconCellData => {
      const name = ApiTool.getAPINode('BEAST_EQUIP', { id: equip_id })?.name
      // Advance 0 is quality 1, and from advance 5 on it stays at 6.
      return { id: equip_id, item: equip_picture(equip_id), name, lv: level, quality: Math.min(QUALITIES, advance + 1) }
    })
    select_list.selectedIndex = selectedIndex
  }
}

function levels({ beast_id, equip_id, level, advance }: GuardEquipRecord): GrowthPage {
  const beast = beast_row(beast_id)
  if (!beast) return {}
  const ladder = equip_levels(equip_id, beast)
  // Called once without a kind and once with SPIRITS, for the two lines of adds. The advance is
  // held fixed, so `now` and `next` differ by level alone: at level 4 `now` is at(4), and `after`
  // works out the rest with the same function.
  const adds = (kind?: number) => {
    const at = (shown: number) => guard_equip_add(equip_id, shown, advance, kind)
    return { now: at(level), next: after(ladder, level, at) }
  }
  return {
    adds: [
      { title: Lang.zhenfa14[0], ...adds() },
      { title: Lang.zhenfa14[1], ...adds(SPIRITS) },
    ],
    step: {
      ladder,
      level,
      label: Lang.space07,
      short: Lang.guardzb33[4],
      top: Lang.guardzb30[0],
      // At level 7 a c_max of 8 leaves nothing to choose and is sent at once; a c_max of 9 opens
      // the popup to pick a level.
      pick: (c_max) => {
        if (c_max > level + 1) Tools.pop_view('GuardEquipSJAlert', { beast_id, equip_id, level, c_max })
        else Tools.cs_data({ t: OZ_NETS.CS_GUARD_EQUIP_LVUP, beast_id, equip_id, level: c_max })
      },
      request: (target) => ({ t: OZ_NETS.CS_GUARD_EQUIP_LVUP, beast_id, equip_id, level: target }),
    },
  }
}

/** What an advance does in battle, in words. */
function battle_bonus(guardian_equip_id: number, advance: number): string {
  const buff = ApiTool.getAPINode('BEAST_EQUIP_ADVANCE', { guardian_equip_id, advance })?.buff ?? ''
  // The kind stands before the # and the percentage after it: "shield#10" gives the shield's
  // wording followed by 10%. Any other kind is taken as the key of an attribute and gets that
  // attribute's name.
  const [kind = '', percent] = buff.split('#')
  const [of_shield, more] = Lang.guardzb32
  const what = kind === SHIELD ? of_shield : `${AttrTools.getAttrName(keyOf(kind))}${more}`
  return `${Lang.jq35}：${what}${percent}%`
}

function advances({ beast_id, equip_id, advance }: GuardEquipRecord, { type }: Row<'BEAST_EQUIP'>): GrowthPage {
  const ladder = equip_advances(equip_id)
  // Reads the bonus from the row of the advance it is given, so the same function serves for the
  // present advance and the next.
  const at = (shown: number) =>
    attributes(ApiTool.getAPINode('BEAST_EQUIP_ADVANCE', { guardian_equip_id: equip_id, advance: shown })?.advance_add)
  // May come out empty, in which case filter(Boolean) below drops it and the note is a single
  // line.
  const next = after(ladder, advance, (shown) => `${Lang.guard56}${battle_bonus(equip_id, shown)}`)
  return {
    adds: [{ title: Lang.guard_both, now: at(advance), next: after(ladder, advance, at), unit: '%' }],
    note: [battle_bonus(equip_id, advance), next].filter(Boolean).join('\n'),
    step: {
      ladder,
      level: advance,
      counted: false,
      label: Lang.guardzb31[1],
      judge: 'server',
      top: Lang.guardzb30[1],
      beside: {
        label: Lang.guard_swap,
        // Hands over the type from the piece's row as the tab for the swap view.
        act: () => Tools.pop_view('NSFDHuanView', { beast_exchange: 1, tab_type: type }),
      },
      // Names no target, unlike the request in `levels`.
      request: () => ({ t: OZ_NETS.CS_GUARD_EQUIP_ADVANCE, beast_id, equip_id }),
    },
  }
}
