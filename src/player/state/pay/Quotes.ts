import { oz_get_opt } from '#core/config/options'
import { retrv } from '#core/facade/proxies'
import { type Id, Main } from '#core/Main'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { charge_of, pack_price } from '#core/tools/packs'
import { GOLD } from '#core/tools/recharge'
import { texts } from '#core/tools/texts'
import { CARDS, charge_row, MONTH_CARD_DAYS } from '../products'

interface ProductLabel {
  name: string
  desc: string
  title: string
}

interface ProductQuote {
  name: string
  desc: string
  money: number
  count: number
  recharge: Row<'RECHARGE'> | undefined
}

/** Types of packs whose name is a number. */
const OF_CAT = 14
const OF_KIND = 15
const BLOOD = 114

function pack_name({ name, type }: Row<'LIBAO'>): string {
  const code = Number(name)
  if (!code) return String(name)
  if (type === OF_CAT) return String(ApiTool.getAPINode('CATMAIN', { id: code })?.name ?? name)
  const kind = type === OF_KIND ? Math.floor(code / 100) : 0
  const kinds: Record<string, string> = Lang.acty102_02
  const last = kind ? Lang.acty102_03 : Lang.acty102_18
  return [Lang.numword2[code % 100], Lang.acty102_04, kinds[kind || BLOOD], Lang.acty102_11, last].join('')
}

const label = (name: string, desc = name, title = name): ProductLabel => ({ name, desc, title })

/** What a purchase is called and what it costs. The id 0 stands for the gift pack. */
export class Quotes {
  /** May she pay inside the mini-game on iOS? */
  get wx_ios_white(): boolean {
    const list = oz_get_opt('qvxe') as { uids?: Id[]; lv?: number; vip?: number } | null
    if (!list) return false
    const { user_lv, user_vip } = retrv('GameProxy')
    const named = [list.uids].flat().some((id) => String(id) === String(Main.USER_ID))
    return named || user_lv > Number(list.lv) || user_vip > Number(list.vip)
  }

  get_product(id: Id, libao: Id = retrv('GameProxy').recharge_android_libao): ProductLabel {
    const row = charge_row(id)
    if (!row) return label(this.get_product2(0, libao).name)
    const { recharge_yueka, recharge_info } = retrv('GameProxy')
    if (row.money === 25 && recharge_yueka <= MONTH_CARD_DAYS) return label(Lang.yueka, Lang.r0013)
    if (row.money === 9) return label(Lang.r0022, Lang.r0023)
    const title = row.heishi > 0 ? Lang.hs0034 : row.num ? Lang.ybao : Lang.zglb
    const name = `${row.heishi || row.num || ''}${title}`
    const bonus = row.extra && recharge_info[row.money] ? texts.format(Lang.r0014, row.extra) : ''
    return label(name, name + bonus, title)
  }

  get_product2(id: Id, libao: Id = ''): ProductQuote {
    const recharge = charge_row(id)
    if (!recharge) {
      const pack = libao ? ApiTool.getAPINode('LIBAO', { id: libao }) : undefined
      const [name, money] = pack ? [pack_name(pack), pack_price(pack.price).paid] : ['', 0]
      return { name, desc: name, money, count: 1, recharge: charge_of(money) }
    }
    const { type, num, heishi, shuoming, money } = recharge
    const name = (type === GOLD && num) || !shuoming ? `${num}${Lang.ybao}` : shuoming
    return { name, desc: name, money, count: type === GOLD ? num : type ? heishi : 1, recharge }
  }

  get_libao_recharge_id(money: number): number {
    return charge_of(money)?.id ?? 0
  }

  /** 1 where the recharge buys a card. */
  isKq(id: Id): number {
    return Number(CARDS.some((card) => card.id === Number(id)))
  }
}
