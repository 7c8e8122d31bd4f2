/*
 * Spreads the login snapshot over the stores, one small step for each part. `handOn` runs the
 * steps in array order, giving each the whole snapshot and the login's circumstances. Steps treat
 * a missing part in different ways: some hand over an empty message or null so that the store is
 * still updated, others skip the call and the store keeps what it had. Stores fetched with `use`
 * may be absent, and their steps then do nothing.
 */
import { use } from '../core/data/registry/helpers';
import { clock } from '../engine';
import { create, decode, type GC_1001, isSet } from '../proto';
import { PBbag } from '../state/bag/PBbag';
import { PBchat } from '../state/chat/PBchat';
import { PBpet } from '../state/cultivation/PBpet';
import { PBxiake } from '../state/heroes/PBxiake';
import { PBgongfa } from '../state/manuals/PBgongfa';
import { PBnewbie } from '../state/newbie/PBnewbie';
import { PBprivilege } from '../state/recharge/PBprivilege';
import { PBmingwang } from '../state/role/PBmingwang';
import { PBtask } from '../state/task/PBtask';
import { PBtaskchapter } from '../state/task/PBtaskchapter';
import { PBpaimai } from '../state/trade/PBpaimai';
import { RedTipMng } from '../ui/framework/RedTipMng';
import type { PBroleSys } from './PBroleSys';

interface Login {
  /**
   * Handed in by the caller, since this module imports `PBroleSys` for its type only.
   */
  readonly roleSys: typeof PBroleSys;
  /** Not the continuation of a broken connection. */
  readonly isFresh: boolean;
}
/**
 * The result is ignored, which is why the short `part && call` forms are allowed. A step must do
 * its work synchronously: a promise would not be awaited, and its rejection would miss the catch
 * in `handOn`.
 */
type LoginStep = (snapshot: GC_1001, login: Login) => unknown;

/** Hands the parts of the login snapshot to their stores. The order matters: later stores read earlier ones. */
const steps: readonly LoginStep[] = [
  ({ xiakeList }) => PBxiake.updateGen(xiakeList ?? create('GC_1150')),
  ({ inFightMatrix }) => PBxiake.initZhen(inFightMatrix?.data ?? []),
  ({ curMission }) => PBtask.updateTask(curMission ?? null),
  ({ mingWangLv }) => {
    PBmingwang.currLV = mingWangLv;
  },
  ({ redDot }) => RedTipMng.addData(redDot ?? create('GC_1009')),
  ({ theOneTime }) => use('PBtheone')?.NDGC_3901(theOneTime ?? null),
  ({ chapterData }) => PBtaskchapter.NDGC_3961(chapterData ?? null),
  ({ trunkData }) => use('PBfuben')?.NDGC_3741(trunkData ?? create('GC_3741')),
  (snapshot) => {
    // This part arrives still encoded and is decoded here under command 4100, but only if the
    // field is set at all.
    if (isSet(snapshot, 'petData')) PBpet.UPDATE_4100(decode(4100, snapshot.petData));
  },
  ({ guideData }) => PBnewbie.NDGC_4241(guideData ?? create('GC_4241')),
  ({ auction }) => PBpaimai.NDGC_3217(auction ?? create('GC_3217')),
  ({ jianghutequan }) => jianghutequan && PBprivilege.NDGC_1630(jianghutequan),
  ({ biaoJu }) => biaoJu && use('PBbiaoju')?.NDGC_4415(biaoJu),
  ({ emotion }) => emotion && PBchat.NDGC_1408(emotion),
  ({ onlineRewardData }, { roleSys }) => onlineRewardData && roleSys.NDGC_1036(onlineRewardData),
  ({ newOpenIds, todayOpenIds }) => RedTipMng.initEnterRedInfo(newOpenIds, todayOpenIds),
  ({ xiayiLv }) => {
    PBxiake.xiayiLv = xiayiLv;
  },
  ({ gongFaList }) => gongFaList && PBgongfa.updateAll(gongFaList),
  ({ sbList }) => sbList && use('PBshenbing')?.NDGC_4361(sbList),
  ({ showQuestion }, { roleSys }) => {
    roleSys.showQuestion = showQuestion;
  },
  ({ hotelWindow }, { isFresh }) => {
    const inn = use('PBkezhan');
    // After a mere reconnection the list stays as it was and no tip opens.
    if (!inn || !isFresh) return;
    // A copy, so that later changes to the inn's list do not reach the snapshot; it is in place
    // before the tip opens.
    inn.s_guanQiaList = [...hotelWindow];
    inn.openGuanQiaTip();
  },
  ({ assistXiaKe }) => assistXiaKe && PBxiake.NDGC_1181(assistXiaKe),
  ({ seasonInfo }) => {
    const season = use('PBsaiji');
    // The same object: what the season changes is read in the role record too.
    if (season && seasonInfo) season.seasonInfo = seasonInfo;
  },
  ({ jadePeakInfo }) => jadePeakInfo && use('PBjianghubigwar')?.NDGC_5505(jadePeakInfo),
  ({ bagData }) => {
    // A missing bag counts as an empty one, so the update runs in either case, and the skin check
    // follows it.
    PBbag.updateBag(bagData ?? create('GC_1201'), true);
    use('PetHelp')?.checkActSkin(false);
  },
  ({ douyinShareCnt }) => {
    const recorder = use('RecorderManager');
    if (recorder) recorder.douyinShareCnt = douyinShareCnt;
  },
  ({ popupWindows }, { roleSys, isFresh }) => {
    // Popups belong to a fresh login; a resumed connection does not bring them up again.
    if (popupWindows && isFresh) roleSys.NDGC_1032(popupWindows);
  },
];

/** A part that cannot be taken must not cost the player the others. */
export function handOn(snapshot: GC_1001, login: Login): void {
  for (const step of steps) {
    // The try stands inside the loop: if the third step throws, the fourth still runs. What the
    // failing step had already changed stays changed.
    try {
      step(snapshot, login);
    } catch (error) {
      clock.onError(error);
    }
  }
}
