/*
 * Keeps the hallows by sacred_id and applies the server's answers about unlocking, raising,
 * assisting and changing their looks. The totals and init_hallows use the map on this object,
 * while the answers reach it through ClothesProxy, so both must lead to the same records. Where an
 * answer brings costs, they are settled only after its guard has passed.
 */
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Row } from '#core/names/messages/fields'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { texts } from '#core/tools/texts'
import { assist, assist_word, assisting } from './assist'
import { type HallowRecord, new_hallow, skins_in } from './companions'
import { hallow_growth, hallow_help, hallow_look_choice, hallow_look_opening, hallow_unlocking } from './outcomes'
import { spent } from './spent'

/**
 * Looked up on each call, so importing this module asks for no proxy.
 */
const wardrobe = () => retrv('ClothesProxy')

/** The hallows of space. */
export class Hallows {
  space_shengqi: Record<string, HallowRecord> = keyed()

  get assist_unreal_sacred_id(): number | undefined {
    return assisting(this.space_shengqi)?.sacred_id
  }

  /** How many skins she has unlocked of all hallows. */
  get shengqi_skin_num(): number {
    return Object.values(this.space_shengqi).reduce((sum, { skin }) => sum + skins_in(skin).length, 0)
  }

  /** The levels of all hallows together. */
  get_shenqi_tlv(): number {
    // Levels must be numbers, as + would join text: 3 and 5 give 8, and no hallows give 0.
    return Object.values(this.space_shengqi).reduce((sum, { level }) => sum + level, 0)
  }

  /** They come with the beasts. */
  init_hallows(sent: readonly Row[]): void {
    // The sent fields are spread last and win over those of a new hallow, which fill in whatever
    // the server left out. The whole map is replaced, so a hallow that is not sent is gone.
    this.space_shengqi = lists.arr2obj(
      sent.map((each) => ({ ...new_hallow(Number(each.sacred_id)), ...each })),
      'sacred_id',
    )
  }

  readonly space_shengqi_jfeng = answer<'SC_SPACE_SHENGQI_JF'>({
    [hallow_unlocking.bad]: 'err01',
    [hallow_unlocking.short]: 'pet31',
    [hallow_unlocking.short_3]: 'beast05',
    [hallow_unlocking.short_4]: 'beast05',
    [hallow_unlocking.done]: ({ unlockCost, sacredData }) => {
      const id = sacredData?.sacred_id
      if (!id) return
      awards.check_xh(spent({ cost: unlockCost }))
      wardrobe().space_shengqi[id] = new_hallow(id)
      retrv('HeroProxy').addzl()
    },
  })

  readonly space_shengqi_lvup = answer<'SC_SPACE_SHENGQI_SJ'>({
    [hallow_growth.locked]: 'templetest008',
    [hallow_growth.short]: 'xy00007',
    [hallow_growth.bad]: 'err01',
    [hallow_growth.bad_4]: 'err01',
    [hallow_growth.top]: 'beast07',
    [hallow_growth.top_6]: 'beast07',
    [hallow_growth.done]: ({ sacred_id, level, cost }) => {
      const hallow = wardrobe().space_shengqi[sacred_id]
      // An unknown hallow, or a level that is missing or 0, ends it before any cost is settled.
      if (!hallow || !level) return
      awards.check_xh(spent({ cost }))
      hallow.level = level
      retrv('HeroProxy').addzl()
    },
  })

  readonly space_shengqi_jlin = answer<'SC_SPACE_SHENGQI_JLIN'>({
    [hallow_help.locked]: 'templetest008',
    [hallow_help.bad]: 'err01',
    [hallow_help.bad_3]: 'err01',
    [hallow_help.done]: ({ sacred_id: id, is_assist }) => {
      if (!wardrobe().space_shengqi[id]) return
      // It takes the whole map and not just the one record.
      assist(wardrobe().space_shengqi, id, is_assist)
      const name = ApiTool.getAPINode('SPACEWEAPONHALLOWS', { id })?.name
      fronts.float(texts.format(Lang.spacesq09, assist_word(is_assist), name))
    },
  })

  /** The battle reads the new skin, too. */
  readonly space_shengqi_xxjs = answer<'SC_SPACE_SHENGQI_XXJS'>({
    other: entry_by_state('spacesq11'),
    [hallow_look_opening.done]: ({ sacred_id, skin, unlockCost }) => {
      const hallow = wardrobe().space_shengqi[sacred_id]
      if (!hallow || !skin) return
      awards.check_xh(unlockCost)
      // The set keeps a skin from being listed twice, which would raise shengqi_skin_num. If
      // skins_in gives 4 and 7, opening 7 leaves "4|7" and opening 9 makes "4|7|9".
      hallow.skin = [...new Set([...skins_in(hallow.skin), skin])].join('|')
      retrv('HeroProxy').addzl()
    },
  })

  readonly space_shengqi_usexx = answer<'SC_SPACE_SHENGQI_USEXX'>({
    [hallow_look_choice.bad]: 'guard88.0',
    [hallow_look_choice.locked]: 'guard88.2',
    [hallow_look_choice.twice]: 'guard88.3',
    [hallow_look_choice.done]: ({ sacred_id, skin }) => {
      const hallow = wardrobe().space_shengqi[sacred_id]
      // Compared with undefined because skin 0 is accepted here and stored, unlike in the opening
      // of a skin above.
      if (!hallow || skin === undefined) return
      hallow.use_skin = skin
    },
  })
}
