/** How often a story event repeats, written "length in ms_count". */
export class StoryCycleInfo {
  runCount = 0;

  constructor(
    readonly timeLen = 0,
    public count = 1,
  ) {}

  static parse(text: string): StoryCycleInfo | null {
    if (!text) return null;
    const [timeLen = 0, count = 1] = text.split('_').map((number) => Number.parseInt(number, 10) || 0);
    return new StoryCycleInfo(timeLen, count);
  }
}
