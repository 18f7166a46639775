/*
 * Shows one weapon with its level and star pages, and offers to change it or take it off. The
 * record handed in serves mainly for its id: info looks up the present one in the proxy and falls
 * back to a topped-up copy for a weapon she lacks. type, look and the pages then follow from that.
 */
import { retrv } from '#core/facade/proxies'
import { gem_ui_name, jqpy, zfeq } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CultivateAlert, type CultivateLook } from '#hero/common/CultivateAlert'
import { TOP_STAR } from '#hero/state/gear/wearing'
import type { ElfRecord } from '#spirit/state/record'
import type { ElfWeaponRecord } from '#spirit/state/Weapons'
import { weapon_kind, weapon_ladder } from '#spirit/state/weapon_lines'
import { LYaoSJUI } from './LYaoSJUI'
import { LYaoSXUI } from './LYaoSXUI'

const { sj, sx } = gem_ui_name

/** The weapon of a spirit: raised while it is hers, else previewed. */
export class LYaoYQXQScreen extends CultivateAlert<ElfWeaponRecord> {
  static override readonly S_NAME = 'LYaoYQXQScreen'
  static override readonly oz_support = () => ['api.ELFWEAPONMAIN']

  /**
   * Reads super.info and not this.info, because the info getter below asks for the wearer and the
   * two would call each other without end.
   */
  private get wearer_of(): ElfRecord | undefined {
    return retrv('LingYaoProxy').get_elf_by_id(retrv('LingYaoProxy').yq_infos[super.info.id]?.mid ?? 0)
  }

  /** As it is now, with the kind of who wears it; of one that she lacks, a copy at its top. */
  protected override get info(): ElfWeaponRecord {
    // The listed record may be older than the proxy's, so an owned weapon is read afresh by id on
    // each access.
    const listed = super.info
    const own = retrv('LingYaoProxy').yq_infos[listed.id]
    // In the proxy mid is the wearer's id, but in the copy given here it is the mid of the
    // wearer's record, or 0 for none. It must not be used to look up a spirit by id; wearer_of
    // does that from the proxy.
    return own
      ? { ...own, mid: this.wearer_of?.mid ?? 0 }
      : { ...listed, star: TOP_STAR, talent_star: weapon_ladder(listed.id, 'talent_star').top }
  }

  protected override get type(): jqpy {
    // A weapon she lacks is a preview whatever type was asked for. Once she owns it, the asked
    // type holds.
    return retrv('LingYaoProxy').yq_infos[this.info.id] ? super.type : jqpy.yl
  }

  override init_view_by_type(): void {
    this.back_ui.add_sm_btn(sm_type.elf_weapon)
    super.init_view_by_type()
  }

  protected makers() {
    // The keys must match the tab types in look, since a tab finds its page by them.
    return { [sj]: () => new LYaoSJUI(), [sx]: () => new LYaoSXUI() }
  }

  /**
   * Gathers texts, picture, tabs and buttons from the present info.
   */
  protected look(): CultivateLook {
    const { id, quality } = this.info
    // Defaults stand in for a kind that is not found, so the view still has a name and a talent to
    // print.
    const { name = '', talent = 0 } = weapon_kind(id) ?? {}
    // Asks before sending. The wearer is read when the button is tapped, not when the view is
    // built.
    const take_off = (): void =>
      Tools.ask_first(Tools.format(Lang.yaoqi06, this.wearer_of?.name, name), {
        t: OZ_NETS.CS_YAOQI_UNUSE,
        elf_weapon_id: id,
      })
    return {
      title: Lang.yaoqi01[this.type] ?? '',
      name,
      note: `${Lang.zizhi} ${talent}`,
      quality,
      top_star: TOP_STAR,
      picture: Tools.get_item_res(itemtype.YAOQI, id),
      tabs: [
        { type: sj, txt: Lang.xinwu008 },
        { type: sx, txt: Lang.stary09 },
      ],
      actions:
        this.type === jqpy.xq
          ? [
              { label: Lang.gem043, act: take_off },
              { label: Lang.gem042, act: () => Tools.pop_view('LYaoYQEquipScreen', { type: zfeq.gh }) },
            ]
          : [],
    }
  }
}
