/*
 * Ends the guild through exitFaction, the same request that ordinary members leave with. The
 * button stays disabled for ten seconds of server time, and each guild command heard in the
 * meantime checks that the player is still alone; if not, the window closes.
 */
import { say } from '../../core/data/registry/prompts';
import { Lang } from '../../core/text/Lang';
import { ServerTime } from '../../core/time/ServerTime';
import { UIHelp } from '../../framework/UIHelp';
import { view } from '../../framework/view';
import { GUILD_COMMANDS, PBfaction } from '../../state/guild/PBfaction';
import { FactionDeleteUI } from './popups.ui';

const WAIT = 10_000;

/** The last member ends the guild, after a time to think. */
export class FactionDelete extends view(FactionDeleteUI) {
  override init(): void {
    super.init();
    this.hear(GUILD_COMMANDS, () => this.stayWithOthers());
    const { btn_yes } = this.ui;
    const yes = Lang.v('faction', 'queding');
    UIHelp.AddClick(btn_yes, PBfaction, PBfaction.exitFaction, [], true);
    btn_yes.disabled = true;
    const text = (left: number) => (left > 0 ? `${yes}(${left})` : yes);
    this.countDown(btn_yes, ServerTime.GetServerTime() + WAIT, text, () => {
      btn_yes.disabled = false;
    });
  }

  /** Somebody has joined meanwhile. */
  private stayWithOthers(): void {
    // A missing record counts as one member, so the window stays open until a known number speaks
    // against it.
    if ((PBfaction.msg_GC_2552?.curCnt ?? 1) <= 1) return;
    say('帮里来人了，散不了');
    this.close();
  }
}
