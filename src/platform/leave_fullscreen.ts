/** Whatever fills the screen, like a game, gives back what lies behind it. */
export function leaveFullscreen(): void {
  if (document.fullscreenElement) void document.exitFullscreen().catch(() => {});
}
