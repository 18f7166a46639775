/** The view that is being loaded, by its S_NAME; "" while nothing is. For a scene she leaves the current one. */
export const preload = { loadScreen: '', leaving: false }
