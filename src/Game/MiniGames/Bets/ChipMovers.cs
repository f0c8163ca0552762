namespace Tarvo.Game.MiniGames.Bets;

public abstract class BaseChipMover : View
{
    /// <summary>Lets chips fly between two places of the world.</summary>
    public abstract void Move(Vector2 start, Vector2 end, float duration);
}

/// <summary>One chip, which is only seen while it flies.</summary>
public sealed class DynamicBaseChipMoveAnimation : BaseChipMover
{
    Image chip = null!;

    public override void Move(Vector2 start, Vector2 end, float duration)
    {
        Tween.CompleteAll(chip.Rect);
        chip.Rect.WorldPosition = start;
        if (start.LengthSquared() < 1e-10f) return;
        chip.Object.SetActive(true);
        chip.Rect.MoveToWorld(end, duration).OnComplete(() => chip.Object.SetActive(false));
    }

    protected override Part[] Build()
    {
        chip = Panel(Treasures.Chip).AtCenter(0, 0, 52, 52).Hidden();
        chip.TakesHits = false;
        return [chip];
    }

    protected override void OnEnable() => chip.Object.SetActive(false);

    protected override void OnDisable() => Tween.KillAll(chip.Rect);
}
