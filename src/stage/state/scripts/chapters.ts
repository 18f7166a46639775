/** Dialogues that are read from a table, chapter by chapter. */
import { OZ_AVG } from '#core/names/stage'
import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { lookup } from '#core/tools/lookup'
import { chapter, lines_of, plain_figure, type Spoken } from './compose'
import type { ScriptLine } from './line'
import { type DialogueParam, subject } from './param'

interface Story {
  /** The chapter that it begins with. */
  first(param: DialogueParam): Cell | undefined
  rows(key: Cell, param: DialogueParam): readonly Spoken[] | undefined
  /** Its lines may offer answers: each leads to a chapter of its own, or all to the next line. */
  answers?: 'to chapters' | 'to next line'
  /** It can always be played automatically. */
  auto?: boolean
  /** Who is shown for the role, where that is not the usual one. */
  figure?(param: DialogueParam): Cell | undefined
}

const BONDS = ['AVGJIBAN', 'AVGJIBAN1', 'AVGJIBAN2', 'AVGJIBAN3', 'AVGJIBAN5'] as const

function bond_table(bond = ''): (typeof BONDS)[number] {
  const suffix = lookup.get_avgjb_fb(bond.replace(/^.*[a-z]/, ''))
  return BONDS.find((table) => table === `AVGJIBAN${suffix}`) ?? 'AVGJIBAN'
}

const plot: Story = { first: ({ type }) => type, rows: chapter, answers: 'to chapters' }
const visitor: Story = { first: ({ avg_info }) => avg_info, rows: chapter, figure: ({ avatar }) => avatar }

const STORIES: Partial<Record<OZ_AVG, Story>> = {
  [OZ_AVG.FB]: {
    first: ({ id = 0 }) => ApiTool.getStageNode({ id })?.jqid,
    rows: (step1_id) => ApiTool.getAPINodes('TASKJQ', { step1_id }),
    answers: 'to chapters',
  },
  [OZ_AVG.FISH]: {
    first: ({ atype }) => atype,
    rows: (step1_id) => ApiTool.getAPINodes('FISHJQ', { step1_id }),
    answers: 'to chapters',
  },
  [OZ_AVG.RY]: plot,
  [OZ_AVG.RY2]: plot,
  [OZ_AVG.HSH]: { ...plot, answers: 'to next line' },
  [OZ_AVG.HY]: { ...plot, first: ({ day }) => `hy${day}` },
  [OZ_AVG.huangyu]: {
    ...plot,
    first: ({ id = 0 }) => ApiTool.getAPINode('HY_AVG', { id })?.avg_juqing_type,
    auto: true,
  },
  [OZ_AVG.hjjy]: { first: () => 'fdsc', rows: chapter, answers: 'to next line', auto: true },
  [OZ_AVG.SJ_LY_AW]: visitor,
  [OZ_AVG.SJ_LY_YQ]: visitor,
  [OZ_AVG.ACT]: {
    first: (param) => subject(param).act_id,
    rows: (act_id, param) => ApiTool.getAPINodes('ACTAVG', { act_id, chapter: subject(param).chapter ?? 0 }),
    answers: 'to chapters',
  },
  [OZ_AVG.MMWY]: { first: ({ id }) => id, rows: (act_id) => ApiTool.getAPINodes('ACTAVG', { act_id }) },
  [OZ_AVG.FWACT]: {
    first: (param) => subject(param).chapter,
    rows: (chapter) => ApiTool.getAPINodes('SSAVG', { chapter }),
  },
  [OZ_AVG.SYSFZ]: {
    first: ({ chapter }) => chapter,
    rows: (chapter, { avg_type = 0 }) => ApiTool.getAPINodes('JUQING_AVG', { avg_type, chapter }),
  },
  [OZ_AVG.YOUXUE]: { first: ({ ret }) => ret, rows: (type) => ApiTool.getAPINodes('TRAVELAVG', { type }) },
  [OZ_AVG.TP_SM]: { first: () => 0, rows: () => ApiTool.getAPI('TAIMIAOSHUOMING') },
  [OZ_AVG.JB]: {
    first: ({ type1 }) => type1,
    rows: (type, { type1 }) => ApiTool.getAPINodes(bond_table(type1), { type }),
    answers: 'to chapters',
    figure: (param) => plain_figure(subject(param)),
  },
  [OZ_AVG.GUIDE]: {
    first: ({ api }) => api?.value,
    rows: (type) => ApiTool.getAPINodes('GUIDEJQ', { type }),
    answers: 'to chapters',
  },
}

/** The lines of a chapter of that dialogue; without a key, of its first. */
export function read_chapter(param: DialogueParam, next?: Cell): ScriptLine[] {
  const story = param.type && STORIES[param.type]
  if (!story || (next !== undefined && story.answers !== 'to chapters')) return []
  const key = next ?? story.first(param)
  const rows = key === undefined ? [] : (story.rows(key, param) ?? [])
  return lines_of(rows, story.figure?.(param)).map((line, i) => ({
    ...line,
    opt: story.answers && rows[i]?.jump,
    auto: story.auto ? 1 : line.auto,
  }))
}

/** A chapter of the guide, or one of its questions, which whoever spoke last asks. */
export function init_guide_avg(param: DialogueParam): ScriptLine[] {
  if (param.api?.name !== 'guide_select') return read_chapter(param)
  const [question, ...answers] = ApiTool.getAPINodes('GUIDESELECTJQ', { key: param.api.value }) ?? []
  if (question?.atype !== 'ques') return []
  const { uname, avatar, scene } = param.last ?? {}
  return [{ uname, avatar, scene, content: question.content, command: question.command, opt: 'guide', answers }]
}
