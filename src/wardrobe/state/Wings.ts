/*
 * Applies the server's answers about wings and feathers. The handlers for her own feathers and for
 * those of battles together come from the same three builders, unlock, level_up and promote, which
 * take the field's name and write through ClothesProxy. Wing levels are kept there too, under the
 * field that WINGS names, and the red dots are worked out from them after a load or a raise. A
 * feather answer without a new value changes nothing and books no cost.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { multiplied } from '#core/growth/cost'
import { can_step } from '#core/growth/ladder'
import type { Replies, Told } from '#core/names/messages'
import { error_code } from '#core/names/outcomes'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { feather_exchange, feather_growth } from './outcomes'
import {
  cloth_levels,
  type FeatherKind,
  type Feathers,
  is_wing,
  look_at,
  WING_IDS,
  WING_KEEPSAKE,
  WINGS,
  type WingId,
  wing_gate,
} from './space_growth'

/**
 * Looked up at each use, so the handlers can be built before the proxy is there.
 */
const wardrobe = () => retrv('ClothesProxy')
const celebrate = (): void => fronts.fresh_view('lvup', 'SpaceWingScreen')

/**
 * Missing values and texts that are no number become 0, so '7' gives 7 and undefined gives 0.
 */
const numbers = ({ level, advance }: Partial<Feathers> = {}): Feathers => ({
  level: Number(level) || 0,
  advance: Number(advance) || 0,
})

/** The feathers are unlocked. */
const unlock =
  (type: FeatherKind) =>
  ({ level, advance, cost }: Replies['SC_SPACE_YU_JFEN']): void => {
    if (!level) return
    // Each text, with type, id and count joined by '#', is read into a list, so the lists are
    // flattened into one.
    awards.check_xh((cost ?? []).flatMap((text) => awards.get_award(text)))
    wardrobe()[type] = numbers({ level, advance })
    fronts.pop_view('SpaceWingRes', { type, new: 1 })
  }

const level_up =
  (type: FeatherKind) =>
  ({ level, need }: Replies['SC_SPACEYU_SJ']): void => {
    if (!level) return
    awards.check_xh(need)
    wardrobe()[type].level = level
    fronts.close_pop('SpaceSYSJConfirmAlert')
    celebrate()
    retrv('HeroProxy').addzl()
  }

const promote =
  (type: FeatherKind) =>
  ({ advance, need }: Replies['SC_SPACE_YU_JJIE']): void => {
    if (!advance) return
    awards.check_xh(need)
    const old = wardrobe()[type].advance
    wardrobe()[type].advance = advance
    fronts.pop_view('SpaceWingRes', { type, old, new: advance })
  }

const refused = entry_by_state('shengyu10')

/** The wings and the feathers of space, her own and those for battles together. */
export class Wings {
  shengyu: Feathers = numbers()
  zdshengyu: Feathers = numbers()

  /** The level of the keepsake that the co-op wing follows. */
  get xinwu_lv(): number {
    return find_proxy('XinWuProxy')?.get_xinwu_byid(WING_KEEPSAKE)?.level ?? 0
  }

  init_wings({ wing, shengyu, zuduiShengyu }: Told<'SC_SPACECLOTH_MAIN'>): void {
    // A single record, a list or nothing at all each end up as a list; ids that are no wing are
    // passed over.
    for (const { cloth_id, qianghua } of [wing ?? []].flat())
      if (is_wing(cloth_id)) wardrobe()[WINGS[cloth_id].field].qianghua = qianghua || 0
    if (shengyu) this.shengyu = numbers(shengyu)
    if (zuduiShengyu) this.zdshengyu = numbers(zuduiShengyu)
    this.check_space_red()
  }

  /** A wing has been won, or raised: another look is celebrated. */
  raise_wing(id: WingId, level: number): void {
    const wing = wardrobe()[WINGS[id].field]
    // With 0 before, the window opens without an old level. A raise opens it only when battle_show
    // changes, and celebrates either way.
    const old = wing.qianghua
    wing.qianghua = level
    wardrobe().check_space_red()
    if (!old || look_at(id, old)?.battle_show !== look_at(id, level)?.battle_show)
      fronts.pop_view('SpaceWingRes', { type: WINGS[id].field, ...(old && { old }), new: level })
    if (old) celebrate()
  }

  /** One wing's red dot, or both. */
  check_space_red(type?: number): void {
    if (!ApiTool.getAPI2('CLOTHSPACELEVEL')) return
    for (const id of WING_IDS) {
      const { type: kind, field, dot: key } = WINGS[id]
      const level = wardrobe()[field].qianghua
      // The keepsake's level decides how far the wing may go, so the dot depends on it as well as
      // on the wing's own level.
      const cap = wing_gate(id, this.xinwu_lv)?.cap
      if (type === undefined || type === kind) light(key, can_step(cloth_levels(id), level, cap))
    }
  }

  readonly space_yu_jfen = answer<'SC_SPACE_YU_JFEN'>({
    [error_code.done]: unlock('shengyu'),
    [error_code.refused]: null,
  })
  readonly space_zdyu_jfen = answer<'SC_SPACE_ZDYU_JFEN'>({
    [error_code.done]: unlock('zdshengyu'),
    [error_code.refused]: null,
  })
  readonly space_yu_sj = answer<'SC_SPACEYU_SJ'>({ [feather_growth.done]: level_up('shengyu'), other: refused })
  readonly space_zdyu_sj = answer<'SC_SPACE_ZDYU_SJ'>({ [feather_growth.done]: level_up('zdshengyu'), other: refused })
  readonly space_yu_jjie = answer<'SC_SPACE_YU_JJIE'>({ [feather_growth.done]: promote('shengyu'), other: refused })
  readonly space_zdyu_jjie = answer<'SC_SPACE_ZDYU_JJIE'>({
    [feather_growth.done]: promote('zdshengyu'),
    other: refused,
  })

  readonly space_yu_dh = answer<'SC_SPACEYU_DH'>({
    [feather_exchange.bad]: 'err01',
    [feather_exchange.short]: 'pick011',
    [feather_exchange.done]: ({ ex_id: id, num }) => {
      // The answer tells only how often she exchanged, so the price comes from the table: a row
      // that asks 2 of a thing, taken 3 times, books 6.
      const price = ApiTool.getAPINode('SPACESHENGYUEXCHANGE', { id })?.cost
      if (!price || !num) return
      awards.check_xh(multiplied(awards.get_award(price, '#', '|'), num))
      fronts.close_pop('PackUseItemView')
    },
  })
}
