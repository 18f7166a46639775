/** In the game's page while developing: after a change, the scene and the pop-ups are shown again as they were opened. */
import type { SkinClasses } from '#engine/skin/registry'

/** What is needed is fetched only now, so that the page starts as it does for players. */
async function reopen(changed: SkinClasses = {}): Promise<void> {
  const [{ replaceClasses }, { views }, { LayerManager }, { AppConfig }] = await Promise.all([
    import('#engine/skin/registry'),
    import('#core/views/registry'),
    import('#core/views/LayerManager'),
    import('#core/config/AppConfig'),
  ])
  replaceClasses(changed)
  for (const name in changed) if (views.get(name)) views.add(name, changed[name] as Parameters<typeof views.add>[1])

  const why = { scene: '' }
  const pops = [...LayerManager.popedView].map(([name, view]) => ({ name, param: (view as { adata?: object }).adata }))
  const { CURR_SCENE_ID: name, CURR_DATA: param, PREV_SCENE_ID } = AppConfig
  if (name) {
    LayerManager.loaded({ type: 'screen', name, param: param as object, why })
    AppConfig.PREV_SCENE_ID = PREV_SCENE_ID
  }
  for (const { name } of pops) LayerManager.closePop(name, true)
  for (const pop of pops) LayerManager.loaded({ type: 'view', ...pop, why })
}

Object.assign(globalThis, { reopen })
