import { find_proxy } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { get_way, itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { GetWayRow } from './sources'

/** Names of a shop's page and of the entry on it, from a code "page_entry". */
function shop_name(code: string): string {
  const [page = 0, entry = 0] = code.split('_').map(Number)
  return [Lang.dianpu, Lang.showy01?.[page - 1], Lang.showy02?.[page]?.[entry]].filter(Boolean).join('-')
}

function stage_name(id: number): string {
  const stage = ApiTool.getStageNode({ id })
  if (!stage) return String(id)
  const { ChapterID, Difficulty, StageName } = stage
  const index = ApiTool.getAPINodes('STAGE', { ChapterID, Difficulty })?.indexOf(stage) ?? 0
  return `${StageName} ${String(index + 1).padStart(2, '0')}`
}

/** One that is over and has no name of its own is only called an activity. */
function activity_name(act: Id): string {
  const name = find_proxy('Acty2Proxy')?.get_acty(act)?.name || Lang.acty_name?.[act]
  return name ? `${Lang.huodong}-${name}` : Lang.huodong
}

/** What a way to a thing is called. */
export function way_name({ way, ext, text }: GetWayRow): string {
  if (text) return text
  if (way === get_way.fb) return stage_name(Number(ext))
  if (way === get_way.acty_jump) return activity_name(ext)
  if (way === get_way.item_use || way === get_way.item_uses) return Tools.get_item_name(itemtype.ITEM, ext)
  const pack = way === get_way.libao_buy ? ApiTool.getAPINode('LIBAO', { id: ext })?.name : undefined
  if (way === get_way.show_ty && String(ext).includes('_')) return shop_name(String(ext))
  return pack ?? Lang.itemobtain?.[way] ?? Lang.p0156
}
