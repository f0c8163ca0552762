using Tarvo.Game.Lobby.Screens;
using Tarvo.Game.Tutorials.Dialogues;
using static Tarvo.Game.Tutorials.TUTORIAL_GIRL_POSE;

namespace Tarvo.Game.Tutorials.Guides;

/// <summary>The four ways to fill a free seat.</summary>
/// <param name="reopen">Shows the screen anew, with its ordinary content.</param>
public sealed class ChallengeSendFeatureTutorial(
    UITabManager tabs, Component people, Component inviteFriends, Component inviteAll, Action reopen)
    : BaseOfMainLobbyTutorial(TUTORIAL_TYPES.CHALLENGE_SEND, Menus.ChallengeSend)
{
    PersonRow? FirstRow => people.Object.InChildren<PersonRow>();

    /// <summary>Nobody else can reach a server that is on this computer alone.</summary>
    static bool IsLinkOfUse =>
        !Uri.TryCreate(GameManager.OnlineGameSettings!.AppConfigs.Website, UriKind.Absolute, out var server) || !server.IsLoopback;

    protected override void SetSequences()
    {
        if (GameManager.Account is { IsLinkedAnySocialPlatform: true } account && account.GetBuddies(botIncluded: false).Count > 0)
        {
            AddTab(ChallengeSend.TABS.BUDDY);
            AddPart(() => FirstRow, HAND_UP, "TUTORIAL.LOGE_TABLE.INVITE_BUDDY");
            if (IsLinkOfUse) AddPart(() => inviteFriends, HANDS_TIED_FRONT, "TUTORIAL.LOGE_TABLE.INVITE_FRIENDS");
        }
        Add(() =>
        {
            Pose(HANDS_TIED_FRONT);
            ShowTab(tabs.Tabs[(int)ChallengeSend.TABS.ONLINES], Line("TUTORIAL.LOGE_TABLE.INVITE_OTHERS"));
        });
        AddTab(ChallengeSend.TABS.ONLINES);
        AddPart(() => inviteAll, SERVING_WITH_ONE_HAND, "TUTORIAL.LOGE_TABLE.INVITE_ALL");
    }

    /// <summary>A guide that was only interrupted is still offered, and would start again if the screen were shown anew.</summary>
    protected override void OnCloseTutorial()
    {
        if (MenuManager.IsMenuShowing(Menus.ChallengeSend) && !TutorialController.IsTutorialAvailable(TutorialType)) reopen();
    }

    static Dialogue Line(string key) => Line(key, -60, 125, 270, TUTORIAL_GIRL_PLACING.TOP_RIGHT);

    void AddTab(ChallengeSend.TABS tab) =>
        Sequences.Add(new SequenceItemAction(() => tabs.CurrentTabIndex = (int)tab, NeedUserInteraction: false));

    void AddPart(Func<Component?> part, TUTORIAL_GIRL_POSE pose, string key) => Add(() =>
    {
        Pose(pose);
        Show(part(), Line(key), usable: part()!.Object.AllInChildren<Button>().LastOrDefault());
    }, waitTillTrue: () => part() is { Object.ActiveInHierarchy: true });
}
