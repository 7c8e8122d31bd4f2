// The one door to PixiJS: the engine's files import it from here, so that the environment is prepared first
// and only what is named here can enter the bundle.
import './environment';

// For texts.
export type {
  BatcherPipe,
  Effect,
  GlTexture,
  InstructionSet,
  ObservablePoint,
  RenderPipe,
  RenderTarget,
} from 'pixi.js';
export {
  AlphaMask,
  BatchableMesh,
  BatchableSprite,
  Bounds,
  Container,
  colorBitGl,
  compileHighShaderGlProgram,
  DefaultBatcher,
  ExtensionType,
  extensions,
  FilterPipe,
  FilterSystem,
  GCManagedHash,
  Graphics as PixiGraphics,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  glUploadImageResource,
  ImageSource,
  Matrix,
  Rectangle,
  roundPixelsBitGl,
  Shader,
  Sprite as PixiSprite,
  StencilMask,
  Texture,
  TextureSource,
  Ticker,
  ViewContainer,
  WebGLRenderer,
} from 'pixi.js';
