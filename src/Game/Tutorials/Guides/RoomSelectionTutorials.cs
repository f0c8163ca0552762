using static Tarvo.Game.Tutorials.TUTORIAL_GIRL_PLACING;
using static Tarvo.Game.Tutorials.TUTORIAL_GIRL_POSE;

namespace Tarvo.Game.Tutorials.Guides;

/// <summary>The guides of the stake screen end by taking a seat.</summary>
public abstract class BaseOfRoomSelectionTutorial(TUTORIAL_TYPES type) : BaseOfMainLobbyTutorial(type, Menus.RoomSelection)
{
    /// <summary>Has the hand run along the slider that is in a part.</summary>
    protected static void Slide(Component part, double idleDuration, double movingTime)
    {
        var track = part.Object.InChildren<Slider>()!.Rect;
        DialogueController.HandMoveByScreen(() => At(0.04f), () => At(0.8f), HandPosition.BOTTOM_RIGHT, idleDuration, movingTime);

        Vector2 At(float share) => track.ToWorld(track.Min + new Vector2(share, 0.5f) * track.Size);
    }
}

/// <summary>The public page: the stake, the chat switches, and play.</summary>
public sealed class TurboTableFeatureTutorial(Component stake, Component chatSwitches, Button play)
    : BaseOfRoomSelectionTutorial(TUTORIAL_TYPES.TURBO_TABLE)
{
    protected override void SetSequences()
    {
        Add(() =>
        {
            Show(stake, Line("TUTORIAL.TURBO_TABLE.BET", -35, -140, 270));
            Slide(stake, idleDuration: 0.3, movingTime: 1.5);
        });
        Add(() =>
        {
            Pose(HAND_UP);
            Show(chatSwitches, Line("TUTORIAL.TURBO_PLAY.CHAT", -15, 125, 310, TOP_LEFT));
        });
        Add(() =>
        {
            Pose(SERVING_WITH_ONE_HAND);
            Show(play, Line("TUTORIAL.TURBO_PLAY.PLAY", -60, 125, 250, TOP_LEFT));
        }, Is(play));
    }
}

/// <summary>The private page: the stake, the length of the game, and create.</summary>
public sealed class LogeTableFeatureTutorial(Component stake, Component target, Button create)
    : BaseOfRoomSelectionTutorial(TUTORIAL_TYPES.LOGE_TABLE)
{
    protected override void SetSequences()
    {
        AddSlider(stake, "TUTORIAL.LOGE_TABLE.BET");
        AddSlider(target, "TUTORIAL.LOGE_TABLE.TARGET");
        Add(() => Show(create, Line("TUTORIAL.TURBO_PLAY.PLAY", -60, -40, 250)), Is(create));
    }

    void AddSlider(Component part, string key) => Add(() =>
    {
        Show(part, Line(key, -65, -140, 270));
        Slide(part, idleDuration: 0.2, movingTime: 0.7);
    });
}
