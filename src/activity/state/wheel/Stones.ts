/*
 * Keeps how often she has exchanged each stone row, and whether another exchange is possible now.
 * The server's overview replaces all counts, while the answer to one exchange updates one count
 * and the stones in the bag. Both paths end in the same check, which renews the flag behind the
 * red dot.
 */
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Told } from '#core/names/messages'
import type { StoneExchange } from '#core/names/messages/activity'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { most } from '#core/tools/wares'
import { state_changed } from '#core/views/changed'
import { STONES, stone_rows, stones_of } from './rules'

/** The four spirit stones. */
const KINDS = [2038, 2039, 2040, 2041]

/** Spirit stones for things. */
export class Stones {
  /** By row of LINGSHIDUIH. */
  lingshi_duihuan = keyed<StoneExchange>()
  /** Something can be exchanged now. */
  lingshi_tishi = false

  /**
   * An answer without rows empties the table, and `exchanged` then gives 0 for every row.
   */
  init_lingshi_cb({ data_exchange = [] }: Told<'SC_LINGSHI_INFO'>): void {
    this.lingshi_duihuan = keyed(Object.fromEntries(data_exchange.map((row) => [row.exchange_id, row])))
    this.check_lingshi_tishi()
  }

  /** Also whenever she gets or spends a stone. */
  check_lingshi_tishi(): void {
    const run = retrv('Acty2Proxy').current_run([STONES])
    this.lingshi_tishi =
      !!run &&
      stone_rows().some((row) => {
        const { limit } = row
        return most({ award: '', cost: stones_of(row), limit, bought: this.exchanged(row.id) }) > 0
      })
    // Must follow the new flag, because the event's `dot` returns it.
    retrv('Acty2Proxy').check_act(STONES)
    state_changed()
  }

  exchanged(row: number): number {
    return this.lingshi_duihuan[row]?.exchange_num ?? 0
  }

  lingshi_duih_cb({ data, data_exchange }: Told<'SC_LINGSHI_DUIH'>): void {
    const [done] = data_exchange ?? []
    const bag = retrv('PackProxy')
    // The list tells what is left, not what was spent, so a kind that is missing from it goes to
    // 0.
    if (data) for (const id of KINDS) bag.set_item_num(id, data.find(({ item_id }) => item_id === id)?.num ?? 0)
    else if (done) {
      const row = stone_rows().find(({ id }) => id === done.exchange_id)
      // Without a list, the stones that this row asks for go to 0, and other kinds keep their
      // number.
      for (const { id } of row ? stones_of(row) : []) bag.set_item_num(id, 0)
    }
    // Stored before the check, which holds this count against the row's limit.
    if (done) this.lingshi_duihuan[done.exchange_id] = done
    if (data || done) this.check_lingshi_tishi()
  }

  /** Stones are found in the stages. */
  ask_for_stones(): void {
    fronts.ask_first(Lang.wcls002, () => fronts.notice(OZ_NOTICE.GOTOFUBEN))
  }
}
