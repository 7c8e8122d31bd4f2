import type { ColorEffect } from './ColorEffect';
import type { ColorFilter } from './ColorFilter';
import { batcherOf, drawInColors } from './colorBatcher';
import { type BatcherPipe, ExtensionType, type WebGLRenderer } from './pixi';

const PLAIN = 'default';
/** Label of the textures that hold painted text. */
export const TEXT = 'text';

/**
 * Colour filters without drawing into a texture first: all that is collected for the drawing between the beginning and
 * the end of a coloured container goes to the batcher of its filter.
 */
export class ColorPipe {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: 'colorFilter' } as const;

  private batcher = PLAIN;
  private textBatcher = PLAIN;
  private readonly filters: ColorFilter[] = [];

  /** From now on this pipe chooses the batcher. */
  direct(batch: BatcherPipe, renderer: WebGLRenderer): void {
    const add = batch.addToBatch.bind(batch);
    batch.addToBatch = (element, instructions) => {
      const isText = element.texture.source.label === TEXT;
      element.batcherName = isText ? this.textBatcher : this.batcher;
      add(element, instructions);
    };
    drawInColors(batch, renderer);
  }

  push({ filter }: ColorEffect): void {
    const outer = this.filters.at(-1);
    this.filters.push(outer ? filter.followedBy(outer) : filter);
    this.choose();
  }

  pop(): void {
    this.filters.pop();
    this.choose();
  }

  destroy(): void {}

  private choose(): void {
    const filter = this.filters.at(-1);
    this.batcher = filter ? batcherOf(filter) : PLAIN;
    this.textBatcher = filter ? batcherOf(filter.onTexts) : PLAIN;
  }
}
