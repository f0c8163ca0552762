namespace Tarvo.Game.Lobby.GameTiles;

/// <summary>Turns a sideways drag over its object into a swipe, once the drag has ended.</summary>
/// <param name="xThreshold">The shortest way that counts.</param>
sealed class TabSwiper(float xThreshold, Action onLeftSwipe, Action onRightSwipe) : Component, IDragChoice, IDrag, IEndDrag
{
    /// <summary>The first quarter of the way may be a hand that slips while it clicks.</summary>
    public bool TakesDrag(Vector2 way) => MathF.Abs(way.X) > Math.Max(xThreshold / 4, MathF.Abs(way.Y));

    public void OnDrag(PointerEvent e) { }

    public void OnEndDrag(PointerEvent e)
    {
        var way = e.Position.X - e.PressPosition.X;
        if (way >= xThreshold) onRightSwipe();
        else if (way <= -xThreshold) onLeftSwipe();
    }
}
