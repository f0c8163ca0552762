namespace Tarvo.Game.Widgets.Unused;

/// <summary>Plays several animations as one, together or one after the other.</summary>
public sealed class AnimationSequenceRunner(AnimationSequenceRunner.SequenceType sequenceType, params AnimationBase[] animations)
{
    public enum SequenceType { Join, Append }

    Sequence? sequence;

    public void Play(Action? onComplete = null)
    {
        sequence?.Kill();
        sequence = new Sequence();
        foreach (var animation in animations)
            sequence.Insert(sequenceType == SequenceType.Join ? 0 : sequence.Length, animation.CreateSequence());
        if (onComplete != null) sequence.OnComplete(onComplete);
    }
}
