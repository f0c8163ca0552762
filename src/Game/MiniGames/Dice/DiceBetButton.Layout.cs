/*
 * Builds one option of the board and gives it the look of its state. ShowState recolours the
 * button and its labels, while ShowResult marks the end of a round. Both dim the option through
 * FadeTo, which acts on the group around the button, so the frame and the moving chips keep their
 * own opacity.
 */
using Tarvo.Game.MiniGames.Bets;

namespace Tarvo.Game.MiniGames.Dice;

partial class DiceBetButton
{
    const float Closed = 0.6f, Lost = 0.45f;

    static readonly VectorSprite
        pocket = Plates.Hollow(Palette.Ink.WithAlpha(0.5f), Plate.Round),
        frame = new(DrawFrame, 50);

    readonly BaseChipMover chipMover = new DynamicBaseChipMoveAnimation();
    OpacityGroup face = null!;
    Button button = null!;
    Label detailText = null!, betText = null!;
    Image buttonChip = null!;

    protected override Part[] Build()
    {
        button = Button(plate, "Option", Column(
            detailText = Title("", 54, align: TextAlign.Center).Grow(),
            OddText = Title("", 26, align: TextAlign.Center),
            Space(6),
            Row(buttonChip = Panel(Treasures.Chip).Sized(32, 32), betText = Title("", 23))
                .Gaps(4, new Padding(4, 0, 6, 0)).Centered().Sized(height: 40).On(pocket)
        ).Gaps(0, new Padding(8, 4, 8, 10)).Fill()).Fill().OnClick(OnBetClicked).Repeating();
        SelectedFrame = Panel(frame).Fill(-7, -7, -7, -13).Hidden();
        return [SelectedFrame, face = Group(button).Fill(), chipMover.Fill()];
    }

    protected override void ShowState(State state)
    {
        var isPlayed = state is State.Played or State.PlayedDisabled;
        button.Object.Get<ButtonLook>()!.Plate = isPlayed ? DiceLook.Played : plate;
        (detailText.Tint, OddText.Tint) = isPlayed ? (Palette.DarkText, Palette.DarkText) : (Palette.Text, Hues.Cream);
        detailText.Shadow = OddText.Shadow = isPlayed ? null : SharpShadow;
        buttonChip.Object.SetActive(isPlayed);
        // Full alpha in the other states also lifts the 0.45 that a lost round leaves behind.
        FadeTo(state == State.NotPlayedDisabled ? Closed : 1);
    }

    /// <summary>
    /// The winner's punch runs under this button, so finishing it here leaves the scale at rest
    /// instead of halfway.
    /// </summary>
    protected override void OnDisable() => Tween.CompleteAll(this);

    void ShowResult()
    {
        FadeTo(IsWinner ? 1 : Lost);
        if (IsWinner) Rect.PunchScale(new(0.1f), 0.5, swings: 3).For(this);
    }

    void FadeTo(float alpha)
    {
        // Stopped even if the alpha already fits, or the old fade would carry on past it. A fade
        // from 1 to 0.6 that is cut off at 0.8 goes on from 0.8.
        Tween.KillAll(face);
        if (face.Alpha != alpha) face.FadeTo(alpha, 0.2);
    }

    static void DrawFrame(Painter painter, Vector2 size)
    {
        painter.Shadow(size.ToArea().Shrunk(-4), new(0, 28, Palette.Gold), 30);
        painter.Rect(size.ToArea(), Color.White, 28);
    }
}
