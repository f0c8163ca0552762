namespace Tarvo.Game.SignIn.Screens;

/// <summary>The four aces above the game's name. They are dealt into a fan whenever they are shown.</summary>
sealed class Aces : Component
{
    const float Width = 150, Step = 70;

    static readonly int[] cards = [26, 13, 0, 39];

    /// <summary>An ace that still waits there isn't drawn, so the first picture doesn't wait for the art of its back.</summary>
    static readonly Vector2 start = new Vector2(-3, 3) * Width;

    protected override void OnEnable()
    {
        foreach (var old in Object.Children) old.Destroy();
        for (var i = 0; i < cards.Length; i++)
        {
            var (side, delay) = (i - 1.5f, 0.2 + Motion.NextCard * i);
            var ace = Engine.Create("Ace", Object).Add(new Ace(cards[i]) { TakesHits = false }).Rect;
            (ace.SizeDelta, ace.Position, ace.Rotation) = (Cards.Size(Width), start, new(0, 180, 90));
            ace.SpinTo(new Vector3(0, 0, -10 * side), Motion.Deal).Delay(delay);
            ace.MoveTo(new Vector2(Step * side, -0.032f * Width * side * side), Motion.Deal).Delay(delay);
        }
    }

    sealed class Ace(int card) : Graphic
    {
        bool IsTurnedAway => MathF.Cos(float.DegreesToRadians(Rect.Rotation.Y)) < 0;

        protected override void Draw(Painter painter)
        {
            if (Rect.Position != start) painter.Sprite(IsTurnedAway ? Cards.Back : Cards.Of(card), Rect.Size.ToArea(), Tint);
        }
    }
}
