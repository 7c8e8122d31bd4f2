/*
 * Takes the player through a gate in three stages. runEvent1034GotoId finds the exit, moves the
 * stored position and plays the way in; the host then covers the screen. runEvent1034GotoShow
 * moves figure and camera to the exit while it is dark, and runEvent1034Up plays the way out.
 * isPloting is set at the start and cleared only at the end of the last stage, so a chain that
 * breaks off in between leaves the player waiting.
 */
import { TableMng } from '../../../../../core/data/TableMng';
import { clock, type Point } from '../../../../../engine';
import { ActionName } from '../../../../../gfx/model/ActionName';
import { EventStatus, MapMaskRadiusType } from '../ZhanYiConst';
import { TWO_WAY_GATE, ZhanYiHelp } from '../ZhanYiHelp';
import { ZhanYiPlotHelp } from '../ZhanYiPlotHelp';
import type { ZhanYiHexMap } from './ZhanYiHexMap';

const WALK = 1000;
/**
 * Delay and time add up to 1000, the length of WALK, so the change of size ends together with the
 * walk.
 */
const SHRINK = { time: 800, delay: 200 };
const GONE_AFTER = 900;
const DARK_AFTER = 1100;
const BESIDE = 50;

/** Covers the screen while the map looks elsewhere. */
export interface GateHost {
  showEvent1034MaskTween(gateId: number): void;
}

/**
 * Start of the way in and end of the way out: for a gate at 500,400 it is 400,300.
 */
const above = ({ x, y }: Point): Point => ({ x: x - 100, y: y - 100 });
const below = (id: number, { x, y }: Point): Point =>
  id === TWO_WAY_GATE ? { x: x + 140, y: y + 175 } : { x: x + 150, y: y + 150 };

/** Gates: one walks in here and comes out there. */
export class HexGates {
  constructor(
    private readonly map: ZhanYiHexMap,
    private readonly host: GateHost,
  ) {}

  runEvent1034GotoId(gateId: number): void {
    const exit = ZhanYiHelp.getEvent1034GotoId(gateId);
    // Two events take part: the exit gate itself and the cell on which the player stands
    // afterwards. If either isn't on the map, nothing starts and the player isn't locked.
    const landing = this.map.getAstarItem(exit > 0 ? ZhanYiHelp.getEvent1034PosId(exit) : 0);
    if (!landing || !this.map.getAstarItem(exit)) return;
    this.map.setPloting(true);
    // The stored position is the landing cell from here on, while the figure still walks into the
    // first gate.
    this.map.jumpTo(landing);
    this.runEvent1034Down(gateId, exit);
  }

  private runEvent1034Down(gateId: number, exit: number): void {
    const { map } = this;
    const place = map.getAstarItemPos(gateId);
    map.delDiXingSelEff();
    map.showMapEffect(gateId, true);
    this.walk(above(place), below(gateId, place), true);
    // The figure vanishes 100 before its walk would end, and the screen is covered 200 after that.
    this.after(GONE_AFTER, () => {
      map._horse?.setVisible(false);
      map.showMapEffect(gateId, false);
    });
    // Control passes to the host with the exit's id. Both later stages need this id, and neither
    // is started from within this class.
    this.after(DARK_AFTER, () => this.host.showEvent1034MaskTween(exit));
  }

  /** In the dark: the map shows the other gate. */
  runEvent1034GotoShow(exit: number): void {
    const { map } = this;
    const horse = map._horse;
    const { x, y } = map.getAstarItemPos(exit);
    if (!horse) return;
    // Puts the figure just off the gate's centre first, because the turn towards the landing cell
    // and the camera both start from its place.
    horse.SetHorsePos(x + BESIDE, y + BESIDE);
    const landing = map.getAstarItemPos(ZhanYiHelp.getEvent1034PosId(exit));
    horse.faceTo(landing.x, landing.y);
    map.watch(horse.getPosX(), horse.getPosY(), true);
    map.openFog(MapMaskRadiusType.Horse);
  }

  runEvent1034Up(exit: number): void {
    const { map } = this;
    const place = map.getAstarItemPos(exit);
    map._horse?.setVisible(true);
    map.showMapEffect(exit, true);
    this.walk(below(exit, place), above(place), false);
    this.after(WALK, () => {
      map.showMapEffect(exit, false);
      // The row is taken from where the walk ended, so the figure sorts correctly among its
      // neighbours again.
      map._horse?.setOrder(map.horseCell.y);
      map._horse?.stand();
      map.setPloting(false);
    });
  }

  private walk(from: Point, to: Point, isDown: boolean): void {
    const horse = this.map._horse;
    horse?.SetHorsePos(from.x, from.y);
    horse?.SetState(ActionName.run);
    horse?.updateScale(to, WALK, isDown, SHRINK.time, SHRINK.delay);
  }

  /** One of the things that open the gate with two sides has happened. */
  showEvent1034StatusBy1001009(eventId: number): void {
    const side = ZhanYiHelp.getEvent1034StatusIndexBy1001009();
    // Sides are separated by "|" and ids by ",": in "11,12|21" side 1 has only "21". A side that
    // doesn't exist gives an empty list, so no event matches.
    const keys = TableMng.v_s('shijianlx', TWO_WAY_GATE, 'shijiantj').split('|')[side]?.split(',') ?? [];
    const isKey = keys.includes(String(eventId));
    if (isKey && ZhanYiHelp.getBattleZjEvent(eventId)?.state === EventStatus.Finish) {
      ZhanYiPlotHelp.check1034By1001009Plot();
    }
  }

  private after(time: number, run: () => void): void {
    clock.once(time, this.map, run);
  }
}
