/*
 * Passes the server's hero messages on to `HeroProxy` and keeps no state itself. The large hero
 * message is unpacked in a fixed order, with the heroes first, so that the later steps find them
 * in place.
 */
import type { Command } from '#core/facade/commands'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'

export const HeroCommand: Command = {
  [OZ_NETS.SC_HERO_INFO]: (reply) => {
    retrv('HeroProxy').init_heroes(reply)
    // Gems are linked to heroes, so this waits for `init_heroes` and is left out when the reply
    // brings no hero data.
    if (reply.data) retrv('HeroProxy').link_gems()
    retrv('HeroProxy').jq_gear.load(reply.jq)
    retrv('HeroProxy').init_collections(reply)
    retrv('HeroProxy').init_team_gear(reply)
    retrv('HeroProxy').init_power(reply)
    retrv('HeroProxy').set_speed_data(reply.user_speed_data)
    retrv('HeroProxy').init_support(reply)
    retrv('HeroProxy').init_potions(reply.potions)
    retrv('HeroProxy').init_side_lines(reply)
    if (reply.data) retrv('HeroProxy').init_partners()
    retrv('HeroProxy').init_formations(reply)
    retrv('HeroProxy').init_assist_teams(reply)
    retrv('HeroProxy').init_heir_skills(reply)
    retrv('HeroProxy').init_mayflies(reply)
  },
  [OZ_NETS.SC_QUEUE_INFO]: (reply) => retrv('HeroProxy').set_queue_info(reply),
}
