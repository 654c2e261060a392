// Phones show the focus of a keyboard themselves.
export {}
