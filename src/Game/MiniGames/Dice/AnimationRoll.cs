namespace Tarvo.Game.MiniGames.Dice;

/// <summary>The dice tumble about the middle of this view and stop one after the other.</summary>
public sealed class AnimationRoll : BaseDiceRoll
{
    Die[] dice = [];

    public IEnumerable<int> ShownValues => dice.Select(die => die.Pose.TopFace);

    /// <summary>Lays the dice of a game side by side.</summary>
    public void Show(DieStyle style)
    {
        for (var i = 0; i < DiceCount; i++)
            (dice[i].Style, dice[i].Pose) = (style, DiePose.Lying(new(190 * i - 95, 30 * i - 15), Faces - i, 0.6f * i - 0.35f));
    }

    public override void Roll(IReadOnlyList<int> values)
    {
        Stop();
        float[] shares = [.. dice.Select((_, k) => RollTime > 0 ? Math.Clamp(1 - GapBetweenDices * k / RollTime, 0, 1) : 0)];
        Engine.Random.Shuffle(shares);
        var toss = new DiceThrow([.. dice.Select(die => die.Pose)], values, shares, Engine.Random);
        AudioManager.Play(SOUNDS.MG_DC_ROLL);
        Tween.To(() => 0f, moment => Show(toss, moment), 1f, RollTime).For(this).Ease(Ease.Linear).OnComplete(() =>
        {
            AudioManager.Stop(SOUNDS.MG_DC_ROLL);
            CompleteRoll();
        });
    }

    protected override Part[] Build()
    {
        dice = [.. Enumerable.Range(0, DiceCount).Select(_ => New<Die>("Die").AtCenter(0, 0, Die.Size, Die.Size))];
        return [.. dice];
    }

    protected override void OnDisable() => Stop();

    void Show(DiceThrow toss, float moment)
    {
        for (var i = 0; i < DiceCount; i++) dice[i].Pose = toss.PoseOf(i, moment);
        // The die that is nearer to the player hides the other.
        var nearer = dice[0].Pose.Place.Y > dice[1].Pose.Place.Y ? dice[0] : dice[1];
        if (nearer.Object.SiblingIndex == 0) nearer.Object.MoveLast();
    }

    void Stop()
    {
        Tween.KillAll(this);
        AudioManager.Stop(SOUNDS.MG_DC_ROLL);
    }
}
