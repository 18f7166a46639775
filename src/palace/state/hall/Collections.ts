import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { error_code } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { pictures } from '#core/tools/pictures'
import {
  codex_kind,
  codex_news,
  customs,
  type Entry,
  OWNED,
  type Progress,
  percent,
  read_type,
  tally,
  UNKNOWN,
} from './codex'

type Field = 'feizi_tujian_info' | 'nation_tujian_info' | 'cloth_tujian_info' | 'elf_tujian_info' | 'sysfz_tujian'

interface Category {
  /** Where its progress is kept, by group. Heirlooms are counted by their own feature. */
  field: Field
  entries(hall: Collections): Entry[]
  /** What has been looked at is remembered so, and this dot is lit while something has not. */
  read?: { type: read_type; dot: string }
}

const state = (owned: unknown): number => (owned ? OWNED : UNKNOWN)

const CATEGORIES: { readonly [kind in codex_kind]?: Category } = {
  [codex_kind.blood_lines]: {
    field: 'feizi_tujian_info',
    entries: (hall) =>
      ApiTool.getAPI('LIHUI').map(({ lihui_id: id, whq_id: group }) => ({ id, group, state: hall.standing(id) })),
    read: { type: read_type.portraits, dot: 'palace_cjg_xm' },
  },
  [codex_kind.nations]: {
    field: 'nation_tujian_info',
    entries: (hall) => customs((nation) => hall.nation_tujian[nation]?.num ?? 0),
    read: { type: read_type.customs, dot: 'palace_cjg_lg' },
  },
  [codex_kind.clothes]: {
    field: 'cloth_tujian_info',
    entries: (hall) =>
      ApiTool.getAPI('CLOTH').map(({ id, type: group }) => ({ id, group, state: state(hall.cloth_tujian?.[id]) })),
  },
  [codex_kind.spirits]: {
    field: 'elf_tujian_info',
    entries: (hall) =>
      ApiTool.getAPI('ELF').map(({ id, Talent: group }) => ({ id, group, state: state(hall.elf_tujian?.[id]) })),
    read: { type: read_type.spirits, dot: 'palace_cjg_ly' },
  },
  [codex_kind.consorts]: {
    field: 'sysfz_tujian',
    entries: (hall) =>
      ApiTool.getAPI('SYSFZINFO').map(({ id, type: group }) => ({ id, group, state: hall.standing(id) })),
    read: { type: read_type.portraits, dot: 'palace_cjg_xw' },
  },
}

const LOADED = [1, 2, 3, 4, 5] as const
const AFTER_READING = [1, 2, 4, 5] as const

/** What she has collected, and how much of all there is. */
export class Collections {
  /** Everybody who is or was hers, by portrait; the game's own consorts by their number. */
  feizi_tujian: { avatar: number; state: number }[] = []
  cloth_tujian: Record<string, { cloth_id: number; type: number }> | undefined = undefined
  elf_tujian: Record<string, { gid: number }> | undefined = undefined
  nation_tujian = keyed<{ nation_id: number; num: number }>()
  last_elf_id = 0

  feizi_tujian_info = keyed<Progress>()
  nation_tujian_info = keyed<Progress>()
  cloth_tujian_info = keyed<Progress>()
  elf_tujian_info = keyed<Progress>()
  sysfz_tujian = keyed<Progress>()
  /** By kind of treasure. */
  bj_tujian_info = keyed<{ jindu: number }>()

  /** What she has looked at, by `read_type`, and what the server still has to hear of. */
  tujian_record = keyed<number[]>()
  xuetong_read = keyed<number[]>()

  #loaded = false

  init_tujian(reply: Replies['SC_TUJIAN_INFO']): void {
    const { all_tujian, all_clothes, goblin_data, allNationData, all_record } = reply
    if (!all_tujian) return
    this.feizi_tujian = all_tujian
    this.cloth_tujian = keyed(Object.fromEntries((all_clothes ?? []).map((each) => [each.cloth_id, each])))
    this.elf_tujian = keyed(Object.fromEntries((goblin_data ?? []).map((each) => [each.gid, each])))
    if (allNationData)
      this.nation_tujian = keyed(Object.fromEntries(allNationData.map((each) => [each.nation_id, each])))
    this.tujian_record = keyed()
    this.#note_read(all_record)
    this.#loaded = true
    this.cal_tujian_tishi(LOADED)
  }

