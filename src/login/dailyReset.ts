import { use } from '../core/data/registry/helpers';

/** The day has changed: daily counts of the features start anew, and events may offer themselves again. */
export function resetDaily(): void {
  const events = [
    use('PBfish'),
    use('PBflyrace'),
    use('PBdati'),
    use('PBqlfgame'),
    use('PBwulinfenzheng'),
    use('PBwendingjh'),
    use('PBfactionboss'),
  ];
  for (const event of events) if (event) event.autoTipEnter = false;
  use('PBfuben')?.clearByZero();
  use('PBsgame')?.clearByZero();
  use('PBjianghu')?.setScoreZero();
  use('OnLineHelp')?.OnLineZero();
  use('OnLineHelp')?.restTime();
  use('QlfgameHelp')?.resetData();
}
