/** What plays, by name: the current music, the one to play again after a pause, that of most scenes; and the current voice. */
export const music = { now_music: '', pre_music: 'base', dft_music: 'base', now_yuyin: '' }
