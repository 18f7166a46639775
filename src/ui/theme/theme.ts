/** Loads the named styles and the skins they name. A layout that uses a style loads this by itself. */
import.meta.glob(['./styles.xml', './*.skin.xml'], { eager: true })
