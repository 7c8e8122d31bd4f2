/*
 * Runs on import alone: the loop at the end hands each control class to registerControl, so the
 * layout index imports this module for that effect and takes no name from it.
 */
import { Button } from '../controls/Button';
import { CheckBox } from '../controls/CheckBox';
import { ComboBox } from '../controls/ComboBox';
import { List } from '../controls/List';
import { PageDots } from '../controls/PageDots';
import { Panel } from '../controls/Panel';
import { Tab } from '../controls/Tab';
import { ViewStack } from '../controls/ViewStack';
import { Box } from '../display/Box';
import { HBox } from '../display/HBox';
import { Image } from '../display/Image';
import { Sprite } from '../display/Sprite';
import { VBox } from '../display/VBox';
import { FontClip } from '../text/FontClip';
import { HtmlLabel } from '../text/HtmlLabel';
import { Label } from '../text/Label';
import { TextInput } from '../text/TextInput';
import { registerControl } from './controlTypes';

/** The engine's own controls by the names that layouts use; the builders in define.ts know the same. */
const CONTROLS = {
  Box,
  Button,
  CheckBox,
  ComboBox,
  FontClip,
  HBox,
  HtmlLabel,
  Image,
  Label,
  List,
  PageDots,
  Panel,
  Sprite,
  Tab,
  TextInput,
  VBox,
  ViewStack,
};

// Shorthand properties turn the imported names into keys, so Label is registered as "Label".
// Renaming an import here would also change the type name that a layout has to use.
for (const [type, control] of Object.entries(CONTROLS)) registerControl(type, control);
