/** Which music plays, by name: the current one, the one to play again after a pause, and that of most scenes. */
export const music = { now_music: '', pre_music: 'base', dft_music: 'base' }
