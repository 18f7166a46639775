/*
 * Makes a run for each of the captured with name, guild and award, and closes with one run for the
 * sum of all awards.
 */
import type { Award } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { awards as things } from '#core/tools/awards'
import type { Rival } from '#pvp/state/rivals'
import { type Runs, RunsAlert } from '#ui/fights/RunsAlert'

/**
 * The two arrays run in parallel: the award at place 2 belongs to the captive at place 2.
 */
interface Released {
  captives: readonly Rival[]
  /** One of each of them. */
  awards: readonly Award[]
}

/** The captured leave, one after another, each with something for her. */
export class UnionPVP5REAlert extends RunsAlert<Released> {
  static override readonly S_NAME = 'UnionPVP5REAlert'

  protected result({ captives, awards }: Released): Runs {
    // Slicing gives an empty group where a captive has no award, while indexing would put an
    // undefined into it.
    const each = captives.map(({ name, gh_name }, place) => ({
      title: name,
      lines: [gh_name || Lang.jz216],
      groups: [{ awards: awards.slice(place, place + 1) }],
    }))
    // These awards hold their amount in shuliang, but costhb is handed it as num.
    const all = things.costhb(awards.map(({ type, id, shuliang }) => ({ type, id, num: shuliang })))
    return {
      title: Lang.xzjj14,
      runs: [...each, { title: Lang.xzjj13, lines: [], groups: [{ awards: all }], total: true }],
    }
  }
}
