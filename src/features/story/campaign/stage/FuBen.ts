import { LoadingBig } from '../../../../core/boot/loading/LoadingBig';
import { PreLoadMng } from '../../../../core/boot/loading/PreLoadMng';
import { ConstHelp } from '../../../../core/data/ConstHelp';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { ask } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { DadianStep } from '../../../../core/host/DadianStep';
import { HaiwaiDadian } from '../../../../core/host/HaiwaiDadian';
import { SoundMng } from '../../../../core/host/SoundMng';
import { StageLayers } from '../../../../core/host/StageLayers';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { LOGIN } from '../../../../core/net/commands';
import { VexHttp } from '../../../../core/net/VexHttp';
import { LangVerSel } from '../../../../core/text/LangVerSel';
import { SafeHandler } from '../../../../core/time/SafeHandler';
import { AttrId, ResPos } from '../../../../defs/GameEnum';
import { StoryConst } from '../../../../defs/StoryConst';
import { SysId } from '../../../../defs/SysId';
import { clock, Image, loader } from '../../../../engine';
import { ReachCallTime, ReachTarget } from '../../../../framework/ReachTarget';
import { SceneMng } from '../../../../framework/SceneMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { BottomShowType, TopShowType } from '../../../../framework/UIType';
import { EffectResMng } from '../../../../gfx/effect/EffectResMng';
import { getActionUnitNoShadow } from '../../../../gfx/model/actionUnits';
import { NoticeMarquee } from '../../../../ui/prompts/NoticeMarquee';
import { CommonBtnHelp } from '../../../../ui/widgets/CommonBtnHelp';
import { TopResShow } from '../../../../ui/widgets/TopResShow';
import { FuBenHelp } from '../FuBenHelp';
import { FuBenPlotHelp } from '../FuBenPlotHelp';
import { FuBenMapHelp } from '../map/FuBenMapHelp';
import { PBfuben } from '../PBfuben';
import { getAftBtlStoryData, getBattlePass, getStoryData, nextOf } from '../progress';
import { FuBenUI } from './FuBen.ui';
import { FuBenComBtn } from './FuBenComBtn';
import { FuBenTZ } from './FuBenTZ';
import { fetchGround, picturesOf, STAGE_PICTURES } from './grounds';
import { StageMap } from './StageMap';

/** The size of the enemy on the map, in per cent. */
const ENEMY_SIZE = 440;
const FIGHT_SIGN = 'res/story/jqicon_duizhan.png';
const SIGN_ABOVE_NAME = 70;
const SIGN_SIZE = 110;
const TITLE_COMES = 300;
const NOTICE_LOWER = 80;
const MASK_STAYS = 70;
/** Milliseconds in which the first words of a story are there. */
const WORDS_COME = 2000;
/** After this stage only the one who was fought leaves the scene. */
const CROWD_STAYS = 4002;
/** The overseas builds report the end of this chapter. */
const REPORTED_CHAPTER = 23;
const FILM_STEPS = { begins: 4, ends: 5 };

const stories = () => use('StoryMng')?.gInst();

/**
 * Where a chapter is played: its story, the enemy of the next stage, and after the fight the next story. The view stays
 * open below the fight.
 */
export class FuBen extends UILayer<FuBenUI> {
  static readonly fuBenSysName = FuBenUI.path;

  showChapter = 0;
  /** The chapter's place among all. */
  showChapIndex = 0;
  /** What the last step found: the stage to fight, or that the chapter is over; 0 before the first step. */
  viewBattlePass = 0;
  bgMusicId = '';
  playingCG = false;
  /** A fight ended while a pop-up covered the view. */
  battleEndForPlot = false;
  readonly fubenCom = new FuBenComBtn(true);
  topRes: TopResShow | null = null;
  img_close: Image | null = null;
  map: StageMap | null = null;

  override mainTopShow = TopShowType.Hide;
  override mainBottomShow = FuBenPlotHelp.CanShowBmtMenu() ? BottomShowType.Show : BottomShowType.Hide;
  override noHalfShowTopOrBot = true;
  override canPlayBgMus = true;
  override keepForBattle = true;
  override unHideSceneParent = true;

  constructor() {
    super(FuBenUI);
  }

  static create(): void {
    if (FuBenPlotHelp.checkPlaySlot()) return;
    FuBenHelp.caluNewCanBattle(false);
    ReachTarget.onfuben = true;
    if (!UILayerMng.gInst().checkExist(FuBen.fuBenSysName)) {
      LoadingBig.show();
      LoadingBig.setPro(100);
    }
    new FuBen().open();
  }

