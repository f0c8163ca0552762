using Tarvo.Game.Social;
using Tarvo.Game.Social.Screens;

namespace Tarvo.Game.Shell.Widgets;

/// <summary>A player's round photo in its ring, with their badge. A press opens their profile.</summary>
public class Photo : GifImage
{
    const string BadgeName = "Badge";
    const float RingWidth = 5;

    /// <summary>Seen until the photo is there. It is a little smaller, or it would show as a dark line around it.</summary>
    static readonly VectorSprite ground = new((painter, size) => painter.Circle(size / 2, size.X / 2 - 2, Hues.Navy));

    Button button = null!;
    Button? caption;
    bool isMine, isBot;

    public Photo() => (CanCacheImage, PhotoDestroyTime, DefaultSprite) = (true, PhotoDestoryTime.ON_DESTROY, Portraits.Default);

    /// <summary>Has the ring's colour and the timer of a turn.</summary>
    public AvatarRing Ring { get; private set; } = null!;

    public AdaptiveIcon Badge { get; private set; } = null!;

    public Sprite CurrentSprite => PhotoSprite;

    public int? DbId { get; private set; }

    /// <summary>Off for a photo on a button of its own, which then gets the press.</summary>
    public bool OpensProfile
    {
        get;
        set
        {
            field = value;
            UpdateButtons();
        }
    } = true;

    /// <summary>What stands beside the photo, such as the name. A press on it opens the profile too.</summary>
    public Component Caption
    {
        set
        {
            caption = value.AsButton(OnPhotoClicked);
            (caption.Twin, button.Twin) = (button, caption);
            UpdateButtons();
        }
    }

    /// <summary>For the signed-in player and buddies the account's photo and badge are shown: a list or a message may be older.</summary>
    /// <param name="isBot">The chat bot has no profile: a press opens the conversation with it.</param>
    public void SetArgs(string? photoUrl, int? dbId = null, string? badgeUrl = null, string badgeName = BadgeName, bool isBot = false)
    {
        if (GameManager.Account is { } me && dbId is { } id)
        {
            if (me.DbId == id) (photoUrl, badgeUrl) = (me.ProfilePhoto, me.DisplayBadge);
            else if (me.GetBuddy(id) is { } buddy) (photoUrl, badgeUrl) = (buddy.ProfilePhoto, buddy.DisplayBadge);
        }
        (DbId, isMine, this.isBot, BundleAssetName) = (dbId, false, isBot, "avatar");
        UpdateButtons();
        AssetUrl = photoUrl;
        Badge.SetIcon(badgeUrl, badgeName);
    }

    public void SetArgs(SFSUser? user)
    {
        if (user != null) SetArgs(new UserParser(user));
    }

    public void SetArgs(UserParser user) => SetArgs(user.ProfilePhoto, user.DbId, user.DisplayBadge);

    public void SetArgs(TarvoBuddy buddy) => SetArgs(buddy.ProfilePhoto, buddy.DbId, buddy.DisplayBadge, isBot: buddy.IsNpc);

    public void SetArgs(Photo other) =>
        SetArgs(other.AssetUrl, other.DbId, other.Badge.Object.ActiveSelf ? other.Badge.AssetUrl : null, other.Badge.BundleAssetName);

    /// <summary>Shows the signed-in player, and follows when they choose another photo or badge.</summary>
    public void SetMyPhoto()
    {
        var account = GameManager.Account;
        SetArgs(account?.ProfilePhoto, account?.DbId, account?.DisplayBadge);
        isMine = true;
    }

    protected override Part[] Build()
    {
        Ring = Portrait(ground, Color.White).Fill();
        var picture = Display(ImageMode.Covering).Fill(RingWidth, RingWidth, RingWidth, RingWidth);
        picture.Object.Add<Clip>().Corner = 1000;
        Badge = OptionalImage().Fill();
        (Badge.Rect.AnchorMin, Badge.Rect.AnchorMax) = (new(-0.06f, -0.06f), new(0.36f, 0.36f));
        button = Object.Add<Button>();
        button.Enabled = false;
        button.Clicked += OnPhotoClicked;
        return [Ring, picture, Badge];
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (isMine) SetMyPhoto();
        Listen(ServerChannels.OnUserVariablesUpdate, OnUserVariablesUpdate);
        Listen(ServerChannels.OnBuddyVariablesUpdate, OnBuddyVariablesUpdate);
    }

    void OnPhotoClicked()
    {
        AudioManager.Play(SOUNDS.BUTTON_CLICK);
        MenuManager.NavigateTo(Menus.MiniProfile, new MiniProfile.Args(DbId!.Value, isBot ? MiniProfile.TABS.MESSAGE : MiniProfile.TABS.INFO));
    }

    void UpdateButtons()
    {
        button.Enabled = OpensProfile && (isBot || DbId is not (null or 0));
        caption?.Enabled = button.Enabled;
    }

    void OnUserVariablesUpdate(UserVariableUpdateViewModel update)
    {
        if (!update.User.IsItMe || DbId != GameManager.Account?.DbId) return;
        if (update.ChangedVars.Any(name => name is UserVariableNames.DISPLAY_BADGE_ID or UserVariableNames.PROFILE_PHOTO)) SetMyPhoto();
    }

    void OnBuddyVariablesUpdate(BuddyVariablesUpdateViewModel update)
    {
        if (DbId is { } id && update.Buddy.DbId() == id && GameManager.Account?.GetBuddy(id) is { } buddy) SetArgs(buddy);
    }
}
