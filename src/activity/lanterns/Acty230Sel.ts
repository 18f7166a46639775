import { find_proxy, retrv } from '#core/facade/proxies'
import { item_category } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { AwardEntry } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { Acty146Sel } from '#ui/draws/Acty146Sel'
import type { PrizeOption } from '#ui/draws/Acty146SelRender'
import { DRESSED_GUARDIAN } from '../wishes/prize'

/** Why a prize would be of no use to her yet. */
function drawback({ type, id }: AwardEntry): string | undefined {
  const skin = ApiTool.getAPINode('SKIN', { debris: id })
  const wearer = skin && retrv('HeroProxy').get_hero_by_mid(skin.hero_id)
  if (skin) return wearer?.battle_image.includes(String(skin.id)) ? undefined : Lang.acty14628
  const of_beast = Tools.get_item_info(type, id)?.Category === item_category.sspfsp
  return of_beast && !find_proxy('TempleProxy')?.guard_infos[DRESSED_GUARDIAN] ? Lang.acty222_08 : undefined
}

/** The great prize of a tree. What is of no use to her yet comes last. */
export class Acty230Sel extends Acty146Sel {
  static override readonly S_NAME = 'Acty230Sel'
  static override readonly oz_support = () => ['api.SKIN']

  protected override options(): PrizeOption[] {
    const options = super.options().map((option) => ({ ...option, note: drawback(option.prize) }))
    return options.sort((a, b) => Number(!!a.note) - Number(!!b.note))
  }
}
