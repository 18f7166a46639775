/*
 * Asks whether a treasure should pass from its present holder to the person given, and sends the
 * transfer on consent. The treasure comes from `tar_bjid` on the palace proxy, which has to be set
 * before this opens.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { address_of } from '../state/address'
import { full_name, is_child, type Person } from '../state/records'
import { holder_of } from './BaoJuMainRender'
import skin from './BaoJuMainTipAlert.skin.xml'

const kind_of = (who: Person): string => Lang[is_child(who) ? 'zn' : 'fz']

function link_text(who: Person, linked: 'scdju107' | 'scdju108', free: 'scdju1071' | 'scdju1081'): string {
  // Only the first associated hero is named; without one the text for the unlinked case is used.
  const hero = who.is_associated[0]
  return hero
    ? Tools.format(Lang[linked], kind_of(who), get_hero(hero)?.hero_name)
    : Tools.format(Lang[free], kind_of(who))
}

/** Asks before a treasure passes from one to the other. */
export class BaoJuMainTipAlert extends popup(skin)<Person> {
  override init_view_by_type(): void {
    const { tar_bjid: noble_id, bj_info } = retrv('PalaceProxy')
    const { adata: to } = this
    const from = bj_info[noble_id] && holder_of(bj_info[noble_id])
    // There is no holder if the treasure is not owned or nobody carries it. The popup then closes
    // before the button is wired.
    if (!from) {
      this.close_self()
      return
    }
    // The text takes six values in order: kind, name and link of the giver, then the same of the
    // receiver.
    this.text_t.text = Tools.format(
      Lang.scdju106,
      ...[kind_of(from), full_name(from), link_text(from, 'scdju107', 'scdju1071')],
      ...[kind_of(to), full_name(to), link_text(to, 'scdju108', 'scdju1081')],
    )
    const { type, id: zinv_id } = address_of(to, 'treasure')
    // Only the receiver's address is sent; the giver is not mentioned.
    this.oz_evter(this.give_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_BAOJU_SC, noble_id, type, zinv_id }))
  }
}
