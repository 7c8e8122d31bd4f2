// The client's entry. Features enter the registries when they are imported.
import './gfx';
import './ui/framework/openers';
import './ui/widgets';
import './ui/prompts';
import './login';
import './features';
import { exportToHost } from './core/boot/exportToHost';

exportToHost();
