/** Phases of a battle as others ask for them. */
export enum fight_state {
  rchang = 0, // entrance
  round = 1, // a round runs
  round_wait = 2, // waiting between rounds (team room)
  end = 3, // battle over
}

/** What a combatant is. */
export enum role_type {
  hero = 1,
  boss = 2,
  monster = 3,
  yao = 4, // spirit
  guard = 5, // guardian
  skcloth = 6, // costume role
  hsrole = 7, // embodiment role, deputies
  hs = 8, // embodiment role
  huanhua = 9, // transformed role
  zhuzhan = 10, // assisting hero
  jtuan = 11, // group role
}

/** Camp selectors; from 1001 on ids of special roles and effect creators, taken with their side's sign. */
export enum target_type {
  enemy = -1,
  all = 0,
  team = 1,
  friend = 2, // the side without the role itself
  self = 3,
  hero = 1001, // a side as creator; in trigger specs: heroes only
  teamhero = 1002, // a side as holder of an effect
  stage = 1003,
  spacehero = 1004,
  mayflytemp = 1005,
  hstemp = 1006,
  lysz = 1007,
  zdbeast = 1008,
}

/** Marks of a combatant. */
export enum character {
  boss = 1,
}

/** Why an attack takes place. */
export enum att_type {
  atk = 1, // normal turn
  lucky = 2, // lucky repeat attack
  skillh = 3,
  guard = 4, // guardian
  huanhua = 5, // transformed role
  jq = 6, // gear-line attack
  ccheng = 7, // heir skill
  zd_beast = 8, // team beast
  sz = 9, // spirit support
  tp = 10,
  sqi = 11, // hallow
  zf = 12, // formation gear
  hj = 13, // joint skill
  spacehero = 14, // space hero
  skcloth = 15, // costume role
  hs = 16, // embodiment
  mayfly = 17,
  bq = 18, // expression in team-room battles
}

/** What triggers can wait for. */
export enum event_type {
  action = 1, // a role starts its turn
  hurt = 2, // an attack has dealt its damage
  attack_end = 3, // an attack has ended
  lucky = 4, // a lucky repeat attack is granted
  damage = 5, // damage is reported
  hpchange = 6, // a role's HP changed
  diedmg = 7, // a hit would be lethal
  die = 8, // a role died
  roundStart = 9, // a round starts
  roundEnd = 10, // a round ends
  gem = 11, // a gem effect fired
  cszm = 12, // an awakening skill
  cszl = 13, // awakening energy
  kbao = 14, // a boss-rage level
  tbcz = 15, // a substitute team entered
  hj = 16, // a joint skill is played
  gddmg = 17, // a hit was blocked
  atk = 18, // a hit is about to be applied
}

/** Comparisons of trigger tests. */
export enum tgcom {
  equal = 1,
  friend = 2, // same side as the value
  enemy = 3, // other side than the value
  less = 4, // below the value
}

/** Kinds of a hit. */
export enum hit_type {
  damage = 1,
  baoji = 2, // critical hit, recorded as damage
  heal = 3, // healing
  miss = 4,
  gedang = 5, // blocked
  shield = 6,
  dotdamage = 7, // damage over time
  Poison = 8, // poison
  SelfHealing = 9, // self healing
  shengyu = 10, // sacred guard
  shenwei = 11, // divine damage
  pojie = 12, // barrier break
  ftan = 13, // reflected damage
  zheshe = 14, // refracted damage
  shenpan = 15, // judgement
  rapt = 16, // lamp effect
  zhanyi = 17,
  guardhit = 18, // guardian hit
  nl = 19, // awakening energy
  plao = 20,
  effect = 21,
  mp = 22, // mana change shown as a number
}

/** Flags of a hit. */
export enum hit_eff {
  xisheng = 1, // sacrifice
  ig_nodie = 2, // ignores protection from death
  realdmg = 3, // true damage
  nofuhuo = 4, // no revival
  nojj = 5, // ignores the barrier
  zhansha = 6, // execution
}

/** Kinds of a buff. `effect` acts once and leaves no record. */
export enum buff_type {
  notype = 0, // none
  buff = 1,
  debuff = 2,
  control = 3,
  state = 4,
  aura = 5,
  addbuff = 6, // added buff
  addbuff2 = 7, // added buff, second kind
  passive = 8,
  effect = 9,
}

