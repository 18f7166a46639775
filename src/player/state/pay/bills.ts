/** An accepted order in the form that each channel's payment service asks for. */
import { AppConfig } from '#core/config/AppConfig'
import { channel_here } from '#core/config/tags'
import { find_proxy, retrv } from '#core/facade/proxies'
import { call_external, callNative, has_shell, host_has } from '#core/host/external'
import { TapDbTool } from '#core/host/TapDbTool'
import { Main } from '#core/Main'
import type { OrderReply } from '#core/names/messages/player'
import type { Bill, StoreBill } from '#core/names/tags'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { charge_of } from '#core/tools/packs'
import { recharge } from '#core/tools/recharge'

export type Purchase = (reply: OrderReply) => void

const player = () => retrv('GameProxy')
const to_shell = (bill: object): void => callNative('payProducts', JSON.stringify(bill))

/** A host inside a shell may leave the payment to that. */
export function to_host(bill: object): void {
  if (host_has('ptest_pay')) call_external('ptest_pay', bill)
  else to_shell(bill)
}

/** Is anybody here to take her money? */
export function has_till(): boolean {
  const { order, bill } = channel_here()
  if (order === 'app_store' || order === 'coins') return has_shell()
  return bill === 'settled' || has_shell() || host_has('ptest_pay')
}

/** How a price is known to the channel. */
const getChannelPayId = (money: number): string => charge_of(money)?.union_key ?? ''

/** All is read from the reply, never from the newest purchase: orders may cross. */
function terms({ id, libao }: OrderReply) {
  const quote = player().get_product2(id, libao)
  return {
    ...quote,
    label: player().get_product(id, libao),
    product: id || libao,
    goods: player().get_libao_recharge_id(quote.money),
    tag: `${Main.USER_ID}|${player().isKq(id)}`,
  }
}

function general_android_purchase(reply: OrderReply): void {
  const { desc, money, tag, recharge } = terms(reply)
  to_shell({
    order_id: reply.order_id,
    order_time: reply.time,
    order_title: desc,
    order_amount: 100 * money,
    role_id: Main.USER_ID,
    role_name: player().user_name,
    extInfo: tag,
    product_id: recharge?.id,
  })
}

function goods_bill(reply: OrderReply) {
  const { product: id, money: price, name: productName, desc: productDesc, tag: cpUserInfo } = terms(reply)
  const { order_id, sign, time: createTime } = reply
  return { id, price, user_id: Main.USER_ID, order_id, cpUserInfo, sign, productName, productDesc, createTime }
}

const goods_purchase: Purchase = (reply) => to_shell(goods_bill(reply))
const member_purchase: Purchase = (reply) => to_shell({ ...goods_bill(reply), cpUserInfo: Main.USER_ID })

/** These stores know a product by its key. Some want more of the bill, or want it written otherwise. */
const keyed_goods = (more: (bill: ReturnType<typeof goods_bill>) => object = () => ({})): Purchase =>
  by_platform((reply) => {
    const bill = goods_bill(reply)
    to_shell({ ...bill, recharge_key: terms(reply).recharge?.ios, ...more(bill) })
  }, host_purchase)

function role_bill(reply: OrderReply): object {
  const { id, price, cpUserInfo, order_id: orderId } = goods_bill(reply)
  const { user_vip: vip, user_lv: level, user_name: name } = player()
  const ghName = find_proxy('UnionProxy')?.union_name || Lang.wu
  return { id, price, orderId, balance: 0, vip, level, name, ghName, cpUserInfo, roleID: Main.USER_ID }
}

const mi_purchase: Purchase = (reply) => to_shell({ ...role_bill(reply), serverName: Main.SER_NAME })

function hykb_purchase(reply: OrderReply): void {
  const { productName, productDesc } = goods_bill(reply)
  to_host({ ...role_bill(reply), SER_ID: Main.SER_ID, productName, productDesc })
}

/** The choice of the means of payment goes on with the order. */
const taptap_purchase: Purchase = (reply) => fronts.fresh_view(reply, 'AppPayAlert')

function store_bill(reply: OrderReply): object {
  const { goods, label, money, count } = terms(reply)
  return {
    cpOrderID: reply.order_id,
    goodsID: goods,
    goodsName: label.name,
    price: 100 * money,
    count: count || 1,
    userID: Main.USER_ID,
    serverID: Main.SER_ID,
    serverName: Main.SER_NAME,
    roleName: player().user_name,
    roleLevel: player().user_lv,
  }
}