  standing(id: number): number {
    return this.feizi_tujian.find(({ avatar }) => avatar === id)?.state ?? UNKNOWN
  }

  /** Reckons these parts of the codex anew. What has grown is told; `mid` is the consort who has just come. */
  cal_tujian_tishi(kinds: readonly codex_kind[], mid?: Id): void {
    if (!this.#loaded) return
    for (const kind of kinds) this.#reckon(kind, mid)
    retrv('CangJingGeProxy').check_tujian_jindu()
  }

  /** A portrait, or one of the game's own consorts, is hers for the first time. */
  check_new_lihui(key: Id): void {
    const avatar = Number(key)
    const is_consort = pictures.is_systemFZ(avatar)
    const line = ApiTool.getAPINode('LIHUI', { lihui_id: avatar })?.whq_id
    if (!is_consort && !line) return
    if (this.standing(avatar) === OWNED) return
    this.feizi_tujian = [...this.feizi_tujian.filter((each) => each.avatar !== avatar), { avatar, state: OWNED }]
    this.cal_tujian_tishi([is_consort ? codex_kind.consorts : codex_kind.blood_lines], avatar)
    if (line) retrv('PalaceProxy').check_new_xuetong(line)
  }

  /** A treasure was unsealed. The first call only learns how things stand. */
  check_baoju_jindu(): void {
    const { bj_info } = retrv('PalaceProxy')
    for (const { type } of ApiTool.getAPI('BAOJUTYPE')) {
      const all = ApiTool.getAPINodes('BAOJU', { type }) ?? []
      const now = percent(all.filter(({ id }) => bj_info[id]).length, all.length)
      const old = this.bj_tujian_info[type]?.jindu ?? now
      this.bj_tujian_info[type] = { jindu: now }
      if (now > old) retrv('CangJingGeProxy').tell('baoju', { stype: codex_news.treasures, old, now, id: type })
    }
  }

  /** The blood lines of which she has, or had, somebody: as many as the login told, and who has come since. */
  get collect_xt_num(): number {
    const in_codex = Object.values(this.feizi_tujian_info).filter(({ jindu }) => jindu > 0).length
    return Math.max(in_codex, find_proxy('GameProxy')?.userXtNum ?? 0)
  }

  /** The portrait that stands for a blood line. */
  get_xttx(line: number): number {
    return ApiTool.getAPINode('LIHUI', { whq_id: line })?.lihui_id ?? 0
  }

  add_read(type: read_type, id: Id): void {
    const marks = this.xuetong_read[type] ?? []
    if (!marks.includes(Number(id))) this.xuetong_read[type] = [...marks, Number(id)]
  }

  send_read(): void {
    for (const [type, ids] of Object.entries(this.xuetong_read))
      if (ids.length) fronts.cs_data({ t: OZ_NETS.CS_TUJIAN_READ, type, avatar_arr: JSON.stringify(ids) })
  }

  /** Marks that she has added since they were sent stay for the next time. */
  tujian_read_cb = answer<'SC_TUJIAN_READ'>({
    [error_code.done]: ({ list }) => {
      if (!list) return
      this.#note_read(list)
      for (const [type, ids] of Object.entries(this.xuetong_read))
        this.xuetong_read[type] = ids.filter((id) => !this.tujian_record[type]?.includes(id))
      this.cal_tujian_tishi(AFTER_READING)
    },
    other: 'err01',
  })

  #note_read(list: Replies['SC_TUJIAN_READ']['list'] | undefined): void {
    for (const { type, record } of list ?? []) this.tujian_record[type] = [...(this.tujian_record[type] ?? []), record]
  }

  #reckon(kind: codex_kind, mid?: Id): void {
    const category = CATEGORIES[kind]
    if (!category) return
    const { field, entries, read } = category
    const before = this[field]
    const now = tally(entries(this), read && (this.tujian_record[read.type] ?? []))
    this[field] = now
    if (read) {
      const unread = Object.values(now).some(({ weikan_arr }) => weikan_arr.length)
      light(read.dot, unread)
    }
    for (const [group, { jindu }] of Object.entries(now)) {
      const old = before[group]?.jindu
      if (old !== undefined && jindu > old)
        retrv('CangJingGeProxy').tell(kind, {
          stype: kind,
          old,
          now: jindu,
          id: kind === codex_kind.consorts && mid ? mid : group,
        })
    }
  }
}
