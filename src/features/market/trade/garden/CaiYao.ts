/*
 * Shows one garden on the full screen and keeps its map in step with the server. The numbered
 * messages only say that something has come: each handler lets the map read the matching data from
 * PBcaiyao and draw it. The map is made anew at every entry, the first as well as those after a
 * login, and its constructor is what sends the entry request. Above the map a label counts down to
 * ripening and then asks for the garden again.
 */
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { LOGIN } from '../../../../core/net/commands';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { UILayer } from '../../../../framework/UILayer';
import { UIType } from '../../../../framework/UIType';
import { CommonBtnHelp } from '../../../../ui/widgets/CommonBtnHelp';
import { CaiYaoUI } from './CaiYao.ui';
import { CaiYaoHelp } from './CaiYaoHelp';
import { CaiYaoMap, GROUND_PICTURES } from './CaiYaoMap';
import { PBcaiyao } from './PBcaiyao';

const RIPE = 1;

/** A herb garden, in which everybody who is there sees the others walk and gather. */
export class CaiYao extends UILayer<CaiYaoUI> {
  override uiType = UIType.FullUI;
  private map: CaiYaoMap | null = null;

  private constructor(private readonly gardenId: number) {
    super(CaiYaoUI);
    this.loadList.push(...GROUND_PICTURES);
  }

  /** The garden is a row of table `caiyao`. */
  static create(gardenId: number): void {
    new CaiYao(gardenId).open();
  }

  override init(): void {
    super.init();
    // After a lost connection the server has sent the player out.
    this.hear(LOGIN, () => this.enter());
    this.hear(1237, () => {
      this.map?.showGarden();
      this.showRipening();
    });
    this.hear(1238, () => this.map?.showLeavers());
    this.hear(1239, () => this.map?.showGatherings());
    this.hear(1241, () => this.map?.showWalks());
    this.hear(1242, () => this.map?.showArrivals());
    CommonBtnHelp.close(this.ui.sp_close);
    this.enter();
  }

  override resize(): void {
    super.resize();
    this.fitScreen();
  }

  override dispose(): void {
    if (this.isdelete) return;
    // Only a map that was built has asked to enter, so a layer closed before init ran sends no
    // exit.
    if (this.map) PBcaiyao.exit();
    this.map = null;
    super.dispose();
  }

  private enter(): void {
    // The old map goes before the new one is built. With both listening, one tap on a field would
    // be answered twice.
    this.map?.destroy();
    this.map = this.ui.sp_map.addChild(new CaiYaoMap(this.gardenId));
    this.fitScreen();
  }

  private fitScreen(): void {
    this.map?.fit(ScreenInfo.width, ScreenInfo.height);
  }

  private get isRipe(): boolean {
    return CaiYaoHelp.getYaoYuanStatus(this.gardenId) === RIPE;
  }

  /** The new herbs come only with a new look at the garden. */
  private showRipening(): void {
    const ripeAt = this.isRipe ? 0 : (PBcaiyao.getYaoYuanData()?.collectTime ?? 0);
    const text = (left: number) => GameUtil.format(Lang.v('caiyao', 'lb_time'), ServerTime.toClockHMS(left));
    const look = () => {
      this.ui.lb_time.visible = false;
      PBcaiyao.enter(this.gardenId);
    };
    this.ui.lb_time.visible = !this.isRipe;
    // If countDown returns false while the garden still isn't ripe, the question is put again
    // after 1000. The answer, message 1237, leads back here, so this repeats until the status
    // turns ripe.
    if (!this.countDown(this.ui.lb_time, ripeAt, text, look) && !this.isRipe) this.after(1000, look);
  }
}