  /** A long story may be left here; later it goes on where it stopped. */
  static offerRest(): void {
    const stage = UILayerMng.gInst().getLayerByName(FuBen.fuBenSysName);
    if (!(stage instanceof FuBen)) return;
    const goOn = () => stories()?.playNextGroupByExt();
    ask(stage, '路还长，灯先替你留着。歇一歇，还是接着走？', goOn, () => stage.leave(), ['歇一歇', '接着走']);
  }

  override init(): void {
    super.init();
    this.hear(LOGIN, () => this.takeUp());
    this.hear(1154, () => {
      this.fubenCom.showJuex();
      stories()?.renewPlayer();
    });
    this.hear(3742, () => this.stagePassed());
    this.hear([3745, 4293], () => this.fubenCom.refreshRedTip());
    this.hear(4292, () => this.chapterOver());
    this.hear(4294, () => this.fubenCom.updateOpenView());
    this.hear(4295, () => this.onBattleEnd());
    const { spr_com, img_jump } = this.ui;
    img_jump.visible = FuBenPlotHelp.getTbJumpStatus();
    this.setSRootOrder(20);
    this.img_close = CommonBtnHelp.close(this.ui);
    this.img_close.visible = false;
    CommonBtnHelp.changeCallback(this.img_close, () => this.leave());
    UIHelp.AddClick(img_jump, this, this.onClickJump);
    spr_com.addChild(this.fubenCom).visible = false;
    this.topRes = TopResShow.create(this, [AttrId.TiLi], ResPos.Right_down);
    this.fubenCom.hangAtTitle(this.topRes);
    // The first stages need no more than there is, and lead straight on.
    this.topRes.hideAdd([!FuBenPlotHelp.CanShowBmtMenu()]);
    EventMng.instance.on(EventMng.StoryEventCall, this, this.StoryEventCall);
    EventMng.instance.on(EventMng.BattleEnd, this, this.onBattleEnd);
    this.showChapter = PBfuben.passChap;
    const progress = PBfuben.msg_GC_3741;
    this.setPlayingCG(progress?.pass === 0 && progress.plotId === 0);
    this.fetchFirstSight();
    NoticeMarquee.SetPosOffY(NOTICE_LOWER);
  }

  override onEnter(): void {
    super.onEnter();
    ReachTarget.onfuben = true;
    if (!this.battleEndForPlot || ReachTarget.isShowTarg) return;
    this.battleEndForPlot = false;
    this.contuniuPlot();
  }

  /** Who looks at something else has been refused the fight for which the guides were told to wait. */
  override onExit(): void {
    super.onExit();
    if (!SceneMng.gInst().isInBattle()) this.onenterUnGuide = false;
  }

  override resize(): void {
    super.resize();
    this.map?.resize();
  }

  override refreshRedTip(): void {
    this.fubenCom.refreshRedTip();
  }

  override dispose(): void {
    if (this.isdelete) return;
    FuBenMapHelp.unclickBtn = false;
    ReachTarget.onfuben = false;
    this.onenterUnGuide = false;
    this.setPlayingCG(false);
    stories()?.clearAndDispose();
    super.dispose();
    SceneMng.gInst().refreshRedTip();
    NoticeMarquee.SetPosOffY(0);
    SceneMng.gInst().SceneSoundStatus();
  }

  // ---- opening ----

  /** While the first film of a new role plays, nothing else is seen. */
  private setPlayingCG(playing: boolean): void {
    if (this.playingCG === playing) return;
    this.playingCG = playing;
    StageLayers.uiLayer.visible = StageLayers.mapLayer.visible = !playing;
  }

  /** A story that goes on where it was left has changed the ground, and people stand on it. */
  private fetchFirstSight(): void {
    const { reachedGround, reachedModels = [] } = stories() ?? {};
    // What the player has left behind may have asked for a hundred pictures; on a slow line he would wait for them all.
    loader.load(picturesOf(reachedGround ?? FuBenHelp.getSelMapId(this.showChapter)), null, 0);
    const loaded = SafeHandler.create(this, () => {
      EffectResMng.whenThere(reachedModels, () => this.groundLoaded());
    });
    if (reachedGround) loader.load(picturesOf(reachedGround), loaded);
    else PreLoadMng.instance.loadFuBenRes(this.showChapter, STAGE_PICTURES, loaded);
  }

  private groundLoaded(): void {
    if (!this.scene) return;
    if (!this.playingCG) {
      this.fubenCom.visible = true;
      this.createAndUpdate();
      return;
    }
    LoadingBig.hide();
    VexHttp.Inst().sendPoint(FILM_STEPS.begins);
    const ended = SafeHandler.create(this, this.filmEnded);
    UIOpen.PlayVideoShow?.(firstFilm(), ended, null, 0, 0, 0, true);
  }

