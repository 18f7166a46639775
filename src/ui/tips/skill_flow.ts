import { cal_hero_prop } from '#core/battle/power/hero_attributes'
import { get_skill_desc } from '#core/battle/skill_text'
import { retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'

/** Which skill, and whose. */
export interface SkillArgs {
  skill_id: number | string
  level?: number
  /** Of the keepsake whose skill it is. */
  keepsake_star?: number
  /** The player's hero, or what somebody else's adds to the ultimate. */
  hid?: number | string
  Esoteric?: number
}

const NAME = 0xffcb2e
/** By the kind of number. */
const NUMBERS: Record<number, number> = { 1: 0x78bffc, 2: 0x8fef69 }
const OTHERS = 0xfa7dea
const WHITE = 0xffffff
/** Skills of spirits begin here. */
const SPIRITS = 3_200_000
const SEVENTH = 7

const name_run = (text: string): TextRun => ({ text, style: { textColor: NAME } })

/** The description with its numbers in colours; `colours` instead of those of their kinds. */
function described(text: string, effects: string, level: number, skill_add = 0, colours?: readonly number[]) {
  const { desc, strS, modelS } = get_skill_desc(text, effects, level, { skill_add })
  const own = modelS.map((model) => NUMBERS[model] ?? OTHERS)
  return {
    runs: Tools.setStrColor(
      desc,
      strS,
      own.map((colour, slot) => colours?.[slot] ?? colour),
    ),
    colours: own,
  }
}

/** The skill that a keepsake has at a star, one for every two: nothing where the hero keeps the usual one. */
function of_keepsake(keepsake: Row<'KEEPSAKE'>, star: number): number | undefined {
  const skills = String(keepsake.skill).split('|').map(Number)
  return skills[Math.floor((star - 1) / 2)] ?? skills.at(-1)
}

/** What the hero's mastery adds to its ultimate. */
function mastery({ hid, Esoteric = 0 }: SkillArgs): number {
  const hero = hid ? retrv('HeroProxy').get_chero_info(hid) : undefined
  const own = hero ? (cal_hero_prop(hero)?.Esoteric ?? 0) : Esoteric
  return Math.max(0, own) / 10_000
}

function of_spirit(id: number, action: string, effects: string, level: number): TextRun[] {
  if (action === 'atk2') {
    const text = ApiTool.getAPINode('ELFACTIVE', { skill_id: id })?.text
    if (!text) return []
    const { desc, strS } = get_skill_desc(text, effects, level)
    return [{ text: '\n' }, ...Tools.setStrColor(desc, strS, [NAME]).map(white)]
  }
  const own = ApiTool.getAPINode('ELFSKILLEFFECT', { id })
  if (!own) return []
  const spirit = ApiTool.getAPINode('ELF', { elf_skill_id: id })
  const kind = spirit?.transfer ? 2 : spirit?.shine ? 1 : 0
  return [name_run(`\n${Lang.elfskill01[kind]}：`), ...described(own.desc, effects, level).runs]
}

const white = (run: TextRun): TextRun => ({ ...run, style: { textColor: WHITE, ...run.style } })

/** What a skill does, at its level; nothing for an unknown one. */
export function skill_flow(args: SkillArgs): TextRun[] {
  const { skill_id, level = 1, keepsake_star = 0 } = args
  const first = ApiTool.getAPINode('SKILLNEWGROUP', { skill_id })
  const keepsake = keepsake_star && first ? ApiTool.getAPINode('KEEPSAKE', { hero: first.CasterID }) : undefined
  const id = (keepsake && of_keepsake(keepsake, keepsake_star)) || skill_id
  const group = ApiTool.getAPINode('SKILLNEWGROUP', { skill_id: id }) ?? first
  const skill = ApiTool.getAPINode('SKILLNEW', { id })
  if (!group) return []
  if (!skill?.EffectParam)
    return [
      name_run(`${group.SC_name}\n`),
      { text: `${group.Description}\n${Tools.format_skill_desc(group, '', level)}` },
    ]
  const skill_add = skill.action_s === 'ult' ? mastery(args) : 0
  const { runs, colours } = described(group.Description, skill.EffectParam, level, skill_add)
  const seventh = keepsake && keepsake_star >= SEVENTH ? keepsake.detail_dec.split('#')[3]?.slice(2) : ''
  return [
    name_run(`${group.SC_name}：`),
    ...runs,
    ...(seventh && keepsake
      ? [{ text: `\n${Lang.xinwu101}` }, ...described(seventh, keepsake.star7_skill, level, 0, colours).runs]
      : []),
    ...(Number(id) > SPIRITS ? of_spirit(Number(id), skill.action_s, skill.EffectParam, level) : []),
  ]
}
