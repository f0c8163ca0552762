/*
 * Builds the dialog of the offline game menu: a tile for each game, a stepper for the target
 * score, and the buttons. Changes of the tiles and the stepper go to handlers in the other half of
 * the class, which also fill in the score text and decide which buttons show.
 */
namespace Tarvo.Game.Offline.Screens;

partial class OfflineGameTypeSelectMenu
{
    UIToggleGroupControl toggleGroup = null!;
    ValueStepper target = null!;
    Label scoreText = null!;
    Button newGameBtn = null!, continueBtn = null!;

    protected override Part[] Build()
    {
        // The tiles keep the order of Games, since the handler uses the index of the selected tile
        // to look up the game.
        toggleGroup = Row([.. Games.Select(game => Variant(game.Type))]).Gaps(20).AsToggleGroup();
        toggleGroup.OnValueChangeEvent += OnSelectedGameTypeChange;
        // Starts without values; selecting a game puts in that game's targets.
        target = Stepper([]);
        target.Changed += OnTargetChange;
        return Dialog(T("OFFLINE.TITLE"), 1340,
            toggleGroup,
            Row(Column(Title(T("OFFLINE.TARGET"), 32), scoreText = Note("", 24)).Gaps(4).Grow(), target)
                .Gaps(24, new Padding(32, 22, 22, 22)).On(Plates.Well),
            Row(
                Button(Plates.Red, Icons.ExitToApp, T("OFFLINE.LEAVE")).AtLeast(240, 88).OnClick(OnLeaveGameBtnClicked),
                Space(),
                newGameBtn = Button(Plates.Green, Icons.Play, T("OFFLINE.NEW_GAME")).AtLeast(360, 88).OnClick(OnCreateNewGameBtnClicked),
                continueBtn = Button(Plates.Green, T("OFFLINE.CONTINUE")).AtLeast(300, 88).OnClick(() => Hide())
            ).Gaps(24));
    }

    /// <summary>
    /// The enum value's name also ends the key of the description: BIDDING reads
    /// OFFLINE.ABOUT.BIDDING, so a new game needs such a text.
    /// </summary>
    static Part Variant(GAME_TYPES game) => ChoiceTile($"{game}",
        Column(
            Row(Panel(GameArt.Of(game)).Sized(170, 170)).Centered(),
            Title(T(game), 32, align: TextAlign.Center),
            Note(T($"OFFLINE.ABOUT.{game}"), align: TextAlign.Center).Wrapped()).Gaps(8).Fill(20, 20, 20, 16)
    ).Sized(height: 330).Grow();
}
