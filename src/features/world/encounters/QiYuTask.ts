/*
 * Shows an encounter page by page, first its overview and then its tasks in table order, and takes
 * the player to the person who waits. `task` is the shared state: `init` and `turn` set it, and
 * `redraw` derives everything visible from it together with PBqiyu's progress. The button and the
 * link in the text both end in `go`, which makes this encounter the followed one before it moves
 * the view.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { MainSceneHelp } from '../../../framework/MainSceneHelp';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PBqiyu, QiYuStatus } from './PBqiyu';
import { QiYuTaskUI } from './QiYu.ui';
import { QiYuHelp } from './QiYuHelp';

/**
 * Start of the link's address, such as `event:7`. The listener checks just this beginning, since
 * the window knows its encounter already.
 */
const GO = 'event';
const GO_COLOR = '#0b8940';
const CITY = 0;
/** The page before the first task. */
const OVERVIEW = 0;

/** Leafs through the tasks of an encounter and leads to its people. */
export class QiYuTask extends UILayer<QiYuTaskUI> {
  private task = OVERVIEW;

  constructor(private readonly qyId: number) {
    super(QiYuTaskUI);
  }

  static create(id: number): void {
    new QiYuTask(id).open();
  }

  override init(): void {
    super.init();
    const { lb_title, sp_goods, btn_up, btn_next, btn_go, lb_msg } = this.ui;
    lb_title.text = TableMng.v_s('qy', this.qyId, 'name');
    GoodsItemMng.CreateAndUpdate(sp_goods, QiYuHelp.presents(this.qyId), {
      center: true,
      w: 105,
      spaceX: 13,
    });
    UIHelp.AddClick(btn_up, this, () => this.turn(-1), [], true);
    UIHelp.AddClick(btn_next, this, () => this.turn(1), [], true);
    UIHelp.AddClick(btn_go, this, this.go, [], true);
    lb_msg.on('link', this, (address: string) => {
      if (address.startsWith(GO)) this.go();
    });
    const now = PBqiyu.getQiYuInfo(this.qyId)?.curMission ?? 0;
    const [first] = QiYuHelp.getTaskList(this.qyId);
    const isRunning = PBqiyu.getQiYuStatus(this.qyId) === QiYuStatus.runs;
    btn_go.visible = isRunning;
    // In a chain 11, 12, 13 the window opens on 12 if that is the current task. If it is 11, or
    // the encounter isn't running, the overview comes first.
    this.task = isRunning && now > 0 && now !== first ? now : OVERVIEW;
    this.redraw();
  }

  private redraw(): void {
    const { img_icon, img_status, lb_msg, btn_up, btn_next } = this.ui;
    const isOverview = this.task === OVERVIEW;
    // On the overview the task is 0, for which the helper answers with the first task. `nowStatus`
    // then speaks of that task and not of the encounter, so the next line asks for the encounter's
    // own status.
    const { nowStatus, nextId } = QiYuHelp.getTaskUpAndNext(this.qyId, this.task);
    const isDone = isOverview ? PBqiyu.getQiYuStatus(this.qyId) === QiYuStatus.done : nowStatus === QiYuStatus.done;
    img_icon.skin = isOverview ? QiYuHelp.icon(this.qyId) : QiYuHelp.taskIcon(this.task);
    img_status.visible = isDone;
    btn_up.visible = !isOverview;
    // A task has to be done before the page after it can be reached, so nobody leafs ahead into
    // what is still hidden. The last task has `nextId` 0 and no button.
    btn_next.visible = isOverview || (nextId > 0 && isDone);
    const text = isOverview ? TableMng.v_s('qy', this.qyId, 'miaos') : TableMng.v_s('qyrwl', this.task, 'details');
    const isCurrent = !isOverview && nowStatus === QiYuStatus.runs;
    const link = HtmlText.font(Lang.v('qiyu', 'msg_3'), GO_COLOR, 0, true, `${GO}:${this.qyId}`);
    lb_msg.html = isCurrent ? text + link : text;
  }

  private turn(by: number): void {
    const pages = [OVERVIEW, ...QiYuHelp.getTaskList(this.qyId)];
    // Beyond either end the lookup gives undefined and the page stays: with pages 0, 11, 12, a
    // step forward from 12 remains on 12.
    this.task = pages[pages.indexOf(this.task) + by] ?? this.task;
    this.redraw();
  }

  /** To where somebody of the encounter waits. */
  private go(): void {
    // Clears this window as well, and does so even if nobody is found below. What follows needs
    // just `qyId` and data from outside the window.
    UILayerMng.gInst().removeAll();
    const npc = PBqiyu.getQiYuInfoNpc(this.qyId);
    if (!npc) return;
    // Has to be set before the event, because the redraw it causes reads this number to decide who
    // gets a shared place.
    PBqiyu.mapQiYuId = this.qyId;
    EventMng.instance.event(EventMng.QiYuWatchShowNpc);
    const place = TableMng.v_n('qynpc', npc.npcId, 'position');
    const [x, y] = QiYuHelp.getPoint(place);
    // Outside the city both coordinates go to the other view; in the city, x alone decides where
    // the scene is moved.
    if (TableMng.v_n('qiyu_entrance', place, 'zblx') !== CITY) {
      UIOpen.JiangHuWatchPoint?.(x, y, false);
      return;
    }
    UIOpen.MainShow?.();
    MainSceneHelp.forceToPosX(x);
  }
}
