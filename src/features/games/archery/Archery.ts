/*
 * Plays one round of ten arrows for a city and counts arrows and points in the view itself. Each
 * shot adds its ring, takes an arrow away and draws a new speed and wind before the report is
 * shown. Points go out through PBjianghuplus, either when a chest is claimed or when the view is
 * disposed of after at least one shot.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { use } from '../../../core/data/registry/helpers';
import { GameUtil } from '../../../core/text/GameUtil';
import type { Shot } from '../../../kits/games/archery/ShotReport';
import type { Chests } from '../../../ui/widgets/Chests';
import { idsOf, rows } from '../../../ui/widgets/rows';
import { ArcheryView } from './ArcheryView';
import { CITY_REWARDS, cityRules } from './rules';

const ARROWS = 10;
/** Row of table `const` with the speeds of the target. */
const SPEEDS = 323;

/** The archery at a city of the season's map: ten arrows, whose points count when the player leaves. */
export class Archery extends ArcheryView {
  protected readonly rules = cityRules();
  protected readonly chests: Chests = {
    ...CITY_REWARDS,
    value: () => (this.event ? this.points : 0),
    // Counts each id up to shootRew as taken: 3 means chests 1, 2 and 3, so the ids have to rise
    // with the chests.
    taken: () => idsOf(CITY_REWARDS).filter((id) => id <= (this.event?.shootRew ?? 0)),
    claim: () => use('PBjianghuplus')?.reqEventArrow(this.cityId, this.points, false),
  };

  constructor(private readonly cityId: number) {
    super();
  }

  static create(cityId: number): void {
    new Archery(cityId).open();
  }

  override init(): void {
    super.init();
    this.numbers.arrows = ARROWS;
    this.turn();
  }

  /** Who hasn't shot has not been there. */
  override dispose(): void {
    if (this.numbers.arrows < ARROWS) use('PBjianghuplus')?.reqEventArrow(this.cityId, this.points, true);
    super.dispose();
  }

  protected shot(shot: Shot): void {
    this.points += shot.ring;
    // Lowered before report(), whose refusal() reads the number to tell whether this was the last
    // arrow.
    this.numbers.arrows -= 1;
    this.turn();
    this.report(shot, () => {
      if (this.numbers.arrows <= 0) this.close();
    });
  }

  /**
   * Looked up at each use, and undefined when the list has no event for this city.
   */
  private get event() {
    return use('PBjianghuplus')?.eventList.find(({ cityId }) => cityId === this.cityId);
  }

  private turn(): void {
    // Picks one entry at random and takes the part before its first "_", so "5_20" would give 5.
    this.numbers.speed = Number(GameUtil.oneOf(ConstHelp.getConstString(SPEEDS).split(','))?.split('_')[0]);
    this.showWind(GameUtil.oneOf(idsOf(rows(this.rules.winds))) ?? 0);
    this.refresh();
  }
}
