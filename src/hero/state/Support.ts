/*
 * Keeps the kind of the one hero who is lent out, and changes it only once the server agrees.
 * `changeSupport` asks the player first and hands over the message to send; `change_support_cb`
 * stores the choice when the answer comes.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { colours } from '#core/tools/colours'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'

/** The hero whom other players may borrow. */
export class Support {
  support_mid = 0

  init_support({ support_mid }: { support_mid?: number }): void {
    if (support_mid) this.support_mid = support_mid
  }

  isSupport(mid: Id): boolean {
    return Number(mid) === this.support_mid
  }

  changeSupport(mid: number): void {
    if (this.isSupport(mid)) {
      fronts.float(Lang.sc035)
      return
    }
    // The present hero comes first and the wanted one second; names and colours follow that order.
    // A kind without a record is coloured as quality 1.
    const kinds = [this.support_mid, mid]
    const names = kinds.map(hero_name)
    const inks = kinds.map((kind) => colours.cal_quality_cor(retrv('HeroProxy').get_hero_by_mid(kind)?.quality ?? 1))
    fronts.ask_first(texts.setStrColor(Lang.sc036, names, inks), { t: OZ_NETS.CS_HERO_ZHUZHAN, mid, skip: true })
  }

  change_support_cb = answer<'SC_HERO_ZHUZHAN'>({
    [plain_outcome.refused]: 'h0000',
    // The answer itself is ignored: the hero is read from the request.
    [plain_outcome.done]: (_, { request: { mid = 0 } }) => {
      if (!retrv('HeroProxy').get_hero_by_mid(mid)) return
      this.support_mid = Number(mid)
      fronts.float(Lang.support_set)
    },
  })
}