/** The stores abroad know a product by its key. */
function keyed_purchase(reply: OrderReply): void {
  const payKey = terms(reply).recharge?.sdk_key
  if (payKey) to_shell({ ...store_bill(reply), payKey })
  else fronts.float(Lang.ios_recharge[1])
}

function channel_purchase(reply: OrderReply): void {
  const { label, money } = terms(reply)
  const names = { goodsName: label.name, goodsDesc: label.desc }
  to_shell({ ...store_bill(reply), ...names, android_channel_payInfo: getChannelPayId(money) })
}

function changwei_purchase(reply: OrderReply): void {
  const { label, count, money, goods, tag } = terms(reply)
  const bill = {
    orderID: reply.order_id,
    goodsName: label.title,
    count: count || 1,
    amount: money,
    goodsID: goods,
    extras: tag,
    userData: JSON.stringify(TapDbTool.getUploadData('purchase')),
  }
  to_shell(bill)
  call_external('ptest_pay', JSON.stringify(bill))
}

/** Hosts that sell for yuan expect some number all the same. */
const UNTOLD_DOLLARS = 23.99

function host_purchase(reply: OrderReply): void {
  const { label, money, recharge: row } = terms(reply)
  const { user_name: roleName, user_lv: roleLevel, user_vip: roleVip } = player()
  const { product_key } = channel_here()
  to_host({
    user_id: Main.USER_ID,
    order_id: reply.order_id,
    num: money,
    openid: Main.OPEN_ID,
    rid: row?.id,
    subject: label.name,
    detail: label.desc,
    ext: '',
    game_gold: row?.num,
    serverid: Main.SER_ID,
    servername: Main.SER_NAME,
    roleName,
    roleLevel,
    roleVip,
    cg_goods_id: (product_key && row?.[product_key]) ?? null,
    cg_goods_num: null,
    iskq: player().isKq(row?.id ?? 0),
    paySafecode: reply.paySafecode,
    sign: reply.sign,
    dollar: row?.dollar || UNTOLD_DOLLARS,
    android_channel_payInfo: getChannelPayId(money),
  })
}

const app_purchase: Purchase = (reply) => to_shell(store_bill(reply))

/** In the channel's app its shell takes the money. */
const by_platform =
  (in_app: Purchase, elsewhere: Purchase): Purchase =>
  (reply) => {
    const purchase = AppConfig.GamePlatform === 'phone' ? in_app : elsewhere
    purchase(reply)
  }

/** The stores abroad all know a product by its key. */
const by_country =
  (at_home: Purchase): Purchase =>
  (reply) => {
    const purchase = recharge.check_show_dollar() ? keyed_purchase : at_home
    purchase(reply)
  }

const BILLS: Readonly<Record<Exclude<Bill, 'settled'>, Purchase>> = {
  host: by_platform(by_country(host_purchase), host_purchase),
  shell_and_host: by_platform(by_country(changwei_purchase), changwei_purchase),
  app: by_platform(by_country(app_purchase), host_purchase),
  named_app: by_platform(by_country(channel_purchase), host_purchase),
  member_goods: by_platform(member_purchase, host_purchase),
  dialog: taptap_purchase,
}

const STORE_BILLS: Readonly<Record<Exclude<StoreBill, 'plain'>, Purchase>> = {
  amount: by_platform(general_android_purchase, host_purchase),
  role: by_platform(mi_purchase, host_purchase),
  role_to_host: hykb_purchase,
  goods: by_platform(goods_purchase, host_purchase),
  keyed_goods: keyed_goods(),
  titled_goods: keyed_goods(({ productDesc, cpUserInfo }) => ({ order_title: productDesc, callback_info: cpUserInfo })),
  exact_goods: keyed_goods(({ order_id, cpUserInfo, price }) => ({
    orderId: order_id,
    extReserved: cpUserInfo,
    price: price.toFixed(2),
  })),
  signed_goods: keyed_goods(({ sign }) => ({ sign: JSON.stringify(sign) })),
}

/** Who takes the money for a plain order; nobody where the server has it already. */
export function plain_purchase(): Purchase | undefined {
  const { bill = 'host' } = channel_here()
  return bill === 'settled' ? undefined : BILLS[bill]
}

/** Who takes it for an order of the store's own kind; nobody but for a plain one, where that has no bill of its own. */
export function store_purchase(): Purchase | undefined {
  const { order, store_bill = 'plain' } = channel_here()
  if (order === 'dialog') return taptap_purchase
  return store_bill === 'plain' ? undefined : STORE_BILLS[store_bill]
}
