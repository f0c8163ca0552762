namespace Tarvo.Game.Tables;

/// <summary>What a lesson points at on the result screen.</summary>
public interface ILessonResult
{
    /// <summary>One for each side, the winner's first.</summary>
    IEnumerable<UIRect> Rows { get; }

    /// <summary>All that there is to read and to press.</summary>
    IEnumerable<UIRect> Parts { get; }

    UIRect TutorialContinueRect { get; }
}
