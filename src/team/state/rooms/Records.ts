import { seal_for } from '#battle/state/seal'
import type { AttrObject } from '#core/battle/attr/keys'
import { cal_fight_power } from '#core/battle/power/fight_power'
import { cal_zudui_attr } from '#core/battle/power/own'
import { get_team_info } from '#core/battle/power/side'
import { total } from '#core/battle/power/sources/rules'
import { channel } from '#core/config/channel'
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { Main } from '#core/Main'
import { lingyao_team } from '#core/names/hero'
import type { Row } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { CAREER_SUIT, get_zdtype, type RoomMember } from '#stage/state/battle_setup/room_fighters'
import { assisting } from '#wardrobe/state/assist'
import { CAREER_ACT, variant_of } from '../challenge/variants'
import { bane_of, SIXTH_FORM, special_adds } from './adds'

const room = () => retrv('ActyTeamProxy')

/** Her awakening stars of a hero, of one form or of all together. */
export function awakening_stars(mid: number, form?: number): number {
  const forms = find_proxy('HeroProxy')?.get_hero_by_mid(mid)?.csjx ?? {}
  return form ? (forms[form]?.star ?? 0) : total(Object.values(forms), ({ star }) => star)
}

/** Her server, as players of others know it. */
function server_label(): string {
  const { serds, coop_sid, get_serd_name } = retrv('GameProxy')
  const name = get_serd_name()
  const id = (Number(Main.SER_ID) > 0 && Main.SER_ID) || Lang.st000
  if (channel.check_zhuanfu()) return name
  return serds?.[coop_sid ?? id]?.coop_name || `${id}-${name}`
}

/** What every record of hers says, in a room and in the careers' arena. */
function shown(zhanli: number): RoomMember {
  const player = retrv('GameProxy')
  return {
    uid: Main.USER_ID ?? 0,
    avatar: [player.user_avatar, player.user_txkuang],
    czhero: 0,
    zhanli,
    csjj: room().csjj_num,
    user_vip: player.user_vip,
    user_level: player.user_lv,
    noble_id: player.user_vipframe,
    grade_id: player.user_grade_id,
    sk_suit_id: retrv('ClothesProxy').use_sk_suit_id || (room().act_id === CAREER_ACT ? CAREER_SUIT : 0),
    aura: 0,
    sname: server_label(),
    union_name: retrv('UnionProxy').union_name || Lang.jz216,
    user_name: player.user_name,
  }
}

/** What she brings to a battle of heroes beside her hero. */
function companions(czhero: number): Row {
  const wardrobe = retrv('ClothesProxy')
  const heroes = retrv('HeroProxy')
  const beast = assisting(wardrobe.space_beast)
  const hallow = assisting(wardrobe.space_shengqi)
  return {
    spaceweapon: wardrobe.get_easy_spaceweapon_by_id(heroes.get_team_space_weapon(lingyao_team.zuduitz)),
    space_wing: wardrobe.space_wing.qianghua,
    zd_wing: wardrobe.team_wing.qianghua,
    spacebeast: beast,
    zdshengyu: wardrobe.zdshengyu,
    pet: assisting(wardrobe.pets),
    zf_xx: heroes.get_team_way(lingyao_team.zuduitz)?.way_id ?? 0,
    ld_star: awakening_stars(czhero, SIXTH_FORM),
    space_shengqi_tlv: wardrobe.get_shenqi_tlv(),
    space_shengqi_use: hallow ? [hallow.sacred_id, hallow.use_skin].filter(Boolean).join('_') : 0,
    ...(beast?.hl_advance && {
      space_beast: { unreal_beast_id: beast.unreal_beast_id, level: beast.level, hl_advance: beast.hl_advance },
    }),
  }
}

/** With what proves in the battles of that place that she has chosen herself. */
export const sealed = (member: RoomMember, place: string, since = 0): RoomMember => ({
  ...member,
  zd_info: { ...member.zd_info, seal: seal_for(`${place} ${since}`, since) },
})

/** Her own record, as rooms and the careers' arena show it to others. */
export class Records {
  /** Items that she brings to the room's battles, and to those of the arena: 1 for one battle, more for all. */
  item_chose: Record<string, number> = keyed()
  item_chose2: Record<string, number> = keyed()
  /** Her power with the room's lineup, as the server has it. */
  my_zl = 0

  /** The supply gift of the run is hers. */
  get supply_unlock(): number {
    return Number(room().has_supply(room().act_id))
  }

  /** The stage of her room; of no room yet, the first of the run. */
  get room_stage() {
    const stage = room().room_cd?.stage
    return ApiTool.getAPINode('ACTZUDUISTAGE', stage ? { id: stage } : { act_open_id: room().act_open_id })
  }

  get_room_member(mid: number): RoomMember {
    const { act_id, cur_room_id, room_cd, fangzhu_uid, cur_readystate } = room()
    const hero = retrv('HeroProxy').get_hero_by_mid(mid)
    const variant = variant_of(act_id)
    const boss = this.room_stage?.boss ?? 0
    const zhanli = this.my_zl || (hero ? cal_fight_power(hero, { team_info: get_team_info() }) : 0)
    const adds = cal_zudui_attr(zhanli, variant.kind)
    const owns_room = fangzhu_uid === Main.USER_ID
    return {
      ...shown(zhanli),
      teamid: cur_room_id,
      czhero: mid,
      use_skin: hero?.use_skin ?? 0,
      readystate: owns_room ? 1 : cur_readystate,
      zd_info: this.get_zdzd_info({ zdtype: get_zdtype(boss), czhero: mid, boss }),
      attr: Object.fromEntries(Lang.zdtz17.map((key: string) => [key, adds[key] ?? 0])),
      buji_libao: room().has_supply(act_id),
      ...(variant.act_id === CAREER_ACT
        ? { career_info: room().get_cur_career(), mount_info: room().get_cur_mount() }
        : { ld_star: awakening_stars(mid, SIXTH_FORM), liudao_sacred: hero?.liudao_sacred }),
      ...(owns_room && { fangzhu: { name: Main.USER_ID, stage: room_cd?.stage, zhaomu: room_cd?.zhaomu } }),
    }
  }

  /** For the careers' arena. */
  get_room_member2(): RoomMember {
    return {
      ...shown(this.my_zl),
      zd_info: this.get_zdzd_info({ zdtype: 'cmjj', czhero: 1, boss: 0 }),
      career_info: room().get_cur_career(),
      mount_info: room().get_cur_mount(),
    }
  }

  get_zdzd_info({ zdtype, czhero, boss }: { zdtype: 0 | 1 | 2 | 'cmjj'; czhero: number; boss: number }): Row {
    const player = retrv('GameProxy')
    const usual = {
      title_id: player.user_title,
      qpao: player.user_qpao,
      item_chose: zdtype === 'cmjj' ? this.item_chose2 : this.item_chose,
      jjyk_lv: player.get_jjyk_level(),
    }
    if (zdtype === 'cmjj') return usual
    if (zdtype === 2) return { ...usual, supply_unlock: this.supply_unlock }
    const bane = bane_of(boss)
    return {
      ...usual,
      ...companions(czhero),
      special_add: this.cal_zd_special_add(boss),
      ...(bane && { csstar: awakening_stars(bane) }),
    }
  }

  /** What her favoured pets, the beast that helps and the supply add against a boss. */
  cal_zd_special_add(boss: number): AttrObject {
    const { pets, space_beast } = retrv('ClothesProxy')
    const supplied = this.supply_unlock > 0
    return special_adds({ pets: Object.values(pets), beast: assisting(space_beast), supplied }, boss)
  }
}
