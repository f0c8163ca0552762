using Tarvo.Game.Settings;
using Tarvo.Game.Shell.Links;

namespace Tarvo.Game.Lobby.GameTiles;

/// <summary>The tile that leads to the page of another app of the makers.</summary>
sealed class MainMenuRedirectBtn(TARVO_APP tarvoApp) : View
{
    static readonly VectorSprite ground = LobbyTile.Ground("#8A62DD", "#422688");

    /// <summary>Whether there is such a page.</summary>
    public bool IsOffered =>
        GameManager.OnlineGameSettings!.AppConfigs.HasAppUrl((int)tarvoApp, AppUrlPlaces.MAIN_MENU_REDIRECT);

    protected override Part[] Build() =>
    [
        LobbyTile.Big(ground, GameArt.Of(tarvoApp), T("LOBBY.MORE_GAMES"), LobbyTile.Line(T("LOBBY.MORE_GAMES_LINE")),
            Button(Plates.Blue, Icons.OpenInNew, T("LOBBY.SEE_APPS"), 30).Sized(height: LobbyTile.ButtonHeight)
                .OnClick(OnRedirectBtnClicked)),
    ];

    void OnRedirectBtnClicked() => SFSActions.RedirectApp(tarvoApp, AppUrlPlaces.MAIN_MENU_REDIRECT);
}