  private filmEnded(): void {
    if (!this.scene) return;
    VexHttp.Inst().sendPoint(FILM_STEPS.ends);
    const mask = UILayerMng.addBlackBg(this.scene);
    mask.alpha = 0.6;
    this.createAndUpdate();
    FuBenPlotHelp.setBottomUIVisible(this, false);
    const end = clock.now + WORDS_COME;
    clock.everyFrames(1, this, this.showWithWords, [end]);
    clock.once(MASK_STAYS, mask, () => mask.destroy());
  }

  /** The first words of the story stand on black: the empty room isn't seen before them. */
  private showWithWords(end: number): void {
    if (UILayerMng.gInst().gCLayer() === this && clock.now < end) return;
    clock.clear(this, this.showWithWords);
    this.setPlayingCG(false);
  }

  private createAndUpdate(): void {
    if (!this.scene) return;
    LoadingBig.hide();
    this.fubenCom.updateTitle();
    this.showChapIndex = TableMng.getTB('trunk_chapter').aIds.indexOf(String(this.showChapter)) + 1;
    this.map = new StageMap(this.ui.mapoffy, this.ui.mapcontrol);
    this.map.show(stories()?.reachedGround ?? FuBenHelp.getSelMapId(this.showChapter));
    this.bgMusicId = this.getMusicId();
    this.playBgMusic();
    this.animaTitle(true, TITLE_COMES);
    // Somebody may have joined just before the page was loaded anew. News of before lies below this view.
    const hadNews = ReachTarget.isShowTarg;
    ReachTarget.showRecruitXK();
    this.battleEndForPlot = ReachTarget.isShowTarg && !hadNews;
    if (!this.battleEndForPlot) this.dealPass();
    const hasTitleCard = stories()?.haveEvent22() ?? false;
    this.fubenCom.visibleTitle(!hasTitleCard);
    // A story shows the way out at its end.
    this.closeStatus(!hasTitleCard && !stories()?.playing);
  }

  // ---- the steps of a chapter ----

  /** Plays the next story, or shows the next enemy, or tells that the chapter is over. */
  dealPass(): void {
    const { map } = this;
    if (!map) return;
    this.setJumpStatus(true);
    const story = stories();
    story?.endTelling();
    this.saveStoryLayer(map.storyLayers);
    const isFirstStep = this.viewBattlePass === 0;
    this.viewBattlePass = getBattlePass();
    map.spr_npc_pass.destroyChildren();
    const slot = story?.getWantPlaySlot();
    if (slot) {
      story?.start(slot, this);
      return;
    }
    this.setJumpStatus(false);
    if (this.viewBattlePass > 0) {
      this.showEnemy(this.viewBattlePass);
      return;
    }
    if (isFirstStep) this.showWaysOut();
    PBfuben.plotEnd(PBfuben.passChap);
  }

  private showEnemy(stageId: number): void {
    const [x = 0, y = 0] = TableMng.v_s('trunk_event', stageId, 'pos').split(',').map(Number);
    this.map?.spr_npc_pass.pos(x, y);
    this.createBattleNpc(TableMng.v_n('trunk_event', stageId, 'npc'));
  }

  private createBattleNpc(enemyId: number): void {
    const { map } = this;
    if (!map) return;
    const size = ConstHelp.getConstNumber(ENEMY_SIZE) / 100;
    const body = TableMng.v_s('battleout', enemyId, 'tx');
    const enemy = getActionUnitNoShadow(null, map.spr_npc_pass, 0, 0, body, size, 0, undefined, undefined, false);
    enemy.setWay(StoryConst.getModHorDir(true));
    const sign = map.spr_npc_pass.addChild(new Image(FIGHT_SIGN));
    sign.name = 'btn_enemy';
    sign.anchorX = sign.anchorY = 0.5;
    sign.pos(0, StoryConst.npcNameH - SIGN_ABOVE_NAME);
    const { x, y } = map.spr_npc_pass;
    const signArea = { x: x - SIGN_SIZE / 2, y: y + sign.y - SIGN_SIZE / 2, width: SIGN_SIZE, height: SIGN_SIZE };
    map.spr_npc_pass.zOrder = stories()?.makeRoom(Number(body), { x, y }, signArea) ?? 0;
    UIHelp.AddClick(sign, this, this.onClickBattle, [], true);
    EventMng.instance.event(EventMng.NewbieStoryBtn, [sign, this, this.onClickBattle, 0, enemyId]);
  }

  onClickBattle(): void {
    // A guide has led away from here after the fight, and the way back was another one.
    if (this.viewBattlePass !== getBattlePass()) {
      if (!FuBenPlotHelp.checkPlaySlot()) this.dealPass();
      return;
    }
    StoryConst.battleFromSys = SysId.FUBEN;
    FuBenTZ.create(this.viewBattlePass, this.showChapIndex);
    DadianStep.sendStepByFBID(this.viewBattlePass);
  }

