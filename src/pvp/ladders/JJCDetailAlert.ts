import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/names/messages/fields'
import { Tools } from '#core/tools/Tools'
import { OpponentAlert } from '../common/OpponentAlert'
import { open_duel } from '../state/arena/fights'
import { on_empress } from './on_empress'

/** Somebody from the battle log of a ladder: who has beaten the player can be challenged in turn. */
export class JJCDetailAlert extends OpponentAlert<Row> {
  static override readonly S_NAME = 'JJCDetailAlert'

  protected readonly enemy = this.adata
  protected override readonly revenge = this.enemy.fuchou ? () => this.fight_back() : undefined

  /** Of three teams the first. */
  protected override get lineup(): Row | undefined {
    return on_empress() ? this.enemy.query?.[1] : this.enemy.query
  }

  private fight_back(): void {
    const { classic, empress } = retrv('JingJiProxy')
    const ladder = on_empress() ? empress : classic
    if (ladder.refusal) Tools.float(ladder.refusal)
    else open_duel(ladder, this.enemy)
  }
}
