/*
 * Hooks the invitations into the program: their state joins two shared proxies, five kinds of
 * server replies go to the methods that take them in, and act 5011 gets its requests, its entry
 * and its red dot.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { fronts } from '#core/tools/fronts'
import { InvitationMarks, Invitations } from './Invitations'
import { INVITES } from './rules'

/**
 * The merged interface only informs the compiler; the members come from the state entry below, so
 * both must name the same class.
 */
declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Invitations {}
}
declare module '#player/state/GameProxy' {
  interface GameProxy extends InvitationMarks {}
}

const activities = () => retrv('Acty2Proxy')

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new Invitations(), GameProxy: () => new InvitationMarks() },
  command: {
    [OZ_NETS.SC_YQTH_MAIN]: (reply) => activities().yqth_sy_cb(reply),
    [OZ_NETS.SC_YQTH_LQ]: (reply) => activities().yqth_lq_cb(reply),
    [OZ_NETS.SC_YQTH_DH]: (reply) => activities().yqth_dh_cb(reply),
    [OZ_NETS.SC_YBNL_MAIN]: (reply) => activities().init_guests(reply),
    [OZ_NETS.SC_YBNL_JLLQ]: (reply) => activities().init_ybnl_jllq(reply),
  },
  events: [
    {
      acts: [INVITES],
      tables: ['YQTH'],
      // The red dot needs both replies: the first brings the steps, the second the cards and
      // guests.
      asks: () => [{ t: OZ_NETS.CS_YQTH_MAIN }, { t: OZ_NETS.CS_YBNL_MAIN }],
      enter: () => fronts.pop_view('YQTHAlert'),
      dot: () => activities().invites_ready,
    },
  ],
}
