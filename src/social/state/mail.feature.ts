/*
 * Hooks the mail state into the facade: a factory for the proxy, and one handler for each mail
 * reply from the server. A handler does no work of its own but passes the reply on to the proxy.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { MailProxy } from './MailProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    MailProxy: MailProxy
  }
}

/**
 * Looked up at each reply, so loading this module does not need the proxy to exist yet.
 */
const mail = () => retrv('MailProxy')

export const feature: Feature = {
  state: { MailProxy: () => new MailProxy() },
  command: {
    [OZ_NETS.SC_MAIL_INFO]: (reply) => mail().init_mail_info(reply),
    [OZ_NETS.SC_READ_MAIL]: (reply) => mail().read_mail_cb(reply),
    [OZ_NETS.SC_DELETE_MAIL]: (reply) => mail().del_mail_cb(reply),
    [OZ_NETS.SC_MAIL_REWARD]: (reply) => mail().mail_reward_cb(reply),
    [OZ_NETS.SC_CDKEY]: (reply) => mail().cdkey_cb(reply),
    [OZ_NETS.SC_LINGQU_ALL]: (reply) => mail().lingqu_all(reply),
    [OZ_NETS.SC_CLEAR_READ]: (reply) => mail().clear_read(reply),
  },
}
