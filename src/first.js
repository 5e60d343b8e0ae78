// Runs in the oldest browsers too, which it turns away: no modern syntax here.
(function () {
  window.global = window;

  if (/MSIE|Trident/.test(navigator.userAgent)) {
    location.replace('/error/unsupported-browser.html');
    return;
  }

  var isTavren = location.origin.indexOf('tavren') !== -1;
  document.title = isTavren ? 'Tavren' : 'Quorvane';
  document.querySelector('link[rel=icon]').href =
    '/assets/favicons/' + (isTavren ? 'tavren' : 'xq') + '/favicon.ico?v=3';

  // The phone shell hands over replies that it has loaded in advance.
  var brontideCache = null;
  window.setBrontideCache = function (cache) {
    brontideCache = cache;
  };
  window.getBrontideCache = function () {
    return brontideCache;
  };

  // Stands in until the application follows the addresses of the app's own scheme.
  window.handleOpenURL = function (address) {
    alert('url: ' + address);
  };
})();
