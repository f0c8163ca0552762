/*
 * Deals the aces into the group that Build has left empty, then sends both ways of signing in to
 * the lobby, offline play to the table, and the two links to configured addresses.
 */
using Material.Icons;

namespace Tarvo.Game.Gallery;

/// <summary>The way into the game as the design page shows it.</summary>
[Entry("Giriş", Shelf.Screens, MaterialIconKind.Login, Place = 0)]
public sealed partial class LoginPage : Page
{
    protected override void OnStart()
    {
        Aces.Deal(aces, 150, 70);
        guest.Clicked += () => Leave("lobby");
        account.Clicked += () => Leave("lobby");
        offline.Clicked += () => Leave("table-batak");
        terms.Clicked += () => Engine.OpenAddress(GameConfigs.Instance.TermOfUseURL);
        privacy.Clicked += () => Engine.OpenAddress(GameConfigs.Instance.PrivacyURL);
    }
}
