import { BindWeChatAlert } from './BindWeChatAlert'

/** On channels that are moving out, an account is bound before it gets a new role. */
export class ActyBaiduBind extends BindWeChatAlert {
  static override readonly S_NAME: string = 'ActyBaiduBind'
}
