using Tarvo.Game.Rewards;
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames;

/// <summary>What surrounds every mini-game: its ground, the header, and what stands in its place while it loads or is closed.</summary>
/// <param name="game">Fills the window below the header.</param>
public sealed class MiniGameFrame(Words title, VectorSprite ground, MenuHeader balances, Component game) : View
{
    StatusView status = null!;

    public event Action? BackWanted;

    /// <summary>The game didn't load, and the player wants another try.</summary>
    public event Action? Retried { add => status.Retried += value; remove => status.Retried -= value; }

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

    public void Show(MachineState state)
    {
        if (state == MachineState.Loading) status.ShowLoading();
        else status.ShowContent(state == MachineState.Ready ? 1 : 0);
    }

    protected override Part[] Build()
    {
        status = WithStatus(new Enlarged(GameWidth, game), EmptyNote(Things.Lock, T("MINI_GAMES.CLOSED")));
        Header = Group(HeaderRow()).At(0, 0, 0, ScreenHeaderHeight).Wide();
        ChipBtn.AutoUpdate = false;
        return [Background = Panel(ground).Fill(), status.Fill(0, ScreenHeaderHeight), Header];
    }

    RowLayout HeaderRow() => ScreenHeader(
        BackKey(() => BackWanted?.Invoke()).Repeating(), // it does nothing until the game is over
        TitleLabel = ScreenTitle(title),
        Space(),
        Keys,
        ExperienceBar.Sized(220),
        balances,
        Leaderboard is { } board
            ? Button(Plates.Quiet, Icons.Trophy).Sized(84, 84).Named("Ranking").Reported(ButtonPlaces.mini_game_header)
                .Hinted(T("LEADERBOARD.TITLE"), Side.Below).OnClick(() => MenuManager.NavigateTo(Menus.MiniGamesLeaderboard, board))
            : null
    ).Fill();
}
