import files from 'virtual:content'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { stand_in } from '#core/testing'
import { resource } from '#core/tools/exists'
import { load_tools } from '#core/tools/Tools'
import { resources } from '#engine/pictures/resources'

/** Kinds of things and people, as far as views show them. */
const THINGS =
  'EQUIP HERO ELF CLOTH CLOTHRES TXNAME SKIN KEEPSAKE EQUIPGEM EQUIPINLAY SYSFZINFO LIHUI GUARD FURNITURE OPEN'

/**
 * The game's texts, tools and tables, and a player who owns 12 of every item and some money: for pictures and tests of what
 * shows them. Further tables by name.
 */
export async function open_content(names = ''): Promise<void> {
  const missing = `OZLANG ${THINGS} ${names}`.split(' ').filter((name) => name && !ApiTool.getAPI2(name))
  for (const name of missing) ApiTool.add_json(files[name] ?? '{"data":[[]]}', name)
  if (missing.includes('OZLANG')) Object.assign(Lang, ApiTool.getAPI2('OZLANG'))
  await load_tools()
  resource.has = (key) => resources.has(key)
  stand_in('PackProxy', { get_item_num: () => 12 })
  stand_in('DataProxy', {
    get_currency: (kind: number) => (kind === itemtype.TILI ? 75 : kind * 1_840_000),
    get_tishi: (key: string) => Number(key === 'fuben' || key === 'palace'),
    get_preward: () => {},
  })
  stand_in('GameProxy', { user_lv: 40, user_vip: 3 } as object)
}
