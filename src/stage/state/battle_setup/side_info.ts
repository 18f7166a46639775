import { battle_mode } from '#core/battle/battle_mode'
import { check_pvp } from '#core/battle/modes'
import { guardian_talent_row } from '#core/battle/power/sources/guardians'
import { all_of, total } from '#core/battle/power/sources/rules'
import { get_beast_hl } from '#core/battle/power/sources/space'
import { get_jqhl_info } from '#core/battle/power/sources/worn_gear'
import type { SideInfo } from '#core/battle/record'
import { find_proxy } from '#core/facade/proxies'
import type { Row } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { awakened, in_use } from '#hero/state/gear/team_gear'
import { ARMED } from '../guardians/lines'
import { fields_of, forms_of, type TeamInfo } from './teams'

/** Growth data of a team that battle rules read by the same names. */
const COPIED = [
  ...['all_way_info', 'battleCloth', 'fruit_info', 'gj_info', 'shengyu', 'dqlv', 'unionjx', 'space_skilljj'],
  ...['hjjy_info', 'huizhang_lv', 'jjyk_lv', 'mask_star', 'artifact_info', 'space_scene_id', 'zhenfa_jjie'],
  ...['spaceWeaponData', 'teyin', 'tower_stage'],
]
const STAR_TOWER: readonly battle_mode[] = [battle_mode.tower, battle_mode.towerjj]
/** The hero whose awakening feeds the hive. */
const HIVE_KEEPER = 338
/** A side with one weapon carries it in every wave. */
const MOST_WAVES = 5

const rows = all_of<Row>
const assisting = (list?: readonly Row[]): Row | undefined =>
  rows(list).find(({ is_assist }) => Number(is_assist) === 1)
const by_key = (list: readonly Row[], key: string): Row => Object.fromEntries(list.map((each) => [each[key], each]))
const count_in = (list: readonly Row[] | undefined, field: string, mark: string): number =>
  total(
    rows(list),
    (each) =>
      String(each[field] ?? '')
        .split(mark)
        .filter(Boolean).length,
  )

function hive(team: TeamInfo): SideInfo {
  const forms = forms_of(team, HIVE_KEEPER).filter(({ star }) => star > 0)
  return {
    fchao_sklv: team.fchao_info?.sk_lv,
    fchao_star: total(forms, ({ star }) => star),
    fchao_jie: Math.max(0, ...forms.map(({ form }) => form)),
  }
}

function arms(team: TeamInfo, id: number): Row {
  const forms = rows(team.beastHuanhuaData)
  const worn = assisting(forms)
  return {
    huanhua_info: worn && {
      ...worn,
      tlv: total(forms, ({ level }) => Number(level)),
      yhnum: count_in(forms, 'unlock_yihua', '#'),
    },
    equips: rows(team.beast_eqiup_infos).filter(({ beast_id }) => Number(beast_id) === id),
  }
}

function guardians(team: TeamInfo): SideInfo {
  const clothes_of = ({ id }: Row) =>
    rows(team.beast_cloth_info).filter(({ beast_id }) => Number(beast_id) === Number(id))
  const all = rows(team.guard_info).map((beast) => ({ ...beast, cloth_num: clothes_of(beast).length }))
  const guard = assisting(all)
  if (!guard) return all.length ? { guard_info: by_key(all, 'id') } : {}
  const id = Number(guard.id)
  const clothes = clothes_of(guard)
  return {
    guard_info: by_key(all, 'id'),
    guard: {
      ...guard,
      battle_add: guardian_talent_row(id, Number(guard.talent_star))?.battle_add,
      cloth_dress: find_proxy('TempleProxy')?.get_cloth_str(clothes),
      cloth_info: by_key(clothes, 'cloth_id'),
      ...(Number(ApiTool.getAPINode('GUARD', { id })?.Talent) >= ARMED && arms(team, id)),
    },
  }
}

const joint_gear = (team: TeamInfo): Row[] =>
  in_use(team.hj_arr).map((piece) => ({ ...piece, awake_num: awakened(piece.id, team) }))

function awakening_stars(team: TeamInfo): number {
  const units = team.csjx ? Object.keys(team.csjx).map(Number) : (team.add_mid ?? []).map(({ mid }) => mid)
  return total(units, (mid) => total(forms_of(team, mid), ({ star }) => star))
}

/** The team-wide part of a side, the player's or an opponent's. A system that the team lacks is left out. */
export function team2zd(team: TeamInfo, mode: battle_mode): SideInfo {
  const pet = assisting(rows(team.pet_infos))
  return {
    ...(team.spaceweapon && { spaceWeaponData: Array(MOST_WAVES).fill(team.spaceweapon) }),
    ...fields_of(team, COPIED),
    ...hive(team),
    ...guardians(team),
    way_data: team.way_info,
    hj_arr: team.hj_arr && joint_gear(team),
    jqhl: team.jq_infos && get_jqhl_info(team.jq_infos),
    pet: pet && { ...pet, id: pet.pet_id },
    pettlv: total(rows(team.pet_infos), ({ level }) => Number(level)),
    space_beast: assisting(rows(team.space_beast)),
    hl_info: team.space_beast && get_beast_hl(team.space_beast),
    space_hero: assisting(rows(team.unrealHeroData)),
    space_shengqi: assisting(rows(team.space_shengqi)),
    space_shengqi_txx: count_in(rows(team.space_shengqi), 'skin', '|'),
    ...(!check_pvp(mode) && { csstarall: awakening_stars(team) }),
    ...(STAR_TOWER.includes(mode) && fields_of(team, ['star_map_practice_level'])),
  }
}