/** Why a buff ended. */
export enum cleanType {
  use = 1, // used up
  clean = 2, // dispelled
  timeEnd = 3, // duration over
  recheck = 4, // condition no longer holds
}

/** When an effect of a skill acts within the attack. */
export enum zdbuff {
  first = 'first', // at the start
  onhitq = 'onhitq', // before the hit
  onhit = 'onhit', // on the hit
  hiteff = 'hiteff', // hit effect
  hit = 'hit',
  passive = 'passive', // passive part
}

/** Where a skill or effect comes from. */
export enum skill_type {
  notype = 0, // none
  rule = 1, // stage rule
  skill = 2, // hero skill
  keepsake = 3, // keepsake skill
  sunvo = 4, // sunvo companion
  baoju = 5, // palace treasure
  jq = 6, // JQ gear line
  ccheng = 7, // heir skill
  hs = 8, // embodiment
  hsse = 9, // embodiment side skill
  rapt = 10, // lamp
  cszl = 11, // awakening energy
  cszm = 12, // awakening skill
  cssm = 13, // awakening holiness
  csld = 14, // awakening six-path skill
  gem = 15, // gem skill
  wing = 16, // wing gem skill
  zhenbao = 17, // gem treasure
  stamp = 18, // gem stamp
  skcloth = 19, // space costume
  skwing = 20, // space wing
  skzh = 21, // unreal beast
  skpet = 22, // space pet
  guard = 23, // guardian beast
  guardj = 24, // guardian skill
  huanhua = 25, // guardian weapon form
  way = 26, // formation
  hj = 27, // joint-attack gear
  fchao = 28, // hive (garden)
  fruit = 29,
  fruitjl = 30, // fruit refining
  jtuan = 31, // army training
  jtuan_mh = 32,
  mask = 33,
  qgsy = 34, // practice
  zf = 35, // ZF gear
  wgdq = 36, // collection painting
  unionjx = 37, // guild awakening
  sfbl = 38,
  shengqi = 39, // hallow
  sqi = 40, // hallow
  weapon = 41, // space weapon
  ldpoint = 42,
  ycfc = 43,
  tp = 44,
  ldsq = 45, // six-path sacred item
  yw = 46, // yingwu companion
  huizhang = 47, // guild contest badge
  support = 48, // assist team
  zdcm = 49, // career of team battles
  mount = 50, // career mount
  yqi = 51, // spirit weapon
  jjie = 52,
  kbgr = 53, // boss rage
  lysz = 54, // spirit support
  hjjy = 55, // garden banquet
  zdbeast = 56, // team beast
}

/** Skill ids of effects that no skill table has. */
export enum sskill_id {
  self = -32, // the role itself
  stage = -33, // stage effects
  noble = -40,
  cstl = -41,
  zyz = -42,
  cssw = -43,
  hhtl = -44,
  ssww = -45,
  sswz = -46,
  swlj = -47,
  xmtf = -48,
  yaoji = -49,
  ay = 11001,
}

/** Display orders to a figure. */
export enum uitype {
  buff_hit = 1,
  specialHit = 2,
  on_hit = 3,
  set_mp = 4, // mana bar
  set_blood = 5, // health bar
  showDialog = 6, // speech
  showEf = 7, // effect
  dragonChange = 8, // animation change
  transform = 9, // transformed figure
  change_role = 10, // boss skin by rage
  largen = 11, // size change
  role_die = 12, // death display
  buff_play2 = 13, // buff animation
  buff_play3 = 14, // both buff animations
  wing_hw = 15, // wing effect
  special_play = 16, // special effect
}

/** Moments at which gem and body skills fire. */
export enum gem_tg {
  wave = 'wave', // a wave begins
  round = 'round', // a round begins
  atk = 'atk', // the owner starts an attack skill
  miss = 'miss', // a miss
  baoji = 'baoji', // a critical hit
  ult = 'ult', // an ultimate
  beatk = 'beatk', // the owner is attacked
  action = 'action', // the owner acts
  effect = 'effect', // another gem skill of the owner fired
  bebaoji = 'bebaoji', // the owner is hit critically
}
