export { escapeHtml } from './escapeHtml';
export { FontClip } from './FontClip';
export { fonts } from './fonts';
export { HtmlLabel } from './HtmlLabel';
export { Label } from './Label';
export { type HtmlElement, parseHtml } from './parseHtml';
export type { TextStyleFields } from './TextControl';
export { TextInput } from './TextInput';
