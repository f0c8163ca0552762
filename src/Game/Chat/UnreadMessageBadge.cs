using Tarvo.Game.Social;

namespace Tarvo.Game.Chat;

/// <summary>Lights on the corner of the button to a conversation while the player hasn't read all of it.</summary>
public sealed class UnreadMessageBadge() : CornerBadge(hasNumber: false)
{
    /// <summary>With whom the player talks there.</summary>
    public int DbId
    {
        get;
        set
        {
            field = value;
            Recount();
        }
    }

    protected override void OnEnable()
    {
        Listen(ChatChannels.OnBuddyMessage, Recount);
        Listen(ChatChannels.OnReadBuddyMessages, Recount);
        Listen(SocialChannels.OnBlockUnblockUser, Recount);
        this.ListenToSetting(USER_APP_SETTINGS.showMessages, Recount);
        Recount();
    }

    void Recount() => IsOn = GameManager.Notifications?.BuddyMessage.HasUnreadMessage(DbId) == true;
}
