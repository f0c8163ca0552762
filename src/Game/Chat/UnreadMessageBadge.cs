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
        Listen(SocialChannels.OnPeopleChanged, Recount);
        Recount();
    }

    void Recount() => IsOn = GameManager.Notifications?.BuddyMessage.HasUnreadMessage(DbId) == true;
}
