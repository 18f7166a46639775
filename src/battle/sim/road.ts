import type { Input } from '#core/battle/record'
import { type Battle, type Phase, ROAD } from './state'

/** Runs one phase and names the next; without an answer the road goes on in order. */
type PhaseRule = (b: Battle) => Phase | undefined

const phases = new Map<Phase, PhaseRule>()
const inputs = new Map<string, (b: Battle, input: Input) => void>()

export function phase(name: Phase, rule: PhaseRule): void {
  phases.set(name, rule)
}

/** What a player's choice of this kind does. */
export function input(kind: string, rule: (b: Battle, input: Input) => void): void {
  inputs.set(kind, rule)
}

export function over(b: Battle): boolean {
  return b.at === 'over'
}

/** A choice made now: it is kept, so that a replay makes it at the same step. */
export function give(b: Battle, kind: string, choice: Record<string, unknown> = {}): void {
  b.inputs.push({ ...choice, step: b.steps, kind })
}

/** The next phase, after the choices made before it. Played, skipped and replayed battles all come through here. */
export function step(b: Battle): void {
  if (over(b)) return
  for (const choice of b.inputs) if (choice.step === b.steps) inputs.get(choice.kind)?.(b, choice)
  const next = phases.get(b.at)?.(b)
  b.at = next ?? ROAD[ROAD.indexOf(b.at) + 1] ?? 'over'
  b.steps++
}

/** Computes the battle to its end. */
export function run(b: Battle): Battle {
  while (!over(b)) step(b)
  return b
}
