namespace Tarvo.Game.Lobby.Unused;

public enum UsedLayout { NONE, HORIZONTAL, VERTICAL }

/// <summary>Lets the tiles of a row or column overlap where the first one shows that the window has made them too long.</summary>
/// <param name="aspectRatio">Of a tile, its width by its height.</param>
/// <param name="conformMargin">Between tiles that fit.</param>
public sealed class SpecialLayoutElement(UsedLayout usedLayout, float aspectRatio = 2, float conformMargin = 5) : Component
{
    protected override void OnStart()
    {
        if (usedLayout != UsedLayout.NONE) this.StartAfter(Wait.EndOfFrame, Fit);
    }

    void Fit()
    {
        if (Object.Children.Count <= 1 || Object.Get<LineLayout>() is not { } layout) return;
        var (width, height) = (Object.Children[0].Rect.Width, Object.Children[0].Rect.Height);
        var count = Object.Children.Count(child => child.ActiveSelf);
        var isHorizontal = usedLayout == UsedLayout.HORIZONTAL;
        var tooMuch = isHorizontal ? width - height * aspectRatio : height - width / aspectRatio;
        layout.Spacing = tooMuch > 0 ? -(layout.Spacing + tooMuch * count) : conformMargin;
    }
}
