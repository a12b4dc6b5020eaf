// Only in a browser do lists lose their place while another screen hides them.
export {};
