import { find_proxy, retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { fronts } from '#core/tools/fronts'
import type { HeroRecord } from '#hero/state/record'
import { addressed, change } from '../address'
import { BUSY } from '../busy'
import type { Person } from '../records'

const CHILD = 1
/** From here on a link's code names a district of the wild domain. */
const DISTRICTS = 100

function unlink({ is_associated: [mid = 0, kind = 0] }: Person, id: Id): void {
  const linked = retrv('HeroProxy').get_hero_by_mid(mid)?.hz_equip[kind] ?? []
  const place = linked.findIndex((entry) => String(entry).split('_')[0] === String(id))
  if (place >= 0) linked.splice(place, 1)
}

/** Consorts and children who attend a hero or serve in the wild domain. */
export class Links {
  /** Blood lines that count as no hero's own, and those that may attend any hero. */
  readonly gl_xtong: readonly number[] = []
  readonly any_xtong: readonly number[] = []

  /** Ids of the children who attend a hero. */
  get hzs_list4(): string[] {
    return retrv('PalaceProxy').hzs_list1.flatMap((child) => (BUSY.linked(child) ? child.id : []))
  }

  /** The hero whom that consort attends. */
  get_mn2hero(id: Id): HeroRecord | undefined {
    return retrv('HeroProxy').get_hero_by_mid(retrv('PalaceProxy').get_curr_mn(id)?.is_associated[0] ?? 0)
  }

  /** Posts her to a district, or with 0 calls her back. */
  change_assign_state(address: { type: Id; id: Id }, hy_state: number): void {
    const who = addressed(address, 'dispatch')
    if (who) change(who, { hy_state })
  }

  /** The server has taken away some who were linked. */
  check_xuemai({ msg }: Replies['SC_XUEMAI_DEL']): void {
    if (!msg?.length) return
    const palace = retrv('PalaceProxy')
    let gltype = 0
    for (const { type, target_id, flag } of msg) {
      const gone = Number(type) === CHILD ? palace.remove_hz_by_id(target_id) : palace.del_feizi(target_id)
      gltype = Number(flag) || 0
      if (!gone) continue
      if (gltype >= DISTRICTS) find_proxy('HYProxy')?.ask_again()
      else {
        gltype = gone.is_associated[1] ?? 0
        unlink(gone, target_id)
      }
    }
    fronts.pop_view('XMDISTip', { info: msg.at(-1), gltype })
  }
}
