/*
 * Makes up battle records from a seed and plays them under the laws. A Robot takes its choices
 * from one stream of numbers, so a record depends on the seed, the loaded tables and the order of
 * the draws. playRandom hands such a record to lawful, while spoiledRecord puts junk into one and
 * leaves the judging to its caller. Loading the module also hooks addTriggers into 'side.set',
 * which carries the record's own triggers into the battle.
 */
import { attrAll } from '#core/battle/attr/keys'
import { battle_mode } from '#core/battle/battle_mode'
import { CARRIED } from '#core/battle/effect'
import { buff_type, role_type, skill_type } from '#core/battle/enums'
import type { Camp, LaunchRecord, RoleRecord, SideInfo, SkillRecord, TeamMap } from '#core/battle/record'
import { generator } from '#core/chance'
import { ApiTool } from '#core/tables/ApiTool'
import { conditionKeys } from '../sim/buffs/conditions'
import { addTrigger, get_triger_info } from '../sim/events'
import { effectNames, source } from '../sim/hooks'
import type { Battle } from '../sim/state'
import { loadContent } from './content'
import { type Course, lawful } from './laws'

/** Conditions whose values are more than numbers. */
const WORDED = [
  ...['doef:(sdamage#effect#5|50|0|0|0|0|0)', 'doef:fmclean', 'attadd:(2#10#1|1#50)', 'ef:shenweit', 'has:jianyi'],
  ...[
    'action:ult',
    'action:tojj',
    'tar:boss',
    'bufftype:debuff',
    'htalent:<=4',
    'concheck&no:shield',
    'valcheck&buffmul',
  ],
]
/** Skills with a class of their own, and those that they lean on. */
const SPECIAL = [17801, 17802, 18401, 8401, 8402]

/** A seeded player that tries everything: units and skills of the content, and effects that nobody wrote. */
class Robot {
  /**
   * The one source of chance here. A draw that is added, dropped or moved shifts those after it,
   * so a seed noted earlier then stands for another battle.
   */
  private readonly next: () => number

  constructor(seed: number) {
    this.next = generator(seed)
  }

  /**
   * A whole number from 0 to count - 1, for draws in [0, 1). Used as a condition it is false once
   * in count times: below(4) picks the second branch of a ternary in about one case of four.
   */
  below(count: number): number {
    return Math.floor(this.next() * count)
  }

  /**
   * An empty list gives undefined in spite of the cast, because below(0) is 0; spoil counts on
   * that.
   */
  pick<T>(list: readonly T[]): T {
    return list[this.below(list.length)] as T
  }

  /** Mostly of a usual size, sometimes odd. */
  number(): number {
    // The value 100 stands twice and so comes up in 2 of 13 draws.
    return this.pick([0, 1, 2, 5, 30, 100, 100, 300, 1000, -20, -100, 0.5, 1e6])
  }

  /**
   * One in four is taken from WORDED, the others are built on a known key. The whole list is built
   * before one entry is picked, so both inner draws are spent whichever form wins.
   */
  condition(): string {
    if (!this.below(4)) return this.pick(WORDED)
    const key = this.pick(conditionKeys())
    return this.pick([key, `${key}:1`, `${key}:${this.below(5)}`, `rnd${this.below(100)}`, 'byattr2&self'])
  }

  effect(): string {
    const name = this.pick([...effectNames(), ...attrAll])
    // This prefix takes a complete effect after it instead of a kind and a target. Each level
    // draws a new name, so the nesting ends as soon as another name comes up.
    if (`${name}#` === CARRIED) return CARRIED + this.effect()
    // An enum of numbers lists its values among its keys too; only the names may go into the text.
    const kind = this.pick(Object.keys(buff_type).filter((key) => Number.isNaN(Number(key)) && key !== 'notype'))
    const target = this.pick([
      '0',
      '0',
      '1',
      '2',
      '3',
      '4',
      '5',
      'atk',
      'randomhero',
      'skill_-1_2_random',
      'skill_1_1_min_f_hp',
    ])
    // About two in three effects carry no condition.
    const conditions = this.below(3) ? '' : `#${this.condition()}`
    const rounds = this.pick([0, 1, 2, 3, 999])
    // For example "AD#buff#0|30|1|100|0.5|2|0": name, kind and target are parted by "#", the
    // numbers after them by "|". A condition is put between the target and the first "|".
    return `${name}#${kind}#${target}${conditions}|${this.number()}|1|${this.number()}|0.5|${rounds}|0`
  }

