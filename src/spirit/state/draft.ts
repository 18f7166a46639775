import { get_hero, get_hero_type } from '#core/battle/lookup'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { texts } from '#core/tools/texts'
import { LINEUP_SIZE } from '#hero/state/lineups'
import { type LineupKind, set_together } from './lineup_kinds'
import { ids_of } from './record'

/** The two halves of a lineup. */
export enum half {
  spirits = 1,
  heroes = 2,
}

interface Rules {
  save: typeof OZ_NETS.CS_LINGYAO_SAVE | typeof OZ_NETS.CS_SAVE_QUEUE
  full: 'h00841' | 'h0084'
  /** Why the last member stays. */
  never_empty?: 'h00350'
  /** Why it can join no lineup. */
  bound?(id: number): string | undefined
  /** Why it cannot join this one, though there is room. */
  objection(id: number, kind: LineupKind): string | undefined
}

export const misfits = (mid: number, { hero_type }: LineupKind): boolean =>
  !!hero_type && get_hero_type(mid) !== hero_type

/** Is each of these heroes fit for the mode, or does a substitute take its place? */
export function keeps_to_rule(heroes: readonly number[], kind: LineupKind): boolean {
  const all = retrv('HeroProxy')
  const substitutes = all.get_team_dz(kind.lineup)
  const mids = heroes.flatMap((id) => all.heroes[id]?.mid ?? [])
  return mids.every((mid) => substitutes[mid] || !misfits(mid, kind))
}

/** The heroes of a lineup, or those of an edit that is held back until it keeps to its mode's rule. */
export function heroes_of(lineup: number): number[] {
  const held = find_proxy('JingJiProxy')?.xbskh_temp_team
  return held?.team_id === lineup ? ids_of(held.team) : retrv('HeroProxy').get_team(lineup)
}

const RULES: Readonly<Record<half, Rules>> = {
  [half.spirits]: {
    save: OZ_NETS.CS_LINGYAO_SAVE,
    full: 'h00841',
    objection(id) {
      const all = retrv('LingYaoProxy')
      const { level = 0, assist_to = 0 } = all.get_elf_by_id(id) ?? {}
      if (level > retrv('GameProxy').user_lv) return Lang.ly001
      return assist_to ? texts.format(Lang.lyao_zz03 + Lang.lyao_zz13, all.get_elf_by_id(assist_to)?.name) : undefined
    },
  },
  [half.heroes]: {
    save: OZ_NETS.CS_SAVE_QUEUE,
    full: 'h0084',
    never_empty: 'h00350',
    bound(id) {
      const { resonance_mid = 0 } = retrv('HeroProxy').heroes[id] ?? {}
      return resonance_mid ? texts.format(Lang.herogm10, get_hero(resonance_mid)?.hero_name) : undefined
    },
    objection: (id, kind) => (misfits(retrv('HeroProxy').heroes[id]?.mid ?? 0, kind) ? Lang.xbskh03 : undefined),
  },
}

/** A lineup while it is edited; of a set of three, all three. Nothing changes before its requests are answered. */
export class Draft {
  private readonly edits: Record<half, Record<number, number[]>> = { [half.spirits]: {}, [half.heroes]: {} }

  constructor(
    public kind: LineupKind,
    public half: half,
  ) {}

  get members(): number[] {
    return this.members_of(this.kind.lineup)
  }

  set members(ids: number[]) {
    this.edits[this.half][this.kind.lineup] = ids
  }

  get changed(): boolean {
    return this.members.join() !== this.fighting(this.kind.lineup).join()
  }

  /** The number of another team of the set in which it stands, or 0. */
  team_has(id: number): number {
    const { lineup } = this.kind
    return set_together(this.kind).findIndex((team) => team !== lineup && this.members_of(team).includes(id)) + 1
  }

  may_join(id: number): boolean {
    const { bound, objection } = RULES[this.half]
    return !this.team_has(id) && !bound?.(id) && !objection(id, this.kind)
  }

  /** Why a tap can neither take it in nor out. */
  refusal(id: number): string | undefined {
    const { members } = this
    const { full, never_empty, bound, objection } = RULES[this.half]
    if (members.includes(id)) return never_empty && members.length === 1 ? Lang[never_empty] : undefined
    return bound?.(id) ?? (members.length >= LINEUP_SIZE ? Lang[full] : objection(id, this.kind))
  }

  /** Who joins comes last. */
  toggle(id: number): void {
    const { members } = this
    this.members = members.includes(id) ? members.filter((other) => other !== id) : [...members, id]
  }

  /** Forgets the edits of the half that is shown. */
  drop(): void {
    this.edits[this.half] = {}
  }

  /** What saves the shown lineup; of a set, all that were edited, the spirits first. */
  get saves(): { t: Rules['save']; team_id: number; team: string }[] {
    const save = (of: half, team_id: number, ids: number[]) => ({ t: RULES[of].save, team_id, team: ids.join('|') })
    if (!this.kind.first_of_three) return [save(this.half, this.kind.lineup, this.members)]
    return [half.spirits, half.heroes].flatMap((of) =>
      Object.entries(this.edits[of]).map(([team_id, ids]) => save(of, Number(team_id), ids)),
    )
  }

  private members_of(lineup: number): number[] {
    return this.edits[this.half][lineup] ?? this.fighting(lineup)
  }

  /**
   * Who fights there now: those of an edit that is held back, her own, or who stands in for them. Where those who stand in
   * break the mode's rule, she chooses anew.
   */
  private fighting(lineup: number): number[] {
    const own = heroes_of(lineup)
    const { heroes, spirits } = retrv('HeroProxy').fighters_of(lineup, own)
    if (this.half === half.spirits) return spirits
    return own.length || keeps_to_rule(heroes, this.kind) ? heroes : []
  }
}
