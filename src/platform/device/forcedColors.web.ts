import { addStyles } from './addStyles.web';

// Whoever has a browser use a few strong colours loses all backgrounds: what is a control and what is chosen has to
// show by lines, a drawing by an edge around it, and an icon by the colours of the text.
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
    svg { filter: drop-shadow(0 0 1px CanvasText); }
    svg[viewBox="0 0 24 24"] { filter: none; background-color: Canvas; }
    svg[viewBox="0 0 24 24"] :is(path, rect):not([fill=none]) { fill: CanvasText; }
    svg[viewBox="0 0 24 24"] [stroke] { stroke: CanvasText; }
  }
`);
