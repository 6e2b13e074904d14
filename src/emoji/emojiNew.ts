/** A code that users write, such as "[Kiss]", and the file name of its picture. */
export interface Emoji {
  alt: string
  url: string
}

/** A set of emoji: one page of the emoji panel. */
export interface EmojiGroup {
  emojiName: string
  emojiSort: number
  /** the panel shows them in small cells */
  minEmoji: boolean
  /** where the back-end keeps the still and the animated pictures; their file names are the same */
  emojiDir: string
  dynamicEmojiDir: string
  emojiList: Emoji[][]
}

export const emojiPath = 'public/static/emoji/emojistatic/'
export const dynamicEmojiPath = 'public/static/emoji/emoji/'

/** Texts of all users hold these codes: none may ever change, not even the misspelt ones. */
const pictures = {
  Kiss: 'Face Blowing a Kiss',
  Tears: 'Face with Tears of Joy',
  Cry: 'Loudly Crying Face',
  Smiling: 'Smiling Face with Open Hands',
  Confound: 'Confounded Face',
  Mask: 'Face with Medical Mask',
  Zany: 'Zany Face',
  Vomit: 'Face Vomiting',
  Kissing: 'Kissing Face',
  Fearful: 'Fearful Face',
  Pleading: 'Pleading Face',
  Scream: 'Face Screaming in Fear',
  AngryFace: 'Angry Face',
  Zipper: 'Zipper-Mouth Face',
  Expressionless: 'Expressionless Face',
  SpiralEyes: 'Face with Spiral Eyes',
  Shushing: 'Shushing Face',
  MoneyMouth: 'Money-Mouth Face',
  ThumbsUp: 'Thumbs Up Light Skin Tone',
  ThumbsDown: 'Thumbs Down Light Skin Tone',
  Victory: 'Victory Hand Light Skin Tone',
  Ok: 'OK Hand Light Skin Tone',
  Pingching: 'Pinching Hand Light Skin Tone',
  Hands: 'Folded Hands Light Skin Tone',
  Clap: 'Clapping Hands Light Skin Tone',
  OpenHands: 'Open Hands Light Skin Tone',
  Waing: 'Waving Hand Light Skin Tone',
  Writing: 'Writing Hand Light Skin Tone',
  PigFace: 'Pig Face',
  Cat: 'Cat with Wry Smile',
  Blowfish: 'Blowfish',
  Yen: 'Yen Banknote',
  Triangular: 'Triangular Flag',
  Heart: 'Beating Heart',
  Broken: 'Broken Heart',
  '1st': '1st Place Medal',
  '2nd': '2nd Place Medal',
  '3rd': '3rd Place Medal',
  Selfie: 'Selfie Light Skin Tone',
  Teacup: 'Teacup Without Handle',
  New: 'New Button',
  Check: 'Check Mark Button',
  Anger: 'Anger Symbol',
  Acceptable: 'Japanese Acceptable Button',
  Hundred: 'Hundred Points',
  Crab: 'Crab',
  MoneyBag: 'Money Bag',
  Zzz: 'Zzz',
  Bomb: 'Bomb',
}

export const newFluentEmojis: EmojiGroup[] = [
  {
    emojiName: 'newList',
    emojiSort: 3,
    minEmoji: true,
    emojiDir: 'emojistatic',
    dynamicEmojiDir: 'emoji',
    emojiList: [Object.entries(pictures).map(([word, name]) => ({ alt: `[${word}]`, url: `${name}.png` }))],
  },
]
