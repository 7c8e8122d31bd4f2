import type { LayoutView } from '../../engine';
import type { RoomKind } from '../../framework/places/rooms';
import { BottomShowType, UIType } from '../../framework/UIType';
import { TopAdapLayer } from '../../ui/widgets/TopAdapLayer';

/** A full window of the guild, with the role's block and a picture above the paper. */
export abstract class FactionWindow<UI extends LayoutView> extends TopAdapLayer<UI> {
  override uiType: UIType = UIType.FullUI;
  override mainBottomShow = BottomShowType.Hide;
  protected abstract readonly title: string;
  protected override readonly place: RoomKind = 'guild';

  override init(): void {
    super.init();
    this.changeTileImg(`res/faction/${this.title}.png`);
    this.addRoleInfo();
  }
}
