import { buff_name } from '#core/battle/buff_name'
import { zdbuff } from '#core/battle/enums'
import { checkState } from '../buffs/live'
import { effect, source } from '../hooks'
import { set_look } from '../show'
import type { Battle, Role } from '../state'

/*
 * Marks do nothing by themselves. Like any buff they last, grow by layers and carry attributes ("attadd"); other rules and the
 * conditions "has" and "no" ask for them, and the scene shows them.
 */

/** Its hits are not capped by `jianmian`. */
effect('jiuwuboss', {})
/** Its hits hurt a holder of `zui` more. */
effect('zhufu', {})
/** Names the uses of a death immunity that raises attack. */
effect('xhzs', {})
/** Its value says after how many awakened skills a sacred weapon helps. */
effect('nluse', {})
/** A ghost. */
effect('ssww', {})
/** Sword marks, from `hurtjy` and `baojijy`. */
effect('jianyi', {})
/** Gathered for the second strike of Big18401. */
effect('bdqx', {})
/** Big17801 reads how much a debuff counts from the first, and ends the second. */
effect('twicedmg', { zd: zdbuff.onhit })
effect('ignoreattr', {})
/** Silences the gems of its holder. */
effect('expelliarmus', {})
/** Grows up to its limit; gems that bring it wait then. */
effect('xinmo', {})
/** Counts among what Big8401 has left on its target. */
effect('sdjc', {
  start: (_b, _role, buff) => {
    buff.oinfos.sdjc = Number(buff.con_info.herotype) || 0
  },
})

const SHAPES = ['dragon', 'transform'] as const

/** A role has another shape for as long as such a mark lasts. */
function reshape(b: Battle, role: Role): void {
  set_look(b, role, 'bs', SHAPES.find((shape) => checkState(b, role, buff_name[shape])) ?? '')
}
for (const name of SHAPES) effect(name, { zd: zdbuff.onhit, start: reshape, end: reshape })

const SCENES = ['sunstage', 'moonstage', 'changescene'] as const
const SCENE_TYPES: readonly buff_name[] = SCENES.map((name) => buff_name[name])

/** From the next round on the newest of these marks gives the background. */
function change_scene(b: Battle): void {
  const newest = b.buffs.findLast(({ type }) => SCENE_TYPES.includes(type))
  const scene = newest ? buff_name[newest.type] : ''
  if (scene !== b.scene) b.show?.push({ kind: 'scene', scene })
  b.scene = scene
}
source({ 'round.start': [90, change_scene] })

/** Those, and signs that a skill leaves when it hits. */
for (const name of [...SCENES, 'thunder', 'xlyw', 'nishi', 'shiyue'] as const) effect(name, { zd: zdbuff.onhit })
/** Signs that a role bears from its entrance on. */
for (const name of ['frost', 'sjian', 'jtzr'] as const) effect(name, { zd: zdbuff.passive })
