/** What a line sounds like, in either script; the first that fits holds. */
const MOODS: [sound: RegExp, mood: string][] = [
  [/放肆|大[胆膽]|住手|站住|休想|[岂豈]敢|可[恶惡]|不[许許]|不[准準][^，。]*！|哼/, 'angry'],
  [/[哈嘿嘻啦嘞呀][！。，～—]|好看|[万萬][岁歲]|喜[欢歡]|多[谢謝]|恭喜/, 'smile'],
  [/^……|……$|唉|[对對]不起|抱歉|[舍捨]不得|可惜|救我/, 'sad'],
  [/？！|！？|？$/, 'surprised'],
  [/！/, 'smile'],
]

/** The face with which somebody says this; "" for her own. */
export const mood_of = (words: string): string => MOODS.find(([sound]) => sound.test(words))?.[1] ?? ''
