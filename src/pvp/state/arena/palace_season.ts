/**
 * How she stands in the season of the palaces as its screens know it, by what the server tells. An answer tells only what it
 * is about: all else stays, and what follows from it is reckoned here.
 */
import type { Replies } from '#core/names/messages'
import { HEROES_PALACES, NO_SEAT, palace_phase, REST, type Seat } from '../palace_rules'

type News<N extends 'SC_KFJJC_MAIN' | 'SC_KFJJC_FRESH' | 'SC_KFJJC_FIGHT_JS'> = Partial<NonNullable<Replies[N]['info']>>

export interface PalaceSeason {
  phase: palace_phase
  /** While its results are being settled: when they are shown. */
  shown_at: number
  /** Who holds all of a palace. */
  palace_info: Replies['SC_KFJJC_FRESH']['info']['palace_info']
  /** Palaces that are closed to who lacks the season's hero. */
  limit_palace: readonly number[]
  seat: Seat
  /** Battles that she has left today, and until when she rests. */
  battle_num: number
  left_code_time: number
  /** Rests that she has ended for nothing today. */
  cold_num: number
  /** Her points. */
  valkyrie_coin: number
  /** Supports of her guild. */
  inspire_num: number
  /** She may play with her challenger. */
  jht_flag: boolean
}

export const UNKNOWN: PalaceSeason = {
  phase: palace_phase.open,
  shown_at: 0,
  palace_info: {},
  limit_palace: HEROES_PALACES,
  seat: NO_SEAT,
  battle_num: 0,
  left_code_time: 0,
  cold_num: 0,
  valkyrie_coin: 0,
  inspire_num: 0,
  jht_flag: false,
}

function phase_of({ is_open, is_clean, is_show }: News<'SC_KFJJC_FRESH'>): palace_phase | undefined {
  if (is_open) return palace_phase.open
  if (is_clean) return palace_phase.settling
  return is_show ? palace_phase.over : undefined
}

/** She comes to the palaces. So many rests a day end for nothing. */
export function entered(
  news: News<'SC_KFJJC_MAIN'>,
  challenger: boolean,
  free_rests: number,
  now: number,
): PalaceSeason {
  const { current_palace = 0, current_position = 0, has_occupation = 0, left_code_time = 0, left_time = 0 } = news
  return {
    phase: phase_of(news) ?? UNKNOWN.phase,
    shown_at: now + left_time,
    palace_info: news.palace_info ?? {},
    limit_palace: news.limit_palace ?? HEROES_PALACES,
    seat: current_palace ? [current_palace, current_position, has_occupation] : NO_SEAT,
    battle_num: news.battle_num ?? 0,
    left_code_time: now + left_code_time,
    cold_num: free_rests - (news.cold_num ?? free_rests),
    valkyrie_coin: news.valkyrie_coin ?? 0,
    inspire_num: news.inspire_num ?? 0,
    jht_flag: challenger,
  }
}

/** Others have fought meanwhile, and the season may have ended. */
export function refreshed(season: PalaceSeason, news: News<'SC_KFJJC_FRESH'>): PalaceSeason {
  const { current_palace, has_occupation = 0 } = news
  const [, position] = season.seat
  const seat: Seat = current_palace ? [current_palace, position, has_occupation] : NO_SEAT
  return {
    ...season,
    phase: phase_of(news) ?? season.phase,
    palace_info: news.palace_info ?? season.palace_info,
    seat: current_palace === undefined ? season.seat : seat,
  }
}

/** A battle for a seat of that palace is over. */
export function fought(
  season: PalaceSeason,
  palace: number,
  { position = 0, has_occupation = 0, valkyrie_coin }: News<'SC_KFJJC_FIGHT_JS'>,
  won: boolean,
  now: number,
): PalaceSeason {
  return {
    ...season,
    seat: won ? [palace, position, has_occupation] : season.seat,
    battle_num: season.battle_num - 1,
    left_code_time: now + REST,
    valkyrie_coin: valkyrie_coin || season.valkyrie_coin,
  }
}
