/*
 * Merges many sources of news about people into the one channel OnPeopleChanged, so that a screen
 * such as WhoViewMenu can refresh its rows with a single listener. Run subscribes once to each
 * source and never unsubscribes. The text passed along names only the cause, not the person
 * concerned, so listeners have to read the models again.
 */
using Tarvo.Game.Chat;
using Tarvo.Game.Notifications;
using static Tarvo.Game.Shell.USER_APP_SETTINGS;

namespace Tarvo.Game.Social;

/// <summary>
/// Raises <see cref="SocialChannels.OnPeopleChanged"/>. It listens before any screen, and after the models, which stand at the head of
/// each channel.
/// </summary>
sealed class PeopleNews : Startup
{
    public override void Run()
    {
        Follow(NotificationChannels.OnSetNotifications);

        Follow(ServerChannels.OnBuddyListInit);
        Follow(ServerChannels.OnBuddyAdd);
        Follow(ServerChannels.OnBuddyRemove);
        Follow(ServerChannels.OnBuddyOnlineStateChanged);
        Follow(ServerChannels.OnBuddyVariablesUpdate);
        Follow(SocialChannels.OnClearNewBuddies);
        Follow(SocialChannels.OnBlockUnblockUser);

        Follow(SocialChannels.OnAddFriendNotification);
        Follow(SocialChannels.OnUpdateBuddyRequest);
        Follow(SocialChannels.OnSetBuddyRequestResult);

        Follow(SocialChannels.OnAddProfileView);
        Follow(SocialChannels.OnClearProfileView);
        Follow(SocialChannels.OnWhoviewSeen);

        Follow(ChatChannels.OnBuddyMessage);
        Follow(ChatChannels.OnReadBuddyMessages);

        // Each pass has its own copy of setting, so each listener reports the name of its own.
        foreach (var setting in (USER_APP_SETTINGS[])[showMessages, showFriendRequests, showProfileViews])
            UserAppSettings.AddListener(setting, (_, _, _) => SocialChannels.OnPeopleChanged.Execute($"{setting}"));
    }

    /// <summary>
    /// The payload is dropped; only the name of its type goes on.
    /// </summary>
    static void Follow<T>(IListenable<T> channel) => channel.AddListener(_ => SocialChannels.OnPeopleChanged.Execute(typeof(T).Name));
}
