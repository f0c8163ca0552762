using Tarvo.Game.Tutorials.Dialogues;
using static Tarvo.Game.Tutorials.TUTORIAL_GIRL_PLACING;
using static Tarvo.Game.Tutorials.TUTORIAL_GIRL_POSE;

namespace Tarvo.Game.Tutorials.Guides;

/// <summary>The guides of the stake screen lead to a seat. Who doesn't want it yet presses elsewhere.</summary>
public abstract class BaseOfRoomSelectionTutorial(TUTORIAL_TYPES type) : BaseOfMainLobbyTutorial(type, Menus.RoomSelection)
{
    /// <summary>Adds a step in which the hand runs along the slider of a part. It ends when the player has moved the slider.</summary>
    protected void AddSlider(Component part, Dialogue line, double idleDuration, double movingTime)
    {
        var slider = part.Object.InChildren<Slider>()!;
        var (track, before) = (slider.Rect, 0f);
        Add(() =>
        {
            before = slider.Value;
            Show(part, line, usable: slider);
            DialogueController.HandMoveByScreen(() => At(0.04f), () => At(0.8f), HandPosition.BOTTOM_RIGHT, idleDuration, movingTime);
        }, isDone: () => slider.Value != before && !slider.IsPressed);

        Vector2 At(float share) => track.ToWorld(track.Min + new Vector2(share, 0.5f) * track.Size);
    }

    protected void Decline()
    {
        if (!DialogueController.HasJustBegun) FinishEarly();
    }
}

/// <summary>The public page: the stake, the chat switches, and play.</summary>
public sealed class TurboTableFeatureTutorial(Component stake, Component chatSwitches, Button play)
    : BaseOfRoomSelectionTutorial(TUTORIAL_TYPES.TURBO_TABLE)
{
    protected override void SetSequences()
    {
        AddSlider(stake, Line("TUTORIAL.TURBO_TABLE.BET", -35, -140, 270), idleDuration: 0.3, movingTime: 1.5);
        Add(() =>
        {
            Pose(HAND_UP);
            Show(chatSwitches, Line("TUTORIAL.TURBO_PLAY.CHAT", -15, 125, 310, TOP_LEFT), usable: chatSwitches);
        });
        Add(() =>
        {
            Pose(SERVING_WITH_ONE_HAND);
            Show(play, Line("TUTORIAL.TURBO_PLAY.PLAY", -60, 125, 250, TOP_LEFT));
        }, Is(play), otherwise: Decline);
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
        Add(() => Show(create, Line("TUTORIAL.TURBO_PLAY.PLAY", -60, -40, 250)), Is(create), otherwise: Decline);
    }

    void AddSlider(Component part, string key) => AddSlider(part, Line(key, -65, -140, 270), idleDuration: 0.2, movingTime: 0.7);
}
