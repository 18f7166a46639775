/** What a member's companions add to her hero in a battle of her room: her page and the game server reckon the same. */
import { type AttrObject, attrAll } from '#core/battle/attr/keys'
import { getatt } from '#core/battle/attr/strings'
import { add_to } from '#core/battle/power/sources/rules'
import { get_space_beast_hl2, type UnrealBeast } from '#core/battle/power/sources/space'
import { room_setting } from '#core/battle/room_settings'
import { ApiTool } from '#core/tables/ApiTool'

/** A stage's boss type > the hero whose awakening helps against it, unless the setting of the boss names another one. */
const BANES: Readonly<Record<number, number>> = { 1: 310, 3: 541, 6: 554, 10: 602, 12: 614 }
/** The awakening of the six paths. */
export const SIXTH_FORM = 4

interface Companions {
  pets: readonly { pet_id: number; grace_unlock?: unknown }[]
  /** The one that helps. */
  beast: UnrealBeast | undefined
  /** She has bought the supply gift of the run. */
  supplied: boolean
}

/** The hero whose awakening stars help against a boss of that type, if there is one. */
export const bane_of = (boss: number): number | undefined =>
  BANES[boss] && (ApiTool.getAPINode('FCONFIG', { key: `zudui${boss}_cs` })?.hero_id || BANES[boss])

/** Her favoured pets, the beast that helps and the supply, against a boss of that type. */
export function special_adds({ pets, beast, supplied }: Companions, boss: number): AttrObject {
  const sums: AttrObject = Object.fromEntries(attrAll.map((key) => [key, 0]))
  const favoured = pets.filter(({ grace_unlock }) => Number(grace_unlock) > 0)
  for (const { pet_id } of favoured) add_to(sums, getatt(ApiTool.getAPINode('CATMAIN', { id: pet_id })?.zudui_add))
  if (beast?.hl_advance) add_to(sums, get_space_beast_hl2(beast, 2))
  if (supplied) add_to(sums, getatt(room_setting(`zudui${boss}_supply`) || room_setting('zudui15_supply')))
  return sums
}
