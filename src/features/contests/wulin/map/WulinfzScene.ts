/*
 * Fits the shared city map scene to this contest by supplying its map id, map object and view, and
 * by turning mist off. The view is kept when it is made, so that Show can call its showEnd.
 * Loading the view sets the chat to the contest's channel, and destroying the scene sets it back
 * to 0.
 */
import { ViewType } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import type { UILayer } from '../../../../framework/UILayer';
import { CityMapScene } from '../../../../kits/map/CityMapScene';
import { ChatHelp } from '../../../../state/chat/ChatHelp';
import { PBwulinfenzheng } from '../PBwulinfenzheng';
import { WulinfzMap } from './WulinfzMap';
import { WulinfzSceneUI } from './WulinfzMap.ui';
import { WulinfzMapView } from './WulinfzMapView';

/** The map over whose cities three groups fight. */
export class WulinfzScene extends CityMapScene {
  override viewType = ViewType.WulinfzView;
  override configureName = 'WulinfzScene';
  override readonly isWar = true;
  protected readonly ui = new WulinfzSceneUI();
  private view: WulinfzMapView | null = null;

  override Show(): void {
    super.Show();
    // The view is still null if Show runs before makeUIView.
    this.view?.showEnd();
  }

  override loadUIViewBack(): void {
    super.loadUIViewBack();
    ChatHelp.setKuaFuChannel(SysId.WU_LIN_FENG_ZHENG);
  }

  override Destroy(): void {
    ChatHelp.setKuaFuChannel(0);
    super.Destroy();
  }

  protected mapId(): number {
    return PBwulinfenzheng.mapId;
  }

  protected hasMist(): boolean {
    return false;
  }

  protected makeMap(): WulinfzMap {
    return new WulinfzMap();
  }

  protected override makeUIView(): UILayer {
    this.view = new WulinfzMapView();
    return this.view;
  }
}
