/** The fighters of a team room: each member's hero is made of her power and her choices. */
import { type AttrObject, attrAll } from '#core/battle/attr/keys'
import { cal_fd_sx, getatt } from '#core/battle/attr/strings'
import { role_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { get_hero_type, get_skill_group, get_skill_info } from '#core/battle/lookup'
import { add_to } from '#core/battle/power/sources/rules'
import { group_battle_add } from '#core/battle/power/sources/space'
import type { MemberRecord, RoleRecord, SkillRecord } from '#core/battle/record'
import { room_setting } from '#core/battle/room_settings'
import type { Num, Row } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool, type Row as TableRow } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { levels } from '#core/tools/levels'
import { no_attributes, skill } from './event_fighters'
import { fields_of } from './teams'

/** What a member has chosen for the battle. */
interface Choices extends Row {
  /** Counts by item id. */
  item_chose?: Record<number, number>
  special_add?: AttrObject
  supply_unlock?: number
  csstar?: number
}

export interface RoomMember extends Row {
  uid: Num
  /** The unit of her hero. */
  czhero: number
  zhanli: number
  csjj?: number
  career_info?: { id: number; level: number }
  zd_info?: Choices
}

type Stage = Pick<TableRow<'ACTZUDUISTAGE'>, 'id' | 'boss' | 'act_open_id'>

/** Boss types above the first are fought by heroes of the six paths, above the second by careers. */
const SIX_PATHS = 1000
const CAREERS = 2000

export const get_zdtype = (boss: number): 0 | 1 | 2 => (boss > CAREERS ? 2 : boss > SIX_PATHS ? 1 : 0)
export const brings = ({ zd_info }: RoomMember, item: OZ_ITEM): boolean => Number(zd_info?.item_chose?.[item]) > 0
const numbers = (text: string): number[] => text.split('#').map(Number)

export function member_info(member: RoomMember): Row {
  const { uid, czhero: mid, user_name: name, user_level: level, user_vip: vip, zhanli: zl, zd_info = {} } = member
  return {
    user_id: Number(uid),
    mid,
    name,
    level,
    vip,
    zl,
    ...fields_of({ ...zd_info, ...member }, ['avatar', 'title_id', 'qpao', 'noble_id', 'grade_id', 'jjyk_lv', 'seal']),
  }
}

/** What each awakening star of one hero adds to against a boss of this type. The first boss has lists of attributes. */
const STAR_GIFTS: Record<number, string> = { 3: 'Poison', 6: 'LUCKY', 10: 'mengzhuo', 12: 'zdsdmg' }
/** Against the first boss, from so many stars and after so many battles, they add divine damage too. */
const DIVINE_STARS = 15
const DIVINE_AFTER = 7

/** What so many awakening stars of the hero whom its boss dreads give in a stage. More than a list has are worth its last. */
export function gift_of_stars({ id, boss }: Pick<Stage, 'id' | 'boss'>, stars: number): AttrObject {
  const entry = (list: string, place: number) => {
    const gifts = room_setting(`zudui${boss}_${list}`).split('#')
    return gifts[Math.min(place, gifts.length - 1)]
  }
  const gift = entry('cs', stars - 1)
  const key = STAR_GIFTS[boss]
  if (!gift) return {}
  if (boss !== 1) return key ? { [key]: Number(gift) } : {}
  const adds = gift.split('$').map((pair) => pair.split('|').map(Number))
  const divine = id % 100 > DIVINE_AFTER && entry('cs1', stars - DIVINE_STARS)
  return {
    ...Object.fromEntries(adds.map(([place = 0, value]) => [attrAll[place], value])),
    ...(divine && { zdsdmg: Number(divine) }),
  }
}

/** The unit whose skills those of a hero look like, by its type. */
const MODELS = [0, 2203, 2205, 2204]

function room_skills({ act_open_id, boss }: Stage, hero_id: number): SkillRecord[] {
  const type = get_hero_type(hero_id)
  const find = (key: object) => ApiTool.getAPINode('ACTZUDUITYPE', key)
  const row = find({ act_open_id, hero_id }) ?? find({ act_open_id, type }) ?? find({ type })
  return (row ? String(row.skill_id).split('|').map(Number) : []).map((id) => {
    if (get_zdtype(boss)) return skill(id, { skill_name: Lang.ldteam06[hero_id] })
    const model = 100 * (MODELS[type] ?? 0) + (id % 100)
    return skill(id, {
      point_eff: get_skill_info(model)?.act,
      skill_name: (get_skill_group(id) ?? get_skill_group(model))?.SC_name,
    })
  })
}

