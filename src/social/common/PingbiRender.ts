import { type PlayerRow, PlayerRowRender } from './PlayerRowRender'

/** Another player, of whom the list itself says what her row shows. */
export class PingbiRender extends PlayerRowRender<PlayerRow> {
  static override readonly S_NAME = 'PingbiRender'

  protected look(record: PlayerRow): PlayerRow {
    return record
  }
}
