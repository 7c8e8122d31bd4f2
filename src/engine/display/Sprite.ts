import { Node } from './Node';

/** A plain node; without a size it takes hits only where its content is painted. */
export class Sprite extends Node {}
