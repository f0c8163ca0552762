namespace Tarvo.Game.Tutorials;

/// <summary>From when on a lesson, and what it teaches, is open to the player.</summary>
public sealed class TutorialViewModel(SFSObject o)
{
    public readonly TUTORIAL_TYPES TutorialType = (TUTORIAL_TYPES)o.Int("id", 0);
    public readonly int Level = o.Int("l");

    /// <summary>How many games the player must have finished.</summary>
    public readonly int GamesFirst = o.Int("gf", 0);

    public readonly int Priority = o.Int("p");
}
