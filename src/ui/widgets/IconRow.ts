import { TimerMgr } from '../../core/time/TimerMgr';
import type { Node } from '../../engine';

const TICK = 1000;

/** An icon of a row. */
export interface RowIcon<Entry> {
  /** What it shows; the row exchanges it when something about the entry has changed. */
  netData: Entry;
  /** Runs once a second; true when the entry has run out. */
  Update(): boolean;
  dispose(): void;
}

/**
 * A block of icons on the main view that follows a list gathered from the stores. The icons are built anew only when
 * other entries come up; otherwise each one gets its new entry.
 */
export abstract class IconRow<Entry, Icon extends RowIcon<Entry>> {
  protected storeLastData: readonly Entry[] = [];
  protected listIcon: readonly Icon[] = [];
  private timerId = 0;

  constructor(protected readonly parentNode: Node) {}

  /** What there is to show now, in order. */
  protected abstract gather(): readonly Entry[];
  /** Entries with the same key can take over each other's icon. */
  protected abstract keyOf(entry: Entry): string | number;
  protected abstract createIcon(entry: Entry, index: number, count: number): Icon;

  updateInfo(): void {
    if (this.parentNode.destroyed) return;
    const entries = this.gather();
    const isSame = this.keysOf(entries) === this.keysOf(this.storeLastData);
    this.storeLastData = entries;
    if (isSame) this.exchangeEntries();
    else this.build();
  }

  dispose(): void {
    this.clear();
    this.storeLastData = [];
  }

  /** An icon has run out. */
  protected onExpired(): void {
    this.updateInfo();
  }

  protected build(): void {
    this.clear();
    const entries = this.storeLastData;
    this.listIcon = entries.map((entry, index) => this.createIcon(entry, index, entries.length));
    if (entries.length > 0) this.timerId = TimerMgr.AddTimer(TICK, -1, this, this.tick);
  }

  private clear(): void {
    TimerMgr.RemoveTimer(this.timerId);
    for (const icon of this.listIcon) icon.dispose();
    this.listIcon = [];
  }

  private keysOf(entries: readonly Entry[]): string {
    return entries
      .map((entry) => this.keyOf(entry))
      .sort()
      .join();
  }

  private exchangeEntries(): void {
    const entries = [...this.storeLastData];
    for (const icon of this.listIcon) {
      const key = this.keyOf(icon.netData);
      const index = entries.findIndex((entry) => this.keyOf(entry) === key);
      icon.netData = entries.splice(index, 1)[0] ?? icon.netData;
    }
  }

  private tick(): void {
    const expired = this.listIcon.map((icon) => icon.Update()).includes(true);
    if (expired) this.onExpired();
  }
}
