import type { Cell, Ours } from './cells'

export interface DialogueRows {
  /** Dialogue lines of the activities. */
  ACTAVG: {
    id: number
    act_id: number
    chapter: number
    jump: string // chapter key or option text, branch mark
    auto: number
    uname: string
    content: string
    avatar: string // figure code: number, number_expression or "{10}"
    scene: string // background id or picture key
    command: string
    yuyin: string
    skip: number
  }
  /** Lines of grown children. */
  AVGADULT: { stage: number; content: string; command: string; yuyin: string }
  /** Lines of babies. */
  AVGBABY: { stage: number; content: string; command: string; yuyin: string }
  /** Lines of children. */
  AVGCHILD: { stage: number; content: string; command: string; yuyin: string }
  /** Bond dialogues of consorts (spread over AVGJIBAN, AVGJIBAN1, AVGJIBAN2, AVGJIBAN3, AVGJIBAN5). */
  AVGJIBAN: {
    id: number
    jump: string // chapter key or option text, branch mark
    type: string
    uname: string
    content: string
    avatar: number | string // figure code: number, number_expression or "{10}"
    scene: number | string // background id or picture key
    command: string
    content2: string
    auto: number
  }
  /** Bond dialogues, same columns as AVGJIBAN. */
  AVGJIBAN1: {
    uname: string
    content: string
    command: string
    avatar: string // figure code: number, number_expression or "{10}"
    scene: string // background id or picture key
    jump: string // chapter key or option text, branch mark
    id: number
    type: string
    content2: string
  }
  /** Bond dialogues, same columns as AVGJIBAN. */
  AVGJIBAN2: {
    uname: string
    content: string
    command: string
    avatar: string // figure code: number, number_expression or "{10}"
    scene: string // background id or picture key
    jump: string // chapter key or option text, branch mark
    id: number
    type: string
    content2: string
  }
  /** Bond dialogues, same columns as AVGJIBAN. */
  AVGJIBAN3: {
    uname: string
    content: string
    command: string
    avatar: string // figure code: number, number_expression or "{10}"
    scene: string // background id or picture key
    jump: string // chapter key or option text, branch mark
    id: number
    type: string
    content2: string
  }
  /** Bond dialogues, same columns as AVGJIBAN. */
  AVGJIBAN5: {
    uname: string
    content: string
    command: string
    avatar: string // figure code: number, number_expression or "{10}"
    scene: string // background id or picture key
    jump: string // chapter key or option text, branch mark
    id: number
    type: string
    content2: string
  }
  /** Dialogue chapters. */
  AVGJUQING: {
    id: number
    jump: string // chapter key or option text, branch mark
    type: string
    uname: string
    cname: string
    content: string
    command: string
    avatar: number | string // figure code: number, number_expression or "{10}"
    scene: number | string // background id or picture key
    hudong: string
    yuyin: string
    auto: number
    skip: number
  }
  /** Greetings of consorts by blood line. */
  AVGNORMAL: { stage: number; content: string; command: string; yuyin: string }
  /** Pregnancy dialogues. */
  AVGPREGNANCY: {
    type: string
    uname: string
    avatar: Cell // figure code: number, number_expression or "{10}"
    content: string
    scene: string // background id or picture key
    command: string
    yuyin: string
  }
  /** Greetings of pregnant consorts. */
  AVGPREGNANT: { stage: number; content: string; command: string; yuyin: string }
  /** Lines of drunk consorts. */
  AVGWINE: { id: number; content: string; command: string; yuyin: string }
  /** Story items and endings of the fishing event. */
  FISHAVG: {
    id: number
    step1_id: number
    equip_id: number
    avg_type: number
    avg_id: number
    equip_type: number
    branch_event: string // "reset" or "add"
    award: Cell
  }
  /** Dialogue lines of the story sections. */
  JUQING_AVG: {
    avg_type: number
    chapter: number
    uname: string
    content: string
    command: string
    avatar: number // figure code: number, number_expression or "{10}"
    scene: number | string // background id or picture key
    jump: string // chapter key or option text, branch mark
    yuyin: string
    auto: number
    skip: number
  }
  /** Story chapters. */
  JUQING_CHAPTER: { chapter: number; unlock_level: number; title: string; place: Ours<string> }
  /** Story sections. */
  JUQING_DETAILS: { avg_type: number; chapter: number; unlock_level: number; title: string; award: Ours<string> }
  /** Dialogue lines of special states of consorts and children. */
  SBAVG: { id: number; content: string; command: string; yuyin: string }
  /** Dialogue lines of the side stories. */
  SSAVG: {
    chapter: number
    uname: string
    content: string
    command: string
    avatar: string // figure code: number, number_expression or "{10}"
    scene: string // background id or picture key
    jump: string // chapter key or option text, branch mark
    yuyin: string
    auto: number
    skip: number
  }
  /** Dialogue lines of the children's travels. */
  TRAVELAVG: {
    type: number
    uname: string
    content: string
    command: string
    avatar: string // figure code: number, number_expression or "{10}"
    scene: string // background id or picture key
  }
}
