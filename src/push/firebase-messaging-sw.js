/* Shows notifications that arrive while no page is in front. The page hands the project over in the address. */
/* global firebase */
importScripts('/push/firebase-app-compat.js', '/push/firebase-messaging-compat.js');

firebase.initializeApp(Object.fromEntries(new URL(self.location.href).searchParams));
firebase.messaging();
