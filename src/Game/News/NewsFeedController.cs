using Tarvo.Game.Notifications;
using Tarvo.Game.Shell.Links;

namespace Tarvo.Game.News;

/// <summary>Brings the player what isn't left to be found in the news: short notices as toasts, the rest as dialogs.</summary>
public static class NewsFeedController
{
    /// <summary>Called once, after the models have begun to listen.</summary>
    public static void Start()
    {
        NewsChannels.OnAddNewsFeed.AddListener(_ => TryToShowSnackbar());
        NotificationChannels.OnSetNotifications.AddListener(_ => TryToShowSnackbar());
        ServerChannels.OnAdminMessage.AddListener(message => Say("Message", message.Message));
        ServerChannels.OnModaratorMessage.AddListener(message => OnModeratorMessage(message.Message ?? ""));
    }

    /// <summary>Shows an item where it belongs, and tells the server that it has been read.</summary>
    public static void ProcessWith(NewsFeedViewModel item)
    {
        switch (item.Place)
        {
            case PLACE.TEAM_SCREEN: Say(item.Subject, item.Message, UICommonSprites.GetInfoBoxSprite(InfoBoxSprites.ImageName.Kick)); break;
            case PLACE.POPUP_NOTIFICATION: ShowPopup(item); break;
            case PLACE.NOTIFICATION_BAR: ShowToast(item); break;
        }
        new ReadNewsFeedsRequest(item).Send();
    }

    static void OnModeratorMessage(string key)
    {
        if (key == ModeratorMessages.WORD_FILTER_WARNING) AudioManager.Play(SOUNDS.SWEAR_WORD);
        MenuManager.ShowInfoBox(InfoBox.Say("SFS_WORD_TITLE", key));
    }

    static void TryToShowSnackbar()
    {
        if (GameManager.Notifications?.NewsFeeds is not { IsDisposed: false } store) return;
        if (store.Data.FirstOrDefault(item => item is { Place: PLACE.NOTIFICATION_BAR, DidRead: false }) is { } next) ProcessWith(next);
    }

    static void ShowToast(NewsFeedViewModel item) => InGameNotification.AddNotification(new(item.Message, "", NotificationIconType.Regular)
    {
        ShowTime = item.ShowTime,
        // Without a connection nothing becomes read: the same notice would come again and again.
        ShowComplete = () => { if (item.DidRead) TryToShowSnackbar(); },
    });

    static void ShowPopup(NewsFeedViewModel item) => MenuManager.ShowInfoBox(new()
    {
        Title = item.Subject,
        Message = item.Message,
        OkBtnText = item.ActionText ?? "",
        IsCancelBtnEnable = item.HasAction,
        OkBtnClickAction = item.Action is not { } link ? null : () =>
        {
            SFSActions.Execute(link);
            new NewsFeedClickedRequest(item).Send();
        },
    });

    static void Say(string title, string? message, VectorSprite? image = null) =>
        MenuManager.ShowInfoBox(new() { Title = title, Message = message ?? "", Image = image });
}
