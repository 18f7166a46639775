/*
 * Asks how many souls to turn into fragments and sends the request that fits the kind of unit.
 * `TARGETS` holds what differs between the four kinds: the note, the way to the fragment's id and
 * the message. The class adds the question, the preview and the sending, and picks its entry by
 * `adata.type`.
 */
import { get_elf, get_hero } from '#core/battle/lookup'
import { item } from '#core/growth/cost'
import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CountAlert, type CountOutcome, type CountQuestion } from '#player/common/CountAlert'

/**
 * `fragment` finds the item that comes out, and `request` builds the message. Heroes and spirits
 * are named to the server by `mid`, the other two kinds by the fragment's id.
 */
interface Target {
  text: 'hunpozh02' | 'hunpozh04' | 'hunpozh05' | 'hunpozh06'
  fragment(mid: number): number | undefined
  request(asked: { mid: number; num: number; fragment: number }): Request
}

const TARGETS: Record<'hero' | 'elf' | 'zhenfa' | 'huashen', Target> = {
  hero: {
    text: 'hunpozh02',
    fragment: (mid) => get_hero(mid)?.equip_id,
    request: ({ mid, num }) => ({ t: OZ_NETS.CS_HUNPO_ZHUANHUA, mid, num }),
  },
  elf: {
    text: 'hunpozh04',
    fragment: (mid) => get_elf(mid)?.equip_id,
    request: ({ mid, num }) => ({ t: OZ_NETS.CS_LINGYAO_SMHP, mid, num }),
  },
  zhenfa: {
    text: 'hunpozh05',
    // Here `mid` carries the id of a layout, and its fragment is the first item of the crafting
    // cost.
    fragment: (id) => Tools.get_award(ApiTool.getAPINode('WAR_LAYOUT_COST', { id })?.craft_cost)[0]?.id,
    request: ({ fragment, num }) => ({ t: OZ_NETS.CS_ZHENFA_SUIPIAN_DH, patch_id: fragment, patch_num: num }),
  },
  huashen: {
    text: 'hunpozh06',
    fragment: (id) => ApiTool.getAPINode('HUASHENFZ', { id })?.equip_id,
    // The transfer goes out as one JSON text, which names the source item as well as the target.
    request: ({ fragment, num }) => ({
      t: OZ_NETS.CS_HUASHEN_TRANSFORM,
      transfer_data: JSON.stringify({ source_id: OZ_ITEM.hshp, target_id: fragment, num }),
    }),
  },
}

/** Turns nameless souls into the fragments of one unit, one for one. */
export class HunpoZhuanhuaAlert extends CountAlert<{ type: keyof typeof TARGETS; item: Id; mid?: Id }> {
  static override readonly S_NAME = 'HunpoZhuanhuaAlert'

  /**
   * It is 0 when no `mid` was given or the tables have no fragment for it.
   */
  private get fragment(): number {
    return TARGETS[this.adata.type].fragment(Number(this.adata.mid)) ?? 0
  }

  protected question(): CountQuestion {
    const { item: id } = this.adata
    // The second entry of `hunpozh` is skipped. The count is limited to what the player holds.
    const [title = '', , button = ''] = Lang.hunpozh
    return { title, button, thing: { type: itemtype.ITEM, id }, most: Tools.get_item_num(id) }
  }

  /**
   * As many fragments are shown as souls are given: 5 for 5.
   */
  protected outcome(count: number): CountOutcome {
    const note = Lang[TARGETS[this.adata.type].text]
    return { caption: Tools.format(Lang.hunpozh03, ''), sums: [item(this.fragment, count)], note }
  }

  protected send(num: number): void {
    const { type, mid } = this.adata
    Tools.cs_data(TARGETS[type].request({ mid: Number(mid), num, fragment: this.fragment }))
  }
}
