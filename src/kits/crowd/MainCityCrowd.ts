import { VexGlobal } from '../../core/host/VexGlobal';
import { TimerMgr } from '../../core/time/TimerMgr';
import { type Node, type Point, platform, type Rect } from '../../engine';
import { PBroleSys } from '../../login/PBroleSys';
import type { ShowRole } from '../../proto';
import type { CrowdWalkArea } from './CrowdWalkArea';
import { CrowdWalkConf } from './CrowdWalkConf';
import { MainCityRole } from './MainCityRole';
import { writeNamesApart } from './namesApart';

/** The people in the city: who is shown, who sets out on a walk, and who stands in front of whom. */
export class MainCityCrowd {
  private readonly actPlayer = new Map<string, MainCityRole>();
  /** Kept between sorts, since it is nearly in order each time. */
  private order: MainCityRole[] = [];
  private own: MainCityRole | null = null;
  private waveTimer = 0;
  private isdelete = false;
  private strangers: readonly Point[] = [];

  constructor(private readonly parent: Node) {}

  /** Shows who has come, beside those who are there and beside `strangers` that aren't of the crowd. */
  refresh(road: CrowdWalkArea | null, strangers: readonly Point[] = []): void {
    if (!VexGlobal.isHighQuality || !road || this.isdelete) return;
    this.strangers = strangers;
    const roles = (!VexGlobal.shangshiCgUI() && PBroleSys.dictShowRole) || new Map<string, ShowRole>();
    for (const [rid, record] of roles) {
      const walker = this.actPlayer.get(rid);
      if (walker) walker.update(record);
      else this.add(new MainCityRole(this.parent, rid, record, road, this.placesBut()));
    }
    for (const walker of this.order) if (!roles.has(walker.rid)) this.remove(walker);
    if (this.order.length > 0 && !this.waveTimer && !VexGlobal.IsSimulator()) this.startWave();
  }

  /**
   * People farther down stand in front; of two at the same height the one to the right stands behind. Nobody's name is
   * written over another one's, nor over what else is `written` there. Those of others keep off the
   * `boards` of houses, too.
   */
  sort(road: CrowdWalkArea | null, written: readonly Rect[] = [], boards: readonly Rect[] = []): void {
    if (!road) return;
    this.order.sort((a, b) => a.getPos().y - b.getPos().y || b.getPos().x - a.getPos().x);
    this.order.forEach((walker, index) => {
      walker.setZOrder(index + 1);
      walker.setScale(road.getScale(walker.getPos().y));
    });
    this.showNames([...written], boards);
  }

  moveOwn(): void {
    this.own?.updatePos();
  }

  sendOwn(point: Point): void {
    this.own?.selfMoveTo(point);
  }

  rebuildOwn(): void {
    this.own?.buildModel();
  }

  dispose(): void {
    this.isdelete = true;
    TimerMgr.RemoveTimer(this.waveTimer);
    for (const walker of this.order) walker.dispose();
    this.order = [];
    this.actPlayer.clear();
  }

  /** The own name comes first, then those of the nearer. */
  private showNames(taken: Rect[], boards: readonly Rect[]): void {
    if (this.own) writeNamesApart([this.own], taken);
    const others = this.order.filter((walker) => walker !== this.own).reverse();
    writeNamesApart(others, [...taken, ...boards]);
  }

  /** Where all others stand. */
  private placesBut(walker?: MainCityRole): Point[] {
    return [...this.strangers, ...this.order.filter((other) => other !== walker).map((other) => other.getPos())];
  }

  private add(walker: MainCityRole): void {
    this.actPlayer.set(walker.rid, walker);
    this.order.push(walker);
    if (walker.isSelf) this.own = walker;
  }

  private remove(walker: MainCityRole): void {
    this.actPlayer.delete(walker.rid);
    this.order = this.order.filter((other) => other !== walker);
    if (this.own === walker) this.own = null;
    walker.dispose();
  }

  /** Some of those who rest set out, now and again and again; while nobody can see them they stay. */
  private startWave(): void {
    this.waveTimer = TimerMgr.AddTimer(CrowdWalkConf.drawWait(), 1, this, this.startWave);
    if (!this.parent.isSeen) return;
    const resting = this.order.filter((walker) => !walker.isSelf && !walker.iswalking);
    for (let count = CrowdWalkConf.drawWalkers(); count > 0 && resting.length > 0; count--) {
      const [walker] = resting.splice(Math.floor(platform.random() * resting.length), 1);
      walker?.caluWalk(this.placesBut(walker));
    }
  }
}
