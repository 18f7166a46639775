import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { type ActyTimeItem, is_listed } from '../entry'

type Showcase = Row<'LIIMIT_XSHL'> & { showExtra: string }
/** A pack with what its showcase says of it. */
type ShownGift = Row<'LIBAO'> & { extra: string; lbtype: number }

const parts = (cell: unknown): string[] => String(cell ?? '').split('|')

/** Showcases of packs that bring a suit of clothes or a piece of one. Each is a run with a row of LIIMIT_XSHL. */
export class Luxury {
  /** By schedule id; their packs by pack id. */
  xshl_act_info = keyed<Showcase>()
  xshl_act_dwei = keyed<Record<string, ShownGift>>()
  /** 1 once she has looked at them. */
  xshl_first = 0

  init_xshl_libao({ id, showExtra }: Pick<ActyTimeItem, 'id' | 'showExtra'>): void {
    const row = ApiTool.getAPINode('LIIMIT_XSHL', { id })
    if (!row) return
    const extras = parts(row.extra)
    this.xshl_act_dwei[id] = keyed(
      Object.fromEntries(
        parts(row.limit_ids).flatMap((pack, place) => {
          const gift = ApiTool.getAPINode('LIBAO', { id: pack })
          return gift ? [[pack, { ...gift, extra: extras[place] ?? '', lbtype: row.type }]] : []
        }),
      ),
    )
    this.xshl_act_info[id] = { ...row, showExtra }
  }

  /** Reads the schedule once their tables are there. */
  init_showcases(): void {
    const { acty_time = {} } = retrv('Acty2Proxy')
    for (const run of Object.values(acty_time)) if (is_listed(run)) this.init_xshl_libao(run)
  }

  /** The highest `showExtra` first. */
  showcases(): Showcase[] {
    return Object.values(this.xshl_act_info).sort((a, b) => Number(b.showExtra) - Number(a.showExtra))
  }

  /** Can one of its packs still be bought? */
  has_gift(id: string | number): boolean {
    const packs = parts(ApiTool.getAPINode('LIIMIT_XSHL', { id })?.limit_ids)
    const offers = Object.values(retrv('Acty2Proxy').xshl_libao_info ?? {})
    return offers.some(({ gift_id, state }) => !state && packs.includes(String(gift_id)))
  }
}
