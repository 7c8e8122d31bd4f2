/*
 * Builds the city's entrances from the table `main_entrance` and decides what a touch on each one
 * does. The constructor reads the rows, registers every touch area with the scroller and then sets
 * visibility and the guide. Later calls refresh these states from outside, and touches come back
 * from the scroller with the system's id. All of this goes through one map from system id to
 * entrance, where a few systems without a building are led to the one they share.
 */
import { ResRelease } from '../../../core/data/ResRelease';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';
import type { Node, Rect } from '../../../engine';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { ActivityHelp } from '../../../state/welfare/ActivityHelp';
import { MainMerge } from '../main/MainMerge';
import type { MainBgMove } from './MainBgMove';
import { type MainEntranceVo, MainMapBtn } from './MainMapBtn';

const LARGE = 3;
/**
 * Rows of another type get no entrance here.
 */
const BUILT_KINDS = [0, LARGE];
/** Systems without a building of their own stand at this one. */
const AT_FUSE: readonly number[] = [SysId.FUSE_MERGE, SysId.FUSE_RECYCLE, SysId.LIAN_YAO];
/** These entrances appear with their system. */
const HIDDEN_WHILE_CLOSED: readonly number[] = [SysId.RECRUIT, SysId.FUSE];

function readRow(id: string): MainEntranceVo {
  // A text "120,340" gives x 120 and y 340; a missing y counts as 0.
  const [x = 0, y = 0] = TableMng.v_s('main_entrance', id, 'xy').split(',').map(Number);
  // An empty text must not be split, for that would give one child with the id 0.
  const children = TableMng.v_s('main_entrance', id, 'zigongnen');
  return {
    funcId: TableMng.v_n('main_entrance', id, 'open'),
    isLarge: TableMng.v_n('main_entrance', id, 'type') === LARGE,
    x,
    y,
    name: TableMng.v_s('main_entrance', id, 'name'),
    icon: TableMng.v_s('main_entrance', id, 'icon'),
    childIds: children ? children.split(',').map(Number) : [],
  };
}

/** All entrances of the city, by the system that they open. */
export class MainMapBtnMng {
  /**
   * The key is the row's `funcId`, so of two rows with the same one only the later can be found
   * here.
   */
  private readonly dictMainBtn = new Map<number, MainMapBtn>();

  constructor(
    private readonly parent: Node,
    scroller: MainBgMove,
  ) {
    const rows = TableMng.getTB('main_entrance').aIds.filter((id) =>
      BUILT_KINDS.includes(TableMng.v_n('main_entrance', id, 'type')),
    );
    for (const row of rows.map(readRow)) {
      const entrance = new MainMapBtn(parent, row);
      this.dictMainBtn.set(row.funcId, entrance);
      // The area is registered once and stays when the entrance is hidden, which is why
      // `onBtnClick` looks at visibility itself.
      scroller.AddClick(entrance.clickArea, this, this.onBtnClick, [row.funcId]);
    }
    this.checkVisible();
    this.dyrBtnCheck();
    this.fubenWeekGuide();
  }

  checkVisible(): void {
    for (const sysId of HIDDEN_WHILE_CLOSED) {
      const entrance = this.dictMainBtn.get(sysId);
      if (entrance) entrance.visible = SysOpenMng.gInst().checkOpenSys(sysId, false);
    }
  }

  /** The entrance of the star event stands only while the event runs. */
  dyrBtnCheck(): void {
    const entrance = this.dictMainBtn.get(SysId.ACTIVITY_MINGXING);
    if (entrance) entrance.visible = isStarEventOn();
  }

  fubenWeekGuide(): void {
    // While the campaign helper is not there, the finger is taken away.
    this.dictMainBtn.get(SysId.FUBEN)?.guideVisible(use('FuBenHelp')?.weekGuideCond6() ?? false);
  }

  refreshRedTip(): void {
    for (const entrance of this.dictMainBtn.values()) entrance.refreshRedTip();
  }

  /**
   * Takes the id of a system at the fuse building too, as does `getPosX`; the bubble and the touch
   * need the entrance's own id.
   */
  getBtnComp(sysId: number): Node | undefined {
    return this.entranceOf(sysId)?.button;
  }

  /** What the names of the entrances cover, in the city's points. */
  get boards(): Rect[] {
    // A hidden entrance gives an empty list, which `flatMap` drops.
    return [...this.dictMainBtn.values()].flatMap(({ visible, boardArea }) => (visible ? boardArea : []));
  }

  /** The entrance's place in the city. */
  getPosX(sysId: number): number | undefined {
    return this.entranceOf(sysId)?.row.x;
  }

  setMaoPaoText(text: string, sysId: number): void {
    this.dictMainBtn.get(sysId)?.setMaoPaoText(text);
  }

  onBtnClick(sysId: number): void {
    const entrance = this.dictMainBtn.get(sysId);
    // The bubble goes with the first touch, even when the system then turns out to be closed.
    entrance?.setMaoPaoText('');
    // The campaign is handled before the checks below, so neither a closed system nor a hidden
    // entrance stops it here.
    if (sysId === SysId.FUBEN) {
      ResRelease.deleteUnUse();
      if (UIOpen.FuBenMaShow) UIOpen.FuBenMaShow();
      else SysOpenMng.gInst().OpenSys(sysId);
      return;
    }
    // The house of a closed one stands there all the same.
    if (HIDDEN_WHILE_CLOSED.includes(sysId) && !SysOpenMng.gInst().checkOpenSys(sysId)) return;
    if (!entrance?.visible) return;
    if (sysId !== SysId.FUSE) {
      SysOpenMng.gInst().OpenSys(sysId);
      return;
    }
    // The row's place is in the city's points and moves with the map, so it is turned into global
    // points at the moment of the touch.
    const { x, y } = this.parent.localToGlobal({ x: entrance.row.x + 30, y: entrance.row.y });
    MainMerge.create(x, y);
    RedTipMng.sendNewRed(sysId);
  }

  private entranceOf(sysId: number): MainMapBtn | undefined {
    return this.dictMainBtn.get(AT_FUSE.includes(sysId) ? SysId.FUSE : sysId);
  }
}

/**
 * Shared with the map's decorations, so that the entrance and the star pictures follow the same
 * condition.
 */
export function isStarEventOn(): boolean {
  return Boolean(ActivityHelp.getDayAct(SysId.ACTIVITY_MINGXING));
}
