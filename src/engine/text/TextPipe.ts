import {
  ExtensionType,
  extensions,
  GCManagedHash,
  type InstructionSet,
  type RenderPipe,
  type WebGLRenderer,
} from '../display/pixi';
import { platform } from '../platform/current';
import { fonts } from './fonts';
import { TextPainting } from './TextPainting';
import type { TextView } from './TextView';
import { unicodeRange } from './unicodeRange';

/** Paints the texts that come into a frame, and puts them into the batches of the pictures round them. */
class TextPipe implements RenderPipe<TextView> {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: 'engineText' };
  private readonly painted: GCManagedHash<TextView>;

  constructor(private readonly renderer: WebGLRenderer) {
    this.painted = new GCManagedHash({ renderer, type: 'renderable', name: 'engineText' });
    renderer.runners.resolutionChange.add(this);
    renderer.runners.contextChange.add(this);
    fonts.onChange((affected) => this.eachPainted((view) => view.owner.fontsChanged(affected)));
    platform.onFontsLoaded((ranges) => fonts.changed(unicodeRange(ranges.join(','))));
  }

  /** True when the batches must be put together anew. */
  validateRenderable(view: TextView): boolean {
    return view.globalDisplayStatus === 7 && this.paintingOf(view).refresh(view);
  }

  addRenderable(view: TextView, instructions: InstructionSet): void {
    const painting = this.paintingOf(view);
    painting.refresh(view);
    for (const page of painting.pages) this.renderer.renderPipes.batch.addToBatch(page.quad, instructions);
  }

  updateRenderable(view: TextView): void {
    for (const { quad } of this.paintingOf(view).pages) quad._batcher.updateElement(quad);
  }

  resolutionChange(): void {
    this.eachPainted((view) => view.repaint());
  }

  /** The textures went with the lost context. */
  contextChange(): void {
    this.eachPainted((view) => view.unload());
  }

  destroy(): void {
    this.painted.destroy();
  }

  private paintingOf(view: TextView): TextPainting {
    const { uid } = this.renderer;
    const present = view._gpuData[uid] as TextPainting | null | undefined;
    if (present) return present;
    const painting = new TextPainting(this.renderer);
    view._gpuData[uid] = painting;
    this.painted.add(view);
    return painting;
  }

  private eachPainted(action: (view: TextView) => void): void {
    for (const view of Object.values(this.painted.items)) if (view) action(view);
  }
}

extensions.add(TextPipe);
