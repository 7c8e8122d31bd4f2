import { ServerTime } from '../../../core/time/ServerTime';
import { PBqlfgame } from './PBqlfgame';
import { QlfgameHelp } from './QlfgameHelp';

export enum QlfgameTimePro {
  wait = 0,
  /** The last seconds before the start. */
  wait_time_d = 1,
  run1 = 2,
}

export enum QlfgameStatus {
  wait = 0,
  running = 1,
}

export enum QlfgameBatPro {
  none = 0,
  normal = 1,
  acce = 2,
  todead = 3,
}

const MINUTE = 60;

/** How far the battle is, by the server's clock. */
export class QlfgameClock {
  static timePro = QlfgameTimePro.wait;
  static gameStatus = QlfgameStatus.wait;
  static batPro = QlfgameBatPro.normal;
  /** When the fight starts. */
  static targetTime = 0;
  /** The fight has just become faster, or has come to its end; whoever announces it takes them back. */
  static showAcce = false;
  static showToDead = false;

  static init(): void {
    QlfgameClock.timePro = QlfgameTimePro.wait;
    QlfgameClock.gameStatus = QlfgameStatus.wait;
    QlfgameClock.batPro = QlfgameBatPro.none;
    QlfgameClock.showAcce = QlfgameClock.showToDead = false;
  }

  static calcuGameStatus(): void {
    const battle = PBqlfgame.msg_1450;
    if (!battle) return;
    const left = battle.startTime - ServerTime.GetServerTimeSec();
    QlfgameClock.targetTime = battle.startTime;
    if (left > 0) {
      QlfgameClock.gameStatus = QlfgameStatus.wait;
      QlfgameClock.batPro = QlfgameBatPro.none;
      QlfgameClock.timePro = left <= QlfgameHelp.dumiaotime ? QlfgameTimePro.wait_time_d : QlfgameTimePro.wait;
      return;
    }
    QlfgameClock.gameStatus = QlfgameStatus.running;
    QlfgameClock.timePro = QlfgameTimePro.run1;
    QlfgameClock.calcuProStatus(-left);
  }

  /** Only who has seen the state before hears of the change. */
  private static calcuProStatus(passed: number): void {
    const before = QlfgameClock.batPro;
    if (passed < QlfgameHelp.acce_min * MINUTE) QlfgameClock.batPro = QlfgameBatPro.normal;
    else if (passed < QlfgameHelp.todead_min * MINUTE) {
      if (before === QlfgameBatPro.normal) QlfgameClock.showAcce = true;
      QlfgameClock.batPro = QlfgameBatPro.acce;
    } else {
      if (before === QlfgameBatPro.acce) QlfgameClock.showToDead = true;
      QlfgameClock.batPro = QlfgameBatPro.todead;
    }
  }
}