  /**
   * One to three effects, joined by "$" as in EffectParam.
   */
  effects(): string {
    return Array.from({ length: 1 + this.below(3) }, () => this.effect()).join('$')
  }

  /**
   * Two in three are skills of the SKILLNEW table, given by id and level alone. The rest spell out
   * their own fields, under the id 900 + place, which differs within a member, or once in eight
   * under one of SPECIAL.
   */
  skill(place: number): SkillRecord {
    const skill_level = 1 + this.below(60)
    if (this.below(3)) return { skill_id: this.pick(ApiTool.getAPI('SKILLNEW')).id, skill_level }
    return {
      skill_id: this.below(8) ? 900 + place : this.pick(SPECIAL),
      skill_level,
      action_s: this.pick(['atk', 'atk2', 'ult', 'passive']),
      affectcamp: this.pick([-1, -1, 1]),
      aoenum: 1 + this.below(6),
      target: this.pick(['random', 'all', 'self', 'max_f_AD', 'min_f_hp']),
      CD: this.below(4),
      EffectParam: `${this.pick(['', 'damage#0|0|0|120|1|0|0$'])}${this.effects()}`,
    }
  }

  /**
   * The order of the spreads matters: the random attributes come first, so that HP, AD and the
   * other named fields below replace them. The level only scales these two: at 60, HP runs from
   * 100 to 12099 and AD from 0 to 1199.
   */
  member(): RoleRecord {
    const level = 1 + this.below(60)
    const attributes = Object.fromEntries(attrAll.map((key) => [key, this.below(4) ? 0 : this.below(20000)]))
    return {
      ...attributes,
      mid: this.pick(ApiTool.getAPI('HERO')).id,
      roletype: this.pick([role_type.hero, role_type.hero, role_type.monster, role_type.boss]),
      HP: 100 + this.below(200 * level),
      AD: this.below(20 * level),
      AttactSpeed: 80 + this.below(60),
      mp: this.below(1200),
      mayfly: { mayfly_mid: 104, level: this.below(80), tllv: this.below(200) },
      huashen: { id: this.pick([203, 212, 216]), level: 1, epitome_evil_attr: { AD: this.below(9), mpup: 50 } },
      body_level: this.below(31),
      assist_level: this.below(40),
      battle_soul: { [this.pick(ApiTool.getAPI('SOUL')).id]: this.below(60) },
      ...this.gear(),
      hp_prc: this.pick([100, 100, 100, 50, 0]),
      skill_list: Array.from({ length: 1 + this.below(5) }, (_, place) => this.skill(place)),
    }
  }

  /**
   * Each part is always present and only its numbers vary, so one member brings many sources of
   * effects into play together.
   */
  gear(): Partial<RoleRecord> {
    const gem = { type: 1 + this.below(5), quality: 4 + this.below(5), star: 1 + this.below(7) }
    const grown = { wings_level: this.below(70), stamp_level: this.below(30), j_inlay: { 50501: 1 } }
    const piece = (): object => ({ id: 1 + this.below(7), star: 1 + this.below(7), gz_star: this.below(20) })
    const form = {
      form: 1 + this.below(4),
      status: 1,
      star: 1 + this.below(7),
      skill1: this.below(1500),
      skill2: this.below(1500),
    }
    return {
      equip_gem: [{ ...gem, ...grown, equip_gem: this.pick(ApiTool.getAPI('EQUIPGEM')).id }],
      jq: piece(),
      zf: piece(),
      yq: { id: 60008, star: 1 + this.below(7), talent_star: this.below(6) },
      heirloom_skill: [{ type: 1 + this.below(3), shine: this.below(4), advance: this.below(7) }],
      noble: [{ noble: 46001 + this.below(6), level: this.below(600) }],
      rapt: [{ rapt_id: 1 + this.below(6), level: this.below(60) }],
      csjx: { [form.form]: form },
      csld: this.below(200),
      cstl: this.below(4),
      exceed_level: this.below(40),
      level_mount: this.below(40),
      level_river: this.below(40),
      mount_info: { id: 1, level: this.below(60) },
      yingwu: { yw_id: 1, level: this.below(900) },
      liudao_sacred: { hallows_id: 1, level: this.below(100) },
      ycfs: 701 + this.below(5),
    }
  }

