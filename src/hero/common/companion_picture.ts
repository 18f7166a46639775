import { companion_look, MOUNT } from '#hero/state/companion_rules'

const DYES = ['blue', 'purple', 'orange', 'red']

/** A companion in the form that it has at that level. */
export function companion_picture(type: number, level: number): string {
  const { form } = companion_look(level)
  return type === MOUNT ? `beast-horse_png?id:mount${form}` : `thing-orb_png?dye:${DYES[form - 1]}|sign:star`
}
