import { buff_name } from '#core/battle/buff_name'
import { hit_type, target_type } from '#core/battle/enums'
import { creatFactorys } from '../../buffs/factory'
import { getState } from '../../buffs/live'
import { attributes } from '../../roles/attributes'
import { findRoles } from '../../roles/table'
import { show_buff } from '../../show'
import { attack } from '../classes'
import { cal_hurt_damage } from '../formulas'
import { do_damage } from '../strike'

const LAYERS = 7
const PERCENT = 200
/** The layers and the blow that they bring, on the counter beside the figure. */
const STEPS = LAYERS + 1

/** With seven layers gathered it strikes every enemy once more; with a keepsake of five stars twice, or it drains their mana. */
attack('Big18401', [18401], {
  before_attack_end(b, attacking) {
    const { skill, hero_id } = attacking
    const attacker = b.ix.roles.get(hero_id)
    const layers = attacker && getState(b, attacker, buff_name.bdqx)
    const enemies = findRoles(b, hero_id, { camp: target_type.enemy })
    if (!attacker || !layers || layers.value < LAYERS || !enemies.length) return
    layers.value = 0
    layers.ceng = 0
    show_buff(b, layers)
    b.show?.push({ kind: 'figure', id: hero_id, op: 'badge', badge: { kind: 'bdqx', num: STEPS } })
    attacking.damageInfos = enemies.map((enemy) => {
      const damage = -cal_hurt_damage(attributes(b, attacker), attributes(b, enemy), PERCENT)
      return { hero_id: enemy.hero_id, damage, hittype: hit_type.damage }
    })
    const strong = (attacker.hero_info.keepsake?.star ?? 0) >= 5
    const odd = enemies.length % 2 === 1
    for (const record of attacking.damageInfos) {
      do_damage(b, attacking, record)
      if (strong && odd) do_damage(b, attacking, record)
    }
    if (strong && !odd) creatFactorys(b, skill, hero_id, 'mpup#debuff#2|0|0|-100|0|0|0')
  },
})
