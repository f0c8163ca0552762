namespace Tarvo.Game.MiniGames.Bets;

public abstract class BaseChipMover : View
{
    /// <summary>Lets chips fly between two places of the world.</summary>
    public abstract void Move(Vector2 start, Vector2 end, float duration);
}

/// <summary>One chip, which is only seen while it flies. It passes over all else on a full screen.</summary>
public sealed class DynamicBaseChipMoveAnimation : BaseChipMover
{
    const int AboveScreen = 10;

    Image chip = null!;

    public override void Move(Vector2 start, Vector2 end, float duration)
    {
        Tween.CompleteAll(this);
        chip.Rect.WorldPosition = start;
        if (start.LengthSquared() < 1e-10f) return;
        chip.Object.SetActive(true);
        chip.Rect.Rotation = default;
        new Sequence(this)
            .Append(chip.Rect.MoveToWorld(end, duration).Ease(Ease.InOutSine))
            .Join(chip.Rect.SpinTo(360, duration))
            .Join(chip.Rect.ScaleTo(1.5f, duration / 2).Loop(2, LoopKind.YoYo))
            .OnComplete(() => chip.Object.SetActive(false));
    }

    protected override Part[] Build()
    {
        chip = Panel(Treasures.Chip).AtCenter(0, 0, 52, 52).Hidden();
        chip.TakesHits = false;
        chip.Object.Add(new Canvas { Order = AboveScreen });
        return [chip];
    }

    protected override void OnEnable() => chip.Object.SetActive(false);

    protected override void OnDisable() => Tween.CompleteAll(this);
}
