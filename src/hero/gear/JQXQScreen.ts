import { JQPYScreen } from './JQPYScreen'

/** A contraption of a list. */
export class JQXQScreen extends JQPYScreen {
  static override readonly S_NAME = 'JQXQScreen'
}
