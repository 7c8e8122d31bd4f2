/*
 * Holds the player's run to the summit and sends his requests for it. The answer 3791 brings the
 * whole run; the later ones change parts of that same object and are dropped while there is none.
 * So askInfo has to come first, and asking it again puts everything right.
 */
import { UIOpen } from '../../../../core/data/registry/openers';
import { Store } from '../../../../core/data/Store';
import { TableMng } from '../../../../core/data/TableMng';
import { request, requestOne } from '../../../../core/net/request';
import { Claim } from '../../../../defs/Claim';
import type { GC_3791, GC_3792, GC_3793, GC_3794, GC_3795, GC_3796, GC_3797 } from '../../../../proto';
import { PrivilegeHelp } from '../../../../state/recharge/PrivilegeHelp';

/** The privilege bag that gives more resets. */
export const RESET_BAG = 2;

/** A run to the summit: its stages, the opponents offered, and what was gained on the way. */
export const PBtoplight = new (class PBtoplight extends Store {
  msg_GC_3791: GC_3791 | null = null;

  readonly askInfo = request(3791);
  /** The opponent with so many stars. */
  readonly askFight = requestOne(3792, 'star');
  readonly jcSelct = request(3793, 'id');
  /** Asks for other opponents. */
  readonly refresh = request(3794);
  readonly getReward = request(3795, 'star');
  readonly buy = request(3796, 'sid');
  readonly reset = request(3797);

  /**
   * A reward is locked until the run has enough stars, and also while nothing is known of the run.
   */
  getRewardStatus(stars: number): Claim {
    const run = this.msg_GC_3791;
    if (!run || run.allStar < stars) return Claim.locked;
    return run.starReward.includes(stars) ? Claim.done : Claim.ready;
  }

  /**
   * One reset is free and the active bag adds its canshu: with 2, resets are possible while 0, 1
   * or 2 have been used. Before the run is known it answers true.
   */
  hasReset(): boolean {
    if (!this.msg_GC_3791) return true;
    const hasMore = PrivilegeHelp.isActivePrivilegeBag(RESET_BAG);
    const more = hasMore ? TableMng.v_n('jianghutq', RESET_BAG, 'canshu') : 0;
    return this.msg_GC_3791.reset < more + 1;
  }

  NDGC_3791(message: GC_3791): void {
    this.msg_GC_3791 = message;
  }

  NDGC_3792({ card, wait, allStar, hard }: GC_3792): void {
    const run = this.msg_GC_3791;
    if (!run) return;
    Object.assign(run, { card, wait });
    // A 0 counts as not sent here, so stars and hard keep their old value. An empty wait, however,
    // is taken over: there is no buff to choose.
    if (allStar > 0) run.allStar = allStar;
    if (hard > 0) run.hard = hard;
    // Handed to ReachTarget instead of being opened at once; the summit view checks there so as
    // not to open the choice a second time.
    if (wait.length > 0) UIOpen.ReachTargetShow?.('TopLightSelectShow');
  }

  NDGC_3793({ addition, ...next }: GC_3793): void {
    const run = this.msg_GC_3791;
    // The answer brings the one buff chosen, which is added to those so far. Emptying wait ends
    // the choice and lets the opponents be seen again.
    if (run) Object.assign(run, next, { wait: [], addition: [...run.addition, addition] });
  }

  NDGC_3794(message: GC_3794): void {
    if (this.msg_GC_3791) Object.assign(this.msg_GC_3791, message);
  }

  NDGC_3795({ starReward }: GC_3795): void {
    if (this.msg_GC_3791) this.msg_GC_3791.starReward = starReward;
  }

  NDGC_3796({ ware }: GC_3796): void {
    const known = this.msg_GC_3791?.wares.find(({ id }) => id === ware?.id);
    // Takes over just whether it was bought; a ware that isn't in the list changes nothing.
    if (known && ware) known.isBuy = ware.isBuy;
  }

  NDGC_3797(message: GC_3797): void {
    // The empty lists come last, so they win over whatever the message holds: a new run starts
    // without buffs and without a choice.
    if (this.msg_GC_3791) Object.assign(this.msg_GC_3791, message, { wait: [], addition: [] });
  }
})();
