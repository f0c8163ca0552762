/*
 * Shows one picture in three image modes in the upper row, and three chip images that fill from
 * different sides in the lower row. Build makes the picture and the images, OnStart animates the
 * images that Build has kept, and OnDestroy frees the picture. The upper images share that one
 * picture, so it has to live as long as they do.
 */
using SkiaSharp;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.Tweens;
using Tarvo.Game.Art;
using Tarvo.Game.Look;
using Tarvo.Rules.Cards;
using static Tarvo.Engine.UI.Layouts;
using static Tarvo.Game.Look.Kit;

namespace Tarvo.Harness.Widgets;

/// <summary>The ways in which a picture fills its place.</summary>
sealed class PicturesPage : View
{
    static readonly (string Name, ImageMode Mode)[] modes =
        [("Stretched", ImageMode.Stretched), ("Whole", ImageMode.Whole), ("Covering", ImageMode.Covering)];

    /// <summary>
    /// Build makes one image for each entry, and OnStart finds the entry again by the image's index
    /// in filled.
    /// </summary>
    static readonly (string Name, FillFrom From)[] fillings =
        [("From the left", FillFrom.Left), ("From below", FillFrom.Bottom), ("Clockwise", FillFrom.Clockwise)];

    Picture? picture;
    Image[] filled = [];

    protected override Part[] Build()
    {
        picture = ReadPicture();
        // Has to come before the parts below, which take their images from filled by position.
        filled = [.. fillings.Select(filling => Panel(Treasures.Chip))];
        return
        [
            .. modes.Select((mode, place) => Sample(mode.Name, place, 0, Shown(mode.Mode).Fill())),
            .. fillings.Select((filling, place) => Sample(filling.Name, place, 1, filled[place].AtCenter(0, 0, 180, 180))),
        ];
    }

    protected override void OnStart()
    {
        for (var i = 0; i < filled.Length; i++)
        {
            var image = filled[i];
            image.FillFrom = fillings[i].From;
            // Runs the fill from 0 to 1 and back without end. The lambda holds the image declared
            // inside the loop, so each tween moves its own.
            Tween.To(() => 0f, amount => image.Fill = amount, 1, 2).For(image).Loop(Tween.Forever, LoopKind.YoYo);
        }
    }

    protected override void OnDestroy() => picture?.Dispose();

    /// <summary>
    /// Cells are 360 by 230 and stand 420 and 285 apart, which leaves gaps of 60 and 55. Column 2
    /// in row 1 starts at 840, 285.
    /// </summary>
    static OpacityGroup Sample(string name, int column, int row, Part shown) => Group(
        Group(shown).At(0, 0, 360, 190),
        Label(name, 24, color: Palette.SecondText, align: TextAlign.Center).At(0, 200, 360, 30)).At(420 * column, 285 * row, 360, 230);

    Image Shown(ImageMode mode)
    {
        var image = New<Image>("Picture");
        (image.Sprite, image.Mode, image.Corner) = (picture, mode, 40);
        return image;
    }

    /// <summary>A file like any other: a square frame with a sign in it.</summary>
    static Picture? ReadPicture()
    {
        // Square on purpose of the comparison: in a place of 360 by 190 the modes can be told
        // apart. The PNG is made before the surface is freed on return.
        using var surface = new Surface(192, 192);
        var painter = surface.Begin();
        painter.Rect(SKRect.Create(192, 192), Palette.Orange, 48);
        painter.Outline(SKRect.Create(192, 192), Color.White, 12, 48);
        painter.Suit(Suits.SPADES, new(96, 96), 88, Palette.BlackSuit);
        return Picture.Read(surface.ToPng());
    }
}
