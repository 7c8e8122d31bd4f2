/*
 * Gives the interface sounds their ids and passes requests on to `SoundMng` with a short delay. A
 * request first sits in a timer, and a newer one removes that timer and takes its place, so sounds
 * asked for together don't pile up. Whether the sound may be heard is decided when the timer runs,
 * not when it is asked for.
 */
import { TimerMgr } from '../time/TimerMgr';
import { SoundMng } from './SoundMng';

/**
 * Milliseconds for which a rise counts as still sounding.
 */
const RISE_LASTS = 1200;

/** The interface sounds, rows of table `yinx`. Of several asked for in one frame only the last plays. */
export class UISound {
  /**
   * Each value is the row id that `SoundMng` looks up in `yinx`, so a number may change only
   * together with the table.
   */
  static readonly hdjl_1 = 1;
  static readonly zlts_2 = 2;
  static readonly wjsj_3 = 3;
  static readonly dkbb_4 = 4;
  static readonly tytc_5 = 5;
  static readonly tcgb_6 = 6;
  static readonly qhan_7 = 7;
  static readonly tydj_8 = 8;
  static readonly xgnkq_9 = 9;
  static readonly hdzc_10 = 10;
  static readonly jrzd_11 = 11;
  static readonly zdsb_12 = 12;
  static readonly zdsl_13 = 13;
  static readonly qdlx_14 = 14;
  /**
   * Also the upper bound of `fetchFirst`; another value here changes how many sounds are fetched
   * ahead.
   */
  static readonly jssj_15 = 15;
  static readonly jmtl_16 = 16;
  static readonly jmtp_17 = 17;
  static readonly sbqh_18 = 18;
  static readonly sbtp_19 = 19;
  static readonly zmlfp_20 = 20;
  static readonly fp_21 = 21;
  static readonly cqgf_22 = 22;
  static readonly hdgf_23 = 23;
  static readonly hyrs_24 = 24;
  static readonly dlpz_25 = 25;
  static readonly ycpl_26 = 26;
  static readonly swzzs_27 = 27;
  static readonly bccf_28 = 28;
  static readonly tzsz_29 = 29;
  static readonly jsqj_30 = 30;
  static readonly jsqj_31 = 31;
  static readonly jsqj_32 = 32;
  static readonly jsqj_33 = 33;
  static readonly pg_34 = 34;
  static readonly sg_35 = 35;
  static readonly lshj_36 = 36;
  static readonly fwhj_37 = 37;
  static readonly pigua_38 = 38;
  static readonly jump_39 = 39;
  static readonly stone_40 = 40;
  static readonly qiemai_41 = 41;
  static readonly chuizi_42 = 42;
  static readonly dsxy_43 = 43;
  static readonly dsjs_44 = 44;
  static readonly count_45 = 45;
  static readonly go_46 = 46;
  static readonly wheelTick_47 = 47;
  static readonly wheelStops_48 = 48;
  static readonly pictureTurned_49 = 49;
  static readonly diceInBowl_50 = 50;
  static readonly stoneStep_51 = 51;
  static readonly eggCracked_52 = 52;
  static readonly lanternLit_53 = 53;
  static readonly bellows_54 = 54;
  static readonly skillLearned_55 = 55;
  static readonly relicChosen_56 = 56;
  static readonly bountyPosted_57 = 57;
  static readonly voteCast_58 = 58;
  static readonly officeSeal_59 = 59;

  private static laterCid = 0;

  /** Every player hears the first fifteen, and a sound that has to be fetched comes too late. */
  static fetchFirst(): void {
    // Counts from 1 to 15, as the ids have no row 0 here.
    SoundMng.fetchUISounds(Array.from({ length: UISound.jssj_15 }, (_, i) => i + 1));
  }

  static playUISound(id: number): void {
    // Asking for 8 and then for 5 before the timer runs leaves only 5 to be played.
    UISound.deleteLaterTimer();
    UISound.laterCid = TimerMgr.AddTimer(1, 1, SoundMng, SoundMng.playUISound, [id]);
  }

  /** A held button brings rise after rise: one sound for all that come while it lasts. */
  static playRise(id: number): void {
    // A sound that never played has been silent for an infinite time and passes. After exactly
    // 1200 ms it is still held back, after 1201 it plays again.
    if (SoundMng.silentFor(id) > RISE_LASTS) UISound.playUISound(id);
  }

  /**
   * Called on its own, it drops a sound that was asked for but has not begun.
   */
  static deleteLaterTimer(): void {
    TimerMgr.RemoveTimer(UISound.laterCid);
    UISound.laterCid = 0;
  }
}
