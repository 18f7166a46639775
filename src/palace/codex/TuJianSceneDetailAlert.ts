import { TuJianDetailAlert } from './TuJianDetailAlert'

interface Shown {
  /** 2 a portrait of a blood line, 4 one of the game's own consorts. */
  type: number
  lihui_id: number
  /** Of the blood line, or of all such consorts. */
  name: string
}

/** The same, called by the book in which it stands. */
export class TuJianSceneDetailAlert extends TuJianDetailAlert<Shown> {
  static override readonly S_NAME = 'TuJianSceneDetailAlert'

  override init_view_by_type(): void {
    this.title_t.text = this.adata.name
    super.init_view_by_type()
  }
}
