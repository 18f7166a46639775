/** The guild's awakening, for client and server alike. */
import { ApiTool, type Row } from '#core/tables/ApiTool'

/** For likes she gets guild coins. */
export const awakening_gift = (likes: number): string => `12#0#${20 * likes}`

/** What the awakenings of a hero's skin bring to whoever has reached so many. */
export const awakening_awards = (hero: number, skin: number): Row<'GHJXJL'>[] =>
  (ApiTool.getAPINodes('GHJXJL', { skin_type: skin }) ?? []).filter(({ hero_id }) =>
    String(hero_id).split('#').map(Number).includes(hero),
  )

/** What the server says to a like. */
export enum awakening_like {
  done = 0,
  bad = 1,
  used_up = 2,
  nothing = 3,
  /** Nothing there is as she has seen it. */
  changed = 4,
}

/** And when she likes all of them at once. */
export enum awakening_likes {
  done = 0,
  used_up = 1,
  changed = 2,
  nothing = 3,
  bad = 4,
}
