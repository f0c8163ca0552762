namespace Tarvo.Game.Settings.Unused;

/// <summary>The levels between which a player counts as new.</summary>
public sealed class TutorialConfigViewModel(SFSObject o) : ServerResponse
{
    public readonly int NewUserTutorialLevel = o.Int("n", 3);
    public readonly int NewUserTutorialLevelMax = o.Int("m", 5);
}
