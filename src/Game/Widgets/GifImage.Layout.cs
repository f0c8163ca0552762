namespace Tarvo.Game.Widgets;

partial class GifImage
{
    Image photoImage = null!;
    FlipbookGraphic film = null!;
    UIUpdaterByState looks = null!;

    protected override Part[] Build() => [Display(ImageMode.Whole).Fill()];

    /// <summary>The picture with its waiting and failed looks, for views that put a frame around it.</summary>
    protected OpacityGroup Display(ImageMode mode)
    {
        (photoImage, film) = (New<Image>("Picture").Fill(), New<FlipbookGraphic>("Film").Fill());
        photoImage.Mode = mode;
        photoImage.TakesHits = film.TakesHits = false;
        looks = new(Spinner().Share(0.4f), default, Icon(Icons.ImageBrokenVariant, Palette.Offline).Share(0.5f));
        return Group(looks.Stack().Fill(), photoImage, film);
    }
}
