/*
 * Explains a loss of power by comparing two snapshots of the main lineup, one stored earlier and
 * one taken now. A snapshot holds the power of each hero and the attributes summed by their
 * source. save_max_zl writes it to local storage; show_max_dif reads it back, has drop_text list
 * the differences and shows them in a tip, or nothing if there are none.
 */
import type { AttrObject } from '#core/battle/attr/keys'
import { num2str, readable } from '#core/battle/attr/numbers'
import { get_hero } from '#core/battle/lookup'
import { cal_hero_prop } from '#core/battle/power/hero_attributes'
import { get_team_info } from '#core/battle/power/side'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { oz_log } from '#core/log'
import { Main } from '#core/Main'
import { Lang, text_of } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { store } from '#core/tools/store'

interface Snapshot {
  /** What each source gives to the main lineup. */
  teamsx: Record<string, AttrObject>
  /** Power by kind of hero. */
  sczl: Record<string, number>
}

/** Smaller differences of an attribute, and of a hero's power, are not told. */
const ROUNDING = 1e-5
const TRIFLE = 100

/**
 * The user id keeps the snapshots of several accounts on one device apart.
 */
const key = (): string => `team_zl_info${Main.USER_ID}`

function snapshot(): Snapshot {
  const heroes = retrv('HeroProxy')
  const team_info = get_team_info()
  const teamsx = keyed<AttrObject>()
  for (const hero of heroes.get_team().flatMap((id) => heroes.heroes[id] ?? [])) {
    // A fresh log for each hero, which cal_hero_prop fills by source. The loop below adds it to
    // the totals: 10 and 15 from one source become 25.
    const sxlog = keyed<AttrObject>()
    cal_hero_prop(hero, { team_info, sxlog, iscal: true })
    for (const [source, given] of Object.entries(sxlog)) {
      const sum = { ...teamsx[source] }
      for (const [attr, value] of Object.entries(given)) sum[attr] = (sum[attr] ?? 0) + value
      teamsx[source] = sum
    }
  }
  // Called for its side effect: without arguments it refreshes `sczl`, which the next line reads.
  // Without it the snapshot would hold the powers of an earlier reckoning.
  heroes.get_fightPower()
  return { teamsx, sczl: heroes.sczl }
}

function read(stored: string | null): Partial<Snapshot> {
  try {
    // A stored null or unreadable text gives an empty snapshot, against which drop_text finds
    // nothing to tell.
    return JSON.parse(stored ?? '') ?? {}
  } catch {
    return {}
  }
}

function drop_text({ sczl = {}, teamsx = {} }: Partial<Snapshot>, now: Snapshot): string {
  const heroes = Object.entries(sczl).flatMap(([mid, best]) => {
    const name = get_hero(Number(mid))?.hero_name ?? mid
    const power = now.sczl[mid]
    // A hero of the stored snapshot who no longer fights in the main lineup is named without a
    // number.
    if (power === undefined) return `${Lang.attr21}${name}`
    // From 5000 to 4850 is told as 150; from 5000 to 4950 is left out, and so is a difference of
    // exactly 100.
    return Math.abs(best - power) > TRIFLE ? `${name}${Lang.attr19}${readable(num2str(best - power))}` : []
  })
  const sources = Object.entries(teamsx).flatMap(([source, given]) => {
    // An attribute or source that is gone now counts as 0, so its whole former value is lost.
    // Gains are negative and drop out, while a difference that is not a number stays in.
    const lost = Object.entries(given)
      .map(([attr, best]) => [attr, best - (now.teamsx[source]?.[attr] ?? 0)] as const)
      .filter(([, less]) => !(less <= ROUNDING))
      .map(([attr, less]) => [attr, Number(less.toFixed(6))])
    return lost.length
      ? { name: text_of(`attr20.${source}`) ?? source, lost: JSON.stringify(Object.fromEntries(lost)) }
      : []
  })
  const summary = sources.length ? Lang.attr19 + sources.map(({ name }) => name).join('、') : ''
  return [heroes.join('\n'), summary, ...sources.map(({ name, lost }) => `${name}\n${lost}`)]
    .filter(Boolean)
    .join('\n\n')
}

/** Why the main lineup is weaker than it once was. */
export class PowerDrop {
  save_max_zl(): void {
    void store.set_ls(key(), JSON.stringify(snapshot()))
  }

  async show_max_dif(anchor: unknown): Promise<void> {
    // The present is measured after the stored text has arrived, so it matches the moment when the
    // tip is shown.
    const text = drop_text(read(await store.get_ls(key())), snapshot())
    if (!text) return
    oz_log(text)
    fronts.show_tip(anchor, { type: 'textscro', text, width: 560, maxh: 480 })
  }
}
