/** The game's frame around what the gallery shows: all tables and texts, and nobody logged in. */
import files from 'virtual:content'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fresh_page } from '#core/testing'
import { fit_stage } from '#core/tools/screen'
import { load_tools } from '#core/tools/Tools'
import { layers, renew_layers } from '#core/views/layers'
import { views } from '#core/views/registry'

export const ready: Promise<void> = load_tools()

export function fill(height: number): void {
  fit_stage(height)
  for (const [name, text] of Object.entries(files)) ApiTool.add_json(text, name)
  Object.assign(Lang, ApiTool.getAPI2('OZLANG'))
}

/** As on a page that has just been opened, on a clock that stands still. */
export function begin(height: number): void {
  for (const layer of Object.values(layers())) layer.removeSelf()
  renew_layers()
  // A state may have put stand-ins in the place of all views.
  views.only({})
  fresh_page()
  fill(height)
}
