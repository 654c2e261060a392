// Stands in for the hosted web application that the app opens in its shell: sign-in, role choice, and empty pages.
import { Hono } from 'hono'
import type { Shared } from '../frame/shared'
import { ROLES, type User } from '../records/people'

/**
 * The page gets this as JSON and looks names up by role number. A role without an entry here would
 * get a button without text.
 */
const ROLE_NAMES: { [role: number]: string } = {
  [ROLES.admin]: 'Admin',
  [ROLES.customer]: 'Customer',
  [ROLES.talent]: 'Talent',
  [ROLES.supplier]: 'Supplier',
  [ROLES.departmentAdmin]: 'Department admin',
  [ROLES.companyAdmin]: 'Company admin',
  [ROLES.municipalityAdmin]: 'Municipality admin',
  [ROLES.supervisor]: 'Department supervisor',
}

/**
 * Goes into each page that `page` builds. `button.plain` is the look of roles that aren't active
 * and of side actions such as logging out.
 */
const STYLE = `
  * { box-sizing: border-box }
  body { margin: 0; min-height: 100vh; padding: 48px 24px; background: #fbfbfb; color: #1a1a1a; font: 16px/1.5 Nunito, system-ui, sans-serif }
  main { max-width: 400px; margin: 0 auto; display: grid; gap: 20px }
  h1 { margin: 0; font-size: 28px; line-height: 1.2 }
  p { margin: 0; color: #4f4f4f }
  form, fieldset { display: grid; gap: 16px; margin: 0; padding: 0; border: 0 }
  legend { margin-bottom: 12px; font-weight: 600 }
  label { display: grid; gap: 6px; font-weight: 600 }
  input { width: 100%; padding: 12px 14px; border: 1px solid #ccc; border-radius: 10px; background: #fff; font: inherit }
  button { padding: 13px 16px; border: 1px solid #005ce1; border-radius: 10px; background: #005ce1; color: #fff; font: inherit; font-weight: 600; cursor: pointer }
  button.plain { background: #fff; color: #005ce1 }
  button:disabled { opacity: .5 }
  :focus-visible { outline: 3px solid #99caff; outline-offset: 2px }
  [role=alert] { color: #c44344 }
`

/** Runs in the page. `session` is who is signed in already, or null. */
const SCRIPT = `
  const main = document.querySelector('main')
  const home = new URL(document.baseURI).origin
  const tell = (text) =>
    window.ReactNativeWebView ? window.ReactNativeWebView.postMessage(text) : window.parent.postMessage(text, home)

  function element(tag, properties, ...children) {
    const made = Object.assign(document.createElement(tag), properties)
    made.append(...children)
    return made
  }

  function welcome({ token, user }, isNew) {
    let active = user.roles[0]
    const roles = user.roles.map((role) => {
      const button = element('button', { type: 'button', textContent: roleNames[role], onclick: () => {
        active = role
        tell(JSON.stringify({ role_id: role }))
        mark()
      } })
      button.dataset.role = role
      return button
    })
    const mark = () => roles.forEach((button) => {
      const isActive = Number(button.dataset.role) === active
      button.className = isActive ? '' : 'plain'
      button.setAttribute('aria-pressed', isActive)
    })
    mark()
    main.replaceChildren(
      element('h1', { textContent: user.name }),
      element('p', { textContent: 'You are signed in.' }),
      element('fieldset', {}, element('legend', { textContent: 'Your role' }), ...roles),
      element('button', { type: 'button', className: 'plain', textContent: 'Log out', onclick: () => {
        tell('logout')
        signIn()
      } }),
    )
    const { id, email, user_notification_emails } = user
    const profile = { id, email, user_notification_emails }
    tell(JSON.stringify({ type: 'login', token, activeRole: active, role_id: active, profile }))
  }

  function signIn() {
    const field = (text, properties) => {
      const input = element('input', { required: true, ...properties })
      return element('label', { textContent: text }, input)
    }
    const problem = element('p', { role: 'alert' })
    const button = element('button', { textContent: 'Log in' })
    const form = element('form', {},
      field('E-mail', { type: 'email', name: 'email', autocomplete: 'username' }),
      field('Password', { type: 'password', name: 'password', autocomplete: 'current-password' }),
      problem, button)
    form.onsubmit = async (event) => {
      event.preventDefault()
      button.disabled = true
      try {
        const body = JSON.stringify({ ...Object.fromEntries(new FormData(form)), device_name: 'web' })
        const headers = { 'Content-Type': 'application/json' }
        const answer = await (await fetch(home + '/api/token', { method: 'POST', headers, body })).json()
        if (answer.errors) problem.textContent = answer.message
        else welcome({ token: answer.data.user.token, user: answer.data.user })
      } catch {
        problem.textContent = 'The service is out of reach.'
      }
      button.disabled = false
    }
    main.replaceChildren(element('h1', { textContent: 'Brovanta' }), element('p', { textContent: 'Log in to go on.' }), form)
  }

  if (session) welcome(session)
  else signIn()
`

/** As the text of a script: nothing in the data can end it. */
const inScript = (value: unknown) => JSON.stringify(value).replaceAll('<', '\\u003c')

/**
 * Content and script go in as they are, so the caller must make data fit for its place first. With
 * an empty script the `&&` yields an empty string, and no script element is written.
 */
const page = (content: string, script = '') => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Brovanta</title>
<style>${STYLE}</style>
</head>
<body><main>${content}</main>${script && `<script>${script}</script>`}</body>
</html>`

/**
 * Of the user's record, these five fields alone reach the page. `welcome` in the script reads the
 * same names from the answer of `/api/token`, so `notification_emails` has to be renamed to match.
 */
const aboutUser = ({ id, name, email, roles, notification_emails }: User) => ({
  id,
  name,
  email,
  roles,
  user_notification_emails: notification_emails,
})

/**
 * The login page arrives with an empty `main`, which its script fills with either the welcome or
 * the form. What happens there reaches the shell as posted text: JSON with `type: 'login'`, the
 * token and the profile once a user is welcomed, JSON with `role_id` when a role is pressed, and
 * the bare word `logout`. A shell that reads these must therefore expect text that isn't JSON.
 */
export function hostedApp(shared: Shared) {
  const app = new Hono()

  app.get('/auth/login', (context) => {
    // "Bearer abc" becomes "abc", in whatever case the word Bearer is written. The bare token is
    // needed twice: to find the user here, and in the page, which hands it to the shell in its
    // login message.
    const token = context.req.header('authorization')?.replace(/^Bearer /i, '')
    const user = shared.userOf(shared.tokens, token)
    // With a session the script goes straight to `welcome`, which posts the login message without
    // asking for a password. With null it shows the form.
    const session = user ? { token, user: aboutUser(user) } : null
    // Has to stand before `SCRIPT`, whose last lines read `session` as soon as they run; a `const`
    // declared after them would throw.
    const data = `const roleNames = ${inScript(ROLE_NAMES)}; const session = ${inScript(session)};`
    // The page carries a token and depends on the authorization header, so a cached copy could
    // show a session that has ended or belongs to someone else.
    return context.html(page('', data + SCRIPT), 200, { 'cache-control': 'no-store' })
  })

  // The patterns admit lower-case letters and hyphens for the role, and four fixed words for the
  // section. That is why both the section and the path can be put into the markup without
  // escaping.
  app.get('/:role{[a-z-]*}/:section{chat|whistleblowing|requests|notifications}', (context) =>
    context.html(
      page(
        `<h1>${context.req.param('section')}</h1><p>${context.req.path}</p><button class="plain" onclick="history.back()">Back</button>`,
      ),
    ),
  )
  return app
}
