/*
 * Finds an offer by the id of its person and words the gift asked, with Lang.wu for want of a
 * name.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'

export const offer_of = (id: unknown) => retrv('CXGongProxy').offers.find(({ feizi }) => feizi.id === id)

export const gift_name = (g_id = 0): string =>
  Tools.format(Lang.suitor_gift, ApiTool.getAPINode('PINLI', { g_id, havename: 1 })?.name ?? Lang.wu)
