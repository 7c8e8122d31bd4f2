export { Button } from './Button';
export { CheckBox } from './CheckBox';
export { ComboBox } from './ComboBox';
export { List } from './List';
export { PageDots } from './PageDots';
export { Panel } from './Panel';
export { Tab } from './Tab';
export { ViewStack } from './ViewStack';
