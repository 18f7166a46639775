/*
 * Lets her choose one rider from all consorts who can ride. people gathers and orders them, reason
 * and note describe a card, and confirm sends the choice as a request of the current mode. why_not
 * serves both the order and the reason on the card, so the two cannot disagree.
 */
import { retrv } from '#core/facade/proxies'
import { horse_mode } from '#core/names/activity'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CardPicker, type Picking } from '#palace/common/CardPicker'
import type { Card } from '#palace/common/FeiziRender'
import { kept } from '#palace/common/kept'
import { address_of } from '#palace/state/address'
import type { Reason } from '#palace/state/busy'
import type { Person } from '#palace/state/records'
import { race_gains } from '../state/stables/Race'
import { can_ride, own_speeds, sum_of } from '../state/stables/rules'

/** What keeps her from the saddle. */
const HEEDED: readonly Reason[] = ['rest', 'offer', 'ill']

/** After some of her days a consort has a pause. */
const why_not = (who: Person): string | undefined =>
  who.res_time > Tools.s_time ? Lang.yhy027 : kept(who, HEEDED).text

/**
 * Reckoned with the gains of the moment, and used for the order as well as for the note, so the
 * number on a card is the one it was sorted by.
 */
const speed_of = (who: Person): number => sum_of(own_speeds(who, race_gains()))

/** Who rides for her. */
export class HorseSelectAlert extends CardPicker<{ type: horse_mode }> {
  static override readonly S_NAME = 'HorseSelectAlert'

  protected picking(): Picking {
    return { title: Lang.race_picker, hint: Lang.race_riders, most: 1, empty: Lang.racing07, none: Lang.racing02 }
  }

  /** Whoever is free first, the fastest before all others. */
  protected people(): Person[] {
    const { hzs_list1, mn_d } = retrv('PalaceProxy')
    const riders = [...hzs_list1, ...Object.values(mn_d)].filter(can_ride)
    // Whoever has no hindrance comes first, whatever the speed: a free rider of 160 stands before
    // a resting one of 200, as 0 - 1 is already negative. Speed decides within either group. The
    // sort works on the new array made by filter, so the proxy's own lists keep their order.
    return riders.sort((a, b) => Number(!!why_not(a)) - Number(!!why_not(b)) || speed_of(b) - speed_of(a))
  }

  protected reason(who: Card): string | undefined {
    return why_not(who as Person)
  }

  protected override note(who: Card): string {
    return Tools.format(Lang.race_speed, speed_of(who as Person))
  }

  protected confirm([who]: Card[]): void {
    // Nothing is sent when no card was picked.
    if (!who) return
    const { type, id } = address_of(who as Person, 'shine')
    const t = this.adata.type === horse_mode.wgms ? OZ_NETS.CS_RACING_WGMS_SELECT : OZ_NETS.CS_RACING_SELECT
    Tools.cs_data({ t, racer_id: id, racer_type: type })
  }
}
