using Tarvo.Game.Lobby.GameTiles;

namespace Tarvo.Game.Tutorials.Guides;

/// <summary>A newcomer's first look at the lobby: choose a game. Whoever wants something else gets that, and the guide ends.</summary>
/// <param name="games">The lobby's tabs. The first holds the games that are offered.</param>
public sealed class FavoriteGameTutorial(UITabManager games) : BaseOfMainLobbyTutorial(TUTORIAL_TYPES.FAVORITE_GAME, Menus.MainLobby)
{
    MainMenuGamePlayBtn[] GamePlayBtns => [.. games.Object.InParents<BaseOfMenu>()?.Object.AllInChildren<MainMenuGamePlayBtn>() ?? []];

    protected override void SetSequences() =>
        Add(ShowGames, expected: _ => true, otherwise: () => FinishTutorial(isExitClicked: true)); // there was nothing to press

    protected override void OnCloseTutorial()
    {
        // The press that ended this may have shown others than those of the beginning.
        foreach (var game in GamePlayBtns) game.SetAnimators(playNow: false);
    }

    void ShowGames()
    {
        games.CurrentTabIndex = 0;
        var gamePlayBtns = GamePlayBtns;
        foreach (var game in gamePlayBtns) game.SetAnimators(playNow: true);
        Say(Line("TUTORIAL.QUICK_PLAY.STEP_1", 30, -130, 350), gamePlayBtns[0].PlayButton, hole: gamePlayBtns.Select(game => game.Rect));
    }
}
