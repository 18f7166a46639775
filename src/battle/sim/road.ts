import type { Input, InputKind } from '#core/battle/record'
import { type Battle, type Need, type Phase, ROAD } from './state'

/** Runs one phase and names the next; without an answer the road goes on in order. */
type PhaseRule = (b: Battle) => Phase | undefined

const phases = new Map<Phase, PhaseRule>()
const inputs = new Map<InputKind, (b: Battle, input: Input) => void>()
const needs = new Map<Phase, ((b: Battle) => Need | null)[]>()

export function phase(name: Phase, rule: PhaseRule): void {
  phases.set(name, rule)
}

/** What a player's choice of this kind does. It may come from a stranger: the rule checks its fields. */
export function input(kind: InputKind, rule: (b: Battle, input: Input) => void): void {
  inputs.set(kind, rule)
}

/** A choice that a phase cannot begin without, where `wanted` names one. It neither draws nor changes anything. */
export function need(before: Phase, wanted: (b: Battle) => Need | null): void {
  needs.set(before, [...(needs.get(before) ?? []), wanted])
}

export function over(b: Battle): boolean {
  return b.at === 'over'
}

const isGiven = (b: Battle, kind: InputKind): boolean =>
  b.inputs.some((choice) => choice.step === b.steps && choice.kind === kind)

function lacking(b: Battle): Need | null {
  for (const wanted of needs.get(b.at) ?? []) {
    const found = wanted(b)
    if (found && !isGiven(b, found.kind) && !isGiven(b, 'giveup')) return found
  }
  return null
}

/** A choice made now: it is kept, so that a replay makes it at the same step. */
export function give(b: Battle, kind: InputKind, choice: Record<string, unknown> = {}): void {
  b.inputs.push({ ...choice, step: b.steps, kind })
  b.need = lacking(b)
}

/**
 * The next phase, after the choices made before it; nothing while `b.need` waits for one. Played, skipped and replayed battles
 * all come through here.
 */
export function step(b: Battle): void {
  if (over(b) || b.need) return
  for (const choice of b.inputs) if (choice.step === b.steps) inputs.get(choice.kind)?.(b, choice)
  const next = phases.get(b.at)?.(b)
  b.at = next ?? ROAD[ROAD.indexOf(b.at) + 1] ?? 'over'
  b.steps++
  b.need = lacking(b)
}

/** A step for which nobody is asked. */
export function step_alone(b: Battle): void {
  while (b.need) give(b, b.need.kind, b.need.unasked)
  step(b)
}

/** Computes the battle to its end. */
export function run(b: Battle): Battle {
  while (!over(b)) step_alone(b)
  return b
}
