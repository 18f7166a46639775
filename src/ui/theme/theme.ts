import './fonts'

/** Loads all named styles, fonts and skins. A layout that uses one loads this by itself; code imports it before it names one. */
import.meta.glob('./*.xml', { eager: true })
