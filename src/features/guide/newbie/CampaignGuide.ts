import { EventMng } from '../../../core/data/registry/EventMng';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';
import type { Node } from '../../../engine';
import { ReachTarget } from '../../../framework/ReachTarget';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import type { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { NewbieTask } from '../../../state/newbie/NewbieTask';
import { NewbieTaskId, taskLogDict } from '../../../state/newbie/NewbieTaskId';
import { PBnewbie } from '../../../state/newbie/PBnewbie';
import { ifIs } from './guidedViews';
import { finger } from './guideSteps';
import { enterHomeScene, getCurLayerChild, getHomeSceneButton, getHomeUiButton } from './NewbieHelp';
import { NewbieMask } from './NewbieMask';
import type { NewbieMng } from './NewbieMng';
import { NewbieTalkHelp } from './NewbieTalkHelp';
import { FINDS_PET, SEES_CHAPTERS } from './roleScripts';

/** The server's first guides, which lead through the campaign without a script. */
const newbieFubenIds: readonly number[] = [2001, 2002, 2003, 2005, 2007, 2008];
/** In these the finger also shows. */
const needGuideFubenIds: readonly number[] = [2001, 2002];
const FIRST_ENTRY_LOG: Readonly<Record<number, number>> = { 2002: 12 };
/** Said once on the map of the chapters when a flag comes. */
const taskToJuqOnceDict: Readonly<Record<number, number>> = { 3010: 12 };
/** Systems whose opening sends the player home. */
const fubenToCityIds: readonly SysId[] = [
  SysId.WANANSI,
  SysId.MINGWANG,
  SysId.TRAVEL,
  SysId.ARENA_FIGHT,
  SysId.ZHANYI_FUBEN,
  SysId.CANGJINGGE,
  SysId.BIAOJU,
  SysId.FACTION,
  SysId.TASK_DAILY,
  SysId.QI_RI_DL,
];
const CAMPAIGN_OPENS = 25;
/** What goes on with a story in the views that tell it. */
const STORY_VIEWS: Readonly<Record<string, string>> = { Talk: 'btn_continue', StoryLetter: 'btn_close' };
/** A row of a story that shows the player where to touch. */
const POINTS_OUT = '1';
const RIGHT_BELOW = 4;

/** The stage that opens a system. */
function stageOpening(sysId: SysId): number {
  return Number(TableMng.v_s(SysOpenMng.gInst().getTbName(sysId), sysId, 'testj').split('_')[1]);
}

/** The last stage that the player has won. */
const passed = (): number => use('PBfuben')?.msg_GC_3741?.pass ?? 0;

/** What the guide does at a row of a story: the bubble at its button, or a finger on its view. */
function guideOf(storyId: number): string {
  const rows = TableMng.getTB('trunk_story');
  return rows.has(storyId) ? rows.v_s(storyId, 'xinshouzy') : '';
}

const sceneOf = (view: UILayer): string => /([^/]+)\.scene$/.exec(view.uiName)?.[1] ?? '';

/** Points the way through the campaign: to its entrance, its stories, its fights and back. */
export class CampaignGuide {
  /** What the story waits for; after a lost fight it waits again. */
  private storyButton: { readonly button: Node; readonly storyId: number; readonly pass: number } | undefined;

  constructor(private readonly guide: NewbieMng) {}

  listen(): void {
    const events = EventMng.instance;
    events.on(EventMng.NewbieStoryBtn, this, this.newbieStoryBtn);
    events.on(EventMng.NewbieMainStoryOver, this, this.pointAtEntrance);
    events.on(EventMng.NewbieTalkClose, this, this.newbieTalkClose);
    events.on(EventMng.NewbieFubenCloseShow, this, this.newbieFubenCloseShow);
    events.on(EventMng.NewbieFubenJumpShow, this, this.newbieFubenJumpShow);
    events.on(EventMng.NewbieCloseOpensys, this, this.NewbieFubenMapLogic);
    events.on(EventMng.NewbieFubenMap, this, this.NewbieFubenMapLogic);
    events.on(EventMng.NewbieFubenMapWalkEnd, this, this.NewbieFubenMapLogic);
    events.on(EventMng.NewbieBattleToFuben, this, this.NewbieBattleToFuben);
  }

  /** Whether the present guide is one of the campaign's. */
  leads(): boolean {
    return newbieFubenIds.includes(PBnewbie.must);
  }

  points(): boolean {
    return needGuideFubenIds.includes(PBnewbie.must);
  }

  /** Where it doesn't show any more, it holds nobody. */
  private finger() {
    return { isHideFingerEff: !this.points(), isForce: this.points() };
  }

  /** A view came to the front; answers whether the campaign's guide takes care of it. */
  enter(view: UILayer): boolean {
    if (!this.leads()) return false;
    const scene = sceneOf(view);
    const goesOn = STORY_VIEWS[scene];
    if (goesOn) {
      this.block(false);
      this.pointAtStory(scene, goesOn);
    } else if (scene === 'FuBen') {
      this.block(this.points());
      this.hideStamina();
      this.pointAtStoryButton();
    } else if (scene === 'FuBenMap') this.block(true);
    else if (scene === 'MainView') this.pointAtEntrance();
    else if (scene === 'FuBenTZ') {
      this.block(this.points());
      this.guide.show(finger('FuBenTZ', getCurLayerChild('btn_tz'), this.finger()));
    } else return false;
    return true;
  }

  /** The first stages need no more of it than there is. */
  private hideStamina(): void {
    const bar = ifIs('FuBen', UILayerMng.gInst().getLayerByName('FuBen'))?.topRes;
    if (!bar) return;
    bar.newbieHide = true;
    bar.setVisible(false);
  }

  private block(blocked: boolean): void {
    UIOpen.UnClickLayer?.(blocked);
  }

  /** Once for each row that asks for it. */
  private pointAtStory(scene: string, button: string): void {
    const { newbieStoryId } = NewbieTask;
    if (guideOf(newbieStoryId) !== POINTS_OUT) return;
    NewbieTask.newbieStoryId = 0;
    this.guide.show(finger(scene, getCurLayerChild(button)));
  }

  private pointAtEntrance(): void {
    if (PBnewbie.must <= 0) return;
    this.block(true);
    const isFree = !ReachTarget.haveTarget() && ReachTarget.getTargetNum() === 0;
    if (!isFree || !this.leads() || use('FuBenHelp')?.checkAutoEnterFb()) return;
    const sendId = FIRST_ENTRY_LOG[PBnewbie.must] ?? 0;
    const act = enterHomeScene(SysId.FUBEN);
    this.guide.show(finger('MainView', getHomeSceneButton(SysId.FUBEN), { sendId, act }));
  }

  /** The button that a story waits for. */
  private newbieStoryBtn(button: object, _owner: object, _handler: unknown, _zero: number, storyId: number): void {
    if (!this.leads()) return;
    this.storyButton = { button: button as Node, storyId, pass: passed() };
    this.pointAtStoryButton();
  }

  private pointAtStoryButton(): void {
    const { button, storyId, pass } = this.storyButton ?? {};
    // A fight that was won is over; the story shows what comes next.
    if (!button || !storyId || button.destroyed || pass !== passed()) return;
    this.guide.show(finger('any', () => button, { talkId: guideOf(storyId), ...this.finger() }));
  }

  private newbieTalkClose(): void {
    if (PBnewbie.must > 0) NewbieMask.gInst().removeMask();
  }

  private newbieFubenCloseShow(button: object): void {
    if (PBnewbie.must > 0) (button as Node).visible = false;
  }

  private newbieFubenJumpShow(button: object): void {
    if (this.points()) (button as Node).visible = false;
  }

  // ---- the map of the chapters ----

  private NewbieFubenMapLogic(): void {
    const isMap = UILayerMng.gInst().gCLayer()?.uiName.includes('FuBenMap');
    if (PBnewbie.must > 0) {
      if (isMap && this.leads()) this.guideFubenMapUnit();
      else if (isMap && PBnewbie.must === NewbieTaskId.juexTaskId && PBnewbie.curId === 0) this.showAwakening();
      // The other guides begin at home.
      else if (isMap && PBnewbie.curId === 0) this.backHomeGuide();
      return;
    }
    const flag = PBnewbie.plotList.find(({ id, state }) => state === 1 && taskToJuqOnceDict[id] !== undefined);
    for (const seen of PBnewbie.plotList.filter(({ state }) => state === 1)) {
      PBnewbie.sendFubenJuq(seen.id);
      seen.state = 0;
    }
    if (flag) NewbieTalkHelp.createByTB(taskToJuqOnceDict[flag.id] ?? 0);
  }

  private showAwakening(): void {
    this.guide.install(NewbieTaskId.juexTaskId, SEES_CHAPTERS);
    this.guide.run();
  }

  guideFubenMapUnit(): void {
    this.block(true);
    const chapter = () => use('FuBenMapHelp')?.currentNode();
    const enter = () => {
      use('FuBenHelp')?.caluNewCanBattle(false);
      UIOpen.FuBenShow?.();
    };
    const sendId = taskLogDict[PBnewbie.must] ?? 0;
    this.guide.show(finger('FuBenMap', chapter, { act: enter, sendId, fingerDir: RIGHT_BELOW }));
  }

  walkBegins(): void {
    if (PBnewbie.must > 0) {
      // Who has opened a window meanwhile would be held in it.
      this.block(Boolean(UILayerMng.gInst().gCLayer()?.uiName.includes('FuBenMap')));
      return;
    }
    if (stageOpening(SysId.PET) === passed()) this.showPet();
    const opened = fubenToCityIds.find((id) => stageOpening(id) === passed());
    if (opened === undefined) return;
    if (opened === SysId.ZHANYI_FUBEN) NewbieTalkHelp.createByTB(CAMPAIGN_OPENS, () => this.backHomeGuide());
    else this.backHomeGuide();
  }

  /** The pet is found on the way, not at home. */
  private showPet(): void {
    const { juqTaskId_pet } = NewbieTaskId;
    if (PBnewbie.curId > 0 || !SysOpenMng.gInst().checkOpenSys(SysId.PET, false)) return;
    PBnewbie.many = PBnewbie.many.filter((id) => id !== juqTaskId_pet);
    this.guide.install(juqTaskId_pet, FINDS_PET);
    this.guide.run();
  }

  private backHomeGuide(sendId = 0, talkId = ''): void {
    this.block(true);
    this.guide.show(finger('any', getHomeUiButton('btn_main'), { sendId, talkId }));
  }

  /** A fight of the campaign is over, and the guide has something else in mind. */
  private NewbieBattleToFuben(): void {
    if (PBnewbie.must === NewbieTaskId.recruit) this.backHomeGuide(58, '1042');
    if (PBnewbie.must !== NewbieTaskId.levelUp) return;
    NewbieTalkHelp.createByTB(8, () => {
      this.guide.install(NewbieTaskId.levelUp, 2);
      this.guide.show(finger('any', getHomeUiButton('btn_gen'), { talkId: '1061', sendId: 43 }));
    });
  }
}
