export { registerControl } from './controlTypes';

import './engineControls';

export * from './define';
export type { LayoutFile, LayoutNode, LayoutProps } from './LayoutNode';
export { createLayout, LayoutView, layoutClass, registerLayoutClass } from './LayoutView';
export { layoutResources } from './layoutResources';
export { addLayouts, hasLayout, layoutHeight, setLayouts } from './layouts';
export { Script } from './Script';
export { registerScript } from './scripts';
export { layoutText, setLayoutTexts } from './texts';
