import { get_elf } from '#core/battle/lookup'
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed, renewed } from '#core/keyed'
import { oz_log } from '#core/log'
import { type Id, Main } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { is_being_chosen } from '#hero/state/lineups'
import { type ElfRecord, ids_of, new_spirit, type SentSpirit } from './record'

/** Kinds of achievements. */
const NEW_KIND = 75
const SHINING = 76
const ANY = 77
const CODEX = 4
const FUND = 6

export const achieve = (type: number): void => fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { type, num: 1 })

/** Makes a change, and shows what it has done to the main lineup's power. */
export function with_power_tip(change: () => void): void {
  const heroes = retrv('HeroProxy')
  const before = heroes.teamzl
  change()
  const now = heroes.teamzl
  if (now !== before) oz_log(`zl ${before} ${now}`)
  heroes.check_zl_tishi(before, now)
}

function enter_in_codex(kind: number): void {
  const hall = find_proxy('CangJingGeProxy')
  if (!hall?.elf_tujian || hall.elf_tujian[kind]) return
  hall.last_elf_id = kind
  hall.elf_tujian[kind] = { gid: kind }
  hall.cal_tujian_tishi([CODEX])
  achieve(NEW_KIND)
}

/** The spirits that she owns. */
export class Spirits {
  lingyaos: Record<string, ElfRecord> = keyed()
  /** They come after the home screen has opened. */
  loaded = false
  /** Does she still want to be asked before a re-roll? */
  cl_tips = true
  /** Kind > how many she has gained since the page was loaded. */
  week_catched: Record<string, number> = keyed()
  /** How often she has bought places. */
  elf_extend_num = 0
  /** What the lineup learnt in the last stage. */
  elf_exp_add: readonly { id: number; add: number; exp: number; level: number }[] = []

  #current = 0

  init_lingyao({ data, tips, team_data = [] }: Replies['SC_LINGYAO_INFO']): void {
    if (!data) return
    fronts.cs_data({ t: OZ_NETS.CS_YAOQI_INIT })
    const all = data.map(new_spirit).map((spirit) => renewed(this.lingyaos[spirit.id], spirit))
    this.lingyaos = keyed(Object.fromEntries(all.map((spirit) => [spirit.id, spirit])))
    for (const host of all) {
      host.assist_id = host.assist_id.filter((id) => this.lingyaos[id])
      for (const id of host.assist_id) this.update_elf({ id, assist_to: host.id })
    }
    this.cl_tips = !tips
    for (const { team_id = 0, team } of team_data)
      if (!is_being_chosen(team_id)) retrv('LingYaoProxy').teams[Number(team_id)] = ids_of(team)
    this.loaded = true
    retrv('HeroProxy').init_main_2101()
  }

  add_new_lingyao(data: Partial<SentSpirit> | undefined): void {
    if (!data?.id) return
    const { sell, talent_star, name, assist_id, elf_weapon_id, ...brought } = data
    const spirit = new_spirit({ ...brought, user_id: Main.USER_ID })
    this.lingyaos[spirit.id] = spirit
    this.week_catched[spirit.mid] = (this.week_catched[spirit.mid] ?? 0) + 1
    enter_in_codex(spirit.mid)
    achieve(ANY)
    if (get_elf(spirit.mid)?.shine) achieve(SHINING)
    retrv('Acty2Proxy').set_jijin_jindu(FUND, 1)
  }

  get_elf_by_id(id: Id): ElfRecord | undefined {
    return this.lingyaos[Number(id)]
  }

  /** The oldest of its kind. */
  get_elf_by_mid(mid: Id): ElfRecord | undefined {
    return Object.values(this.lingyaos).find((spirit) => spirit.mid === Number(mid))
  }

  /** Fields without a value stay as they are. */
  update_elf({ id, ...fields }: Partial<Omit<ElfRecord, 'id'>> & { id: Id }): ElfRecord | undefined {
    const spirit = this.get_elf_by_id(id)
    const given = Object.entries(fields).filter(([, value]) => value !== undefined)
    return spirit && Object.assign(spirit, Object.fromEntries(given))
  }

  /** It also leaves its lineups, its host and its assistants. */
  delete_elf(gone: Id): void {
    const id = Number(gone)
    const { teams } = retrv('LingYaoProxy')
    delete this.lingyaos[id]
    for (const [team, ids] of Object.entries(teams)) teams[team] = ids.filter((other) => other !== id)
    for (const spirit of Object.values(this.lingyaos)) {
      spirit.assist_id = spirit.assist_id.filter((other) => other !== id)
      if (spirit.assist_to === id) spirit.assist_to = 0
    }
  }

  /** A stage is settled. */
  share_exp(gains: Spirits['elf_exp_add'] = []): void {
    this.elf_exp_add = gains
    for (const { id, exp, level } of gains) this.update_elf({ id, exp, level })
  }

  get_all_lingyao_num(): number {
    return Object.keys(this.lingyaos).length
  }

  get_extend_ly_num(): number {
    const bought = ApiTool.getAPI('ELFLIMITBUY').filter(({ id }) => id <= this.elf_extend_num)
    return bought.reduce((places, { add }) => places + add, 0)
  }

  /** Tells her when she has none. */
  check_have_lyao(tell = true): boolean {
    const any = this.get_all_lingyao_num() > 0
    if (!any && tell) fronts.float(Lang.spirits_none)
    return any
  }

  /** The spirit that the training screens show. */
  set_chid(id: Id): void {
    this.#current = Number(id)
  }
  get_celf_info(id: Id = this.#current): ElfRecord | undefined {
    return this.get_elf_by_id(id)
  }
}
