namespace Tarvo.Game.MiniGames;

/// <summary>Makes a game larger in a window that is higher than the design page, as far as the width allows.</summary>
/// <param name="width">What the game needs.</param>
/// <param name="game">Fills this, and is laid out as if it still had its usual room.</param>
public sealed class Enlarged(float width, Component game) : View
{
    const float UsualHeight = 1080 - ScreenHeaderHeight;

    protected override Part[] Build() => [game.Fill()];

    protected override void OnEnable() => OnRectChanged();

    protected override void OnRectChanged()
    {
        var scale = Math.Max(1, Math.Min(Rect.Width / width, Rect.Height / UsualHeight));
        game.Rect.Scale = new(scale, scale, 1);
        (game.Rect.AnchorMin, game.Rect.AnchorMax) = (new(0.5f - 0.5f / scale), new(0.5f + 0.5f / scale));
    }
}
