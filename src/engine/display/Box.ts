import { Node } from './Node';

/** A plain node that groups others. */
export class Box extends Node {}
