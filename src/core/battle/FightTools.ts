import { get_hero, get_hero_type, get_skill_group, get_skill_info } from './lookup'
import { cal_fight_power } from './power/fight_power'
import { cal_hero_prop } from './power/hero_attributes'
import type { Side } from './power/records'
import { get_team_info } from './power/side'
import { get_elf_supportlv_apis } from './power/sources/supports'
import { cal_elf_prop, get_ly_skills } from './power/spirit_attributes'

/** Units, their attributes and their power under one name, for views. */
export const FightTools = {
  get_hero,
  get_hero_type,
  get_skill_group,
  get_skill_info,
  get_ly_skills,
  get_elf_supportlv_apis,
  cal_hero_prop,
  cal_elf_prop,
  cal_fight_power,
  get_team_info,
  /** The side of the main lineup, made anew at each read. */
  get my_team_info(): Side {
    return get_team_info()
  },
}
