import type { AwardPlayer } from '../../../proto';
import { PBsaiji2shangci } from '../../../state/season/PBsaiji2shangci';

/** What a member has got today. */
export const receivedBy = ({ todayAward }: AwardPlayer): string[] => todayAward.split(',').filter(Boolean);

export const limitOf = ({ pos }: AwardPlayer): number => PBsaiji2shangci.getMaxGiveNum(pos);

/** "type_id" of an entry "type_id_count". */
export const kindOf = (entry: string): string => entry.split('_').slice(0, 2).join('_');

/** Who gets what: chosen in several windows, and sent in one go. */
export class Bestowal {
  private receiver: AwardPlayer | null = null;
  private readonly chosen = new Map<string, number>();

  constructor(private readonly changed: () => void) {}

  get member(): AwardPlayer | null {
    return this.receiver;
  }

  get items(): string[] {
    return [...this.chosen].map(([kind, count]) => `${kind}_${count}`);
  }

  /** What was got today and what is chosen count together. */
  get isFull(): boolean {
    const { receiver } = this;
    return receiver !== null && receivedBy(receiver).length + this.chosen.size >= limitOf(receiver);
  }

  chooseMember(member: AwardPlayer): void {
    if (member.rid === this.receiver?.rid) return;
    this.receiver = member;
    this.chosen.clear();
    this.changed();
  }

  countOf(kind: string): number {
    return this.chosen.get(kind) ?? 0;
  }

  /** Nobody gets the same twice in a day. */
  isGiven(kind: string): boolean {
    return this.receiver !== null && receivedBy(this.receiver).some((entry) => kindOf(entry) === kind);
  }

  /** False when the member can't get another kind today. A count of 0 takes it back. */
  choose(kind: string, count: number): boolean {
    if (!this.receiver) return true;
    if (count > 0 && !this.chosen.has(kind) && this.isFull) return false;
    if (count > 0) this.chosen.set(kind, count);
    else this.chosen.delete(kind);
    this.changed();
    return true;
  }

  clear(): void {
    this.receiver = null;
    this.chosen.clear();
    this.changed();
  }
}
