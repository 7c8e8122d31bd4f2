/*
 * Opens a grid with the running child activities of a system, hung below that system's button.
 * `create` gathers the icons first and shows a message when there are none, so a grid that opens
 * has at least one cell. `init` then builds the cells, sizes the paper around them and places
 * both; a resize repeats only the placing. A tapped cell closes the grid through the
 * `ActivityUnitListClose` event.
 */
import { EventMng } from '../../core/data/registry/EventMng';
import { say } from '../../core/data/registry/prompts';
import { ScreenInfo } from '../../core/host/ScreenInfo';
import { VexGlobal } from '../../core/host/VexGlobal';
import { Lang } from '../../core/text/Lang';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { PBroleSys } from '../../login/PBroleSys';
import { FuncBtnHelp } from '../../state/FuncBtnHelp';
import { ActivityHelp } from '../../state/welfare/ActivityHelp';
import { GridMenu } from '../../ui/widgets/GridMenu';
import { ActivityUnitListUI } from './ActivityUnitList.ui';
import { ActivityUnitListTab } from './ActivityUnitListTab';
import { filterPlatform, OVERSEAS_ICON, type ServerIcon } from './serverIcons';

const COLUMNS = 5;
const CELL_WIDTH = 160;
const CELL_HEIGHT = 144;
/**
 * The paper around one cell: 160 by 144 with 11 to spare on each side. Further columns and rows
 * add whole cells.
 */
const SINGLE = { width: 182, height: 166 };
/** Leaves the button's name in sight. */
const GAP = 30;
const SCREEN_MARGIN = 20;

/** The icons of what is open and runs below a system, timed or listed by the server, as far as this platform shows them. */
function childIcons(parentID: number): ServerIcon[] {
  const systems = SysOpenMng.gInst();
  const children = systems.getChildOpenId(parentID).filter((id) => systems.checkOpenSys(id, false));
  return filterPlatform(children.map(iconOf).filter((icon) => icon !== null));
}

/**
 * The first source that knows the id wins. A valid timed activity hides a server icon with the
 * same id, and null means that nothing runs.
 */
function iconOf(id: number): ServerIcon | null {
  if (id === OVERSEAS_ICON && VexGlobal.PLAT_FANTI) return { id, cnt: 1, leftTime: 0 };
  const activity = ActivityHelp.getXianShiAct(id);
  if (activity && ActivityHelp.actIsValid(activity)) return { id, cnt: 1, leftTime: activity.endTime };
  return PBroleSys.getDynIcon(id);
}

/** The child activities of a main-screen icon, in a grid below it. */
export class ActivityUnitList extends GridMenu<ActivityUnitListUI> {
  override readonly hangsBelow: number;
  private cells: readonly ActivityUnitListTab[] = [];

  private constructor(
    parentID: number,
    private readonly icons: readonly ServerIcon[],
  ) {
    super(ActivityUnitListUI);
    this.hangsBelow = parentID;
  }

  static create(parentID: number): void {
    const icons = childIcons(parentID);
    if (icons.length > 0) new ActivityUnitList(parentID, icons).open();
    else say(Lang.v('common', 'huodwkq'));
  }

  override init(): void {
    super.init();
    this.cells = this.icons.map((icon) => this.ui.sp_item.addChild(new ActivityUnitListTab(icon)));
    const { columns, rows } = this.placeCells(this.cells, COLUMNS, CELL_WIDTH, CELL_HEIGHT);
    const width = SINGLE.width + (columns - 1) * CELL_WIDTH;
    // Must come before the placing, which reads the paper's width to centre it.
    this.ui.img_bg.size(width, SINGLE.height + (rows - 1) * CELL_HEIGHT);
    this.placeBelowButton();
    EventMng.instance.on(EventMng.ActivityUnitListClose, this, this.close);
  }

  override resize(): void {
    super.resize();
    // Before `init` has made the cells, the paper doesn't have its final width yet.
    if (this.cells.length > 0) this.placeBelowButton();
  }

  override refreshRedTip(): void {
    for (const cell of this.cells) cell.refreshRedTip();
  }

  /** The grid's middle stands under the button, as far as the screen's edges allow. */
  private placeBelowButton(): void {
    const { sp_content, img_bg, sp_item } = this.ui;
    const { width } = img_bg;
    const button = FuncBtnHelp.getBtnInfo(this.hangsBelow).uicomp;
    // Without a button the grid hangs from the middle of the screen's top edge.
    const below = button?.localToGlobal({ x: button.width / 2, y: button.height }) ?? { x: ScreenInfo.width / 2, y: 0 };
    const place = this.ui.globalToLocal({ x: below.x, y: below.y + GAP });
    sp_content.pos(place.x, place.y);
    const room = Math.min(below.x, ScreenInfo.width - below.x);
    // How far half the paper reaches past the nearer edge, margin included. With x 857 on a screen
    // of 900 and a width of 822, the room is 43 and the excess 411 - 43 + 20 = 388.
    const excess = Math.max(0, width / 2 - room + SCREEN_MARGIN);
    const shift = below.x > ScreenInfo.width / 2 ? -excess : excess;
    // Only the paper and the cells shift; `sp_content` itself stays under the button.
    img_bg.x = shift - width / 2;
    sp_item.x = img_bg.x + (SINGLE.width - CELL_WIDTH) / 2;
  }
}
