using Tarvo.Game.Rewards;
using Tarvo.Game.Tables.Hud;

namespace Tarvo.Game.Tables.Screens;

partial class GameResultMenu
{
    /// <summary>A game's end often completes a mission, whose toast must leave the title free.</summary>
    const float BelowToasts = 50;

    const float HeadlineSize = 84, RaysSize = 1700;

    Label title = null!, roundTimerText = null!;
    RowLayout headline = null!;
    Pair prize = null!;
    Counter prizeCounter = null!;
    Image rays = null!;
    ColumnLayout panel = null!, rows = null!;
    RowLayout headings = null!, countdown = null!;
    GameResultOkeyWinnerItem rack = null!;
    NextGameNote nextGame = null!;
    Button leave = null!, again = null!, playOnline = null!, newGame = null!, tutorialContinue = null!;
    Particles confetti = null!, chips = null!;

    protected override Part[] Build() => Popup(Column(
        Splendor.Untouchable(
            rays = Panel(Splendor.Rays).AtHead(0, HeadlineSize / 2, RaysSize, RaysSize),
            chips = Splendor.Fountain(Showers.Chips),
            confetti = Splendor.Fountain(Showers.Confetti)).Free(),
        headline = Row(title = Headline(), prize = Pair(Treasures.Chip, Prize())).Gaps(36).Centered(),
        panel = Column(
            headings = Row().Gaps(GameResultListItem.Gap, GameResultListItem.Margins),
            rows = Column().Gaps(14),
            rack = new GameResultOkeyWinnerItem()).Gaps(10, new Padding(26, 16, 26, 26)).On(Plates.Panel),
        nextGame = new NextGameNote(),
        Buttons()).Gaps(22).Centered().AtCenter(0, BelowToasts));

    protected override Component Shade() => Panel(Plates.Dusk);

    static Button Choice(Plate plate, Icons icon, string key, Action action) =>
        Button(plate, icon, T(key), 34).AtLeast(386, 92).OnClick(action);

    static Label Headline() => Title("", HeadlineSize, align: TextAlign.Center).Over(DeepShadow);

    Label Prize()
    {
        var amount = Headline().Named("Won");
        (amount.Tint, prizeCounter) = (Palette.Gold, amount.Object.Add(new Counter { HasPlus = true }));
        return amount;
    }

    RowLayout Buttons() => Row(
        countdown = Row(Icon(Icons.TimerSand), roundTimerText = Title("", 34)).Gaps(14, new Padding(28, 18, 36, 18)).On(Plates.DeepGlass),
        leave = Choice(Plates.Blue, Icons.ExitToApp, "RESULT.TO_LOBBY", () => GameManager.RoomController.LeaveGame()),
        again = Choice(Plates.Green, Icons.Restart, "RESULT.AGAIN", PlayAgain),
        playOnline = Choice(Plates.Blue, Icons.Earth, "OFFLINE.PLAY_ONLINE", () => GameManager.RoomController.LeaveGame()),
        newGame = Choice(Plates.Green, Icons.Restart, "OFFLINE.NEW_GAME", StartNewOfflineGameBtnClicked),
        tutorialContinue = Choice(Plates.Green, Icons.ArrowRight, "RESULT.CONTINUE", OnTutorialContinueBtnClick)
    ).Gaps(28).Centered();

    void ShowRows()
    {
        var columns = GameResultListItem.Columns(sheet);
        var namesWidth = sheet.Game.GameMode == GAME_TYPES.OKEY_101 ? 1060 : sheet.Game.IsPaired ? 660 : 600;
        panel.Sized(Math.Max(1000, namesWidth + columns.Sum(column => column.Width + GameResultListItem.Gap)));
        headings.Refill([Space(), .. columns.Select(column => Note(column.Heading, align: TextAlign.Right).Sized(column.Width))]);
        rows.Refill(sheet.Scores.Select((score, row) => new GameResultListItem(sheet, score, row + 1)));
    }
}
