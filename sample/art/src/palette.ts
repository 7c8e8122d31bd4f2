/** Colours, type and sizes of the whole game. Every picture takes its numbers from here. */

export const PAPER = { light: '#FBF6EA', mid: '#F4ECDA', low: '#E7DABF', line: '#CBB98F' };
export const INK = { title: '#1B2326', text: '#2B3538', second: '#5E6462', hint: '#74746A' };
export const NIGHT = { deep: '#14212A', base: '#1F323B', raised: '#2E4852', pale: '#4B6D76', sheen: '#44656E' };
export const VERMILION = { light: '#D4614A', base: '#B33B2B', dark: '#7C2319' };
export const GOLD = { light: '#F0DDAC', base: '#C7A05A', dark: '#85632B' };
export const JADE = { light: '#A5CFBC', base: '#4C8A77', dark: '#2C5C4E' };
export const MIST = '#F1F1E4';
export const WHITE = '#FFFFFF';

/** The dark line round every object, figure and pictogram. */
export const OUTLINE = '#2A2F31';

export interface Quality {
  /** Frame colour, 3:1 against paper and against night. */
  frame: string;
  onPaper: string;
  onNight: string;
  /** Soft ground behind an item or a head. */
  tint: string;
}

/** White, green, blue, purple, orange, red: index 0 to 5. */
export const QUALITIES: readonly Quality[] = [
  { frame: '#7F8889', onPaper: '#5B6261', onNight: '#E9E7DD', tint: '#C9C8BC' },
  { frame: '#4B9160', onPaper: '#27693C', onNight: '#8FD29B', tint: '#B4CFB0' },
  { frame: '#4583B8', onPaper: '#28619A', onNight: '#8FC6F0', tint: '#AFC8DA' },
  { frame: '#9368BA', onPaper: '#70449B', onNight: '#D0AAEF', tint: '#CBB9D8' },
  { frame: '#C4752B', onPaper: '#964A14', onNight: '#F4B468', tint: '#E6C698' },
  { frame: '#CE5344', onPaper: '#A62E24', onNight: '#FA9A88', tint: '#E2AFA0' },
];

export function quality(level: number): Quality {
  const index = Math.max(0, Math.min(QUALITIES.length - 1, Math.round(level)));
  return QUALITIES[index] as Quality;
}

export interface Robe {
  cloth: string;
  trim: string;
  sash: string;
}

/** The ten robes people wear. */
export const ROBES: readonly Robe[] = [
  { cloth: '#3E6A76', trim: '#E9DFC8', sash: '#B5432F' },
  { cloth: '#8B3F33', trim: '#F0E2C4', sash: '#2F464E' },
  { cloth: '#36434A', trim: '#C9A667', sash: '#A63A2C' },
  { cloth: '#C9D6D2', trim: '#4C7F88', sash: '#6B4A6E' },
  { cloth: '#5B7F60', trim: '#EFE6CF', sash: '#8A5A33' },
  { cloth: '#65507A', trim: '#E6D6C2', sash: '#C7A05A' },
  { cloth: '#C4965A', trim: '#FBF1DA', sash: '#7A3527' },
  { cloth: '#A8505A', trim: '#F7E4D4', sash: '#3E5C66' },
  { cloth: '#E6DECB', trim: '#7C2F26', sash: '#3B5058' },
  { cloth: '#49607F', trim: '#DDE3DD', sash: '#C08A45' },
];

/** Serif for titles, names, buttons and big numbers; sans for sentences, counts and timers. */
export const FONTS = {
  serif: '"Noto Serif SC", "Noto Serif CJK SC", "Songti SC", STSong, serif',
  sans: '"Noto Sans SC", "Noto Sans CJK SC", "PingFang SC", "Microsoft YaHei", sans-serif',
};

/** Width and height of a full phone screen, in points. */
export const SCREEN = { width: 900, height: 1600 };
/** The place behind a window is so high that it fills the longest screens, too. */
export const PLACE_HEIGHT = 1816;
