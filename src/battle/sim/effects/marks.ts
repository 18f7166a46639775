import { zdbuff } from '#core/battle/enums'
import { effect } from '../hooks'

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
/** Counts among what Big8401 has left on its target. */
effect('sdjc', {
  start: (_b, _role, buff) => {
    buff.oinfos.sdjc = Number(buff.con_info.herotype) || 0
  },
})

/** Forms of a figure and of the scene, and signs that a skill leaves when it hits. */
for (const name of [
  'dragon',
  'transform',
  'sunstage',
  'moonstage',
  'changescene',
  'thunder',
  'xlyw',
  'nishi',
  'shiyue',
] as const) {
  effect(name, { zd: zdbuff.onhit })
}
/** Signs that a role bears from its entrance on. */
for (const name of ['frost', 'sjian', 'jtzr'] as const) effect(name, { zd: zdbuff.passive })