  /**
   * One to six members under the keys "1", "2" and so on, or "-1", "-2" for the other side. Place
   * 1 is always filled, which addTriggers needs.
   */
  team(sign: 1 | -1): TeamMap {
    return Object.fromEntries(
      Array.from({ length: 1 + this.below(6) }, (_, place) => [String(sign * (place + 1)), this.member()]),
    )
  }

  /**
   * None to two. The last field overrides the hp_prc that member() drew, which could have been 0.
   */
  spirits(): RoleRecord[] {
    return Array.from({ length: this.below(3) }, () => ({ ...this.member(), hp_prc: 100 }))
  }

  /** Rules of a stage, as its table writes them. */
  rules(): string {
    // An undefined round vanishes in JSON.stringify, which leaves the rule without that field.
    const round = this.pick([undefined, 2, [1, 3], 'per2', 'odd', '>=3'])
    const summon = {
      summon: this.pick(['add_soldier_zd', 'add_xbzt', 'mogudajun']),
      target: -1,
      value: '9056#3',
      round,
    }
    const rule = { target: [this.pick([1, -1])], effect: this.effects(), round }
    // Two in three stages have no rule. The rule and the summon are both built by now, so their
    // draws are spent even then.
    return this.below(3) ? '' : JSON.stringify({ 1: this.below(3) ? rule : summon })
  }

  /**
   * One in four sides also brings a team of assistants, with negative ids whichever side it
   * belongs to.
   */
  info(): SideInfo {
    return {
      zl: this.below(1e6),
      dqlv: this.below(3),
      unionjx: { 9: this.below(3) },
      ...Object.fromEntries(['diemian', 'ssww', 'mianctrl', 'miandbf'].map((key) => [key, this.below(2)])),
      shengyu: { advance: this.below(2) },
      zhenfa_jjie: [{ en_id: 1 + this.below(4), en_level: 1 + this.below(9) }],
      artifact_info: { 1: { artifact_id: 1 + this.below(4), level: 1 + this.below(9) } },
      space_shengqi: { sacred_id: 1, level: 1 + this.below(9) },
      space_shengqi_txx: 3,
      battleCloth: {
        suit_id: this.pick([1, 7, 8]),
        level: this.below(60),
        huoxin_level: this.below(40),
        mask_id: 7001,
      },
      mask_star: this.below(6),
      fchao_sklv: this.below(30),
      fchao_star: this.below(9),
      gj_info: { gj_level: this.below(99), morale_lv: this.below(30), evil: this.below(4) },
      star_map_practice_level: this.below(3),
      jht_data: { level: this.below(60), hp: this.below(90_000), skill: { [1 + this.below(6)]: this.below(4) } },
      hj_arr: [{ id: 1 + this.below(2), star: 1 + this.below(3), awake_num: this.below(3) }],
      way_data: { way_id: this.pick([0, 62001, 65001]), level: this.below(60), zhenjue_level: this.below(400) },
      guard: {
        id: this.pick([1, 4, 9]),
        star: this.below(8),
        huanhua_info: { huanhua_id: 1 + this.below(2) },
        equips: [{ equip_id: 1 + this.below(5), advance: this.below(7) }],
      },
      space_skill: { [`${this.pick([1001, 1005])}_1`]: this.below(90), '1002_2': 1, '1002_3': 1 },
      space_wing: this.below(90),
      space_beast: { unreal_beast_id: 1 + this.below(2), level: this.below(90) },
      pet: { id: 1001 + this.below(4), level: this.below(60) },
      space_hero: { hero_id: this.pick([138, 104]) },
      fruit_info: [{ fruit_id: 1 + this.below(3), fruit_level: this.below(60), refining: this.below(40) }],
      hl_info: { 1: { level: this.below(90), tstar: this.below(9) }, 2: { level: this.below(90), tstar: 1 } },
      tb_info: this.below(4) ? [] : [{ assist_team_id: 1, level: 1 + this.below(3), herodata: this.team(-1) }],
      spaceWeaponData: [{ level: this.below(130) }],
    }
  }

