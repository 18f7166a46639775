/*
 * Feeds readers from many parts of the game with cells that hold a bare number where a text or
 * list may stand, and compares what they make of it. Small tables are laid anew before each case,
 * and cases that need no table pass a row of their own.
 */
import { beforeEach, expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { type BattleGem, get_gem_skills } from '#core/battle/gem_skills'
import { beast_bonds } from '#core/battle/power/sources/space'
import { chapter_of } from '#core/guide/steps'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { set_table } from '#core/tables/testing'
import { is_met } from '#palace/state/banquet'
import { powers } from '#pvp/state/god_stages'
import { get_battle_apis } from '#stage/state/battle_setup/waves'
import { task_of } from '#stage/state/stage_lines'
import { buildings_of } from '#team/state/cities/rules'
import { conditions_of } from '#team/state/fishing/rules'
import { may_make } from '#wardrobe/state/craft_rules'

// Clearing first keeps rows of one case, or of other content, out of the next.
beforeEach(() => {
  ApiTool.clear()
  set_table('ACTNIANPOINTADD', [])
  // The 900 points here are what the case of strength doubles: asked for 2, it expects [1800].
  set_table('ACTYSWJGSTAGE', [{ stage: 1, act_id: 511, point: 900, monster_id: 1154 }])
  set_table('ACTZUDUISTAGE', [{ id: 1, boss: 1, boss_id: 1104, monster_id: 1107, monster_information: 2 }])
  set_table('EQUIPGEM', [{ id: 40401, special_star: 3, special_att: 'cure#effect#0|5|0|0|0|0|0' }])
  // The bare 20 must come back as the text '20' in the needs of the bond.
  set_table('UNREALBEASTHL', [{ type: 1, value: 20, effect: 5 }])
})

// What is read is a function, so that it runs after beforeEach has laid the tables. Expected
// values are worked out earlier, while the cases are collected, and so cannot lean on those
// tables.
test.each<[what: string, read: () => unknown, expected: unknown]>([
  ['no task before a stage', () => task_of({ Stage_Unlock: 0 } as Row<'STAGE'>), undefined],
  ['a monster of a team’s stage', () => get_battle_apis(battle_mode.zudui, 1)[0], { monster2: 1107, monster3: 1107 }],
  ['a boss without company', () => get_battle_apis(battle_mode.swjg, 1, { act_id: 511 })[0], { monster1: 1154 }],
  ['how strong that one is', () => powers(ApiTool.getAPINode('ACTYSWJGSTAGE', { stage: 1 }), 2), [1800]],
  ['a city with one building', () => buildings_of({ building: 101 } as Row<'CITYMAP'>), [101]],
  [
    'a pond for everybody',
    () => conditions_of({ create_cond: 0, create_cond2: 0 }),
    conditions_of({ create_cond: '', create_cond2: '' }),
  ],
  ['a chapter of the guide', () => chapter_of({ jqid: 26 } as Row<'GUIDEINFO'>, 302), '26'],
  [
    'a recipe for everybody',
    () => may_make({ require: 0 } as Row<'CLOTHZHIZUO'>, {} as Parameters<typeof may_make>[1]),
    true,
  ],
  [
    'a banquet without a keepsake',
    () => is_met({ hero_id: 1, keepsake_star: 0 } as Row<'GARDENSJLOCK'>, { owns: () => true, star_of: () => 0 }),
    true,
  ],
  ['a gem of one level', () => get_gem_skills({ equip_gem: 40401, quality: 1 } as BattleGem).level, 3],
  ['a bond of beasts', () => beast_bonds({}, 1)[0], { needs: [['20', 0]] }],
])('a cell that holds a single number may be written as one: %s', (_, read, expected) => {
  const found = read()
  // Objects need only contain the fields named, so a wave may hold more than its monsters; plain
  // values and undefined must be identical.
  if (expected && typeof expected === 'object') expect(found).toMatchObject(expected)
  else expect(found).toBe(expected)
})
