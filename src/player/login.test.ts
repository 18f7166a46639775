/*
 * Logs in as two players in turn, requests heroes, queue, clothes, daily tasks and pack, and
 * prints what the proxies then hold. It compares nothing, so the output is for reading and a
 * thrown error is what fails it.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { play } from '../../dev/server/playing'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { clock } from '#engine/clock'

test('login', () => {
  for (const m of ['2','old1']) {
  const page = play(m)
  const p = retrv('GameProxy')
  cs_data({ t: OZ_NETS.CS_HERO_INFO }); cs_data({ t: OZ_NETS.CS_QUEUE_INFO, team_id: 1 }); cs_data({ t: OZ_NETS.CS_CLOTH_DRESSED }); cs_data({ t: OZ_NETS.CS_DAYTASK_INFO }); cs_data({t: OZ_NETS.CS_PACK_TYPE_ITEM})
  // The requests go out first and the clock is stepped afterwards, so that answers can arrive
  // before the proxies are read.
  clock.step(1000)
  console.log(p.user_name, p.user_lv, retrv('DataProxy').ud_dia, retrv('HeroProxy').teamzl, retrv('HeroProxy').sczl, retrv('ClothesProxy').dressed,retrv('ClothesProxy').dressed_space, retrv('Acty2Proxy').get_acty_by_type(2), retrv('Acty2Proxy').tgcf_actid, p.get_dailytask_info().length, p.day_num, p.normal_fb_stage, retrv('DataProxy').get_tishi('task'))
  console.log(page.heard.map(h=>h.name+' '+h.type).join(', ').slice(0,1500))
  }
})
