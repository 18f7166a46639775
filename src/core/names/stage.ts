/** Kind of the stage a stage pop-up or battle is about. */
export enum FBTYPE {
  lijing = 1, // main story, the default
  tmtest = 2, // temple trial
  tower = 3, // star tower
  ghDungoen = 4, // guild trial
  cbt = 5, // treasure map
  jiuwu = 6, // blood-line boss ladder
}

/** Difficulty of a main story stage. */
export enum fb_mode {
  easy = 1, // normal line
  hard = 2, // elite line
}

/** How an equipment one-key sweep ended. */
export enum yjsaodang_end_type {
  wkqi = 0, // not open
  tili_empty = 1, // stamina ran out
  normal = 2, // ended normally
  complete = 3, // all materials gathered
  no_complete = 4, // materials still missing
}

/** Script types of the dialogue player. */
export enum OZ_AVG {
  SYSFZ = 1, // one section of a main story chapter
  FB = 2, // the story of a stage
  ACT = 3, // one chapter of an activity plot
  MMWY = 4, // an activity plot by activity id
  FWACT = 5, // a side story's introduction
  GUIDE = 6, // a guide chapter or a guide question
  SHQ = 7, // a consort summons with greeting, skills and pregnancy
  ZN = 8, // a line spoken by a child
  ZNXG = 9, // a personality question to a child
  ZY = 10, // the catching of a spirit
  JB = 11, // a bond story
  FISH = 12, // a team-fishing story
  huangyu = 13, // a wild-domain story stage
  HY = 14, // the story of one festival day
  LD = 15, // a captive story of the plunder mode
  LDZN = 16, // a captive story of the plunder mode
  baoju = 17, // a palace treasure's effect
  SCDJ = 18, // use of a special item on a consort or child
  TP = 19, // temple worship line
  TP_SM = 20, // temple explanation
  TX = 21, // teasing a friend's consort: start
  TX_RES = 22, // the same: result
  TX_XDZ = 23, // the same: a servant's line
  TX_OVER = 24, // the same: closing line
  RY = 25, // fixed plots
  RY2 = 26, // fixed plot: the mermaid activity's first-day reward
  HSH = 27, // fixed plots
  SJ_LY_AW = 28, // palace-event plots with a named visitor
  SJ_LY_YQ = 29, // palace-event plots with a named visitor
  YOUXUE = 30, // a study-trip result
  HZGLAI = 31, // the returning-player greeting
  hjjy = 32, // the garden's wine banquet
  AVG_T_JYSJ = 33, // refresh kind of AVG_FRESH: child upbringing
  AVG_T_GUIDE = 34, // refresh kind of AVG_FRESH: guide choice
  AVG_ZY_FRESH = 35, // refresh kind of AVG_FRESH: spirit catching
}

/** Interactive mini-scenes of the dialogue player. */
export enum HUDONG_TYPE {
  JUANZHOU = 1, // a scroll is pulled up and a drawing unrolls
  XIUSHAN = 2, // four spots of a fan are embroidered
  GONG_DENG = 3, // a palace-lantern scene in three phases after one tap
  LAI_XIN = 4, // a letter is opened and read
  QIU_QIAN = 5, // a fortune stick is shaken out
  SHI_LAI_MU = 6, // a slime is beaten by tapping
  TU_XIAO_LING = 7, // a moving picture, then an animation, in two starts
  ZOU_ZHE = 8, // a memorial
}

/** Cells of the temple worship list. */
export enum pool_type {
  award = 0, // award cell
  guard = 1, // worship pool cell
}