  onBattleEnd(): void {
    const story = stories();
    story?.disposeEndBattlePlot();
    this.onenterUnGuide = false;
    this.playBgMusic();
    // Another fight may have come in between, and ended what was told without the title.
    if (!PBfuben.passSuc || this.viewBattlePass === getBattlePass()) {
      this.animaTitle(true);
      return;
    }
    if (PBfuben.msg_GC_3741?.pass === CROWD_STAYS) story?.DeleteBattleNpc();
    else story?.DeleteAllNpcNotPlay();
    FuBenPlotHelp.setBottomUIVisible(this, FuBenPlotHelp.CanShowBmtMenu());
    ReachTarget.showRecruitXK();
    ReachTarget.show(ReachCallTime.fb_battleend);
    if (ReachTarget.isShowTarg) this.battleEndForPlot = true;
    else this.contuniuPlot();
  }

  /** A stage that was won while the line broke is over here, too; a fight that is still shown ends by itself. */
  private takeUp(): void {
    const isOver = this.viewBattlePass > 0 && this.viewBattlePass !== getBattlePass();
    if (isOver && !SceneMng.gInst().isInBattle()) this.onBattleEnd();
  }

  private contuniuPlot(): void {
    const story = stories();
    if (story?.playing) {
      story.playOnePart = true;
      return;
    }
    if (FuBenPlotHelp.checkPlaySlot() || FuBenPlotHelp.callGuideBattleEnd(true)) return;
    this.dealPass();
  }

  private stagePassed(): void {
    this.fubenCom.refreshRedTip();
    this.fubenCom.updateOpenView();
    this.fubenCom.showJuex();
    this.fetchNextGrounds();
    if (FuBenHelp.maxPassGkID() !== REPORTED_CHAPTER) return;
    HaiwaiDadian.ft_evt25();
    HaiwaiDadian.yn_evt25();
  }

  /** The fight is still to be seen; the story goes on right after it, mostly somewhere else. */
  private fetchNextGrounds(): void {
    const passed = PBfuben.msg_GC_3741?.pass ?? 0;
    const slots = [...getAftBtlStoryData(passed), ...getStoryData(nextOf(passed))];
    for (const mapId of slots.flatMap((slot) => slot.grounds)) fetchGround(mapId);
  }

  private chapterOver(): void {
    const introduction = use('ChurujhSceneMng')?.gInst();
    this.leave();
    if (introduction?.leadsToCampaign) introduction.chapterOver();
  }

  private leave(): void {
    FuBenPlotHelp.setBottomUIVisible(this, true);
    this.close();
  }

  // ---- what stories and the guide ask for ----

  StoryEventCall(command: readonly unknown[]): void {
    FuBenPlotHelp.StoryEventCall(this, command);
  }

  addMapElement(mapId: number | string): void {
    this.map?.show(mapId);
  }

  setJumpStatus(shown: boolean): void {
    const { img_jump } = this.ui;
    img_jump.visible = shown && FuBenPlotHelp.getTbJumpStatus() && FuBenPlotHelp.canJumpPlot();
    if (!img_jump.visible) return;
    FuBenPlotHelp.setJumpPos(img_jump);
    EventMng.instance.event(EventMng.NewbieFubenJumpShow, img_jump);
  }

  onClickJump(): void {
    this.ui.img_jump.visible = false;
    stories()?.clickJumpPlot();
  }

  /** The first chapter is played to its end. */
  closeStatus(shown: boolean): void {
    if (!this.img_close) return;
    const isFirst = PBfuben.passChap === Number(TableMng.getTB('trunk_chapter').aIds[0]);
    this.img_close.visible = shown && !isFirst;
    EventMng.instance.event(EventMng.NewbieFubenCloseShow, this.img_close);
  }

  setLockHide(shown: boolean): void {
    this.fubenCom.visible = shown;
  }

  animaTitle(shown: boolean, delay = 0): void {
    this.fubenCom.animaTitle(shown, delay);
  }

  getMusicId(): string {
    return TableMng.v_s('trunk_chapter', this.showChapter, 'yinx');
  }

  playBgMusic(): void {
    if (this.bgMusicId) SoundMng.playBgMusic(this.bgMusicId);
  }

  private showWaysOut(): void {
    const hasMenu = FuBenPlotHelp.CanShowBmtMenu();
    this.closeStatus(!hasMenu);
    FuBenPlotHelp.setBottomUIVisible(this, hasMenu);
  }
}

function firstFilm(): string {
  if (!VexGlobal.PLAT_FANTI_LGG_SEL) return 'login';
  return LangVerSel.selarea_vedio_tag === 2 ? 'login_yy' : 'login_ft';
}
