using Material.Icons;

namespace Tarvo.Game.Gallery;

/// <summary>The settings as the design page shows them.</summary>
[Entry("Ayarlar", Shelf.Screens, MaterialIconKind.Cog, Place = 9)]
public sealed class SettingsPage() : PopupPage<Settings>("Ayarlar");
