import { type ColorFilter, grayFilter } from './ColorFilter';
import {
  type BatcherPipe,
  colorBitGl,
  compileHighShaderGlProgram,
  DefaultBatcher,
  ExtensionType,
  extensions,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  roundPixelsBitGl,
  Shader,
  type WebGLRenderer,
} from './pixi';

const known = new Set<ColorFilter>();
const shaders = new Map<ColorFilter, Shader>();
/** One for all filters: making it takes the device longer than a frame may last. */
let program: Shader['glProgram'] | undefined;

/** The matrix works on plain colours; textures hold theirs multiplied by alpha. */
const colorMatrixBit = {
  name: 'color-matrix-bit',
  fragment: {
    header: 'uniform mat4 uColorMatrix; uniform vec4 uColorAdded;',
    end: `
    if (finalColor.a > 0.0) {
      vec4 plain = vec4(finalColor.rgb / finalColor.a, finalColor.a);
      vec4 changed = clamp(uColorMatrix * plain + uColorAdded, 0.0, 1.0);
      finalColor = vec4(changed.rgb * changed.a, changed.a);
    }`,
  },
};

/** Name of the batcher that draws with this filter. Pictures of one batcher are drawn together, as without a filter. */
export function batcherOf(filter: ColorFilter): string {
  if (known.has(filter)) return filter.id;
  known.add(filter);

  class ColorBatcher extends DefaultBatcher {
    constructor(options: { maxTextures: number }) {
      super(options);
      Object.assign(this, { name: filter.id });
      this.shader = shaderOf(filter, options.maxTextures) as DefaultBatcher['shader'];
    }
  }
  extensions.add({ type: ExtensionType.Batcher, name: filter.id, ref: ColorBatcher });
  return filter.id;
}

/** Lets batches hand over the colours of their filter: by themselves they do so only the first time. */
export function drawInColors(batch: BatcherPipe, { shader, limits }: WebGLRenderer): void {
  const execute = batch.execute.bind(batch);
  batch.execute = (part) => {
    if (part.action === 'startBatch' && 'color' in part.batcher.shader.resources) shader.bind(part.batcher.shader);
    execute(part);
  };
  // Made now, it holds up no later frame.
  shader.bind(shaderOf(grayFilter, limits.maxBatchableTextures));
}

function shaderOf(filter: ColorFilter, maxTextures: number): Shader {
  const present = shaders.get(filter);
  if (present) return present;
  program ??= compileHighShaderGlProgram({
    name: 'color',
    bits: [colorBitGl, generateTextureBatchBitGl(maxTextures), roundPixelsBitGl, colorMatrixBit],
  });
  const shader = new Shader({
    glProgram: program,
    resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures), color: uniformsOf(filter) },
  });
  shaders.set(filter, Object.assign(shader, { maxTextures }));
  return shader;
}

function uniformsOf({ matrix }: ColorFilter) {
  const column = (index: number) => [0, 5, 10, 15].map((row) => matrix[row + index]!);
  const factors = [0, 1, 2, 3].flatMap(column);
  const added = column(4).map((value) => value / 255);
  return {
    uColorMatrix: { value: new Float32Array(factors), type: 'mat4x4<f32>' as const },
    uColorAdded: { value: new Float32Array(added), type: 'vec4<f32>' as const },
  };
}
