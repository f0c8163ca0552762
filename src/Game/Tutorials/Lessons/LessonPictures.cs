using static Tarvo.Game.Tutorials.Lessons.Notation;

namespace Tarvo.Game.Tutorials.Lessons;

/// <summary>Small rows of cards under a text: which beats which.</summary>
static class LessonPictures
{
    static readonly Vector2 size = Cards.Size(76);

    public static Component Ranks() => Beats("A♥ K♥ Q♥ J♥ 10♥ 2♥");

    /// <param name="lowest">The two of trumps.</param>
    public static Func<Component> Trump(string lowest) => () => Beats($"{lowest} A♥");

    static RowLayout Beats(string cards) =>
        Row([.. CardIds(cards).SelectMany((card, place) => (Part[])[place == 0 ? null : Sign(), Face(card)])]).Gaps(0).Centered();

    static Component Sign() => Icon(Icons.ChevronRight, Palette.BlueText).Sized(36, 36);

    static Image Face(int card) => Panel(Cards.Of(card)).Sized(size.X, size.Y);
}
