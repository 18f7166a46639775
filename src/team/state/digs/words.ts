/*
 * Picks the texts of a dig by its act, under the same keys for both digs, so that callers need no
 * case of their own. Lang is read anew with each call.
 */
import { Lang } from '#core/tables/Lang'
import { TOWERS } from './rules'

/** What each dig says in its own words. */
export const words_of = (act: number) => {
  // Only 543 gets the tj texts. Every other act, 533 as well as an unknown one, falls to the other
  // set instead of failing.
  const towers = act === TOWERS
  return {
    hint: towers ? Lang.tj001 : Lang.kg001,
    locked: towers ? Lang.tj004 : Lang.kg004,
    weight: towers ? Lang.tj005 : Lang.kg005,
    points: towers ? Lang.tj006 : Lang.kg006,
    best: towers ? Lang.tj008 : Lang.kg008,
    demon: towers ? Lang.tj009 : Lang.kg009,
    empty: towers ? Lang.tj016 : Lang.kg016,
    demons: towers ? Lang.tj017 : Lang.kg017,
    no_demons: towers ? Lang.tj018 : Lang.kg018,
    exorcise: towers ? Lang.tj019 : Lang.kg019,
    probe: towers ? Lang.tj025 : Lang.kg025,
    smash: towers ? Lang.tj026 : Lang.kg026,
    servers: towers ? Lang.tj104 : Lang.kaogu18,
    /** By the state of an answer. */
    refused: {
      enter: towers ? Lang.tj013 : Lang.kg013,
      probe: towers ? Lang.tj014 : Lang.kg014,
      smash: towers ? Lang.tj015 : Lang.kg015,
      exorcise: towers ? Lang.tj020 : Lang.kg020,
      plant: towers ? Lang.tj021 : Lang.kg021,
    },
  }
}
