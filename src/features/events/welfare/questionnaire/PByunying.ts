import { provide } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { Store } from '../../../../core/data/Store';
import { TableMng } from '../../../../core/data/TableMng';
import { NetSocket } from '../../../../core/net/NetSocket';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { clock } from '../../../../engine';
import { ConfirmAnswer } from '../../../../ui/prompts/Confirm';
import { BrowserOpenHelp } from './BrowserOpenHelp';
import { WenjuanConfirm } from './WenjuanConfirm';

/** The player is taken to have filled in the page after this time. */
const FILLING_IN = 120_000;
const NONE = -1;

/** What the players get for taking part in things outside the game. */
export const PByunying = new (class PByunying extends Store {
  /** What one account has begun isn't reported for the next. */
  override clear(): void {
    super.clear();
    clock.clearAll(this);
  }

  /** The questionnaire of today, a row of table `channel`, or -1. */
  getWenjuanId(): number {
    const today = ServerTime.getKaifuDay();
    const row = TableMng.getTB('channel').aIds.find((id) => {
      const [from = 0, to = 0] = TableMng.v_s('channel', id, 'day').split('_').map(Number);
      return from <= today && today <= to;
    });
    return row === undefined ? NONE : Number(row);
  }

  openKyWenjuan(): void {
    const id = this.getWenjuanId();
    if (id === NONE) {
      UIOpen.FlyWordShow?.(Lang.v('common', 'noWenjuan'));
      return;
    }
    WenjuanConfirm.show(Lang.v('common', 'wenjuan'), TableMng.v_s('channel', id, 'reward'), this, (answer) => {
      if (answer !== ConfirmAnswer.yes) return;
      BrowserOpenHelp.open(TableMng.v_s('channel', id, 'args'));
      clock.once(FILLING_IN, this, () => NetSocket.sendMsg(1700, {}));
    });
  }
})();

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    PByunying: typeof PByunying;
  }
}
provide('PByunying', PByunying);
