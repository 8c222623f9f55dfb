/**
 * Where the open screens and what was typed in them lie until the tab is closed. An iPhone that ends an installed app
 * forgets them: there they lie with the app's other data. See index.html, too.
 */
export const tabStorage = (navigator as { standalone?: boolean }).standalone ? localStorage : sessionStorage
