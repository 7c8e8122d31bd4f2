import type { LayoutView } from '../../engine';
import { BottomShowType, UIType } from '../../ui/framework/UIType';
import { TopAdapLayer } from '../../ui/widgets/TopAdapLayer';

/** A full window of the guild, with the role's block and a picture above the paper. */
export abstract class FactionWindow<UI extends LayoutView> extends TopAdapLayer<UI> {
  override uiType: UIType = UIType.FullUI;
  override mainBottomShow = BottomShowType.Hide;
  protected abstract readonly title: string;
  protected readonly picture: string = 'res/common/element/vq_image_03.jpg';

  override init(): void {
    super.init();
    this.changeTileImg(`res/faction/${this.title}.png`);
    this.changeImgTop(this.picture);
    this.addRoleInfo();
  }
}
