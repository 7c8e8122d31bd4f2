import { type Point, tweens } from '../../../../../engine';
import type { MapPath } from '../../../../../gfx/map/PolygonAstar';
import { fly } from '../fly';
import { PBzhanyi } from '../PBzhanyi';
import { EventStatus, EventType, HorseType, MapMaskRadiusType, WarId } from '../ZhanYiConst';
import { ZhanYiPlotHelp } from '../ZhanYiPlotHelp';
import { getAstarWayList } from './wayCells';
import type { ZhanYiHexMap } from './ZhanYiHexMap';
import { ZhanYiHorse } from './ZhanYiHorse';

const LITTLE_WOOD = 5;
const FADE = 700;
const CAMERA = 100;
/** Where wood is found, and where one lands. */
const HELP: readonly number[] = [EventType.Type1030, EventType.Type1031];

/** The boat of the river campaign. On the water it stands for the player, whose figure is hidden. */
export class HexBoat {
  private _horseChuan1: ZhanYiHorse | null = null;
  private readonly fade = { alpha: 1 };
  /** Without wood the boat still reaches a landing and driftwood: nobody is stranded. */
  private drifts = false;

  constructor(private readonly map: ZhanYiHexMap) {}

  setHorseChuan(): void {
    if (!PBzhanyi.isNowWarId(WarId.War_8)) return;
    this.map._horse?.setVisible(!PBzhanyi.getHorseChuanStatus());
    const [column = 0, row = 0] = PBzhanyi.getHorseChuanIndexArr(HorseType.Chuan_1);
    if (!column) return;
    const { x, y } = this.map.getPoint(column, row);
    this._horseChuan1 = new ZhanYiHorse(this.map, HorseType.Chuan_1);
    this._horseChuan1.SetHorsePos(x, y);
    this._horseChuan1.setOrder(row);
  }

  /** Goes along with the player; false when there is no wood to go on. */
  follow(path: MapPath): boolean {
    if (!PBzhanyi.isNowWarId(WarId.War_8)) return true;
    this.drifts = PBzhanyi.getHorseChuanResNum() <= LITTLE_WOOD && this.leadsToHelp(path);
    if (!this.drifts && !PBzhanyi.getHorseChuanRun()) {
      fly('event_tip_1031_no');
      return false;
    }
    if (PBzhanyi.getHorseType() === HorseType.Chuan_1) this._horseChuan1?.StartMove(path);
    return true;
  }

  stop(): void {
    this._horseChuan1?.StopMove();
  }

  checkChuanXiangLinEventStatus(cell: Point): void {
    if (!PBzhanyi.getHorseChuanStatus() || PBzhanyi.getHorseChuanResNum() > LITTLE_WOOD || this.drifts) return;
    this.map.setEventHorseStop();
    if (!PBzhanyi.getHorseChuanResPlotStatus()) fly('event_tip_1031_no');
    else if (!this.hasHelpBeside(cell)) ZhanYiPlotHelp.checkChuanResPlot();
  }

  private leadsToHelp(path: MapPath): boolean {
    const goal = path.at(-1)?.at(-1);
    return goal !== undefined && this.hasHelpAround(getAstarWayList(this.map.getIndex(goal.x, goal.y)));
  }

  private hasHelpBeside(cell: Point): boolean {
    return this.hasHelpAround(getAstarWayList(cell).slice(1));
  }

  private hasHelpAround(cells: readonly Point[]): boolean {
    return cells.some((next) => {
      const event = this.map.getEventByIndex(next);
      return event && HELP.includes(event.eventType) && event.eventData?.state === EventStatus.Init;
    });
  }

  /** The player has changed boat for land or land for boat, but the word of it was lost with the line. */
  get isLeftBehind(): boolean {
    return PBzhanyi.isNowWarId(WarId.War_8) && this.map._horse?._horsePart.visible === PBzhanyi.getHorseChuanStatus();
  }

  /** The player boards the boat or leaves it, and stands on the cell of an event afterwards. */
  reqHorseStatus(eventId: number): void {
    const { map } = this;
    const cell = map.getAstarItem(eventId);
    if (!cell || !map._horse) return;
    map.jumpTo(cell);
    map.setPloting(true);
    this.updateChuanHpExp();
    if (!PBzhanyi.getHorseChuanStatus()) {
      this.land(cell);
      return;
    }
    this.fadeHorse(0, () => {
      fly('event_tip_1031_init');
      map._horse?.setVisible(false);
      this.land(cell);
      map.setPloting(false);
    });
  }

  private land({ x: column, y: row }: Point): void {
    const { map } = this;
    const { x, y } = map.getPoint(column, row);
    map._horse?.SetHorsePos(x, y);
    map._horse?.setOrder(row);
    if (PBzhanyi.getHorseType() === HorseType.Chuan_1) this._horseChuan1?.SetHorsePos(x, y);
    map.openFog(MapMaskRadiusType.Horse);
    map.watchTween(x, y, true, CAMERA);
    if (PBzhanyi.getHorseChuanStatus()) return;
    map._horse?.setVisible(true);
    this.fadeHorse(1, () => map.setPloting(false));
  }

  private fadeHorse(alpha: 0 | 1, done: () => void): void {
    const { fade, map } = this;
    fade.alpha = 1 - alpha;
    map._horse?.setAlpha(fade.alpha);
    const parts = map._horse ? [map._horse._horsePart, map._horse._sprite] : [];
    for (const part of parts) tweens.to(part, { alpha }, FADE);
    tweens.to(fade, { alpha }, FADE, null, () => !map.destroyed && done());
  }

  updateChuanHpExp(): void {
    this._horseChuan1?._nameItem.updateHpExp();
  }

  updateChuanHpExpCmd(): void {
    this._horseChuan1?._nameItem.updateHpExpCmd();
  }

  dispose(): void {
    this._horseChuan1?.Dispose();
  }
}
