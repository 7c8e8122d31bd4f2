/*
 * Works through a queue of system ids, showing one at a time and closing when none is left. The
 * head of the queue is presented first and taken off only when the player moves on; then its icon
 * flies to the system's button, if there is one. Landing reports the id and leads to the next.
 * While a main view button bounces, a copy stands in for it, and the real one has to be made
 * visible again however the tip ends.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { UISound } from '../../../core/host/UISound';
import { report } from '../../../core/net/request';
import { SysId } from '../../../defs/SysId';
import { Image, type Node, tweens } from '../../../engine';
import { MainSceneHelp } from '../../../framework/MainSceneHelp';
import { ReachTarget } from '../../../framework/ReachTarget';
import { FuncBtnHelp, type FuncBtnInfo, FuncBtnType } from '../../../state/FuncBtnHelp';
import { OpenTipLayer } from './OpenTipLayer';

/**
 * Time for one half of the bounce, growing or shrinking, so the whole takes 400.
 */
const BOUNCE = 200;
const BOUNCE_SCALE = 1.25;
const NAME_MARGIN = 169;

/** Who asked for the tip. */
enum ShowType {
  /** The game: the server hears which systems were shown. */
  game = 0,
  /**
   * Reads its pictures from `gnkqts` and reports nothing.
   */
  guide = 1,
}

/** Announces newly opened systems, one after the other. */
export class SysOpenTip extends OpenTipLayer {
  private readonly showIds: number[];
  private tarBtnInfo: FuncBtnInfo | null = null;

  private constructor(
    sysIds: readonly number[],
    private readonly showType: ShowType,
  ) {
    super();
    // Copied because `next` shifts ids off the list, which must not empty the caller's array.
    this.showIds = [...sysIds];
  }

  static create(sysIds: readonly number[]): void {
    SysOpenTip.show(sysIds, ShowType.game);
  }

  /** For the newbie guide. */
  static create1(sysIds: readonly number[]): void {
    SysOpenTip.show(sysIds, ShowType.guide);
  }

  private static show(sysIds: readonly number[], showType: ShowType): void {
    // Cleared even for an empty list. In that case no layer opens whose end could move the
    // `ReachTarget` queue on, so it is moved on here if it is waiting for this tip.
    PBrole.needTipOpenIds = [];
    if (sysIds.length > 0) new SysOpenTip(sysIds, showType).open();
    else if (ReachTarget.isShowing('SysOpenTipShow')) ReachTarget.showNextOutFb();
  }

  override init(): void {
    super.init();
    UISound.playUISound(UISound.xgnkq_9);
    this.showFirst();
  }

  /**
   * The layer can be removed in the middle of a bounce, when the real button is hidden. Without
   * this call it would stay invisible.
   */
  override dispose(): void {
    this.showButton();
    super.dispose();
  }

  protected override next(): void {
    const sysId = this.showIds.shift();
    if (sysId === undefined) return;
    const info = FuncBtnHelp.getBtnInfo(sysId);
    // Without a button there is nowhere to fly to: the id is reported and the next one shown in
    // the same call.
    if (!info.uicomp) {
      this.report(sysId);
      this.showFirst();
      return;
    }
    // Kept so that `showButton` can find the button again, also from `dispose`.
    this.tarBtnInfo = info;
    this.ui.spr_root.visible = false;
    // Half of the city lies beside the screen.
    if (info.btnType === FuncBtnType.city) MainSceneHelp.forceToPosXOpenID(sysId);
    // The target is read after the city has been moved, as its buttons change place with it.
    this.fly(FuncBtnHelp.getGlobalPos(info.uicomp), () => {
      this.report(sysId);
      this.arrive(info);
    });
  }

  private get table(): 'gnkqbx' | 'gnkqts' {
    return this.showType === ShowType.game ? 'gnkqbx' : 'gnkqts';
  }

  /**
   * Only looks at the head of the queue; removing it is left to `next`. An empty queue closes the
   * tip.
   */
  private showFirst(): void {
    const sysId = this.showIds[0];
    if (sysId === undefined) {
      this.close();
      return;
    }
    const { table } = this;
    this.canClickNext = true;
    // The plaque grows with the name: a `long` of 100 gives 100 + 169 = 269.
    this.ui.img_namebg.width = TableMng.v_n(table, sysId, 'long') + NAME_MARGIN;
    this.present(
      FuncBtnHelp.getIconPath(TableMng.v_s(table, sysId, 'dytb')),
      FuncBtnHelp.getNamePath(TableMng.v_s(table, sysId, 'mctb')),
    );
  }

  private report(sysId: number): void {
    // Calls the imported function, not this method.
    if (this.showType === ShowType.game) report(1031, { openId: sysId });
  }

  /** The button of the main view takes the icon with a bounce; those of the city stand still. */
  private arrive({ funcid, uicomp, btnType }: FuncBtnInfo): void {
    if (btnType !== FuncBtnType.mainView || !uicomp?.parent) {
      this.showFirst();
      return;
    }
    // The copy bounces in the button's place, under the same parent. Its anchor is the middle, so
    // it grows evenly to all sides.
    const copy = uicomp.parent.addChild(new Image(skinOf(funcid, uicomp)));
    const { x, y } = uicomp.parent.globalToLocal(FuncBtnHelp.getGlobalPos(uicomp));
    copy.anchorX = copy.anchorY = 0.5;
    copy.size(uicomp.width, uicomp.height).pos(x, y);
    uicomp.visible = false;
    this.tagFlyImg = copy;
    const back = () => tweens.to(copy, { scaleX: 1, scaleY: 1 }, BOUNCE);
    tweens.to(copy, { scaleX: BOUNCE_SCALE, scaleY: BOUNCE_SCALE }, BOUNCE, null, back);
    // Waits for both halves of the bounce, then gives the button back before the next system is
    // presented.
    this.after(2 * BOUNCE, () => {
      this.showButton();
      this.showFirst();
    });
  }

  /**
   * Clears both fields, so a second call from `dispose` after a finished bounce finds nothing to
   * do.
   */
  private showButton(): void {
    this.tagFlyImg?.destroy();
    this.tagFlyImg = null;
    if (this.tarBtnInfo?.uicomp) this.tarBtnInfo.uicomp.visible = true;
    this.tarBtnInfo = null;
  }
}

function skinOf(sysId: number, button: Node): string {
  if (sysId === SysId.ACTIVITY_FULI) return FuncBtnHelp.getIconPath('icon_fuli');
  return 'skin' in button ? String(button.skin) : '';
}
