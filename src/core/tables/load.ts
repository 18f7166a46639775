import { AppConfig } from '#core/config/AppConfig'
import { NetLoader } from '#core/net/NetLoader'
import { ApiTool } from './ApiTool'
import { Lang } from './Lang'

/** Fetches a table or a bundle. False when it could not be had: the player has been told. */
export const load_table = (t: string): Promise<boolean> =>
  new Promise((done) => {
    NetLoader.GET_OZ_LOADER({ type: 'json', param: { t }, cb: (name) => done(name !== undefined) })
  })

/** The version file, which says where all tables lie, and then the texts. False when either is missing. */
export async function load_texts(): Promise<boolean> {
  const loaded = (await load_table('JSONVER')) && (await load_table(AppConfig.Lang_Name))
  if (loaded) Object.assign(Lang, ApiTool.getAPI2(AppConfig.Lang_Name))
  return loaded
}
