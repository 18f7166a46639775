import { find_proxy } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_AVG } from '#core/names/stage'
import type { PreloadOrder, ScenePreloadParam } from '#core/preload/order'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { resource } from '#core/tools/exists'
import { pictures } from '#core/tools/pictures'
import { mood_of } from './mood'

/** Something that can be answered: what it says, and the chapter that follows. */
export interface Option {
  text: string
  next_type: string
}

/** One line of a dialogue, with its pictures. */
export interface Line {
  /** "" for a narrator. */
  uname: string
  content: string
  /** Nobody: "". */
  role_p: string
  /** "": the same place as before. */
  scene_p: string
  yuyin: string
  opt: Option[]
  /** 0: nobody may leave before the end. */
  skip: number
}

type TableRow = Row<'GUIDEJQ'>

const { SC_LH_BASE } = OZ_COMMON
const SOMEWHERE = 's1303_jpg'
const ME = 1
/** The companion whom the player has chosen. */
const COMPANION = '{10}'

/** The player looks at whom she speaks with. A face goes with its words, unless the line says behind a "?" how it looks. */
function figure({ avatar, content }: TableRow): string {
  const companion = find_proxy('GuideProxy')?.slt_role
  const [who, look] = String(avatar).split('?')
  const number = who === COMPANION ? companion : Number(who) % SC_LH_BASE
  if (!number) return ''
  const key = pictures.get_mn_res(number, 'dh', 0)
  const mood = mood_of(content)
  const wishes = [number === ME && 'faces:right', mood && `mood:${mood}`, look].filter(Boolean).join('|')
  return wishes ? `${key}?${wishes}` : key
}

function place({ scene }: TableRow): string {
  const keys = [String(scene), `s${scene}_jpg`, SOMEWHERE]
  return scene ? (keys.find((key) => resource.has(key)) ?? '') : ''
}

/** "To the left>chapter 2|To the right>chapter 3" */
const options = ({ jump }: TableRow): Option[] =>
  jump.split('|').flatMap((option) => {
    const [text = '', next_type = ''] = option.split('>')
    return text ? [{ text, next_type }] : []
  })

const to_line = (row: TableRow): Line => ({
  ...{ uname: row.uname, content: row.content, yuyin: row.yuyin, skip: row.skip },
  ...{ role_p: figure(row), scene_p: place(row), opt: options(row) },
})

/** The lines of a chapter, by the kind of dialogue. */
const CHAPTERS: Record<number, (chapter: string) => readonly TableRow[] | undefined> = {
  [OZ_AVG.GUIDE]: (type) => ApiTool.getAPINodes('GUIDEJQ', { type }),
}

/** Turns the tables' stories into the lines that the dialogue player shows. */
export class AVGProxy {
  /** The dialogue that is open. */
  avg_data: ScenePreloadParam = {}
  /** Its lines that are still to come. */
  avg_jqs: Line[] = []

  /** Prepares a dialogue before it opens. Answers the pictures it begins with; others come while it is read. */
  get_dyn_arr({ param = {} }: Pick<PreloadOrder, 'param'>): string[] {
    this.avg_data = param
    this.avg_jqs = []
    this.push_apis(param.api?.value)
    const first = (kind: 'scene_p' | 'role_p') => this.avg_jqs.find((line) => line[kind])?.[kind] ?? ''
    return [first('scene_p'), first('role_p')]
  }

  /** The chapter comes next, before all that is still to come. */
  push_apis(chapter: string): void {
    const rows = CHAPTERS[this.avg_data.type]?.(chapter) ?? []
    this.avg_jqs.unshift(...rows.map(to_line))
  }
}
