using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tables.Placements;

namespace Tarvo.Game.Tables.Pisti;

/// <summary>The ways in which a card lands on the pile.</summary>
static class PistiThrows
{
    const double SlamTime = 0.7, LeapTime = 0.3;

    /// <summary>Held up for all to see, then slammed down.</summary>
    public static void ThrowCardLikeBoss(this CardActor card, IGamePlacement ground, Vector3 toRotation, bool isBluff)
    {
        const double delay = 0.12 * SlamTime, rest = SlamTime - delay;
        var heldUp = new MoveArgs(Vector2.Zero, 2 * ground.Scale, new(0, isBluff ? 180 : 0, 0));
        card.MoveCard(
            heldUp with { Ease = Ease.OutSine, DelayBeforeStart = delay, AnimTime = 0.7 * rest },
            new(ground.Position, ground.Scale, toRotation) { Ease = Ease.InSine, AnimTime = 0.3 * rest });
    }

    public static void ThrowCardNormal(this CardActor card, IGamePlacement ground, Vector3 toRotation, bool spins) =>
        card.MoveCard(new MoveArgs(ground.Position, ground.Scale, toRotation) { AnimTime = Motion.Trick, Spins = spins });

    /// <summary>Jumps a little and lands askew, as the pile does under a slammed card.</summary>
    public static void Leap(this CardActor card)
    {
        const float dropRange = 6, height = 14, angle = 10, dropShare = 0.7f;
        var random = card.Engine.Random;
        var to = card.Rect.Position + dropRange * new Vector2(2 * random.NextSingle() - 1, 2 * random.NextSingle() - 1);
        var (from, turn) = (card.Rect.Rotation, new Vector3(0, 0, card.RandomSign() * angle));
        card.MoveCard(
            new(to + new Vector2(0, height), null, from + turn / 2) { AnimTime = (1 - dropShare) * LeapTime },
            new(to, null, from + turn) { AnimTime = dropShare * LeapTime });
    }
}
