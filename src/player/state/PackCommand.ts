/*
 * Hands the server's answers about the bag to the pack proxy: its contents, and the results of
 * using, selling, buying, merging and exchanging items. The table keeps no state and checks
 * nothing itself.
 */
import type { Command } from '#core/facade/commands'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'

/**
 * A function and not a constant, so the proxy is looked up when an answer arrives.
 */
const bag = () => retrv('PackProxy')

export const PackCommand: Command = {
  [OZ_NETS.SC_PACK_TYPE_ITEM]: (reply) => bag().init_pack_item(reply),
  [OZ_NETS.SC_PACK_CHUANCHENG_USE]: (reply) => bag().use_ccheng_item(reply),
  [OZ_NETS.SC_PACK_SELL_ITEM]: (reply) => bag().sell_item_cb(reply),
  [OZ_NETS.SC_PACK_EQUIP_HECHENG]: (reply) => bag().hecheng_eqiup(reply),
  [OZ_NETS.SC_EQUIP_YJHC]: (reply) => bag().yj_hecheng_eqiup(reply),
  [OZ_NETS.SC_PACK_USE_TILI_ITEM]: (reply) => bag().use_tili_cb(reply),
  [OZ_NETS.SC_BUY_ITEM]: (reply) => bag().buy_item_cb(reply),
  [OZ_NETS.SC_PACK_LIBAO_USE]: (reply) => bag().use_libao_cb(reply),
  // This answer and the next do not go through whole: the item's id is fixed by the message, and
  // only the awards are taken from the reply.
  [OZ_NETS.SC_DATA_YQD]: ({ awards }) => bag().set_item_num(OZ_ITEM.yqd, awards),
  [OZ_NETS.SC_DATA_STD]: ({ awards }) => bag().set_item_num(OZ_ITEM.std, awards),
  [OZ_NETS.SC_ITEM_DOUBLE]: (reply) => bag().on_jx_cb(reply),
  [OZ_NETS.SC_ITEM_DH]: (reply) => bag().on_dh_cb(reply),
}
