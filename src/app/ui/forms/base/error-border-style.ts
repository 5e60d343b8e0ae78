export { errorBorderStyle } from '@app/ui/inputs/error-border-style';
