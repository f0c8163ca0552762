namespace Tarvo.Game.Tutorials;

/// <param name="isFinished">False when the player has left it early.</param>
public sealed class TutorialFinishRequest(TUTORIAL_TYPES tutorialType, bool isFinished)
    : AbstractSFSZoneRequest(ServerZoneCmds.TUTORIAL_FINISH)
{
    /// <summary>Or it would be offered again after a lost connection.</summary>
    public override bool MustArrive => true;
    public override bool IsHarmlessTwice => true;

    public override SFSObject Params => new SFSObject().PutInt("gameType", (int)tutorialType).PutBool("isFinished", isFinished);
}
