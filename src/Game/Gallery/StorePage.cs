using Material.Icons;

namespace Tarvo.Game.Gallery;

/// <summary>The store as the design page shows it.</summary>
[Entry("Mağaza", Shelf.Screens, MaterialIconKind.Store, Place = 8)]
public sealed class StorePage() : PopupPage<Store>("Mağaza");
