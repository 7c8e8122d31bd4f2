import { EffectMng } from '../../gfx/effect/EffectMng';
import type { EffectSprite } from '../../gfx/effect/EffectSprite';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../ui/widgets/ConsumeHelp';
import { CitySignUI } from './CitySign.ui';
import type { Marker } from './MarkerSet';
import { pulse, shake } from './motion';
import { onTap } from './onTap';

/** What a sign on the map shows; all but the award is asked anew each second. */
export interface SignLook<One> {
  /** The picture `res/war/mark_<mark>.png`; without one there are only words. */
  readonly mark?: string;
  name?(one: One): string;
  /** Markup. */
  time?(one: One): string;
  /** An item that can be won there, "type_id_count". */
  award?(one: One): string;
  /** The picture of a flag that stands beside it; "" for none. */
  flag?(one: One): string;
  /** Burns round the mark. */
  effect?(one: One): number;
  readonly shakes?: boolean;
  tap?(one: One): void;
}

/** A sign on a pin over a city: something goes on there. */
export class CitySign<One> extends CitySignUI implements Marker<One> {
  private one: One | null = null;
  private glow: { readonly id: number; readonly sprite: EffectSprite } | null = null;

  constructor(private readonly look: SignLook<One>) {
    super();
    const { box_main, img_mark } = this;
    box_main.visible = look.mark !== undefined;
    if (look.mark) img_mark.skin = `res/war/mark_${look.mark}.png`;
    if (look.shakes) shake(box_main);
    // A sign that leads nowhere leaves its touches to the city under it.
    box_main.mouseEnabled = look.tap !== undefined;
    onTap(box_main, () => {
      if (this.one) look.tap?.(this.one);
    });
  }

  update(one: One): void {
    const isNew = this.one === null;
    this.one = one;
    this.tick();
    if (isNew) this.showAward(this.look.award?.(one) ?? '');
  }

  tick(): void {
    if (!this.one) return;
    const name = this.look.name?.(this.one) ?? '';
    this.img_name.visible = name !== '';
    if (this.lb_name.text !== name) this.lb_name.text = name;
    const flag = this.look.flag?.(this.one) ?? '';
    if (this.img_flag.skin !== flag) this.img_flag.skin = flag;
    const time = this.look.time?.(this.one) ?? '';
    this.img_time.visible = time !== '';
    if (this.lb_time.html !== time) this.lb_time.html = time;
    this.showGlow(this.look.effect?.(this.one) ?? 0);
  }

  private showGlow(id: number): void {
    if (id === (this.glow?.id ?? 0)) return;
    EffectMng.removeEffect(this.glow?.sprite);
    this.glow = id > 0 ? { id, sprite: EffectMng.addEffect(id, this.sp_eff, { loop: true }) } : null;
  }

  private showAward(text: string): void {
    if (!text) return;
    const info = ConsumeHelp.getItemInfo(ItemCreateHelp.createItemByString(text));
    this.img_icon.skin = info.iconskin;
    this.img_icon_bg.skin = ConsumeHelp.getGoodBgSkinDiGuan(info.quality);
    this.img_icon.visible = this.img_icon_bg.visible = true;
    pulse(this.img_icon_bg);
  }
}
