/*
 * Shows a plain lobby with the player's name, chips and one quick-play tile for each game on
 * offer. Build makes the fixed parts and leaves the grid empty. OnBeforeShow then fills in the
 * account's values and builds the tiles anew, so each showing follows the current settings.
 */
using Tarvo.Game.Shell.Theme;

namespace Tarvo.Game.Lobby.Screens;

/// <summary>Where the player arrives after the sign-in and chooses a game.</summary>
[Menu(Menus.MainLobby)]
public sealed class MainLobby : BaseOfMenu
{
    Label playerName = null!, chips = null!;
    GridLayout games = null!;

    /// <summary>
    /// There is no screen to go back to from the lobby, so going back leaves the game.
    /// </summary>
    public override void ReturnPreviousMenu() => MenuManager.ExitGame();

    protected override Part[] Build()
    {
        var settings = IconButton(Icons.CogOutline).AtRight(32, 34, 84, 84);
        settings.Object.Name = "Settings";
        settings.Clicked += () => MenuManager.NavigateTo(Menus.Settings);
        games = Grid(4, 240).AtCenter(0, 40, 1600);
        games.Spacing = new(24);
        return
        [
            new ThemeElement(ThemeElement.ObjectType.MainLobby, Panel(Grounds.Lobby).Fill()).Fill(),
            playerName = Title("", 36).At(32, 32, 900, 48),
            chips = Title("", 30, Palette.Gold).At(32, 84, 900, 40),
            settings,
            games,
        ];
    }

    protected override void OnBeforeShow(object? param)
    {
        (playerName.Text, chips.Text) = (Account.Name, StringUtils.ToDotNumber(Account.Chip));
        // The tiles are made on each showing, so without this the old ones would pile up beside
        // the new.
        foreach (var old in games.Object.Children) old.Destroy();
        // Several rooms can share a game: three rooms of two games give two tiles.
        foreach (var game in OnlineSettings.PublicRooms.Select(room => room.GameType).Distinct()) QuickPlay(game).Object.SetParent(games.Object);
    }

    static Button QuickPlay(GAME_TYPES game)
    {
        var button = Button(Plates.Tile, $"{game}", Group(
            Panel(GameArt.Of(game)).AtHead(0, 90, 140, 140),
            Title(T($"GAME.{game}"), 32, align: TextAlign.Center).AtFoot(0, 40, 340, 44)).Fill());
        button.Clicked += () => new QuickPlayRequest(game, JoinPath.quick_play_from_lobby).Send();
        return button;
    }
}
