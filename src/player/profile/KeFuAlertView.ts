import { popup } from '#ui/base/view'
import skin from './KeFuAlertView.skin.xml'

/** Says how to reach the customer service. */
export class KeFuAlertView extends popup(skin)<{ param: string }> {}
