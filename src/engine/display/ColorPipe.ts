import type { ColorEffect } from './ColorEffect';
import type { ColorFilter } from './ColorFilter';
import { batcherOf, drawInColors } from './colorBatcher';
import { type BatcherPipe, ExtensionType, type WebGLRenderer } from './pixi';

const PLAIN = 'default';

/**
 * Colour filters without drawing into a texture first: all that is collected for the drawing between the beginning and
 * the end of a coloured container goes to the batcher of its filter.
 */
export class ColorPipe {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: 'colorFilter' } as const;

  private batcher = PLAIN;
  private readonly filters: ColorFilter[] = [];

  /** From now on this pipe chooses the batcher. */
  direct(batch: BatcherPipe, renderer: WebGLRenderer): void {
    const add = batch.addToBatch.bind(batch);
    batch.addToBatch = (element, instructions) => {
      element.batcherName = this.batcher;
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
  }
}
