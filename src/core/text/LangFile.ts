/** One section of the language texts; its entries are split when the first text is asked for. */
export class LangFile {
  private content: readonly string[] | null;
  private readonly stvalue = new Map<string, string>();

  /** Each entry is a key, "=" and the text. */
  constructor(
    readonly fileName: string,
    entries: readonly string[],
  ) {
    this.content = entries;
  }

  /** Nothing, with a warning, when the section lacks the key. */
  v(key: string): string | undefined {
    this.parse();
    const text = this.stvalue.get(key);
    if (!text) console.warn(`语言文件(${this.fileName})键值(${key})不存在!`);
    return text;
  }

  private parse(): void {
    if (!this.content) return;
    for (const entry of this.content) {
      const split = entry.indexOf('=');
      if (split > 0) this.stvalue.set(entry.slice(0, split), entry.slice(split + 1));
    }
    this.content = null;
  }
}
