/*
 * Describes the fusion screen's demo states by replaying taps on it, so that each alert opens from
 * the screen's own data.
 */
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import { menagerie } from '#dev/server/spirits'
import type { States } from '#engine/skin/States'

const fusion = (...taps: string[]) =>
  member('LYaoMixScreen', { who: 'old1', ...(taps.length && { walk: (game: Game) => game.tap(...taps) }) })

/**
 * The taps run in order: two spirits have to be chosen before a button can open its alert.
 */
export const states: States = {
  usual: fusion(),
  pair: fusion('elf_list.6', 'elf_list.7'),
  preview: fusion('elf_list.6', 'elf_list.7', 'beside_b'),
  asked: fusion('elf_list.6', 'elf_list.7', 'ok_b'),
  result: member('LYaoMixScreen', {
    who: 'old1',
    async walk(game) {
      await game.tap('elf_list.6', 'elf_list.7', 'ok_b', 'LYaoMixAlert.ok_b')
      await game.pass(5000)
    },
  }),
  nobody: member('LYaoMixScreen', {
    // With no spirits owned, the screen shows its note for an empty list.
    prepare: ({ player }) => Object.assign(menagerie(player), { all: [], teams: {} }),
  }),
  craft: fusion('tab_ui > 制书'),
  special: fusion('tab_ui > 制书', 'kind_ui > 专属'),
  all: fusion('tab_ui > 制书', 'beside_b'),
}
