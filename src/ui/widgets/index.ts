// What others reach by name: openers, helpers and the scripts of layouts.
import '../../state/CommonHelp';
import './CommonTitle';
import './OpenCondHelp';
import './PlugTitleClose';
