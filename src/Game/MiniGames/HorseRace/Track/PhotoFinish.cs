/*
 * Covers the race view during PHOTO_FINISH, when ShowState activates it. The camera then rests at
 * the finish, which lies 470 from the right, near the middle of the 900 wide frame.
 */
namespace Tarvo.Game.MiniGames.HorseRace.Track;

/// <summary>A flash, after which the finish stands in the frame of a photograph.</summary>
sealed class PhotoFinish : View
{
    const float Width = 900, Border = 14;

    static readonly VectorSprite
        dusk = Plates.Flat(Palette.Shade, 0),
        frame = new((painter, size) =>
        {
            painter.Rect(size.ToArea(), Hues.Sand.WithAlpha(0.16f));
            painter.Outline(size.ToArea(), Color.White, Border);
        });

    Image flash = null!;

    protected override Part[] Build() =>
    [
        Row(Panel(dusk).Grow(), Panel(frame, Caption().At(0, 0)).Sized(Width)).Stretched(),
        flash = Panel(Plates.Stroke).Fill(),
    ];

    /// <summary>
    /// The last fade left the flash clear, so each showing starts from white again.
    /// </summary>
    protected override void OnEnable()
    {
        flash.Tint = Color.White;
        flash.FadeTo(0, 0.35);
    }

    /// <summary>
    /// A restart can hide the view in the middle of a fade.
    /// </summary>
    protected override void OnDisable() => Tween.KillAll(flash);

    static RowLayout Caption() => Row(Icon(Icons.Camera, Palette.BlueText), Title(T("HORSE_RACE.PHOTO_FINISH"), 34, Palette.BlueText))
        .Gaps(12, new Padding(24, 10, 28, 12)).On(Plates.Flat(Color.White, 16));
}
