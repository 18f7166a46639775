/** What a line sounds like; the first that fits holds. */
const MOODS: [sound: RegExp, mood: string][] = [
  [/放肆|大胆|住手|站住|休想|岂敢|可恶|不许|不准[^，。]*！|哼/, 'angry'],
  [/[哈嘿嘻啦嘞呀][！。，～—]|好看|万岁|喜欢|多谢|恭喜/, 'smile'],
  [/^……|……$|唉|对不起|抱歉|舍不得|可惜|救我/, 'sad'],
  [/？！|！？|？$/, 'surprised'],
  [/！/, 'smile'],
]

/** The face with which somebody says this; "" for her own. */
export const mood_of = (words: string): string => MOODS.find(([sound]) => sound.test(words))?.[1] ?? ''
