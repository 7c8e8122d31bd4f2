import { use } from '../core/data/registry/helpers';
import { PBfish } from '../state/fishing/PBfish';
import { PBfactionboss } from '../state/guild/PBfactionboss';
import { PBdati } from '../state/quiz/PBdati';
import { OnLineHelp } from '../state/welfare/OnLineHelp';

/** The day has changed: daily counts of the features start anew, and events may offer themselves again. */
export function resetDaily(): void {
  const events = [
    PBfish,
    use('PBflyrace'),
    PBdati,
    use('PBqlfgame'),
    use('PBwulinfenzheng'),
    use('PBwendingjh'),
    PBfactionboss,
  ];
  for (const event of events) if (event) event.autoTipEnter = false;
  use('PBfuben')?.clearByZero();
  use('PBsgame')?.clearByZero();
  use('PBjianghu')?.setScoreZero();
  OnLineHelp.OnLineZero();
  OnLineHelp.restTime();
  use('QlfgameHelp')?.resetData();
}
