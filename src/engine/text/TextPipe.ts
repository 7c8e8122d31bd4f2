import {
  ExtensionType,
  extensions,
  GCManagedHash,
  type InstructionSet,
  type RenderPipe,
  type WebGLRenderer,
} from '../display/pixi';
import { platform } from '../platform/current';
import { clock } from '../time/Clock';
import { fonts } from './fonts';
import { paintAheadWith } from './paintAhead';
import { TextPainting } from './TextPainting';
import type { TextView } from './TextView';
import { unicodeRange } from './unicodeRange';

/** Milliseconds after which a frame paints no more texts: those of a new window take longer than that. */
const LONG = 4;
/**
 * Those that have waited may take this part of a frame that is long anyway, and half as much again in each one that follows,
 * up to so many milliseconds: no text comes noticeably late.
 */
const SHARE = 0.1;
const LARGEST_SHARE = 10;

/** Paints the texts that come into a frame or change, and puts them into the batches of the pictures round them. */
class TextPipe implements RenderPipe<TextView> {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: 'engineText' };
  private readonly painted: GCManagedHash<TextView>;
  /** How long texts have been painted in this frame, how long they may be even if it is long, and who waits for the next. */
  private frame = 0;
  private spent = 0;
  private share = 0;
  private late: TextView[] = [];

  constructor(private readonly renderer: WebGLRenderer) {
    this.painted = new GCManagedHash({ renderer, type: 'renderable', name: 'engineText' });
    renderer.runners.resolutionChange.add(this);
    renderer.runners.contextChange.add(this);
    paintAheadWith((view) => this.paintingOf(view).refresh(view));
    fonts.onChange((affected) => this.eachPainted((view) => view.owner.fontsChanged(affected)));
    platform.onFontsLoaded((ranges) => fonts.changed(unicodeRange(ranges.join(','))));
  }

  /** True when the batches must be put together anew. */
  validateRenderable(view: TextView): boolean {
    return view.globalDisplayStatus === 7 && this.refresh(view);
  }

  addRenderable(view: TextView, instructions: InstructionSet): void {
    this.refresh(view);
    for (const page of this.paintingOf(view).pages) this.renderer.renderPipes.batch.addToBatch(page.quad, instructions);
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

  /** True when the text has more or fewer pages than before. */
  private refresh(view: TextView): boolean {
    const painting = this.paintingOf(view);
    if (painting.isCurrent(view) || painting.knows(view)) return painting.refresh(view);
    if (this.frame !== clock.frame) this.begin(0);
    if (clock.lasted >= LONG && this.spent >= this.share) {
      if (this.late.length === 0) clock.atFrameEnd(this, this.paintLate);
      this.late.push(view);
      return painting.drop(view);
    }
    const start = platform.now();
    const hasPages = painting.refresh(view);
    this.spent += platform.now() - start;
    return hasPages;
  }

  private begin(share: number): void {
    this.frame = clock.frame;
    this.spent = 0;
    this.share = share;
  }

  /** The drawing that follows meets those that have waited. */
  private paintLate(): void {
    this.begin(Math.max(clock.delta * SHARE, Math.min(1.5 * this.share, LARGEST_SHARE)));
    for (const { parentRenderGroup } of this.late) if (parentRenderGroup) parentRenderGroup.structureDidChange = true;
    this.late = [];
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
