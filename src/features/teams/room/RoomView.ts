import { type LayoutDef, type LayoutView, layoutClass } from '../../../engine';
import { type LayoutClass, UILayer } from '../../../framework/UILayer';
import type { RoomKind } from './RoomKind';

/** A window that each of the dungeons for three has, in its own scene. */
export abstract class RoomView<UI extends LayoutView> extends UILayer<UI> {
  constructor(
    protected readonly kind: RoomKind,
    name: string,
  ) {
    super(layoutClass<LayoutDef>(`${kind.scenes}${name}.scene`) as unknown as LayoutClass<UI>);
  }
}
