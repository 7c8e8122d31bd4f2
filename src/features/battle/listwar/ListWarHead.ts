/*
 * Fills the top of the war screen: a head for each side, the queues or waves below, and a plate
 * with the name, the round and the time left. News of a step decides whether the heads are seen,
 * while their content comes from the current fight record. News of the queues refills counts and
 * cards, or the waves. Heads and queues follow two frames late, the plate at once. Whether a war
 * is fought in waves is settled when the view is built and selects the layout from then on.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { ListWarStep } from '../../../defs/GameEnum';
import { clock, type Node, type Sprite } from '../../../engine';
import type { UILayer } from '../../../framework/UILayer';
import type { ListWar } from '../../../kits/wars/ListWar';
import type { GC_4643, HEAD_INFO } from '../../../proto';
import type { HeadItem } from '../../../ui/widgets/HeadItem';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { SubPanel } from '../../../ui/widgets/SubPanel';
import '../hud/BattleMulHead';
import { BattleMng } from '../fight/BattleMng';
import { showPower, showSide } from '../hud/sideHead';
import { PBbattle } from '../PBbattle';
import { HeadBuff } from './HeadBuff';
import { HEAD_SIZE, ListWarHeadUI } from './ListWarHead.ui';
import { WarQueueColumn } from './WarQueueColumn';

const WAVE = '#fbf6ea';
const NAME = { aboveRound: 10, aboveTime: 24, alone: 38 };
/** Below the heads, beside the queues. */
const BUFFS = { x: 122, y: 136, pitch: 52, columns: 4 };
/** In a war in waves they stand below the head of the one who fights. */
const BELOW_WAVES = { x: 18, y: 264 };

/** Over a war for a place: who fights, who waits, and for how long. */
export class ListWarHead extends SubPanel<ListWarHeadUI> {
  /**
   * Both lists are empty until `initView` fills them, left side first.
   */
  private heads: readonly HeadItem[] = [];
  private columns: readonly WarQueueColumn[] = [];

  constructor(
    private readonly war: ListWar<unknown>,
    parent: Node,
    view: UILayer,
  ) {
    super(parent, view, ListWarHeadUI);
  }

  override initView(ui: ListWarHeadUI): void {
    this.heads = [HeadItemHelp.Create1(ui.headLeft, HEAD_SIZE), HeadItemHelp.Create1(ui.headRight, HEAD_SIZE)];
    this.columns = [new WarQueueColumn(ui.spr_left), new WarQueueColumn(ui.spr_right)];
    this.war.name?.(ui.laCityName);
    // The presence of the method marks a war in waves, not its answer, which may still be empty at
    // this point.
    ui.box_waves.visible = this.war.waves !== undefined;
    ui.boxAttackers.visible = ui.boxDefenders.visible = !ui.box_waves.visible;
    // The buff holders move in beside the wave heads, so that `showWaves` can place them by a
    // head's own coordinates.
    if (this.war.waves) for (const signs of [ui.sprBuffLeft, ui.sprBuffRight]) ui.box_waves.addChild(signs);
    // No end, or an end of 0, means no countdown, and its line stays hidden.
    const ends = this.war.ends?.() ?? 0;
    ui.imgEndTime.visible = ends > 0;
    if (ends > 0) {
      const left = (seconds: number) => GameUtil.format(Lang.v('fight', 'endTime'), ServerTime.toClockHMS(seconds));
      this.countDown(ui.laEndTime, ends, left);
    }
    // Must come after the visibility of the end time is set, because the height of the name
    // depends on it.
    placeName(ui);
    // The panel may be built in the middle of a fight, so it draws what is there now and does not
    // wait for the next event.
    this.setHead(ui);
    this.showQueues(ui);
    const events = EventMng.instance;
    events.on(EventMng.ListWarStep, this, (step) => this.showStep(ui, step));
    events.on(EventMng.BattleListInfo, this, () => this.soon(this.showQueues));
    events.on(EventMng.WarRound, this, () => this.showRound(ui));
  }

  override dispose(): void {
    EventMng.instance.offAllCaller(this);
    this.scene?.destroy();
    super.dispose();
  }

  private showStep(ui: ListWarHeadUI, step: number): void {
    const isFought = step === ListWarStep.WAIT || step === ListWarStep.FIGHT;
    // Hidden before `placeName` looks at it. The next `WarRound` brings it back.
    ui.sprRound.visible = false;
    placeName(ui);
    if (isFought) this.soon(this.setHead);
    else ui.sprHeadLeft.visible = ui.sprHeadRight.visible = false;
  }

  /** News come just before a frame, which has enough to do with the people of a fight. */
  private soon(show: (ui: ListWarHeadUI) => void): void {
    // Called again within the two frames, the same method replaces its waiting call, while heads
    // and queues wait independently. Pass the method itself: a function made anew each time would
    // not be recognised as the same.
    clock.afterFrames(2, this, show, [this.scene], true);
  }

