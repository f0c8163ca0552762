namespace Tarvo.Game.Widgets;

/// <summary>A picture that is only there while it has something to show: a badge, a frame, a cup.</summary>
public sealed class AdaptiveIcon : GifImage
{
    public void SetIcon(string? address, string bundleName = "")
    {
        Object.SetActive(!string.IsNullOrEmpty(address));
        if (Object.ActiveSelf) Load(address, bundleName);
    }

    public void SetIcon(Sprite sprite)
    {
        Object.SetActive(!sprite.IsEmpty);
        Clear();
        PhotoSprite = sprite;
    }
}
