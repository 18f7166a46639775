import { AppConfig } from '#core/config/AppConfig'
import { NetLoader } from '#core/net/NetLoader'
import { ApiTool } from './ApiTool'
import { Lang } from './Lang'

/** Fetches a table or a bundle. False when it could not be had: the player has been told. */
export const load_table = (t: string): Promise<boolean> =>
  new Promise((done) => {
    NetLoader.GET_OZ_LOADER({ type: 'json', param: { t }, cb: (name) => done(name !== undefined) })
  })

async function take_texts(t: string): Promise<boolean> {
  const loaded = await load_table(t)
  if (loaded) Object.assign(Lang, ApiTool.getAPI2(t))
  return loaded
}

/** The whole language table. */
export const load_language = (): Promise<boolean> => take_texts(AppConfig.Lang_Name)

/** The version file, which says where all tables lie, and the texts of the first screen. False when either is missing. */
export async function load_texts(): Promise<boolean> {
  if (!(await load_table('JSONVER'))) return false
  const first = `${AppConfig.Lang_Name}_START`
  return ApiTool.source(first) ? take_texts(first) : load_language()
}
