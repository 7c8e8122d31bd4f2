import { PBrole } from '../../../../core/data/PBrole';
import { use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';
import { followScreen } from '../../../../core/host/plugins/followScreen';
import { ScreenAdapt } from '../../../../core/host/ScreenAdapt';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { Lang } from '../../../../core/text/Lang';
import { SysId } from '../../../../defs/SysId';
import { clock, tweens } from '../../../../engine';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { pointAt } from '../../../../state/newbie/pointAt';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import type { TopResShow } from '../../../../ui/widgets/TopResShow';
import { FuBenHelp } from '../FuBenHelp';
import { FuBenMapHelp } from '../map/FuBenMapHelp';
import { PBfuben } from '../PBfuben';
import { chapterOf, getBattlePass } from '../progress';
import { FuBenComBtnUI } from './FuBenComBtn.ui';
import { FuBenSD } from './FuBenSD';
import { FubenYGTips } from './FubenYGTips';

/** Where the preview stands, alone and below the awakening. */
const r_btn_y1 = 353;
const r_btn_y2 = 553;
const TITLE = { hidden: 313, top: 72, time: 200 };
/**
 * Where a bar with one resource ends, where no status bar pushes it down: below the title, whose side belongs to "跳过",
 * or on the map beside it, off the names of the places.
 */
const BAR = { stage: { right: 545, top: 128 }, map: { right: 888, top: 44 } };
const GUIDE = { after: 50, size: 150, talk: '1039' };
const FRAMES: Readonly<Record<number, string>> = { 4: 'jxyg_purple', 5: 'jxyg_orange', 6: 'jxyg_red2' };
const OWN_HERO = 1;
const SQUARE_HEAD = 1;

/** The buttons and the title of the campaign, over the map of the chapters (`isgk` false) and over a chapter's stage. */
export class FuBenComBtn extends FuBenComBtnUI {
  private ygTbID = 0;
  /** The row of the next awakening, -1 for none. */
  private juextbid = -1;

  constructor(private readonly isgk: boolean) {
    super();
    this.mouseThrough = true;
    UIHelp.AddClick(this.btn_saodang, this, this.openSweep, [], true);
    UIHelp.AddClick(this.btn_lyd, this, this.openFromMap, [() => UIOpen.FuBenMissShow?.()], true);
    UIHelp.AddClick(this.btn_reward, this, this.openFromMap, [() => FuBenHelp.openRewardUI()], true);
    // On the stage the place belongs to the story.
    this.btn_lyd.visible = this.btn_reward.visible = !isgk && !VexGlobal.shangshiCgUI();
    UIHelp.AddClick(this.btn_view, this, this.openPreview, [], true);
    UIHelp.AddClick(this.img_juexbg, this, this.openAwakening);
    this.saoDangShow();
    this.pointAtSweep();
    this.showJuex();
    this.updateOpenView();
    this.spr_title.visible = !VexGlobal.shangshiCgUI();
  }

  // ---- sweeping ----

  saoDangShow(_shown = true): void {
    this.btn_saodang.visible = FuBenHelp.status_sd && !FuBenHelp.playAnimSD;
    this.refreshRedTip();
  }

  refreshRedTip(): void {
    this.red_sz.visible = FuBenHelp.canSdRed;
    this.red_view.visible = FuBenHelp.preview_red;
    const [, finished, received] = FuBenHelp.getMissInfo();
    this.red_lyd.visible = finished > received;
    this.red_reward.visible = FuBenHelp.canGetRewardCount() === 0;
  }

  private openFromMap(open: () => void): void {
    if (!FuBenMapHelp.unclickBtn) open();
  }

  private openSweep(): void {
    if (FuBenMapHelp.unclickBtn) return;
    FuBenHelp.canSdRedIsView = true;
    FuBenHelp.canSdRed = false;
    this.refreshRedTip();
    FuBenSD.create();
  }

  /** A chapter mission has led the player here. */
  private pointAtSweep(): void {
    if (!FuBenHelp.suzanruozy) return;
    FuBenHelp.suzanruozy = false;
    clock.once(GUIDE.after, this, () => {
      pointAt(this.btn_saodang, () => this.openSweep(), { talk: GUIDE.talk });
    });
  }

  // ---- the chapter's title ----

  updateTitle(): void {
    this.lb_pass.text = TableMng.v_s('trunk_chapter', PBfuben.passChap, 'number');
    this.lb_title.text = TableMng.v_s('trunk_chapter', PBfuben.passChap, 'name');
  }

  /** Slides the title in or out. */
  animaTitle(shown: boolean, delay = 0): void {
    const { spr_title } = this;
    const away = -(TITLE.hidden - (TITLE.top - ScreenAdapt.getTopBarH()));
    spr_title.visible = true;
    tweens.clearAll(spr_title);
    spr_title.y = shown ? away : 0;
    tweens.to(spr_title, { y: shown ? 0 : away }, TITLE.time, null, null, delay);
  }

  /** The bar goes down with the title on tall screens. Some hosts have a place of their own for it. */
  hangAtTitle(bar: TopResShow): void {
    if (VexGlobal.adaptui_weixin) return;
    const { right, top } = this.isgk ? BAR.stage : BAR.map;
    followScreen(this, () => bar.moveTo(right, top + ScreenAdapt.getTopBarH()));
  }

  visibleTitle(shown: boolean): void {
    this.spr_title.visible = shown;
  }

  // ---- what the next stages open ----

  updateOpenView(): void {
    if (!PBrole.isCreateRole) return;
    const ids = TableMng.getTB('fubenyg').aIds;
    const last = ids.at(-1);
    if (last === undefined) return;
    const pass = PBfuben.msg_GC_3741?.pass ?? 0;
    const lastStage = stageOf(last);
    const ofChapter = this.isgk ? previewOf(chapterOf(getBattlePass())) : undefined;
    const isWaiting = pass < lastStage || (pass === lastStage && ids.some((id) => !FuBenHelp.isgetViewReward(+id)));
    this.preview.visible = !VexGlobal.shangshiCgUI() && (this.isgk ? ofChapter !== undefined : isWaiting);
    const shown = ofChapter ?? ids.find((id) => stageOf(id) > pass) ?? last;
    this.ygTbID = Number(shown);
    this.img_view.skin = `res/fuben/${TableMng.v_s('fubenyg', shown, 'tubiaoxs')}.png`;
    this.lb_prevtj.text = ofChapter
      ? Lang.v('fuben', 'tonggbmkq')
      : pass >= lastStage
        ? Lang.v('fuben', 'yquanbjs')
        : (TableMng.v_s('fubenyg', shown, 'xianshi').split('_')[0] ?? '');
    this.refreshRedTip();
  }

  private openPreview(): void {
    if (FuBenMapHelp.unclickBtn) return;
    const { x, y } = this.preview.localToGlobal({ x: 0, y: 0 });
    FubenYGTips.create(x, y, this.ygTbID);
  }

  /** The next awakening of the role, or of the protagonist while he fights. */
  showJuex(): void {
    if (!PBrole.isCreateRole) return;
    this.juextbid = nextAwakening();
    this.juex.visible = this.juextbid >= 0 && SysOpenMng.gInst().checkOpenSys(SysId.FUBEN_JUEX, false);
    this.preview.y = this.juex.visible ? r_btn_y2 : r_btn_y1;
    if (!this.juex.visible) return;
    const row = this.juextbid;
    const riser = this.isOwnNext ? XiakeHelp.getRole() : XiakeHelp.getTarvo();
    const shown = TableMng.v_n('juexyg', row, 'xiakid');
    this.img_jxicon.skin = shown
      ? `res/icon/head/square/${TableMng.v_s('xiake', shown, 'moxingid')}.png`
      : XiakeHelp.getHeadSkin(riser, SQUARE_HEAD);
    const frame = FRAMES[TableMng.v_n('juexyg', row, 'juexpz')];
    this.img_jxqua.skin = frame ? `res/fuben/${frame}.png` : '';
    this.red_juex.visible = riser !== undefined && XiakeHelp.canJuexingOne(riser);
  }

  private openAwakening(): void {
    if (FuBenMapHelp.unclickBtn || this.juextbid < 0) return;
    const window = use('GeneralJuexingNew');
    if (this.isOwnNext) window?.createRole();
    else window?.createTarvo();
  }

  /** The role's own hero is the next to awaken, not the protagonist. */
  private get isOwnNext(): boolean {
    return TableMng.v_n('juexyg', this.juextbid, 'leix') === OWN_HERO;
  }
}

const stageOf = (previewId: string): number => TableMng.v_n('fubenyg', previewId, 'guankid');

const previewOf = (chapterId: number): string | undefined =>
  chapterId ? TableMng.getTB('fubenyg').aIds.findLast((id) => chapterOf(stageOf(id)) === chapterId) : undefined;

/** The first that isn't reached yet, or else one that a later stage brings. */
function nextAwakening(): number {
  const pass = PBfuben.msg_GC_3741?.pass ?? 0;
  const kindOf = (id: number) => TableMng.v_n('juexyg', id, 'leix');
  const ids = TableMng.getTB('juexyg').aIds.map(Number);
  const possible = ids.filter((id) => kindOf(id) === OWN_HERO || XiakeHelp.trvInMatrix());
  const isReached = (id: number) => XiakeHelp.juexJudge(kindOf(id) - 1, TableMng.v_n('juexyg', id, 'juexdj'));
  return possible.find((id) => !isReached(id)) ?? possible.find((id) => id > pass) ?? -1;
}
