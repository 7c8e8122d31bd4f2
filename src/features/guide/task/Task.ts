import { EventMng } from '../../../core/data/registry/EventMng';
import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import { MainSceneHelp } from '../../../framework/MainSceneHelp';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { PBtaskchapter } from '../../../state/task/PBtaskchapter';
import { TaskDailyHelp } from '../../../state/task/TaskDailyHelp';
import { TaskHelp, type TaskPageData } from '../../../state/task/TaskHelp';
import { CommonBtnHelp } from '../../../ui/widgets/CommonBtnHelp';
import type { SubPanel } from '../../../ui/widgets/SubPanel';
import { TaskUI } from './Task.ui';
import { TaskBtn } from './TaskBtn';
import { TaskPageConst } from './TaskPageConst';

/** The pages that the player may see now. */
function offeredPages(): number[] {
  const pages: number[] = [];
  if (!PBtaskchapter.isHideChapter()) pages.push(SysId.TASK_CHAPTER);
  if (TaskDailyHelp.isOpenSys()) pages.push(SysId.TASK_DAILY);
  return pages;
}

/** The tasks of the player: a page for the chapter's missions and one for the tasks of the day. */
export class Task extends UILayer<TaskUI> {
  private readonly PAGE_SHOW_MAX = 5;
  private readonly PAGE_W = 220;
  /** The pages built so far. */
  private readonly sceneArr = new Map<number, SubPanel>();
  private curView: SubPanel | null = null;

  private constructor(
    private readonly ids: readonly number[],
    private sysId: number,
  ) {
    super(TaskUI);
  }

  /** Without a page named it opens where something waits. */
  static create(wanted?: number): void {
    if (!SysOpenMng.gInst().checkOpenSys(SysId.TASK)) return;
    const pages = offeredPages();
    const sysId = wanted ?? pages.find(RedTipMng.getRedStatus) ?? SysId.TASK_CHAPTER;
    if (pages.length === 0) {
      say(Lang.v('task', 'pop_no_task'));
      return;
    }
    const isMissing = sysId === SysId.TASK_CHAPTER && !PBtaskchapter.isShowPage();
    // A task view that closes here ends the animation of a new chapter, which this one goes on with.
    const chapterOpens = PBtaskchapter.getChapterOpen();
    UILayerMng.gInst().removeAll();
    PBtaskchapter.updateChapterOpen(chapterOpens);
    new Task(pages, isMissing ? SysId.TASK_DAILY : sysId).open();
  }

  override init(): void {
    super.init();
    this.ui.list_pages.horizontal = true;
    EventMng.instance.on(EventMng.PageCommSelect, this, this.onPageClick);
    EventMng.instance.on(EventMng.ShowChapter, this, this.reveal);
    if (!PBtaskchapter.getChapterOpen()) return;
    CommonBtnHelp.animateToMainBtn(this.ui.btn_close, SysId.TASK);
    this.setSceneVisible(false);
  }

  override onEnter(): void {
    super.onEnter();
    if (this.curView) this.curView.onEnter();
    else this.onPageClick(this.sysId, true);
  }

  override onExit(): void {
    super.onExit();
    this.curView?.onExit();
  }

  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    this.curView?.netResponse(cmd);
  }

  override refreshRedTip(): void {
    this.showPages();
  }

  override dispose(): void {
    if (this.isdelete) return;
    for (const page of this.sceneArr.values()) page.dispose();
    super.dispose();
    PBtaskchapter.updateChapterOpen(false);
    PBtaskchapter.forgetClosed();
    MainSceneHelp.resetMainCamera();
    MainSceneHelp.showTopAndBot();
  }

  onPageClick(sysId: number, force = false): void {
    if (!force && (sysId === this.sysId || !SysOpenMng.gInst().checkOpenSys(sysId))) return;
    this.sysId = sysId;
    if (this.showPages().length === 0) this.close();
    else this.showPage(sysId);
  }

  /** Refreshes the buttons of the pages; a single page needs none. */
  private showPages(): readonly TaskPageData[] {
    const pages = TaskHelp.getTaskPageDatas(this.ids, this.sysId);
    const { list_pages } = this.ui;
    const { PAGE_SHOW_MAX, PAGE_W } = this;
    const isLong = pages.length > PAGE_SHOW_MAX;
    list_pages.visible = pages.length > 1;
    list_pages.elastic = isLong;
    list_pages.width = Math.min(PAGE_SHOW_MAX, pages.length) * PAGE_W;
    list_pages.cellClass = TaskBtn;
    list_pages.renderHandler = (cell, index) => {
      cell.refreshData(pages[index]!);
      if (index === pages.length - 1) {
        EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.PageComViewList);
      }
    };
    list_pages.array = pages;
    const selected = pages.findIndex(({ isSelect }) => isSelect);
    if (isLong) list_pages.scrollTo(Math.max(selected - PAGE_SHOW_MAX + 1, 0));
    return pages;
  }

  private showPage(sysId: number): void {
    const page = this.sceneArr.get(sysId) ?? this.buildPage(sysId);
    if (!page) return;
    this.curView = page;
    page.show();
    for (const other of this.sceneArr.values()) other.setVisible(other === page);
  }

  private buildPage(sysId: number): SubPanel | null {
    const make = TaskPageConst.PAGE_VIEW_CLASS_MAP.get(sysId);
    if (!make) {
      say(Lang.v('task', 'noexit') + sysId);
      return null;
    }
    const page = make(this.ui.box_func, this);
    this.sceneArr.set(sysId, page);
    return page;
  }

  /** The animation of a new chapter gives the view free. */
  private reveal(): void {
    this.setSceneVisible(true);
    this.curView?.show();
  }
}
