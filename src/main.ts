// The client's entry. Features enter the registries when they are imported.
import './gfx';
import './ui/framework/openers';
import './player';
import { exportToHost } from './core/boot/exportToHost';

exportToHost();
