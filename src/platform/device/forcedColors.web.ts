import { addStyles } from './addStyles.web';

// Whoever has a browser use a few strong colours loses all backgrounds: what is a control and what is chosen has to
// show by lines, a drawing by an edge around it, and an icon by the colour of the text.
addStyles(`
  @media (forced-colors: active) {
    :is([role=button], [role=checkbox], [role=radio], [role=switch], [role=tab], [role=slider]):not(:focus-visible) {
      outline: 1px solid ButtonBorder;
      outline-offset: -1px;
    }
    :is([aria-checked=true], [aria-selected=true]):not(:focus-visible) {
      outline: 3px solid Highlight;
      outline-offset: -3px;
    }
    svg { filter: drop-shadow(0 0 1px CanvasText) drop-shadow(0 0 1px CanvasText); }
    svg[viewBox="0 0 24 24"] { filter: drop-shadow(0 0 1px Canvas); }
    svg[viewBox="0 0 24 24"] path { fill: CanvasText; }
  }
`);
