import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import skin from './ZoneRender.skin.xml'

/** A server that plays in a season: its name, or with the places that it took in the last one. */
export type ZoneServer =
  string | { sid_name?: string; name?: string; has_first?: unknown; has_second?: unknown; [more: string]: unknown }

function place_of(server: ZoneServer): number {
  if (typeof server === 'string') return 0
  if (Number(server.has_first)) return 1
  return Number(server.has_second) ? 2 : 0
}

export class ZoneRender extends row(skin)<ZoneServer> {
  override oz_dataChanged(): void {
    const server = this.data ?? ''
    const place = place_of(server)
    this.name_t.text = typeof server === 'string' ? server : (server.sid_name ?? server.name ?? '')
    this.face_p.source = place ? 'row-on_png' : 'row_png'
    this.medal_p.source = place ? `medal-${place}_png` : ''
    this.mark_t.text = place ? Lang.zone_places[place - 1] : ''
  }
}
