namespace Tarvo.Game.SignIn.Screens;

/// <summary>The four aces above the game's name. They are dealt into a fan whenever they are shown.</summary>
sealed class Aces : Component
{
    const float Width = 150, Step = 70;

    static readonly int[] cards = [26, 13, 0, 39];

    protected override void OnEnable()
    {
        foreach (var old in Object.Children) old.Destroy();
        for (var i = 0; i < cards.Length; i++)
        {
            var side = i - 1.7f;
            var ace = Engine.Create("Ace", Object).Add<PlayingCard>();
            (ace.Card, ace.TakesHits) = (cards[i], false);
            ace.Rect.SizeDelta = Cards.Size(Width);
            ace.Rect.Position = new Vector2(-3, 3) * Width;
            ace.Rect.Rotation = new(0, 180, 90);
            ace.FlyTo(new Vector2(Step * side, -0.032f * Width * side * side), -10 * side, Motion.Deal, delay: 0.2 + Motion.NextCard * i);
        }
    }
}
