using static Tarvo.Game.Tutorials.TUTORIAL_GIRL_PLACING;
using static Tarvo.Game.Tutorials.TUTORIAL_GIRL_POSE;

namespace Tarvo.Game.Tutorials.Guides;

/// <summary>The daily bonus. It opens the screen itself, so the lobby can start it too.</summary>
public sealed class LoyaltyBonusTutorial() : BaseOfMainLobbyTutorial(TUTORIAL_TYPES.LOYALTY_BONUS, Menus.LoyaltyBonus)
{
    protected override void SetSequences()
    {
        Sequences.Add(new SequenceItemAction(() => MenuManager.NavigateTo(Menus.LoyaltyBonus), NeedUserInteraction: false));
        AddPart(0, HAND_UP, "TUTORIAL.LOYALTY_BONUS.DAYS", -35, -100);
        AddPart(1, HANDS_TIED_FRONT, "TUTORIAL.LOYALTY_BONUS.BONUSES", -100, 30, TOP_LEFT);
        AddPart(2, HANDS_TIED_FRONT, "TUTORIAL.LOYALTY_BONUS.COLLECT", -70, -20, shortcut: IsPart(2));
        if (GameManager.OnlineGameSettings!.AdConfigs.RewardedVideoEnable && GameManager.Account!.DailyReward.RewardedVideoMultiplier > 0)
            AddPart(3, SERVING_WITH_ONE_HAND, "TUTORIAL.LOYALTY_BONUS.REWARDED", 120, 0, shortcut: IsPart(3));
    }

    static Func<SceneObject, bool> IsPart(int index) => pressed => pressed == Offered(Menus.LoyaltyBonus, index).Object;

    void AddPart(
        int index, TUTORIAL_GIRL_POSE pose, string key, float x, float y, TUTORIAL_GIRL_PLACING corner = BOTTOM_LEFT,
        Func<SceneObject, bool>? shortcut = null) => Add(() =>
    {
        Pose(pose);
        Show(Offered(Menus.LoyaltyBonus, index), Line(key, x, y, 300, corner));
    }, waitTillTrue: () => MenuManager.IsMenuShowing(Menus.LoyaltyBonus), shortcut: shortcut);
}
