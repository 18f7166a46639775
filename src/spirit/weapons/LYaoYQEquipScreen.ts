/*
 * Lists the weapons she owns or lacks and lets the current spirit put one on. The base class asks
 * entries for one of the two tabs, and each entry carries its own tap: an owned weapon goes
 * through put_on, a lacking one opens a preview in LYaoYQXQScreen. Owned records come from the
 * proxy's yq_infos, keyed by weapon id, and a record's mid is the id of the spirit that wears it.
 */
import { retrv } from '#core/facade/proxies'
import { in_stock } from '#core/growth/cost'
import { jqpy, zfeq } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { GearListAlert, type GearListTexts } from '#hero/common/GearListAlert'
import type { GearEntry } from '#hero/common/GearRender'
import { type ElfWeaponRecord, new_weapon } from '#spirit/state/Weapons'

/** Chooses the weapon that the current spirit wears. */
export class LYaoYQEquipScreen extends GearListAlert<{ type?: zfeq }> {
  static override readonly S_NAME = 'LYaoYQEquipScreen'
  static override readonly oz_support = () => ['api.ELFWEAPONMAIN']

  /** A preview becomes a choice with her first weapon. */
  protected get title(): string {
    // Opened without a type it counts as zb. For gh the title is fixed; otherwise it depends on
    // whether she owns a weapon at all.
    const { type = zfeq.zb } = this.adata
    if (type === zfeq.gh) return Lang.yaoqi103
    return this.count ? Lang.yaoqi101 : Lang.yaoqi102
  }

  protected texts(): GearListTexts {
    return { tabs: Lang.zf05, hints: [Lang.yaoqi104, Lang.yaoqi105], empty: Lang.yaoqi106 }
  }

  protected get count(): number {
    return retrv('LingYaoProxy').yq_arr.length
  }

  protected entries(owned: boolean): GearEntry[] {
    // Builds one entry for each kind of weapon on the asked side, owned or lacking.
    const lyproxy = retrv('LingYaoProxy')
    // Quality of what the current spirit wears. With no spirit, or nothing worn, it is 0, so a
    // free weapon of quality 1 already counts as better.
    const worn = lyproxy.yq_infos[lyproxy.get_celf_info()?.elf_weapon_id ?? 0]?.quality ?? 0
    // The in test binds tighter than ===, so this reads as (id in yq_infos) === owned: true keeps
    // what she has, false what she lacks.
    const kinds = ApiTool.getAPI('ELFWEAPONMAIN').filter(({ id }) => id in lyproxy.yq_infos === owned)
    const weapon_of = ({ id }: { id: number }): ElfWeaponRecord => lyproxy.yq_infos[id] ?? new_weapon({ id })
    const entries = kinds.map((kind): GearEntry => {
      const piece = lyproxy.yq_infos[kind.id]
      const price = Tools.get_cost(kind.unlock_cost)
      // Returns the handler and does not run it. It reads entries, which is not assigned until the
      // map has ended, so it must not be called while the list is being built. The whole list goes
      // along so that the detail screen can page through it.
      const look = (type: jqpy) => (): void =>
        Tools.pop_view('LYaoYQXQScreen', { type, info: weapon_of(kind), arr: entries.map(weapon_of) })
      // The table row is spread first so that the fields below win over any of the same name.
      // piece.mid is a spirit's id, while user becomes the mid of that spirit's record, 0 if
      // nobody wears it. A weapon counts as better only when owned, worn by nobody and of higher
      // quality than the current one.
      return {
        ...kind,
        item: itemtype.YAOQI,
        piece,
        user: lyproxy.get_elf_by_id(piece?.mid ?? 0)?.mid ?? 0,
        now: in_stock(price),
        need: price.num,
        craft: { t: OZ_NETS.CS_YAOQI_HC, elf_weapon_id: kind.id },
        better: !!piece && !piece.mid && kind.quality > worn,
        ...(piece ? { tapped: () => put_on(piece, kind.name), held: look(jqpy.py) } : { tapped: look(jqpy.yl) }),
      }
    })
    return entries
  }
}

/** From another spirit of a lineup it is taken only after a question. */
function put_on({ id, mid }: ElfWeaponRecord, name: string): void {
  const lyproxy = retrv('LingYaoProxy')
  const spirit = lyproxy.get_celf_info()
  const holder = lyproxy.get_elf_by_id(mid)
  // Nothing to do without a current spirit, or when it wears this weapon already. Records are
  // compared as objects, which relies on the proxy giving the same one by both ways.
  if (!spirit || holder === spirit) return
  const request = { t: OZ_NETS.CS_YAOQI_USE, elf_weapon_id: id, user_elf_id: spirit.id }
  // A free weapon, or one worn by a spirit outside the lineup, is taken at once. Otherwise the
  // same request waits for her answer to a question naming the weapon and its holder.
  if (!holder || !lyproxy.check_in_team(holder.id)) Tools.cs_data(request)
  else Tools.ask_first(Tools.setStrColor(Lang.yaoqi108, [name, holder.name]), request)
}
