import type { RenderGroup, TextureSource, WebGLRenderer } from 'pixi.js'
import type { Stage } from './Stage'

/** The part of PixiJS's texture system that hears of new pixels. */
interface Uploads {
  onSourceUpdate(source: TextureSource): void
}

/** Answers whether the stage looks different since the last time: a still screen need not be drawn again. */
export function watchChanges(renderer: WebGLRenderer): (stage: Stage) => boolean {
  let uploaded = true
  const textures = renderer.texture as unknown as Uploads
  const upload = textures.onSourceUpdate
  textures.onSourceUpdate = (source) => {
    uploaded = true
    upload.call(textures, source)
  }
  renderer.runners.contextChange?.add({ contextChange: () => (uploaded = true) })
  renderer.runners.postrender?.add({ postrender: () => (uploaded = false) })
  renderer.on('resize', () => (uploaded = true))
  return (stage) => {
    const group = stage.view.renderGroup
    return uploaded || !group || hasChanged(group)
  }
}

function hasChanged(group: RenderGroup): boolean {
  return (
    group.structureDidChange ||
    group.childrenRenderablesToUpdate.index > 0 ||
    Object.values(group.childrenToUpdate).some((level) => level.index > 0) ||
    group.renderGroupChildren.some(hasChanged)
  )
}
