// Serves the app with its sample gateway. PORT changes the port.
import { installPackages, run } from './prepare.mjs'

// Has to come first, since vite is run from node_modules; a failed install ends the process here.
installPackages()
console.log(`
  The Quvera client with its sample gateway. Log in with any of these numbers and the code 246810:

  13800000001  buyer's administrator and purchaser, ordinary member of the seller
  13800000002  buyer's approver and finance
  13800000003  seller's administrator and sales
  13800000004  certified, in no company
  13800000005  registered, not certified
  13800000006  certification under review
`)
// This call blocks until the server ends, so the accounts must be printed before it.
process.exitCode = run('npx', ['vite', '--clearScreen', 'false']) ? 0 : 1
