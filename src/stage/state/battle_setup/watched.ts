/** What is shown of a battle that another player's page has recorded: nothing in it is believed that she could have written. */
import type { Camp, LaunchRecord, PlayerInfo, SideInfo, StageInfo } from '#core/battle/record'
import { face_of } from '#social/state/face'
import { get_stage_row } from './stage'

/** With a short name and a portrait that the game has. Where she has none, her first fighter stands for her. */
function player_shown({ name, avatar, ...others }: PlayerInfo): PlayerInfo {
  const face = face_of({ name, avatar })
  return { ...others, ...(face.name && { name: face.name }), ...(avatar !== undefined && { avatar: face.avatar }) }
}

const side_shown = ({ player_info, player_infos, ...side }: SideInfo = {}): SideInfo => ({
  ...side,
  ...(player_info && { player_info: player_shown(player_info) }),
  ...(player_infos && { player_infos: Object.values(player_infos).map((player) => player_shown(Object(player))) }),
})

/** The record itself, and each of its further fights. */
const fight_shown = <Fight extends { zdinfo?: Partial<Record<Camp, SideInfo>> }>(fight: Fight): Fight => ({
  ...fight,
  ...(fight.zdinfo && { zdinfo: { 1: side_shown(fight.zdinfo[1]), 2: side_shown(fight.zdinfo[2]) } }),
})

/** Its rules are those by which it was fought; its words are those of the table. */
function stage_shown({ mode, stage_data }: LaunchRecord): LaunchRecord['stage_data'] {
  const { stage_info, stage_id = 0 } = stage_data ?? {}
  if (!stage_info) return stage_data
  const row: StageInfo = get_stage_row(mode, Number(stage_id)) ?? { name: '' }
  const { name, StageName, Boss_Farewell, battle_bubble } = row
  return { ...stage_data, stage_info: { ...stage_info, name, StageName, Boss_Farewell, battle_bubble } }
}

export function as_watched(record: LaunchRecord): LaunchRecord {
  const stage_data = stage_shown(record)
  return {
    ...fight_shown(record),
    ...(record.waves_info && { waves_info: record.waves_info.map(fight_shown) }),
    ...(stage_data && { stage_data }),
  }
}
