import { EventMng } from '../../../core/data/registry/EventMng';
import type { SysId } from '../../../defs/SysId';
import { ClientRedMng } from '../../../framework/ClientRedMng';
import { RedTipMng } from '../../../framework/RedTipMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import type { Responses } from '../../../proto';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { HostTaskUI } from './HostTask.ui';

/** The player does something outside the game, and the server gives a present for it. */
export interface HostTask {
  readonly title: string;
  /** A picture of 640 x 270. */
  readonly picture: string;
  /** Lines that tell what to do. */
  steps(): readonly string[];
  reward(): string;
  isTaken(): boolean;
  /** The host says that it is done. */
  isReady(): boolean;
  act(): void;
  claim(): void;
  labels(): readonly [act: string, claim: string];
  /** Told by the server: how things stand, and that the present was given. */
  readonly hears: readonly (keyof Responses)[];
  ask?(): void;
  /** Nothing can be done from here: the player has to come back another way. */
  readonly waits?: boolean;
  /** Closes with the present. */
  readonly closes?: keyof Responses;
  /** Its red dot goes when the player has seen what there is to do. */
  readonly system?: SysId;
}

const CELLS = { w: 112, h: 112, spaceX: 16, center: true };
/** The host tells of some things by a setting alone. */
const LOOK_AGAIN = 1000;

export class HostTaskPopup extends UILayer<HostTaskUI> {
  private constructor(private readonly task: HostTask) {
    super(HostTaskUI);
    this.uihideIgnore = true;
  }

  static create(task: HostTask): void {
    new HostTaskPopup(task).open();
  }

  override init(): void {
    super.init();
    const { ui, task } = this;
    ui.lb_title.text = task.title;
    ui.img_place.skin = task.picture;
    ui.lb_steps.html = task.steps().join('<br>');
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, task.reward(), CELLS);
    UIHelp.AddClick(ui.btn_ok, this, () => (task.isReady() ? task.claim() : task.act()), [], true);
    if (task.closes) this.hear(task.closes, () => this.close());
    EventMng.instance.on(EventMng.SHARE_COMP, this, this.show);
    this.every(LOOK_AGAIN, () => this.show());
    this.shows(() => this.show());
    task.ask?.();
  }

  private show(): void {
    const { ui, task } = this;
    const isTaken = task.isTaken();
    const isReady = task.isReady();
    ui.btn_ok.visible = !isTaken;
    ui.btn_ok.disabled = task.waits === true && !isReady;
    ui.btn_ok.label = task.labels()[isReady ? 1 : 0];
    ui.img_red.visible = !isTaken && isReady;
    ui.img_taken.visible = isTaken;
    const { system } = task;
    if (system && !isTaken && !isReady && RedTipMng.redStatusCnt(system) > 0) ClientRedMng.updataSomeSys(system, 0);
  }
}
