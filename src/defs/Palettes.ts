/** Text colours by quality, from white (1) to red (6); 7 is the gold of what has no quality. Six hex digits each. */
export const Palettes = {
  /** On paper, the ground of most views. */
  color: ['5B6261', '27693C', '28619A', '70449B', '964A14', 'A62E24', '85632B'],
  /** Over scenes and dark strips. */
  colorScene: ['E9E7DD', '8FD29B', '8FC6F0', 'D0AAEF', 'F4B468', 'FA9A88', 'F0DDAC'],
  /** Outlines. */
  colorstroke: ['1B2326', '12331D', '14304D', '38214E', '4B250A', '531712', '42311A'],
} as const;
