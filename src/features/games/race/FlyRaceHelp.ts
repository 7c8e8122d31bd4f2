import { ConstHelp } from '../../../core/data/ConstHelp';
import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { ServerTime } from '../../../core/time/ServerTime';
import { PBflyrace } from './PBflyrace';

/** Rows of table `const`. */
const MOST_ON_ONE = 556;
const PRICE = 562;
const MOST_RUNNERS = 568;
const WAY = 581;
const STEP = 584;

/** Somebody at one second of the race. */
export interface RaceState {
  /** The lane, from 1. */
  readonly index: number;
  /** How far he has come, in units of the course. */
  readonly dis: number;
  readonly speed: number;
  readonly state: number;
}

/** The rules of the bets, and the course of the race. */
export class FlyRaceHelp {
  /** By second, in the order of the server. */
  static raceDataList: readonly (readonly RaceState[])[] = [];

  static parseRaceData(): void {
    FlyRaceHelp.raceDataList = PBflyrace.dataStr.split(';').map((second) =>
      second.split(',').map((entry) => {
        const [index = 0, dis = 0, speed = 0, state = 0] = entry.split('_').map(Number);
        return { index, dis, speed, state };
      }),
    );
  }

  /** An item text: what one bet costs. */
  static get price(): string {
    return ConstHelp.getConstString(PRICE);
  }
  static get mostOnOne(): number {
    return ConstHelp.getConstNumber(MOST_ON_ONE);
  }
  static get mostRunners(): number {
    return ConstHelp.getConstNumber(MOST_RUNNERS);
  }
  static get step(): number {
    return ConstHelp.getConstNumber(STEP);
  }
  /** The length of the course. */
  static get way(): number {
    return ConstHelp.getConstNumber(WAY);
  }

  static isBetting(): boolean {
    const now = ServerTime.GetServerTimeSec();
    return now < PBflyrace.endTime && now < PBflyrace.betEndTime;
  }

  /** The player could place one more bet. */
  static canBet(): boolean {
    const hasRoom = PBflyrace.betCnt < FlyRaceHelp.mostOnOne * FlyRaceHelp.mostRunners;
    return FlyRaceHelp.isBetting() && hasRoom && (use('ItemHelp')?.checkEnough(FlyRaceHelp.price) ?? false);
  }
}

/** What table `flyrunner` tells of a runner. */
export const runnerText = (id: number, column: 'name' | 'epithet' | 'text' | 'boast' | 'won' | 'lost') =>
  TableMng.v_s('flyrunner', id, column);
export const runnerBody = (id: number) => TableMng.v_n('flyrunner', id, 'body');
export const runnerHead = (id: number) => `res/icon/head/round/${runnerBody(id)}.png`;
