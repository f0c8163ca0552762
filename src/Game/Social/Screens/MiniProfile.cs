using Tarvo.Game.Social.Profiles;

namespace Tarvo.Game.Social.Screens;

/// <summary>One player's card, and what can be done with them; for the player's own, the avatars and privileges.</summary>
[Menu(Menus.MiniProfile)]
public sealed partial class MiniProfile : BaseOfMenu
{
    UITabManager tabManager = null!;
    Args? currentArgs;

    public event Action? ProfileArrived;

    /// <summary>0 is the chat bot, which has no profile.</summary>
    public int DbId => currentArgs!.DbId;

    /// <summary>None until the server has answered.</summary>
    public SetUserProfileViewModel? CurrentProfile { get; private set; }

    public TABS CurrentTab { get => (TABS)tabManager.CurrentTabIndex; set => tabManager.CurrentTabIndex = (int)value; }

    protected internal override (int Id, object Args)? Subject => (DbId, new Args(DbId, CurrentTab, CurrentProfile));

    public static void CopyTarvoId(int dbId, string key)
    {
        GameEngine.Current.Clipboard.Text = $"{UserUtils.TarvoId(dbId)}";
        if (key != "") InGameNotification.Tell(key);
    }

    /// <summary>Called only by tabs that need the profile, as it counts as a visit. Writing to a friend is none.</summary>
    public void AskForProfile()
    {
        if (CurrentProfile == null && DbId != 0) new GetUserProfileRequest(DbId).Send();
    }

    /// <summary>Asks for the profile as it is now, without another visit to the player.</summary>
    public void Refresh()
    {
        if (CurrentProfile is { Exists: true }) new GetProfileComparisonRequest(DbId).Send();
    }

    protected override Part[] Build()
    {
        tabManager = Tabs(
            Tab(T("MINI_PROFILE.INFO"), Icons.CardAccountDetails, new InfoTab(this)),
            Tab(T("MINI_PROFILE.AVATAR"), Icons.FaceManProfile, new AvatarTab(this)),
            Tab(T("MINI_PROFILE.MESSAGE"), Icons.MessageText, new BuddyMessagingTab(this)),
            Tab(T("MINI_PROFILE.REPORT"), Icons.AccountCancel, new BlockAndReportTab(this)),
            Tab(T("STORE.FEATURES"), Icons.Crown, new PremiumFeaturesTab(this)));
        tabManager.SetIndexOnEnable = false;
        return Window(T("MINI_PROFILE.TITLE"), 1240, 960,
            Column(tabManager, tabManager.Pages().Grow()).Gaps(24).BelowHeader());
    }

    // The computer's players of an offline game have photos too, but there is no server to ask.
    protected override void OnBeforeShow(Action<bool> onComplete, object? param)
    {
        Take(param == null && currentArgs != null ? currentArgs with { ProfileViewModel = null } : Expect<Args>(param));
        onComplete(!GameManager.IsOffline);
    }

    protected override void OnAfterShow(object? param)
    {
        ListenFirst(SocialChannels.OnSetUserProfile, OnSetUserProfile);
        Listen(SocialChannels.OnProfileComparison, OnProfileComparison);
        Open();
    }

    protected override void OnShowAgain(object? param)
    {
        if (param is not Args args) return;
        if (args.DbId == DbId)
        {
            CurrentTab = args.Tab;
            return;
        }
        // The tab that is left still has to commit its changes for the player that it showed.
        tabManager.DeactiveAll();
        Take(args);
        Open();
    }

    protected override void OnAfterHide() => CurrentProfile = null;

    void Take(Args args) => (currentArgs, CurrentProfile) = (args, args.ProfileViewModel);

    void Open()
    {
        foreach (var tab in Enum.GetValues<TABS>()) tabManager.Tabs[(int)tab].Object.SetActive(IsOffered(tab));
        CurrentTab = currentArgs!.Tab;
    }

    bool IsOffered(TABS tab) => tab switch
    {
        TABS.INFO => DbId != 0,
        TABS.MESSAGE => DbId != Account.DbId,
        TABS.REPORT => DbId != 0 && DbId != Account.DbId,
        _ => DbId == Account.DbId,
    };

    void OnProfileComparison(GetProfileComparisonResponse answer)
    {
        if (answer.Other.DbId == CurrentProfile?.DbId) OnSetUserProfile(answer.Other);
    }

    // The answer about a player who doesn't exist may have no id.
    void OnSetUserProfile(SetUserProfileViewModel profile)
    {
        if (profile.DbId != DbId && (profile.DbId != 0 || CurrentProfile != null)) return;
        CurrentProfile = profile;
        ProfileArrived?.Invoke();
    }
}
