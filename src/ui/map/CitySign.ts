import { type Ease, ease, type Node, tweens } from '../../engine';
import { EffectMng } from '../../gfx/effect/EffectMng';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { ConsumeHelp } from '../widgets/ConsumeHelp';
import { CitySignUI } from './CitySign.ui';
import type { Marker } from './MarkerSet';
import { onTap } from './onTap';

/** What a sign on the map shows. */
export interface SignLook<One> {
  /** The picture `res/war/mark_<mark>.png`; without one there are only words. */
  readonly mark?: string;
  name?(one: One): string;
  /** Markup that is written anew each second. */
  time?(one: One): string;
  /** An item that can be won there, "type_id_count". */
  award?(one: One): string;
  readonly effect?: number;
  readonly shakes?: boolean;
  tap?(one: One): void;
}

/** A sign on a pin over a city: something goes on there. */
export class CitySign<One> extends CitySignUI implements Marker<One> {
  private one: One | null = null;

  constructor(private readonly look: SignLook<One>) {
    super();
    const { box_main, img_mark, sp_eff } = this;
    box_main.visible = look.mark !== undefined;
    if (look.mark) img_mark.skin = `res/war/mark_${look.mark}.png`;
    if (look.effect) EffectMng.addEffect(look.effect, sp_eff, { loop: true });
    if (look.shakes) repeat(box_main, SHAKE);
    onTap(box_main, () => {
      if (this.one) look.tap?.(this.one);
    });
  }

  update(one: One): void {
    const isNew = this.one === null;
    this.one = one;
    const name = this.look.name?.(one) ?? '';
    this.lb_name.text = name;
    this.img_name.visible = name !== '';
    this.tick();
    if (isNew) this.showAward(this.look.award?.(one) ?? '');
  }

  tick(): void {
    if (!this.one) return;
    const time = this.look.time?.(this.one) ?? '';
    this.img_time.visible = time !== '';
    if (this.lb_time.html !== time) this.lb_time.html = time;
  }

  private showAward(text: string): void {
    if (!text) return;
    const info = ConsumeHelp.getItemInfo(ItemCreateHelp.createItemByString(text));
    this.img_icon.skin = info.iconskin;
    this.img_icon_bg.skin = ConsumeHelp.getGoodBgSkinDiGuan(info.quality);
    this.img_icon.visible = this.img_icon_bg.visible = true;
    repeat(this.img_icon_bg, PULSE);
  }
}

interface Step {
  readonly props: Readonly<Record<string, number>>;
  readonly ms: number;
  readonly ease?: Ease;
  readonly delay?: number;
}

const REST = 3000;
const turn = (rotation: number, more: Partial<Step> = {}): Step => ({ props: { rotation }, ms: 300, ...more });
const size = (scale: number, delay = 0): Step => ({ props: { scaleX: scale, scaleY: scale }, ms: 700, delay });

/** A pause, a turn to each side. */
const SHAKE = [turn(-8, { ease: ease.elasticOut, delay: REST }), turn(0), turn(8, { ease: ease.elasticOut }), turn(0)];
const PULSE = [size(0.7, REST), size(1)];

/** Goes through the steps again and again, as long as the node is there. */
function repeat(node: Node, steps: readonly Step[], index = 0): void {
  const { props, ms, ease, delay } = steps[index % steps.length]!;
  tweens.to(node, { ...props }, ms, ease, () => repeat(node, steps, index + 1), delay);
}
