using Tarvo.Game.Rewards;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames;

/// <summary>What surrounds every mini-game: its ground, the header, and what stands in its place while it loads or is closed.</summary>
/// <param name="game">Fills the window below the header.</param>
public sealed class MiniGameFrame(Words title, VectorSprite ground, MenuHeader balances, Component game) : View
{
    UIUpdaterByState looks = null!;

    public event Action? BackWanted;

    /// <summary>What the cup opens. Without it there is none.</summary>
    public LEADERBOARD_TYPES? Leaderboard { get; init; }

    /// <summary>The width that the game needs. A narrower one gets larger in a high window.</summary>
    public float GameWidth { get; init; } = 1920;

    /// <summary>More buttons for the header.</summary>
    public Part Keys { get; init; }

    public Image Background { get; private set; } = null!;
    public Label TitleLabel { get; private set; } = null!;
    public OpacityGroup Header { get; private set; } = null!;
    public ExperienceBar ExperienceBar { get; } = new() { AutoUpdate = false };
    public IAPBtnFeature ChipBtn => balances.ChipBalance;

    public void Show(MachineState state) => looks.SetState(state);

    protected override Part[] Build()
    {
        looks = new(
            Spinner().AtCenter(0, 0, 96, 96),
            new Enlarged(GameWidth, game).Fill(0, ScreenHeaderHeight),
            EmptyNote(Things.Lock, T("MINI_GAMES.CLOSED")).AtCenter(0, 0, 900, 400));
        Header = Group(HeaderRow()).At(0, 0, 0, ScreenHeaderHeight).Wide();
        ChipBtn.AutoUpdate = false;
        return [Background = Panel(ground).Fill(), looks.Stack().Fill(), Header];
    }

    RowLayout HeaderRow() => ScreenHeader(
        BackKey(() => BackWanted?.Invoke()),
        TitleLabel = ScreenTitle(title),
        Space(),
        Keys,
        ExperienceBar.Sized(220),
        balances,
        Leaderboard is { } board
            ? Button(Plates.Quiet, Icons.Trophy).Sized(84, 84).Named("Ranking").Reported(ButtonPlaces.mini_game_header)
                .OnClick(() => MenuManager.NavigateTo(Menus.MiniGamesLeaderboard, board))
            : null
    ).Fill();
}
