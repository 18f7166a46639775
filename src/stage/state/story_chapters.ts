/** The chapters of the palace chronicle, whose sections are read in their order. */
import { ApiTool, type Row } from '#core/tables/ApiTool'

/** The last section that she has read, and its chapter. */
export interface Bookmark {
  avg_type: number
  chapter: number
}

export type Section = Row<'JUQING_DETAILS'>

/** A section waits to be read. */
export const STORY_DOT = 'risk_story_redpoint'

export const sections_of = (avg_type: number): readonly Section[] =>
  ApiTool.getAPINodes('JUQING_DETAILS', { avg_type }) ?? []

export const is_read = ({ avg_type, chapter }: Bookmark, mark: Bookmark): boolean =>
  avg_type < mark.avg_type || (avg_type === mark.avg_type && chapter <= mark.chapter)

export const next_section = (mark: Bookmark): Section | undefined =>
  ApiTool.getAPI('JUQING_DETAILS').find((section) => !is_read(section, mark))

/** The level from which a section can be read. The first of a chapter opens with it, and the first chapter is always open. */
export function opening_level({ avg_type, chapter, unlock_level }: Section): number {
  if (sections_of(avg_type)[0]?.chapter !== chapter) return unlock_level
  const [first, ...later] = ApiTool.getAPI('JUQING_CHAPTER')
  return first?.chapter === avg_type ? 0 : (later.find((row) => row.chapter === avg_type)?.unlock_level ?? 0)
}

/** The next section, if her level allows it. */
export function waiting_section(mark: Bookmark, level: number): Section | undefined {
  const next = next_section(mark)
  return next && opening_level(next) <= level ? next : undefined
}

/** As requests name a section. */
export const section_key = ({ avg_type, chapter }: Bookmark): string => `${avg_type}|${chapter}`
