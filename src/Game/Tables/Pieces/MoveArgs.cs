using Tarvo.Game.Tables.Placements;

namespace Tarvo.Game.Tables.Pieces;

/// <summary>One step of a card's motion. A target that isn't given stays as it is.</summary>
public sealed record MoveArgs(Vector2? ToPosition = null, float? ToScale = null, Vector3? ToRotation = null)
{
    public MoveArgs(IGamePlacement placement) : this(placement.Position, placement.Scale, placement.Rotation) { }

    /// <summary>Seconds; with none the step is taken within the call.</summary>
    public double AnimTime { get; init; } = 0.7;
    public double DelayBeforeStart { get; init; }
    public EaseFunction Ease { get; init; } = Engine.Tweens.Ease.OutQuad;

    /// <summary>What the card fades to, in the last third of the step.</summary>
    public float? FadeoutAlpha { get; init; }

    /// <summary>Turns through all the degrees instead of by the shorter way.</summary>
    public bool Spins { get; init; }

    /// <summary>On a motion's last step: the view goes back to the pool when it arrives.</summary>
    public bool IsDeactiveOnComplete { get; init; }

    /// <summary>Brings the card to the front as the motion begins.</summary>
    public bool ChangeSiblingIndex { get; init; }

    /// <summary>Until it arrives, the pointer meets what the card flies over.</summary>
    public bool IsOutOfReach { get; init; }

    /// <summary>Makes this the resting place, from which the card is lifted.</summary>
    public bool CanSaveLastArgs { get; init; }

    /// <summary>Run when the step begins and when it has reached its end, unless it is taken within the call.</summary>
    public Action? OnStart { get; init; }
    public Action? OnComplete { get; init; }

    public bool IsImmediately => AnimTime <= 0;
}
