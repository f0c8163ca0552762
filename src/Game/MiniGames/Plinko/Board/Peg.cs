/*
 * A peg is a fixed picture with a white knob over it that stays clear until a hit. The board
 * reuses its pegs, calling Setup on each one it needs, and lists the shown ones as sensors for the
 * chip spawner. Setup leads to OnEnable, which grows the peg in, and OnDisable stops whatever
 * still moves.
 */
namespace Tarvo.Game.MiniGames.Plinko.Board;

/// <summary>A peg of the board. It flashes and rings when a chip of the player's own hits it.</summary>
public sealed class Peg : View, IChipSensor
{
    public const float Size = 9;

    const float KnobSize = 20;

    Image effectKnob = null!;
    double animationDelay;

    public void Setup(Vector2 position, double delay)
    {
        (Rect.Position, animationDelay) = (position, delay);
        // The delay is stored before this because OnEnable reads it.
        Object.SetActive(true);
    }

    public bool Overlaps(Vector2 center, float radius) => Vector2.Distance(center, Rect.Position) <= radius + Size / 2;

    public void OnContact(DeterministicPlinkoChip chip)
    {
        if (chip.Object.Tag != TagList.PlinkoChip) return;
        // A second hit during a flash restarts it, instead of leaving two fades on one knob.
        Tween.KillAll(effectKnob);
        (effectKnob.Tint, effectKnob.Rect.Scale) = (Color.White.WithAlpha(0.5f), Vector3.One);
        new Sequence(effectKnob)
            .Append(effectKnob.Rect.ScaleTo(2, 0.2).Ease(Ease.OutSine))
            .Append(effectKnob.FadeTo(0, 0.1).Ease(Ease.OutSine));
        AudioManager.PlayOneShootAudio(MiniGameSounds.Pegs.PickRandom(1).First());
    }

    protected override Part[] Build() =>
        [Panel(PlinkoArt.Peg).Fill(), effectKnob = Panel(PlinkoArt.Flash).AtCenter(0, 0, KnobSize, KnobSize)];

    protected override void OnEnable()
    {
        (Rect.Scale, effectKnob.Tint) = (Vector3.Zero, Color.Clear);
        new Sequence(this).Insert(animationDelay, Rect.ScaleTo(1, 0.2));
    }

    protected override void OnDisable()
    {
        Tween.KillAll(this);
        Tween.KillAll(effectKnob);
    }
}
