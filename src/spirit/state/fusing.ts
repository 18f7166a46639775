/** Two spirits become a new one. */
import { get_elf } from '#core/battle/lookup'
import { ApiTool } from '#core/tables/ApiTool'

const EARTHLY = 5
const SHINING = 1

/** Shining ones fuse among themselves, and the greatest only with their like. */
export function can_fuse(one: number, other: number): boolean {
  const a = get_elf(one)
  const b = get_elf(other)
  if (!a || !b || a.shine !== b.shine) return false
  return a.Talent === b.Talent || Math.max(a.Talent, b.Talent) <= EARTHLY
}

/** What the two may turn into besides their own kinds. */
export function transformations(one: number, other: number): number[] {
  const ready = [one, other].every((mid) => {
    const { Talent, shine } = get_elf(mid) ?? {}
    return Talent === EARTHLY && shine === SHINING
  })
  return ready ? ApiTool.getAPI('ELF').flatMap(({ id, transfer }) => (transfer ? id : [])) : []
}
