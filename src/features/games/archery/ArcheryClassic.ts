import { RENEWALS } from '../../../core/net/commands';
import type { Shot } from '../../../kits/games/archery/ShotReport';
import type { Chests } from '../../../ui/widgets/Chests';
import { idsOf } from '../../../ui/widgets/rows';
import { ArcheryView } from './ArcheryView';
import { PBarchery } from './PBarchery';
import { CITY_REWARDS, cityRules } from './rules';

/** The archery at a city of the world map. What has been shot stays with the server. */
export class ArcheryClassic extends ArcheryView {
  protected readonly rules = cityRules();
  protected readonly chests: Chests = {
    ...CITY_REWARDS,
    value: () => PBarchery.msg_GC_4001?.point ?? 0,
    taken: () => idsOf(CITY_REWARDS).filter((id) => id <= (PBarchery.msg_GC_4001?.maxGetId ?? 0)),
    claim: () => PBarchery.reqAward(),
  };
  private last: Shot | null = null;

  static create(): void {
    new ArcheryClassic().open();
  }

  override init(): void {
    super.init();
    this.numbers.held = true;
    this.hear(4001, () => {
      // An answer that a break of the connection has swallowed doesn't keep the bow locked.
      this.last = null;
      this.range.next();
      this.take();
    });
    this.hear(4002, () => {
      this.take();
      if (this.last) this.report(this.last);
      this.last = null;
    });
    // With a new day there are new arrows.
    this.hear(RENEWALS, PBarchery.askInfo);
    PBarchery.askInfo();
  }

  protected override refusal(): string | null {
    return PBarchery.msg_GC_4001 ? super.refusal() : '';
  }

  protected shot(shot: Shot): void {
    this.last = shot;
    PBarchery.shootOne(shot.ring);
  }

  private take(): void {
    const { msg_GC_4001: record, isStop } = PBarchery;
    if (!record) return;
    Object.assign(this.numbers, { arrows: record.curArrow, speed: record.speed, held: isStop });
    this.points = record.point;
    this.showWind(record.wind);
    this.refresh();
  }
}
