using System.Numerics;
using Tarvo.Engine.Tweens;
using Tarvo.Game.Look;

namespace Tarvo.Game.Gallery;

/// <summary>The four aces above the game's name.</summary>
static class Aces
{
    static readonly int[] cards = [26, 13, 0, 39];

    /// <summary>Deals them into a fan around the middle of a group.</summary>
    /// <param name="step">From one ace to the next.</param>
    public static void Deal(OpacityGroup fan, float width, float step)
    {
        for (var i = 0; i < cards.Length; i++)
        {
            var side = i - 1.7f;
            var ace = fan.Engine.Create("Ace", fan.Object).Add<PlayingCard>();
            (ace.Card, ace.TakesHits) = (cards[i], false);
            ace.Rect.SizeDelta = Cards.Size(width);
            ace.Rect.Position = new Vector2(-3, 3) * width;
            ace.Rect.Rotation = new(0, 180, 90);
            ace.FlyTo(new Vector2(step * side, -0.032f * width * side * side), -10 * side, Motion.Deal, delay: 0.2 + Motion.NextCard * i);
        }
    }
}
