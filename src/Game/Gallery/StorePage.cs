using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Look;

namespace Tarvo.Game.Gallery;

/// <summary>The store as the design page shows it.</summary>
[Entry("Mağaza", Shelf.Screens, MaterialIconKind.Store, Place = 3)]
public sealed class StorePage() : PopupPage<Store>("Mağaza");

/// <summary>A pop-up with tabs and offers.</summary>
public sealed partial class Store : Popup
{
    record Offer(string Name, string Amount, MaterialIconKind Icon, string Color, int Price, float Turn = 0);

    static readonly string[] sorts = ["Çip", "Elmas", "Ayrıcalıklar", "Fırsatlar"];

    static readonly Offer[] offers =
    [
        new("Özel Masa", "1 GÜN", MaterialIconKind.TableFurniture, "#8FD3FF", 50),
        new("Reklamsız", "7 GÜN", MaterialIconKind.Cancel, "#FF9D8F", 120, Turn: 90),
        new("Megafon", "5 ADET", MaterialIconKind.Bullhorn, "#FFC94D", 15),
        new("Avatar Kutusu", "30 GÜN", MaterialIconKind.AccountStar, "#C79AFF", 80),
        new("Kimler Baktı", "7 GÜN", MaterialIconKind.Eye, "#7FE5B0", 40),
        new("Günlük Hediye", "", MaterialIconKind.GiftOpen, "#FFAFA5", 0),
    ];
}