/** The hero of the member in the seat `nhid`; `zfnum` members have brought the formation. */
export function cal_zudui_hero(member: RoomMember, nhid: number, stage: Stage, zfnum: number): MemberRecord {
  const { czhero: mid, zd_info: chosen = {} } = member
  const { csstar = 0, zd_wing = 0, item_chose = {}, ld_star } = chosen
  const six_paths = get_zdtype(stage.boss) === 1
  const sums = no_attributes()
  const adds = [
    group_battle_add(member.zhanli, six_paths ? 1 : 0),
    gift_of_stars(stage, csstar),
    getatt(brings(member, OZ_ITEM.qzsm) ? fconfig.zditem2 : ''),
    ...room_setting('zudui_hzsf')
      .split('$')
      .slice(0, zfnum)
      .map((text) => getatt(text)),
    chosen.special_add,
  ]
  for (const add of adds) add_to(sums, add)
  const skin = (six_paths && ApiTool.getAPINode('SKIN', { hero_id: mid, type: 4 })?.id) || member.use_skin || 0
  return {
    mp: 0,
    hp_prc: 100,
    skill_gailv: 25,
    ...sums,
    mid,
    nhid,
    zd_wing,
    item_chose,
    roletype: role_type.hero,
    skill_list: room_skills(stage, mid),
    use_skin: skin,
    battle_skin: skin,
    zd_spacebeast: chosen.space_beast,
    space_shengqi_tlv: chosen.space_shengqi_tlv,
    space_shengqi_use: chosen.space_shengqi_use,
    ...(six_paths && { liudao_sacred: member.liudao_sacred, xltype: mid }),
    csjx: ld_star ? { 4: { form: 4, star: ld_star } } : null,
  }
}

/** The member herself in her costume, behind her hero. */
export function cal_zudui_space({ sk_suit_id = 1, aura, zd_info = {} }: RoomMember, nhid: number): RoleRecord {
  const { space_skill, space_wing = 0, spaceweapon: weapon, pet, zdshengyu } = zd_info
  return {
    ...no_attributes(),
    HP: 1,
    hp_prc: 100,
    mid: sk_suit_id,
    nhid,
    roletype: role_type.skcloth,
    skill_list: [],
    aura,
    space_skill,
    wing: space_wing,
    pet,
    zdshengyu,
    skin_data: { type: role_type.skcloth, use_skin: sk_suit_id, weapon },
  }
}

/** What a career wears whose player has no suit of space. */
export const CAREER_SUIT = 1006

const ENERGY_A_ROUND = 20
const HEALER = 3
/** Every career strikes, a healer in her own way, and every one can guard. */
const STRIKE = 10
const HEALERS_STRIKE = 11
const GUARD = 12

export function cal_zdcm_hero(member: RoomMember, nhid: number): RoleRecord {
  const { zhanli: zl, csjj, sk_suit_id, mount_info, career_info = { id: 1, level: 1 }, zd_info = {} } = member
  const { id: career, level } = career_info
  const { item_chose, supply_unlock, special_add, spaceweapon } = zd_info
  const [more_hp = 0, energy = 0] = brings(member, OZ_ITEM.nlph) ? numbers(room_setting('act_zudui_cmwd3')) : []
  const [AD = 0, HP = 0] = supply_unlock ? numbers(room_setting('act_zudui_cmwd2')) : []
  const rows = ApiTool.getAPINodes('CMWDLEVEL', { type: career }) ?? []
  const sums = group_battle_add(zl, 2)
  for (const add of [{ AD, HP: HP + more_hp }, cal_fd_sx(rows, level, 'add1', { lvkey: 'level' }), special_add])
    add_to(sums, add)
  const earned = levels.get_api(rows, level)?.space_weapon_id
  const kind = earned ? ApiTool.getAPINode('SPACEWEAPON', { id: earned }) : undefined
  const weapon = earned ? { id: earned, type: kind?.type, level: kind?.level, star: 0, enchant: 0 } : spaceweapon
  const own = (ApiTool.getAPINodes('CMWDTYPE', { type: career }) ?? []).map(({ id }) => id)
  return {
    hp_prc: 100,
    ...sums,
    mid: career,
    nhid,
    level,
    item_chose,
    mount_info,
    supply: supply_unlock,
    roletype: role_type.hero,
    mpget_info: { round: ENERGY_A_ROUND + energy },
    show_info: { supply_unlock, csjj, zl, career_info },
    skill_list: [...own, career === HEALER ? HEALERS_STRIKE : STRIKE, GUARD].map((id) =>
      skill(id, { skill_level: level }),
    ),
    skin_data: { type: role_type.skcloth, use_skin: sk_suit_id || CAREER_SUIT, weapon, mount_id: mount_info?.id ?? 0 },
  }
}
