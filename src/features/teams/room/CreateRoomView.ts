/*
 * Lets the player pick a power limit and, if he likes, a key, then opens a room or changes the
 * limit of his own. The choice lives in the view: picking a row stores its power and redraws the
 * list, and nothing is sent before confirm. The key is checked there, and a bad one keeps the view
 * open.
 */
import { say } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import type { RoomKind } from './RoomKind';
import { RoomView } from './RoomView';
import { type CreateRoomUI, QunxiaLimitItemUI } from './room.ui';
import { isKey } from './roomKey';

interface Limit {
  readonly power: number;
  readonly isChosen: boolean;
  choose(): void;
}

/** "8万以上", or that anybody may come. */
export function limitText(power: number): string {
  // Zero and below mean no limit, which is also the first entry in the dungeon's list.
  if (power <= 0) return Lang.v('qunxiahuicui', 'noLimit');
  return GameUtil.format(Lang.v('qunxiahuicui', 'upLimit'), GameUtil.numberShowM(power, true));
}

class LimitRow extends QunxiaLimitItemUI {
  /**
   * Rows can be given new data, so the click handler, added once, looks up the limit that the row
   * holds at that moment.
   */
  private limit: Limit | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_limit, this, () => this.limit?.choose());
  }

  refreshData(limit: Limit): void {
    this.limit = limit;
    this.img_tick.selected = limit.isChosen;
    this.lb_limit.text = limitText(limit.power);
  }
}

/** Opens a room, or changes who may enter the player's own. */
export class CreateRoomView extends RoomView<CreateRoomUI> {
  private chosen: number;
  private isLocked = false;

  constructor(
    kind: RoomKind,
    private readonly changes: boolean,
  ) {
    super(kind, 'CreateRoomView');
    // A change starts from the limit now in force, a new room from none.
    this.chosen = changes ? kind.limit() : 0;
  }

  static create(kind: RoomKind, changes = false): void {
    new CreateRoomView(kind, changes).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    ui.btn_create.label = Lang.v('qunxiahuicui', this.changes ? 'confirm' : 'create');
    UIHelp.AddClick(ui.btn_create, this, this.confirm, [], true);
    UIHelp.AddClick(ui.btn_yes, this, () => this.lock(!this.isLocked));
    // Sets the tick, the dimming and the input together, so they agree before the first tap.
    this.lock(false);
    this.draw();
  }

  /**
   * The ticks are derived from chosen on each drawing, so picking another row also clears the old
   * tick. If chosen is not among the limits, no row is ticked.
   */
  private draw(): void {
    const choose = (power: number) => {
      this.chosen = power;
      this.draw();
    };
    const limits = this.kind.limits().map((power) => ({
      power,
      isChosen: power === this.chosen,
      choose: () => choose(power),
    }));
    UIHelp.fillList(this.ui.lst_limits, LimitRow, limits);
  }

  private lock(isLocked: boolean): void {
    this.isLocked = isLocked;
    this.ui.btn_yes.selected = isLocked;
    this.ui.box_input.alpha = isLocked ? 1 : 0.5;
    this.ui.txt_input.mouseEnabled = isLocked;
  }

  private confirm(): void {
    // Text left in the field does not count once the lock is off; an empty key goes out instead.
    const key = this.isLocked ? this.ui.txt_input.text : '';
    if (this.isLocked && !isKey(key)) {
      say(Lang.v('gumu', 'mimaLimit'));
      return;
    }
    const { ask } = this.kind;
    // A room kind may have no changeLimit; then nothing is sent and the view just closes.
    if (this.changes) ask.changeLimit?.(this.chosen);
    else ask.create(this.chosen, key);
    this.close();
  }
}