  private setHead(ui: ListWarHeadUI): void {
    const init = BattleMng.gInst().record.fightData?.initdata;
    // Without a line-up in the record both heads are hidden, rather than left with the people of
    // an earlier fight.
    ui.sprHeadLeft.visible = ui.sprHeadRight.visible = init !== undefined;
    const [left, right] = this.heads;
    if (!init || !left || !right) return;
    const { atkInfo, defInfo } = init;
    showSide(atkInfo, left, ui.laRoleNameLeft, ui.laLevelLeft);
    showSide(defInfo, right, ui.laRoleNameRight, ui.laLevelRight);
    showPower(ui.fontZhanlLeft, atkInfo);
    showPower(ui.fontZhanlRight, defInfo);
    showBuffs(ui.sprBuffLeft, atkInfo, true);
    showBuffs(ui.sprBuffRight, defInfo, false);
  }

  private showQueues(ui: ListWarHeadUI): void {
    const waves = this.war.waves?.();
    if (this.war.waves) {
      // Until the first waves arrive the view stays as it is; the plain queues are not used in
      // such a war.
      if (waves) showWaves(ui, waves);
      return;
    }
    // The counts come from the war's queue and the cards from `PBbattle`. Either may be missing,
    // which gives 0 or an empty column.
    const { atkNum = 0, defNum = 0 } = this.war.queue.lengths ?? {};
    ui.laAttNum.text = String(atkNum);
    ui.laDefNum.text = String(defNum);
    const { atkList = [], defList = [] } = PBbattle.queues ?? {};
    this.columns[0]?.show(atkList);
    this.columns[1]?.show(defList);
  }

  private showRound(ui: ListWarHeadUI): void {
    const { curRound, record } = BattleMng.gInst().fight;
    ui.sprRound.visible = true;
    placeName(ui);
    ui.laRound.text = GameUtil.format(Lang.v('fight', 'listwarround'), `${curRound}/${record.roundTotal}`);
  }
}

/** Until a round is fought the name has the plate to itself, or shares it with the time that is left. */
function placeName({ laCityName, sprRound, imgEndTime }: ListWarHeadUI): void {
  // The round takes precedence: with it the name stands at 10, with only the end time at 24, alone
  // at 38. Callers set the visibility of both first.
  if (sprRound.visible) laCityName.y = NAME.aboveRound;
  else laCityName.y = imgEndTime.visible ? NAME.aboveTime : NAME.alone;
}

function showWaves(ui: ListWarHeadUI, { atk, def, bo }: GC_4643): void {
  ui.laCityName.text = GameUtil.format(Lang.v('fight', 'round2'), bo);
  ui.laCityName.color = WAVE;
  // The last value cancels the offset that `showBuffs` gives its icons. On the left it is 18 - 122
  // = -104, on the right 18 + 122 + 52 = 192 against a first icon at -174. Either way the first
  // icon lands 18 beside the x of the head.
  const sides = [
    [[ui.waveLeft1, ui.waveLeft2, ui.waveLeft3], atk, ui.sprBuffLeft, BELOW_WAVES.x - BUFFS.x],
    [[ui.waveRight1, ui.waveRight2, ui.waveRight3], def, ui.sprBuffRight, BELOW_WAVES.x + BUFFS.x + BUFFS.pitch],
  ] as const;
  for (const [heads, units, signs, aside] of sides) {
    for (const [index, head] of heads.entries()) {
      const unit = units[index];
      // Fewer than three units hide the heads left over; units beyond the third are not shown.
      head.visible = unit !== undefined;
      if (!unit) continue;
      head.showUnit(unit);
      // If nobody on this side is fighting, the signs keep their last place.
      if (head.isFighting) signs.pos(head.x + aside, BELOW_WAVES.y - BUFFS.y);
    }
  }
}

/** Three in a row, away from the head. */
function showBuffs(parent: Sprite, info: HEAD_INFO | undefined, isLeft: boolean): void {
  parent.destroyChildren();
  for (const [index, record] of (info?.headBuff ?? []).entries()) {
    // Index 5 falls in column 1 of the second row, as a row holds four. That is x 122 + 52 = 174
    // on the left, -122 - 52 - 52 = -226 on the right, and y 136 + 52 = 188 on both.
    const step = (index % BUFFS.columns) * BUFFS.pitch;
    const x = isLeft ? BUFFS.x + step : -BUFFS.x - BUFFS.pitch - step;
    const icon = parent.addChild(new HeadBuff(record, isLeft));
    icon.pos(x, BUFFS.y + Math.floor(index / BUFFS.columns) * BUFFS.pitch);
  }
}
