import { use } from '../../core/data/registry/helpers';
import { clock, type Point, stage } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { UILayerMng } from '../../framework/UILayerMng';
import { PBroleSys } from '../../login/PBroleSys';
import { ActivityHelp } from '../../state/welfare/ActivityHelp';
import { GridMenu } from '../../ui/widgets/GridMenu';
import { IconRow } from '../../ui/widgets/IconRow';
import { ICON, MainTopActivityGroundUI, MainTopActivityHeadingUI, MainTopActivityUI } from './MainTopActivity.ui';
import { MainTopActivityHelp } from './MainTopActivityHelp';
import { MainTopActivityIcon } from './MainTopActivityIcon';
import { type MainTopActivityInfo, roleOther } from './MainTopActivityInfo';

const COLUMNS = 4;
/** Two rows show; the last place of a longer block opens the rest. */
const FOLDED = 2 * COLUMNS;
const FOLD = { icon: 'res/main/icon_more.png', open: '全部', close: '收起' };

/**
 * What waits behind the fold stands below, over the whole width, in groups; first all that calls with a dot. There the
 * heading has one for all of them.
 */
const GROUPS = [
  { title: '先看这里', has: ({ prefabObj }: MainTopActivityIcon) => prefabObj.img_red.visible },
  { title: '限时活动', has: ({ netData }: MainTopActivityIcon) => netData.actInfo.params !== roleOther },
  { title: '江湖日常', has: () => true },
];
const SHEET = { columns: 7, top: 2 * ICON.height + 4, side: 8, edge: 12 };

/** The block grows to the left and down from its upper right corner. */
const placeOf = (index: number): Point => ({
  x: -((index % COLUMNS) + 1) * ICON.width,
  y: Math.floor(index / COLUMNS) * ICON.height,
});

/** Messages after which other activities may be running. */
const COMMANDS: ReadonlySet<number> = new Set([
  1011, 1012, 1017, 1036, 1037, 1111, 1115, 1321, 1322, 1323, 1336, 4142, 4143, 4151, 4154, 5051, 5052, 5058, 5107,
  5162, 5203, 5253, 5271, 5272, 5317, 5505, 5824,
]);

/** The block of icons on the main view for everything that is running or about to start. */
export class MainTopActivityBar extends IconRow<MainTopActivityInfo, MainTopActivityIcon> {
  private fold: MainTopActivityUI | null = null;
  private ground: MainTopActivityGroundUI | null = null;
  private isOpen = false;

  netResponse(cmd: number): void {
    if (COMMANDS.has(cmd)) this.updateInfo();
  }

  refreshRedTip(): void {
    for (const icon of this.listIcon) icon.refreshRedTip();
    this.markFold();
  }

  /** The icon of a system, for things that fly to it and for the guide's finger. It comes into sight. */
  getActUnit(sysId: number): MainTopActivityIcon | undefined {
    const icon = this.listIcon.find(({ funcId }) => funcId === sysId);
    if (icon && !icon.prefabObj.visible) this.showRest(true);
    return icon;
  }

  override dispose(): void {
    stage.offAllCaller(this);
    clock.clearAll(this);
    super.dispose();
  }

  protected override gather(): MainTopActivityInfo[] {
    return MainTopActivityHelp.gather();
  }

  protected override keyOf({ funcId }: MainTopActivityInfo): number {
    return funcId;
  }

  protected override createIcon(entry: MainTopActivityInfo, index: number): MainTopActivityIcon {
    const { x, y } = placeOf(index);
    const icon = new MainTopActivityIcon(this.parentNode, x, y, entry);
    icon.refreshRedTip();
    return icon;
  }

  protected override build(): void {
    super.build();
    this.fold?.destroy();
    this.fold = this.listIcon.length > FOLDED ? this.addFold() : null;
    this.showRest(this.isOpen);
  }

