/*
 * Shows one multiplier and acts as a sensor for chips. Setup stores the values and switches the
 * slot on, whereupon OnEnable drops the body in after the delay. On contact the slot dips, sounds
 * and raises OnChipCollected. Only the inner body is animated, so the slot's own position stays
 * valid for Overlaps.
 */
namespace Tarvo.Game.MiniGames.Plinko.Board;

/// <summary>A slot under the pegs, with what it pays. It gives way to every chip that falls into it.</summary>
public sealed class Slot : View, IChipSensor
{
    public const float Width = 54, Height = 44;

    const float Reach = 1.1f;

    OpacityGroup body = null!;
    Image background = null!;
    Label text = null!;
    double animationDelay;

    /// <summary>With its colour and multiplier, and the id of the chip.</summary>
    public event Action<Color, float, string>? OnChipCollected;

    public float Multiplier { get; private set; }

    public void Setup(float multiplier, Color color, double delay)
    {
        (Multiplier, background.Tint, animationDelay) = (multiplier, color, delay);
        text.Words = Words.From(() => string.Create(Localization.Numbers, $"{multiplier}x"));
        Object.SetActive(true);
    }

    public bool Overlaps(Vector2 center, float radius)
    {
        // At scale 1 the half size is 29.7 by 24.2, a tenth more than the picture. Clamping finds
        // the box's nearest point to the chip, which is the centre itself when that lies inside.
        var half = new Vector2(Width, Height) * Rect.Scale.X * Reach / 2;
        // The slot's position is relative to the controller, so the controller's own is added.
        var middle = Rect.Parent!.Position + Rect.Position;
        return Vector2.Distance(center, Vector2.Clamp(center, middle - half, middle + half)) <= radius;
    }

    public void OnContact(DeterministicPlinkoChip chip)
    {
        Tween.CompleteAll(this);
        // For(this) files the punch under the slot, where the next contact and OnDisable look for
        // it.
        body.Rect.PunchPosition(new(0, -8), 0.1, swings: 1, elasticity: 0.5f).Ease(Ease.OutCubic).For(this);
        AudioManager.PlayOneShootAudio(MiniGameSounds.Pockets.PickRandom(1).First());
        OnChipCollected?.Invoke(background.Tint, Multiplier, chip.Id);
    }

    protected override Part[] Build() =>
    [
        body = Group(
            background = Panel(PlinkoArt.Slot).Fill(),
            text = Title("", 21, PlinkoArt.Ink, TextAlign.Center).Cuttable().Fill(0, 0, 0, 4)).Fill(),
    ];

    protected override void OnEnable()
    {
        (body.Alpha, body.Rect.Position) = (0, new(0, -100));
        new Sequence(this)
            .Insert(animationDelay, body.FadeTo(1, 0.5))
            .Join(body.Rect.MoveYTo(0, 0.5).Ease(Ease.OutBackBy(0.75f)));
    }

    protected override void OnDisable() => Tween.KillAll(this);
}
