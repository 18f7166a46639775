/*
 * Draws a head cell from one record: frame, portrait, selection mark and level texts, all redone
 * on each data change. A replacement person supplies identity, skin and awakening data, while
 * levels and flags still come from the record itself. Small helpers choose portrait and talent,
 * and the level labels are handed to a ListShow made in init_render.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { resource } from '#core/tools/exists'
import type { Form } from '#core/tools/stars'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { painted } from '#ui/buttons/picture_key'
import { ListShow } from '#ui/controls/ListShow'
import skin from './HeroBaseRender.skin.xml'
import { within } from './quality'

interface Person {
  mid: Cell
  use_skin?: Cell
  csjx?: Readonly<Record<string, Form>>
}

export interface HeroHeadData extends Partial<Person> {
  /** Somebody else to show instead. */
  dzhero?: Person
  /** 0 or absent: grey. */
  quality?: number
  hui?: unknown
  /** Its talent is that of the table, not what the player made of it. */
  not_my_hero?: unknown
  Talent?: number
  /** An owner's frame, and a head to show instead. */
  bgk?: string
  use_hero_tx?: string
  /** Edge in pixels. */
  chicun?: number
  level?: number
  exceed_level?: number
  /** Chosen. */
  fate_slt?: unknown
  /** Nobody may know yet who it is. */
  hide?: unknown
  hideLv?: unknown
}

const EDGE = 120
const AWAKENED = 6
const SPIRITS = 60000
const UNKNOWN = 'sign-help_png'

/**
 * Bounds are exclusive: 101 to 299 and 3001 to 3049 qualify, while 100, 300 and 9000 do not.
 */
const is_boss = (mid: number): boolean => (mid > 100 && mid < 300) || (mid > 3000 && mid < 3050) || mid > 9000

function head_of({ mid, use_skin = 0 }: Person): string {
  const id = Number(mid)
  if (is_boss(id) && !resource.has(`monstx${id}_png`))
    return Tools.get_game_res('boss', id) || Tools.get_mn_res(id, 'role', 0)
  return id > SPIRITS ? Tools.get_elf_res(id, 'tx') : Tools.get_mn_res(id, 'monstx', use_skin)
}

/**
 * With not_my_hero only the table counts. Otherwise a passed csjx check gives 6 before the
 * record's Talent is looked at, and the table comes last.
 */
function talent_of({ mid, csjx }: Person, { not_my_hero, Talent }: HeroHeadData): number {
  const table = ApiTool.getAPINode('HERO', { id: mid })?.Talent
  if (not_my_hero) return within(table)
  return Tools.check_cs_hero({ csjx }) ? AWAKENED : within(Talent ?? table)
}

/** The head of a hero, a monster or a spirit. */
export class HeroBaseRender extends row(skin)<HeroHeadData> {
  private turns: ListShow | undefined

  override init_render(): void {
    this.turns = new ListShow({ render: this, ui_arr: [this.hero_lv_t, this.hero_cylv_t] })
  }

  override oz_dataChanged(): void {
    const record = this.data ?? {}
    const { mid = 0, use_skin = 0, csjx = {}, dzhero, chicun = EDGE, hide } = record
    const person = dzhero ?? { mid, use_skin, csjx }
    // The cell is scaled as a whole, so its parts keep skin coordinates: chicun 90 gives 90 / 120
    // = 0.75.
    this.scaleX = this.scaleY = chicun / EDGE
    // Hiding also drops the owner's frame and fixes the number at 1, so the frame does not tell
    // the talent.
    this.hero_bgk.source =
      (hide ? undefined : painted(record.bgk)) ?? `cell-${hide ? 1 : talent_of(person, record)}_png`
    this.hero_tx.source = hide ? UNKNOWN : (record.use_hero_tx ?? head_of(person))
    oz_grayfy(this, !record.hui && !!record.quality)
    this.slt.visible = !!record.fate_slt
    this.draw_levels(record)
  }

  /**
   * Level 0 still shows, as only undefined counts as absent. Both texts are set before check_show,
   * so that it works on the new ones.
   */
  private draw_levels({ level, exceed_level = 0, hide, hideLv }: HeroHeadData): void {
    this.hero_lv_g.visible = level !== undefined && !hide && !hideLv
    this.hero_lv_t.text = level === undefined ? '' : `${Lang.dji}${level}`
    this.hero_cylv_t.text = exceed_level > 0 ? `${Lang.herocy16}${exceed_level}` : ''
    this.turns?.check_show()
  }
}
