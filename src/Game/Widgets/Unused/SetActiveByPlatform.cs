using System.Runtime.InteropServices;

namespace Tarvo.Game.Widgets.Unused;

/// <summary>Shows a part only on some systems, or with <paramref name="state"/> off on all but those.</summary>
public sealed class SetActiveByPlatform(Part part, bool state, params OSPlatform[] platforms) : Component
{
    protected override void OnWake() => part.Object?.SetActive(platforms.Any(RuntimeInformation.IsOSPlatform) == state);
}
