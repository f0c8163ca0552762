using System.Text.Json;
using Tarvo.Game.Lobby;

namespace Tarvo.Game.Shell.Links;

/// <summary>
/// Copies the player's invite link. The server is asked for it once; this computer remembers it for that account, and until the server
/// moves: the link contains its address.
/// </summary>
public sealed class ShareLinkButton(ShareType shareType, Words caption) : BaseTarvoMonoBehaviour
{
    const string NotificationKey = "INVITE_CODE.GENERATE_CODE";

    LinkRequestButton button = null!;

    sealed record InviteInfo(int userId, string? link, string? server);

    static string Server => CrmRuntimeConfig.Instance.Config.CrmUrl;

    string PlayerPrefsKey => StringUtils.ToLowerEnglish(shareType);

    /// <summary>What this computer remembers for the account; none before the first answer.</summary>
    string? InviteLink
    {
        get
        {
            // Links that were stored before this mark existed have an older form.
            if (!PlayerPrefsUtils.HasKey(PlayerPrefsKey + "_reset"))
            {
                PlayerPrefsUtils.SetValue(PlayerPrefsKey + "_reset", 1);
                PlayerPrefsUtils.DeleteKey(PlayerPrefsKey);
            }
            var stored = PlayerPrefsUtils.GetJson<InviteInfo>(PlayerPrefsKey);
            return stored is { link.Length: > 0 } && stored.userId == Account.DbId && stored.server == Server
                && stored.link.StartsWith(GameConfigs.Instance.NamedWebAddress, StringComparison.Ordinal) ? stored.link : null;
        }
        set => PlayerPrefsUtils.SetValue(PlayerPrefsKey, JsonSerializer.Serialize(new InviteInfo(Account.DbId, value, Server)));
    }

    protected override Part[] Build() =>
        [button = new LinkRequestButton(Icons.ShareVariant, caption, OnButtonClick).Fill()];

    protected override void OnEnable() => Listen(LobbyChannels.OnGetInviteLink, OnGetInviteLink);

    // A hidden button no longer waits for the answer, so the toast about the wait goes too.
    protected override void OnDisable()
    {
        if (!GameManager.IsApplicationQuit) InGameNotification.RemoveNotificationByUniqeId(NotificationKey);
    }

    void Share(string link)
    {
        if (shareType == ShareType.JOIN_ROOM && Uri.TryCreate(link, UriKind.Absolute, out var address) && address.IsLoopback)
        {
            MenuManager.ShowInfoBox(InfoBox.Say("SHARE.ONLY_HERE_TITLE", "SHARE.ONLY_HERE"));
            return;
        }
        new NativeShare().SetText(link).Share();
        InGameNotification.Tell("SHARE.LINK_COPIED");
    }

    void OnButtonClick()
    {
        if (InviteLink is { } link)
        {
            Share(link);
            return;
        }
        InGameNotification.AddWithLocalizationUnique(NotificationKey, SOUNDS.TRUMP_BROKEN, NotificationIconType.Regular);
        button.Ask(new GetInviteLinkRequest(shareType));
    }

    void OnGetInviteLink(GetInviteLinkResponse answer)
    {
        // This may be a link of the other kind, for which a screen asked that has closed since.
        if ((answer.Type ?? shareType) != shareType || !button.TakeAnswer()) return;
        InGameNotification.RemoveNotificationByUniqeId(NotificationKey);
        if (answer.Link == "")
        {
            LinkRequestButton.SayFailure();
            return;
        }
        InviteLink = answer.Link;
        Share(answer.Link);
    }
}
