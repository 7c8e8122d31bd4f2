import type { ColorFilter } from './ColorFilter';
import {
  colorBitGl,
  compileHighShaderGlProgram,
  DefaultBatcher,
  ExtensionType,
  extensions,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  roundPixelsBitGl,
  Shader,
} from './pixi';

const known = new Set<ColorFilter>();

/** Name of the batcher that draws with this filter. Pictures of one batcher are drawn together, as without a filter. */
export function batcherOf(filter: ColorFilter): string {
  if (known.has(filter)) return filter.id;
  known.add(filter);
  let shader: Shader | undefined;

  class ColorBatcher extends DefaultBatcher {
    constructor(options: { maxTextures: number }) {
      super(options);
      Object.assign(this, { name: filter.id });
      shader ??= createShader(filter, options.maxTextures);
      this.shader = shader as DefaultBatcher['shader'];
    }
  }
  extensions.add({ type: ExtensionType.Batcher, name: filter.id, ref: ColorBatcher });
  return filter.id;
}

function createShader(filter: ColorFilter, maxTextures: number): Shader & { maxTextures: number } {
  const glProgram = compileHighShaderGlProgram({
    name: filter.id,
    bits: [colorBitGl, generateTextureBatchBitGl(maxTextures), roundPixelsBitGl, colorMatrixBit(filter.matrix)],
  });
  const shader = new Shader({ glProgram, resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) } });
  return Object.assign(shader, { maxTextures });
}

/** The matrix works on plain colours; textures hold theirs multiplied by alpha. */
function colorMatrixBit(matrix: readonly number[]) {
  const numbers = (from: number) =>
    matrix
      .slice(from, from + 4)
      .map((value) => value.toFixed(6))
      .join(', ');
  const row = (i: number) => `dot(vec4(${numbers(i * 5)}), plain) + ${(matrix[i * 5 + 4]! / 255).toFixed(6)}`;
  const end = `
    if (finalColor.a > 0.0) {
      vec4 plain = vec4(finalColor.rgb / finalColor.a, finalColor.a);
      vec4 changed = clamp(vec4(${row(0)}, ${row(1)}, ${row(2)}, ${row(3)}), 0.0, 1.0);
      finalColor = vec4(changed.rgb * changed.a, changed.a);
    }`;
  return { name: 'color-matrix-bit', fragment: { end } };
}
