/*
 * Builds the named scenes of the guardian beast screens, each a member call that gives a screen,
 * the player who opens it and, where needed, a prepare step, parameters and taps. The helpers
 * below share the rich preparation and differ in screen and parameters, so a scene in states names
 * little more than its taps. What rich writes must agree with those parameters: clothes, equipment
 * and forms belong to beast 9, which most helpers open.
 */
import { item } from '#core/growth/cost'
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { guardians } from '#dev/server/handlers/guardians'
import type { States } from '#engine/skin/States'

/** Books, dyes, fragments and all else that guardian beasts are raised with. */
const SUPPLIES = [441, 968, 969, 11_223, 49_301, 49_302, 49_705]

/** She has raised much of what her beasts can have. */
function rich(visit: Visit): void {
  for (const id of SUPPLIES) give(visit, item(id, 3000))
  const own = guardians(visit.player)
  // The place in the list drives every field. 1091 at place 0 gets id 1, level 1, exp 0 and is not
  // worn; 4092 at place 4 gets id 5, level 17, exp 3200 and is worn.
  own.clothes = [1091, 1092, 2092, 3092, 4092].map((cloth_id, place) => ({
    id: place + 1,
    cloth_id,
    beast_id: 9,
    level: 4 * place + 1,
    exp: 800 * place,
    dress: Number(place !== 0),
  }))
  // Piece 2, which equip opens, comes out at level 20 and advance 2.
  own.equipment = [1, 2, 3].map((id) => ({ beast_id: 9, equip_id: id, type: id, level: 10 * id, advance: id }))
  // Form 3 alone assists and wears a look; the other two are merely owned, at levels 5 and 30.
  own.forms = [1, 3, 6].map((huanhua_id) => ({
    huanhua_id,
    level: 5 * huanhua_id,
    is_assist: Number(huanhua_id === 3),
    unlock_yihua: huanhua_id === 3 ? '301' : '',
    use_yihua: huanhua_id === 3 ? 301 : 0,
  }))
  for (const beast of own.beasts) {
    // The talent star never exceeds the star, and stops at 4 for beasts with more stars.
    beast.talent_star = Math.min(beast.star, 4)
    beast.secret_level = { 1: 12, 4: 3 }
    beast.secret_advance = { 1: 1 }
  }
  const [first] = own.beasts
  if (first) Object.assign(first, { color_exp1: 3600, color_lv1: 12, color_exp2: 620, color_exp3: 1000, is_use: 1 })
}

/**
 * Without taps the scene shows the screen as it opens; with several, they are made in the order
 * given.
 */
const raise = (...taps: string[]) =>
  member('GuardScreen', { who: 'top1', prepare: rich, param: { id: 9 }, walk: (game) => game.tap(...taps) })
const dye = (...taps: string[]) =>
  member('GuardColorScreen', { who: 'top1', prepare: rich, param: { id: 1 }, walk: (game) => game.tap(...taps) })
const equip = (...taps: string[]) =>
  member('GuardEquipScreen', {
    who: 'top1',
    prepare: rich,
    param: { beast_id: 9, equip_id: 2 },
    walk: (game) => game.tap(...taps),
  })
const dress = (...taps: string[]) =>
  member('GuardZbanScreen', { who: 'top1', prepare: rich, param: { id: 9 }, walk: (game) => game.tap(...taps) })
const arm = (...taps: string[]) =>
  member('GuardHHScreen', { who: 'top1', prepare: rich, param: { id: 9 }, walk: (game) => game.tap(...taps) })

export const states: States = {
  wheel: member('GuardJSScreen', { who: 'old1' }),
  lacked: member('GuardJSScreen', { who: 'old1', param: { toid: 6 } }),
  armed: member('GuardJSScreen', { who: 'top1', prepare: rich, param: { toid: 9 } }),
  details: member('GuardXQView', { who: 'old1', param: { id: 9, star: 3, level: 40 } }),
  star: member('GuardJFAlert', { who: 'old1', param: { id: 3, type: 'sx' } }),
  level: raise(),
  young: member('GuardScreen', { who: 'old1' }),
  stars: raise('升星'),
  talent: raise('天赋'),
  effects: raise('效果'),
  secrets: raise('秘诀'),
  secret: raise('秘诀', '晨钟诀'),
  secret_advance: raise('秘诀', '晨钟诀', 'GuardSJueAlert > 突破'),
  feed: raise('step.ok_b'),
  talents: raise('天赋', '天赋预览'),
  colour: dye(),
  filling: dye('靛蓝'),
  full: dye('鎏金'),
  colour_level: dye('step.ok_b'),
  piece: equip(),
  advance: equip('升阶'),
  swap: equip('升阶', '兑换图册'),
  clothes: dress(),
  locked_cloth: dress('护蹄', 'select_list.1'),
  made_cloth: dress('护蹄', 'select_list.2'),
  form: arm('化弓'),
  locked_form: arm('化钟 > 化铃'),
  looks: arm('化弓', '外观'),
  form_effects: arm('化弓', '效果'),
  together: arm('总等级'),
  defence: member('GuardZFView', { who: 'top1', prepare: rich }),
}
