/*
 * Builds the feeding popup for one seal of any of the four kinds. `fed` turns the held seal and
 * its rules into the feed, the gate and the side buttons that GatedFeedAlert works with. The
 * message numbers are picked by kind, while the address and the items take the same form for all.
 * After an awakening the server's notice plays an effect, and the result popup takes this one's
 * place.
 */
import { shortage } from '#core/growth/cost'
import { gain, stacks } from '#core/growth/curve'
import { fyin_type } from '#core/names/gear'
import { xhcheck } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type GatedFeed, GatedFeedAlert } from '#hero/common/GatedFeedAlert'
import { on_notices } from '#hero/common/on_notices'
import { at_gate, fed_seal, quick_meal } from '#hero/state/gear/seal_lines'
import { play_then } from '#ui/base/play_then'
import { tell_short } from '#ui/growth/short'
import {
  type HeldSeal,
  held_seal,
  type SealParam,
  seal_address,
  seal_effect,
  seal_name,
  seal_picture,
} from './shown_seal'

const { rjue, hshi, bs, holy } = fyin_type
/**
 * Both tables need an entry for each kind, as requests look their number up here by type.
 */
const FEED = {
  [rjue]: OZ_NETS.CS_CHERO_FYUP,
  [hshi]: OZ_NETS.CS_CHERO_HSUP,
  [bs]: OZ_NETS.CS_ICE_QH,
  [holy]: OZ_NETS.CS_HOLY_QH,
}
const AWAKEN = {
  [rjue]: OZ_NETS.CS_CHERO_FYJX,
  [hshi]: OZ_NETS.CS_CHERO_HSJX,
  [bs]: OZ_NETS.CS_ICE_JX,
  [holy]: OZ_NETS.CS_HOLY_JX,
}
/** Two soul seals take only things of their own. */
const HINTS: Readonly<Record<number, () => string>> = { 12: () => Lang.fy003, 13: () => Lang.fy004 }

/** Feeds a seal, and awakens it where its levels end. */
export class HeroFyinQHuaView extends GatedFeedAlert<SealParam> {
  static override readonly S_NAME = 'HeroFyinQHuaView'
  static override readonly oz_support = () => ['api.HSHI', 'api.HSHIBREAK']

  override init_view_by_type(): void {
    super.init_view_by_type()
    this.oz_mediator(on_notices({ [OZ_NOTICE.HERO_JX_EF]: () => this.show_ef() }))
  }

  protected fed(): GatedFeed {
    const { adata } = this
    const { type } = adata
    const held = held_seal(adata)
    // Feeding makes no sense without a hero in training, so this fails instead of drawing an empty
    // popup.
    if (!held) throw new Error('Nobody is trained')
    const { seal, rules } = held
    const { curve } = rules
    const { level, jindu, juexing } = seal
    // The cap holds for the present number of awakenings, so hand feeding ends at the gate.
    const cap = rules.cap(juexing)
    const address = seal_address(held, adata)
    const none = type === hshi ? Lang.hshi5 : Lang.fybs06
    return {
      title: Lang.scfy023,
      figure: seal_picture(adata),
      level,
      name: seal_name(adata, juexing),
      // A function of the level, so the effect can be shown for a level not yet reached.
      effect: (to) => `${this.hint}${seal_effect(adata, to, juexing)}`,
      meal: {
        curve,
        cap,
        exp: jindu,
        feeds: rules.feeds,
        price: rules.price(cap),
        none,
        waste: Lang.fy002,
        // Ids are sent as text and counts as numbers, the form that FYYJAlert uses too.
        request: (chosen) => {
          const items = JSON.stringify(chosen.map(({ id, num }) => ({ item_id: String(id), num })))
          return { t: FEED[type], ...address, items } as Request
        },
      },
      gate: at_gate(rules, seal)
        ? {
            text: Lang.scfy012,
            cost: rules.awakening(juexing),
            label: Lang.scfy025,
            judge: 'server',
            request: { t: AWAKEN[type], ...address } as Request,
          }
        : undefined,
      done: level >= curve.top ? `${seal_name(adata)}\n${Lang.scfy018}` : undefined,
      one_key: () => this.quick_up(held),
      beside: this.burns ? { label: Lang.seal_ashes, act: () => Tools.pop_view('HeroDjfj') } : undefined,
    }
  }

  /** Ashes feed the common soul seals. */
  private get burns(): boolean {
    // The seals with hints, 12 and 13, take other feed, so ashes are not offered for them.
    return this.adata.type === rjue && !HINTS[this.adata.item.id]
  }

  /**
   * Opens the choice of levels only if at least one more can be paid for. The checks run from the
   * most telling refusal to the general one: the awakening's item, then no feed at all, then the
   * full cost.
   */
  private quick_up({ rules, seal }: HeldSeal): void {
    const gated = at_gate(rules, seal)
    // Only a missing item stops here. A lack of anything else, such as silver, is left to the
    // check of the whole cost.
    if (gated && shortage(rules.awakening(seal.juexing)) === xhcheck.item) Tools.float(Lang.scfy032)
    else if (!gain(stacks(rules.quick))) {
      Tools.float(Lang.scfy031)
      if (this.burns) Tools.pop_view('HeroDjfj')
    } else {
      // The cost of just one level, with the awakening included at a gate. If `tell_short` reports
      // a shortage, the popup stays closed.
      const { cost } = fed_seal(rules, seal, quick_meal(rules, seal, seal.level + 1), true)
      if (!tell_short(cost, { short: Lang.scfy032 })) Tools.pop_view('FYYJAlert', this.adata)
    }
  }

  private get hint(): string {
    const { type, item } = this.adata
    const hint = type === rjue ? HINTS[item.id]?.() : type === hshi ? Lang.hshi2 : Lang.fybs03
    return hint ? `${hint}\n` : ''
  }

  private show_ef(): void {
    play_then(this, { name: 'juexing', scale: 1.5 }, () => {
      // The result gets the same parameters, so it can open this popup again for the same seal
      // when it closes.
      Tools.pop_view('HeroFyinJXView', this.adata)
      this.close_self()
    })
  }
}
