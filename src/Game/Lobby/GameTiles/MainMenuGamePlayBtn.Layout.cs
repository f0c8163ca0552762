/*
 * Lays out a game's tile, large or small, and gives each game its colours. Both sizes end in the
 * same row from Actions, whose three buttons lead to quick play, the public tables and the private
 * ones. Build also fills PlayButton, which SetAnimators scales, so the tile has to be built before
 * it is enabled or disabled.
 */
namespace Tarvo.Game.Lobby.GameTiles;

partial class MainMenuGamePlayBtn
{
    /// <summary>
    /// The sprites are made once and shared by the tiles. The entry for BIDDING must stay: GroundOf
    /// reads it as the fallback on each call, even for a game that has its own entry, so without it
    /// the lookup would throw for every game.
    /// </summary>
    static readonly Dictionary<GAME_TYPES, VectorSprite> grounds = new()
    {
        [GAME_TYPES.BIDDING] = LobbyTile.Ground("#1FA97A", "#0B5B50"),
        [GAME_TYPES.SOLO] = LobbyTile.Ground("#3A8FE0", "#19478F"),
        [GAME_TYPES.PAIRED] = LobbyTile.Ground("#D9566B", "#82213F"),
        [GAME_TYPES.DISCARD] = LobbyTile.Ground("#8A62DD", "#422688"),
        [GAME_TYPES.GAME358] = LobbyTile.Ground("#1FA5B5", "#0D536E"),
        [GAME_TYPES.SPADES] = LobbyTile.Ground("#62739B", "#2A3558"),
        [GAME_TYPES.OKEY_101] = LobbyTile.Ground("#E08A3A", "#9C4022"),
        [GAME_TYPES.OKEY_CLASSIC] = LobbyTile.Ground("#3A8FE0", "#19478F"),
    };

    /// <summary>
    /// Null until Actions assigns it during Build.
    /// </summary>
    public Button PlayButton { get; private set; } = null!;

    /// <summary>The game's colour, for whatever else shows it.</summary>
    public static VectorSprite GroundOf(GAME_TYPES gameType) => grounds.GetValueOrDefault(gameType, grounds[GAME_TYPES.BIDDING]);

    protected override Part[] Build()
    {
        Object.Name = $"{game}";
        // Beside its buttons the tile leads to the stakes: a stray click there costs nothing.
        this.AsButton(OnSelectRoomBtnClick).Animated(new ButtonAnimationScale());
        return size == MainLobbyTabCardSize.BIG ? [Big()] : [Small()];
    }

    ColumnLayout Big() => LobbyTile.Big(GroundOf(game), GameArt.Of(game), T(game), LobbyTile.Line(T($"LOBBY.ABOUT.{game}")),
        Actions(LobbyTile.ButtonHeight, textSize: 30));

    ColumnLayout Small() => Column(
        Row(Panel(GameArt.Of(game)).Grow(2),
            Column(Title(T(game), 32).Over(SoftShadow), LobbyTile.Line(T($"LOBBY.ABOUT.{game}"), 20).Wrapped())
                .Gaps(4).Aligned(0, 0.5f).Grow(3.6f)).Gaps(14).Stretched().Grow(),
        Actions(SmallestControl, textSize: 26)
    ).Gaps(12, padding: 20).On(GroundOf(game));

    /// <summary>
    /// The height is also the side of the two square buttons. Only the play button grows, so it
    /// takes the width they leave.
    /// </summary>
    RowLayout Actions(float height, float textSize) => Row(
        PlayButton = Button(Plates.Green, T("LOBBY.PLAY_NOW"), textSize).Named("Play").OnClick(OnQuickPlayBtnClicked)
            .Sized(height: height).Grow(),
        Way(Icons.TuneVariant, "LOBBY.CHOOSE_TABLE", height).Named("Stakes").OnClick(OnSelectRoomBtnClick),
        Way(Icons.AccountLock, "LOBBY.PRIVATE_TABLE", height).Named("Private").OnClick(OnCreateRoomBtnClick)
    ).Gaps(10);

    static Button Way(Icons icon, string hint, float side) => Button(Plates.Blue, icon).Sized(side, side).Hinted(T(hint));
}
