/*
 * Lays out the settings window: a scrolling list of switches, and beside it a panel with the
 * account, help, legal texts and logout. The switches come from Option, which also registers them
 * with settingsHelper, and that sets their start values and passes on their changes. Build fills
 * the fields that OnBeforeShow and ShowAccount use, so it has to run before them.
 */
using Tarvo.Game.Account;
using Tarvo.Game.News;
using static Tarvo.Game.Shell.USER_APP_SETTINGS;

namespace Tarvo.Game.Settings.Screens;

partial class SettingsMenu
{
    ScrollView options = null!;
    Label playerName = null!, playerNumber = null!;
    /// <summary>
    /// Parts that come and go: OnBeforeShow decides on voiceChatRow at each opening, and
    /// ShowAccount on the others.
    /// </summary>
    Component voiceChatRow = null!, linkedMark = null!, links = null!, prioritySupportTag = null!;
    AccountLinkIcon facebookLink = null!, googleLink = null!;

    protected override Part[] Build() => Window(T("SETTINGS.TITLE"), 1300, 860,
        Row(options = Scroll(Options()).Grow(), AccountPanel().Sized(400)).Stretched().Gaps(24).BelowHeader());

    /// <summary>
    /// The language row is made by Line and not by Option, because it is no USER_APP_SETTINGS
    /// switch. So settingsHelper doesn't know it, and closing the menu sends nothing for it;
    /// SettingsStartup tells the server when the language code changes.
    /// </summary>
    ColumnLayout Options() => Column(
        SettingsMenuHelper.Line(Icons.Translate, T("SETTINGS.LANGUAGE"), LanguageDropdown().Sized(300)),
        Option(Icons.VolumeHigh, T("SETTINGS.SOUND"), soundSetting),
        Option(Icons.Music, T("SETTINGS.MUSIC"), backgroundMusicSetting),
        Option(Icons.BatteryHeart, T("SETTINGS.BATTERY"), batterySave),

        Heading(T("SETTINGS.AT_THE_TABLE")),
        Option(Icons.CardsPlayingOutline, T("SETTINGS.AUTO_PLAY"), singleCardAutoplay),
        Option(Icons.ForumOutline, T("SETTINGS.TABLE_CHAT"), showChat),
        Option(Icons.EmoticonOutline, T("SETTINGS.EMOJI"), showEmoji),
        voiceChatRow = Option(Icons.MicrophoneOutline, T("SETTINGS.VOICE_CHAT"), voiceChat),

        Heading(T("SETTINGS.FRIENDS")),
        Option(Icons.AccountMultipleOutline, T("SETTINGS.FRIEND_REQUESTS"), showFriendRequests),
        Option(Icons.EmailOutline, T("SETTINGS.MESSAGES"), showMessages),
        Option(Icons.SwordCross, T("SETTINGS.CHALLENGES"), showChallengeRequests),
        Option(Icons.EyeOutline, T("SETTINGS.PROFILE_VIEWS"), showProfileViews),

        Heading(T("SETTINGS.NOTIFICATIONS")),
        Option(Icons.MessageBadgeOutline, T("SETTINGS.PUSH.MESSAGE"), pushBuddyMessage),
        Option(Icons.AccountClockOutline, T("SETTINGS.PUSH.FRIEND_ACTIVITY"), pushBuddyActivity),
        Option(Icons.AccountPlusOutline, T("SETTINGS.PUSH.FRIEND_REQUEST"), pushAddBuddy),
        Option(Icons.AccountEyeOutline, T("SETTINGS.PUSH.PROFILE_VIEW"), pushWhoView),
        Option(Icons.GiftOutline, T("SETTINGS.PUSH.CHIPS"), pushSendChip),
        Option(Icons.ShieldAccountOutline, T("SETTINGS.PUSH.TEAM"), pushTeam),
        Option(Icons.CalendarStar, T("SETTINGS.PUSH.DAILY_REWARD"), pushDailyReward),
        Option(Icons.FerrisWheel, T("SETTINGS.PUSH.WHEEL"), pushFortuneWheel),
        Option(Icons.Soccer, T("SETTINGS.PUSH.FOOTBALL"), pushFootballBets),

        Space(28),
        Row(Button(Plates.Quiet, Icons.DeleteOutline, T("SETTINGS.DELETE_ACCOUNT"), 26).OnClick(OnDeleteUserBtnClicked))
    ).Gaps(0, padding: new(0, 0, 24, 8));

    static Label Heading(Words text) => Title(text, 26, Palette.Gold).Sized(height: 80);

    /// <summary>
    /// Does more than draw a line: the helper adds the switch to its list. A switch made in another
    /// way would get no start value and would be missing from the message at closing. Use each
    /// setting once per screen, as the helper's Set turns only the first switch it finds for a
    /// setting.
    /// </summary>
    Button Option(Icons icon, Words text, USER_APP_SETTINGS setting) => settingsHelper.Option(icon, text, setting);

    /// <summary>
    /// The name and number are empty until ShowAccount fills them. The link icons share a row with
    /// their label, so that hiding links removes the label as well. Google is placed first here,
    /// but ShowAccount sets the order again from the account's state.
    /// </summary>
    ColumnLayout AccountPanel() => Column(
        Row(MyAvatar().With(linkedMark = AccountLinkIcon.LinkedMark()),
            Column(playerName = Title("", 30).Cuttable(), playerNumber = Note("").Wrapped()).Grow()).Gaps(18),
        links = Row(Label(T("SETTINGS.LINK_ACCOUNT"), 26).Grow(), Row(
            googleLink = new AccountLinkIcon(LOGIN_TYPES.GOOGLE, Icons.Google),
            facebookLink = new AccountLinkIcon(LOGIN_TYPES.FACEBOOK, Icons.Facebook)).Gaps(14)).Gaps(14),
        WideButton(Plates.Blue, Icons.Lifebuoy, T("SETTINGS.SUPPORT")).With(new UnreadNewsBadge(PLACE.SUPPORT)).OnClick(OnSupportBtnClicked)
            .With(prioritySupportTag = Tag(T("SETTINGS.PRIORITY")).AtRight(-10, -12)),
        WideButton(Plates.Blue, Icons.HelpCircleOutline, T("SETTINGS.FAQ")).OnClick(OnFAQ_BtnClicked),
        Row(Link(T("SETTINGS.PRIVACY"), 24).OnClick(OnPrivacyPolicyBtnClicked),
            Link(T("SETTINGS.TERMS"), 24).OnClick(OnTermOfUseBtnClicked)).Gaps(36).Centered(),
        Space(),
        WideButton(Plates.Red, Icons.Logout, T("SETTINGS.LOGOUT")).OnClick(OnLogoutBtnClicked),
        Column(
            Note(T("SETTINGS.VERSION", GameConfig.AppVersion), 20, TextAlign.Center),
            Note(T("SETTINGS.SERVER", GameConfig.ServerAddress), 20, TextAlign.Center).Cuttable()).Gaps(2)
    ).Gaps(18, padding: 28).On(Plates.Well);
}
