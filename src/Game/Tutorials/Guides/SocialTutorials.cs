using Tarvo.Game.Social.Pages;

namespace Tarvo.Game.Tutorials.Guides;

/// <summary>Chips for one buddy, and for all at once.</summary>
public sealed class BuddiesFeatureTutorial(BuddyListMenu page, Component sendToAll)
    : BaseOfMainLobbyTutorial(TUTORIAL_TYPES.BUDDIES, Menus.Socilazing)
{
    protected override void SetSequences()
    {
        if (GameManager.Account!.OfflineBuddyCount > 0) Add(ShowFirstFriend, waitTillTrue: () => page.IsListed);
        Add(() => Show(sendToAll, Line("TUTORIAL.BUDDIES.ALL_SEND_CHIP", -60, -35, 290)), shortcut: Is(sendToAll));
    }

    /// <summary>Only buddies who are away have the button, and in a long list they may all be out of sight.</summary>
    void ShowFirstFriend()
    {
        if (page.FirstFriendSendChipButton is { } button) Show(button, Line("TUTORIAL.BUDDIES.SEND_CHIP", -65, -35, 290), usable: button);
        else UserInteracted();
    }
}

/// <summary>What the social screen's last tab is for.</summary>
public sealed class RecentPlayedFeatureTutorial(Component tab) : BaseOfMainLobbyTutorial(TUTORIAL_TYPES.RECENT_PLAYED, Menus.Socilazing)
{
    protected override void SetSequences() => Add(() => ShowTab(tab, Line("TUTORIAL.RECENT_PLAYED.1", 130, -50, 260)));
}
