using Tarvo.Game.Lobby.GameTiles;

namespace Tarvo.Game.Lobby.Rooms;

/// <summary>Takes the place of the lobby's tiles with the two kinds of Spades table.</summary>
/// <param name="midPanel">The tiles, which it hides.</param>
sealed class GameSelectionPopover(OpacityGroup midPanel) : BaseOfPopover
{
    IconGraphic arrow = null!;

    public override bool AutoHide => true;

    /// <summary>The button that opens and closes it, for the layout.</summary>
    public Button Opener() => Button(Plates.Quiet, "SpadesTables", Row(
        Title(T("TABLE_POPOVER.OPENER"), 26), arrow = Icon(Icons.ChevronDown).Sized(32, 32)
    ).Gaps(6, new Padding(22, 0, 14, 0))).OnClick(Toggle);

    protected override Part[] Build()
    {
        Object.Add(new EscapeCloses(Hide));
        return
        [
            Row(Kind(new PublicTablePopover(), "PUBLIC", GameArt.Of(TablePopover.GameType)),
                Kind(new PrivateTablePopover(), "PRIVATE", Things.Key)).Gaps(20).Stretched().Arrives(0),
        ];
    }

    protected override void OnShow() => SetMidPanelVisibility(false);

    protected override void OnHide() => SetMidPanelVisibility(true);

    static Part Kind(TablePopover popover, string kind, VectorSprite picture) =>
        LobbyTile.Big(MainMenuGamePlayBtn.GroundOf(TablePopover.GameType), picture, T($"ROOM_SELECTION.{kind}"),
            LobbyTile.Line(T($"TABLE_POPOVER.{kind}")),
            Button(Plates.Green, T("LOBBY.CHOOSE_TABLE"), 30).Named($"{kind}").OnClick(popover.Show)).With(popover.Fill()).Grow();

    void SetMidPanelVisibility(bool isVisible)
    {
        (midPanel.Alpha, midPanel.BlocksHits) = (isVisible ? 1 : 0, isVisible);
        arrow.Turned(isVisible ? 0 : 180);
    }
}
