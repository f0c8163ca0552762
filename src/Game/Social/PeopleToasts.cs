using Tarvo.Game.Chat;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Teams;
using Tarvo.Game.Teams.Screens;
using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Social;

/// <summary>Brings word of other people to whatever screen the player is on. A lesson isn't interrupted: the badges keep it.</summary>
sealed class PeopleToasts : Startup
{
    const int LongestMessage = 50;

    public override void Run()
    {
        SocialChannels.OnAddFriendNotification.AddListener(OnFriendRequest);
        ServerChannels.OnBuddyAdd.AddListener(e => Tell("SOCIALIZING.TOAST.FRIENDS", 0, null, NameOf(e.Buddy.DbId())));
        ChatChannels.OnBuddyMessage.AddListener(OnMessage);
        TeamChannels.OnUpdateTeamInviteNotification.AddListener(OnTeamInvite);
        TeamChannels.OnStandaloneJoinRequest.AddListener(person => Tell("TEAM.TOAST.REQUEST", person.DbId,
            Button("SOCIALIZING.TOAST.SHOW", Menus.TeamView, new TeamViewMenu.Args(GameManager.Account!.Team.TeamId)), person.Name.InSentence()));
    }

    static void OnFriendRequest(BuddyRequestViewModel request)
    {
        if (UserAppSettings.BuddyRequest && !request.IsUserBlocked) Tell("SOCIALIZING.TOAST.REQUEST", request.SenderDbId,
            Button("SOCIALIZING.TOAST.SHOW", Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.BUDDIES)),
            request.SenderName.InSentence());
    }

    static void OnMessage(BuddyMessageViewModel message)
    {
        var isRead = MenuManager.FrontMenu is MiniProfile { CurrentTab: MiniProfile.TABS.MESSAGE } profile && profile.DbId == message.Sender;
        if (!isRead && GameManager.Notifications?.BuddyMessage.HasUnreadMessage(message.Sender) == true) Tell("SOCIALIZING.TOAST.MESSAGE",
            message.Sender, Button("SOCIALIZING.TOAST.REPLY", Menus.MiniProfile, new MiniProfile.Args(message.Sender, MiniProfile.TABS.MESSAGE)),
            NameOf(message.Sender), StringUtils.RemoveWhiteSpaces(message.Message).Shortened(LongestMessage));
    }

    // The list of teams takes the invitations that it shows off the count.
    static void OnTeamInvite(UpdateTeamInviteNotificationViewModel update)
    {
        if (update.Increment > 0) Tell("TEAM.TOAST.INVITE", 0, Button("SOCIALIZING.TOAST.SHOW", Menus.TeamMenu));
    }

    static string NameOf(int buddyDbId) => (GameManager.Account?.GetBuddy(buddyDbId)?.Name).InSentence();

    static SnackBarCallToActionArgs Button(string key, Menus menu, object? args = null) => new()
    {
        CallToActionTextLocalizationKey = key,
        ButtonColorType = SnackBarCallToActionArgs.ButtonColor.Blue,
        Action = () => MenuManager.NavigateTo(menu, args),
    };

    /// <param name="about">Whose toast it is: who writes three lines in a row is announced once, with the last of them.</param>
    static void Tell(string key, int about, SnackBarCallToActionArgs? button, params object?[] parameters)
    {
        if (TutorialController.IsTutorialShowing) return;
        InGameNotification.AddNotification(new(Localization.GetText(key, parameters), $"{key}.{about}", NotificationIconType.Regular, button));
    }
}