  /**
   * Modes are filtered by type because an enum of numbers yields its names as values too. The
   * first wave is one object, shared by hero_data and monster_info; structuredClone keeps that
   * sharing, so a fault in the one shows in the other.
   */
  record(startTime: number): LaunchRecord {
    const modes = Object.values(battle_mode).filter((mode): mode is battle_mode => typeof mode === 'number')
    const monsters = { 1: this.team(-1), 2: this.team(-1) }
    return {
      mode: this.pick([battle_mode.fuben, battle_mode.jjc, this.pick(modes)]),
      startTime,
      hero_data: { 1: this.team(1), 2: monsters[1] },
      yao_data: { 1: this.spirits(), 2: this.spirits() },
      monster_info: this.below(2) ? monsters : { 1: monsters[1] },
      stage_data: { stage_id: this.below(1000), stage_info: { name: '', effect: this.rules() } },
      zdinfo: { 1: this.info(), 2: this.info() },
      triggers: Array.from({ length: this.below(6) }, () => this.trigger()),
    }
  }

  /** Puts junk somewhere into a record, as a broken or hostile client would. */
  spoil(record: unknown): void {
    // Walks down from the root by random keys. An inner object is entered seven times in eight and
    // otherwise replaced whole; a plain value is always replaced.
    let at = record as Record<string, unknown>
    for (;;) {
      const key = this.pick(Object.keys(at))
      // An empty object or list has no key to pick, so the walk ends without a change.
      if (key === undefined) return
      const inner = at[key]
      if (typeof inner === 'object' && inner !== null && this.below(8)) at = inner as Record<string, unknown>
      else {
        // The {} and [] of JUNK are shared between records, but spoil never fills them: a later
        // walk that enters one finds no key.
        at[key] = this.pick(JUNK)
        return
      }
    }
  }

  /**
   * The spec holds three numbers, such as "5|-1|2", which get_triger_info takes apart in
   * addTriggers.
   */
  trigger(): RobotTrigger {
    const spec = `${1 + this.below(16)}|${this.pick([-1, 0, 1, 1001])}|${1 + this.below(3)}`
    return { camp: this.pick([1, 2]), spec, buff: this.effects(), galiv: this.below(100) }
  }
}

/**
 * The last entry repeats an effect of 22 characters 500 times, which makes a text of 11000.
 */
const JUNK = [null, true, 'x', '', {}, [], -1, 0.1, 65, 1e9, 1e17, 1e300, -1e300, 'AD#buff#0|1|0|0|0|9|0$'.repeat(500)]

/**
 * Travels in the record's triggers field and is cast back to this type in addTriggers, so the two
 * must agree.
 */
interface RobotTrigger {
  camp: Camp
  spec: string
  buff: string
  galiv: number
}

/** Equipment registers triggers; the robot brings its own. */
function addTriggers(b: Battle, camp: Camp): void {
  // Records that the robot did not make may lack triggers. The camp is compared so that a call for
  // one side leaves the other side's triggers alone.
  for (const { spec, buff, galiv, camp: own } of (b.rec.triggers ?? []) as RobotTrigger[]) {
    if (own !== camp) continue
    // The first member of the side owns the trigger; team() always makes one.
    const hero_id = own === 1 ? 1 : -1
    const { count, ...waits } = get_triger_info(hero_id, spec)
    const EventSkill = { hero_id, skill_id: 1, skill_level: 1, skill_type: skill_type.gem }
    addTrigger(b, {
      ...waits,
      Counter2: count,
      action: [{ buff, galiv }],
      EventPlayer: hero_id,
      EventSkill,
    })
  }
}
// Takes effect on import, for all battles of the process; where a record has no triggers, it adds
// nothing.
source({ 'side.set': [999, addTriggers] })

export function randomRecord(seed: number): LaunchRecord {
  // Tables first: the robot picks ids from them, and an empty table would give it nothing to pick.
  loadContent()
  return new Robot(seed).record(seed)
}

/** A random record with a few faults. */
export function spoiledRecord(seed: number): unknown {
  loadContent()
  const robot = new Robot(seed)
  // The triggers are left out, so no fault can land in them and addTriggers has nothing to read.
  const { triggers: _own, ...record } = structuredClone(robot.record(seed))
  // One to three attempts; fewer faults may result, as a walk can end in an empty object.
  for (let faults = 1 + robot.below(3); faults > 0; faults--) robot.spoil(record)
  return record
}

/** Plays the random battle of a seed under all laws; what it throws names the seed. */
export function playRandom(seed: number, course: Course = { every: 25 }): Battle {
  try {
    return lawful(randomRecord(seed), course)
  } catch (error) {
    // The stack goes into the message, so the law that broke is still told beside the command that
    // plays this seed again.
    throw new Error(`npm run battle robot ${seed}\n${(error as Error).stack}`)
  }
}