  private addFold(): MainTopActivityUI {
    const fold = this.parentNode.addChild(new MainTopActivityUI());
    const { x, y } = placeOf(FOLDED - 1);
    fold.pos(x, y);
    fold.img_bg.skin = FOLD.icon;
    UIHelp.AddClick(fold.btn_click, this, () => this.showRest(!this.isOpen));
    return fold;
  }

  private addGround(): MainTopActivityGroundUI {
    const ground = this.parentNode.addChildAt(new MainTopActivityGroundUI(), 0);
    ground.pos(-ground.width, SHEET.top);
    this.arrange(ground);
    return ground;
  }

  /** Sets out the groups on their sheet, one below the other. */
  private arrange(ground: MainTopActivityGroundUI): void {
    let rest = this.behindFold();
    let y = 0;
    for (const [group, { title, has }] of GROUPS.entries()) {
      const icons = rest.filter(has);
      if (icons.length === 0) continue;
      rest = rest.filter((icon) => !icons.includes(icon));
      const heading = ground.addChild(new MainTopActivityHeadingUI());
      heading.y = y;
      heading.lb_title.text = title;
      heading.img_red.visible = group === 0;
      y += heading.height;
      for (const [index, { prefabObj }] of icons.entries()) {
        const column = index % SHEET.columns;
        prefabObj.img_red.alpha = group === 0 ? 0 : 1;
        prefabObj.pos(
          (column - SHEET.columns) * ICON.width - SHEET.side,
          SHEET.top + y + Math.floor(index / SHEET.columns) * ICON.height,
        );
      }
      y += Math.ceil(icons.length / SHEET.columns) * ICON.height;
    }
    ground.img_ground.height = y + SHEET.edge;
  }

  /** Opens or folds the rows below the third. */
  private showRest(isOpen: boolean): void {
    this.isOpen = isOpen;
    this.ground?.destroy();
    this.ground = null;
    const { fold } = this;
    if (!fold) return;
    if (isOpen) this.ground = this.addGround();
    for (const { prefabObj } of this.behindFold()) prefabObj.visible = isOpen;
    // The buttons at the edge of the screen lie below the open rows.
    if (this.parentNode.parent) this.parentNode.parent.zOrder = isOpen ? 1 : 0;
    fold.lb_name.text = isOpen ? FOLD.close : FOLD.open;
    this.markFold();
    stage.offAllCaller(this);
    // The touch that opens it doesn't close it.
    if (isOpen) clock.afterFrames(1, this, this.awaitTouch, undefined, true);
  }

  private awaitTouch(): void {
    if (this.isOpen) stage.on('mouseup', this, this.touched);
  }

  /** The open rows lie over the city, so the next touch folds them again when it has done its work. */
  private touched(): void {
    clock.afterFrames(1, this, this.foldAgain, undefined, true);
  }

  private foldAgain(): void {
    // The guide's finger may point at one of them.
    if (this.isOpen && !this.hasMenu() && !use('NewbieMask')?.gInst().asks()) this.showRest(false);
  }

  /** Whether a menu hangs below one of the icons behind the fold. */
  private hasMenu(): boolean {
    const menus = UILayerMng.gInst()
      .getAllLayer()
      .filter((layer) => layer instanceof GridMenu);
    return this.behindFold().some(({ funcId }) => menus.some((menu) => menu.hangsBelow === funcId && !menu.isdelete));
  }

  private behindFold(): readonly MainTopActivityIcon[] {
    return this.fold ? this.listIcon.slice(FOLDED - 1) : [];
  }

  /** Folded, the rest shares one mark. */
  private markFold(): void {
    const hasMark = this.behindFold().some(({ prefabObj }) => prefabObj.img_red.visible);
    if (this.fold) this.fold.img_red.visible = !this.isOpen && hasMark;
  }

  /** While a view is open, what has run out stays: its window may still show it. */
  protected override onExpired(): void {
    if (UILayerMng.gInst().getLayerCount() > 0) return;
    ActivityHelp.deleteDynAllTimeO();
    PBroleSys.deleteDynAllTimeO();
    this.updateInfo();
  }
}
