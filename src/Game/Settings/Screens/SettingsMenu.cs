/*
 * Shows the player's switches and account, and leads on to support, legal texts, account deletion
 * and logout. The account panel is filled before the menu appears, and the switches get their
 * start values once it is on show. A change is stored at once, but all except voice chat wait for
 * OnAfterHide, where settingsHelper sends them together or, without the lobby, keeps them for the
 * next sign-in.
 */
using Tarvo.Game.SignIn;
using Tarvo.Game.Support.Screens;

namespace Tarvo.Game.Settings.Screens;

/// <summary>The player's switches, the account, and the ways to help and to the legal texts.</summary>
[Menu(Menus.Settings)]
public sealed partial class SettingsMenu : BaseOfMenu
{
    readonly SettingsMenuHelper settingsHelper = new("settings");

    static GameConfigs GameConfig => GameConfigs.Instance;

    protected override void OnBeforeShow(object? param)
    {
        Listen(SignInChannels.OnAccountLinkResponse, ShowAccount);
        ShowAccount();
        // Has to be settled before SetStartValues, which passes over inactive switches. The voice
        // chat switch would otherwise write its setting at each opening, as off when the
        // microphone permission is missing.
        voiceChatRow.Object.SetActive(OnlineSettings.IsVoiceChatActive);
        options.NormalizedPosition = Vector2.One;
    }

    protected override void OnAfterShow(object? param)
    {
        // Not in OnBeforeShow, because only switches that are active in the hierarchy get a start
        // value.
        settingsHelper.SetStartValues();
        // Makes the push switch follow the messages switch: when messages are turned off, their
        // push goes off too, and both changes go out at closing. It doesn't work the other way
        // round. Listening starts after the start values are set, as setting those could otherwise
        // already overwrite the stored push choice.
        this.ListenToSetting(
            USER_APP_SETTINGS.showMessages, () => settingsHelper.Set(USER_APP_SETTINGS.pushBuddyMessage, UserAppSettings.BuddyMessage));
    }

    protected override void OnAfterHide() => settingsHelper.OnHide();

    static void OnFAQ_BtnClicked() => NativeUtilsFactory.OpenInOwnLanguage(OnlineSettings.AppConfigs.FAQ_Url);
    static void OnDeleteUserBtnClicked() => MenuManager.NavigateTo(Menus.DeleteUser);

    static void OnPrivacyPolicyBtnClicked() =>
        ShowInWebTextView(GameConfig.PrivacyURL, "LOGIN.PRIVACY_POLICY", "GİZLİLİK POLİTİKASI", "PRIVACY POLICY");

    static void OnTermOfUseBtnClicked() =>
        ShowInWebTextView(GameConfig.TermOfUseURL, "LOGIN.TERMS_OF_SERVICE", "KULLANIM ŞARTLARI SÖZLEŞMESİ", "TERMS OF USE AGREEMENT");

    /// <summary>A legal page holds the Turkish text and then the English one, each under a bold title in capitals.</summary>
    static void ShowInWebTextView(string url, string headerKey, string turkishTitle, string englishTitle)
    {
        var turkish = $"<b>{GameConfig.CompanyName} {turkishTitle}</b>";
        var english = $"<b>{GameConfig.CompanyName} {englishTitle}</b>";
        var end = $"<b>In case you do not accept a part or whole of this {StringUtils.UppercaseFirstInvariant(englishTitle)}, "
            + "you accept and declare that you must cease to benefit from the Services.</b>";
        // Each pair holds the title that opens a language's text and the words that follow that
        // text. The Turkish part therefore ends at the English title, and the English part at the
        // closing sentence.
        var anchors = new Dictionary<string, (string, string)> { ["turkish"] = (turkish, english), ["english"] = (english, end) };
        MenuManager.NavigateTo(Menus.WebTextView, new WebTextViewMenu.Args(headerKey, url, anchors, "english"));
    }

    void OnSupportBtnClicked()
    {
        MenuManager.NavigateTo(Menus.Support, SupportMenu.TABS.SUPPORT);
        ReturnPreviousMenu();
    }

    // Closed first, while the connection can still carry the changed switches.
    void OnLogoutBtnClicked()
    {
        Hide();
        LoginHelper.Instance.LogOut(fromServices: true);
    }

    /// <summary>
    /// Runs at each opening and again on each answer to an account link, so the panel keeps up
    /// while the menu is open.
    /// </summary>
    void ShowAccount()
    {
        var login = LoginHelper.Instance;
        playerName.Text = Account.Name;
        playerNumber.Words = T("SETTINGS.PLAYER_NUMBER", Account.PublicId);
        linkedMark.Object.SetActive(Account.IsLinkedFacebook || Account.IsLinkedPlayGames);
        facebookLink.Object.SetActive(login.IsOffered(LOGIN_TYPES.FACEBOOK));
        googleLink.Object.SetActive(login.IsOffered(LOGIN_TYPES.GOOGLE));
        // Comes after both icons are set. It asks for ActiveSelf because that ignores the parents:
        // a row once hidden would otherwise count its icons as inactive and never come back.
        links.Object.SetActive(facebookLink.Object.ActiveSelf || googleLink.Object.ActiveSelf);
        // A linked Facebook account moves its icon to index 0, before Google; otherwise it stands
        // at 1, after it.
        facebookLink.Object.SiblingIndex = Account.IsLinkedFacebook ? 0 : 1;
        prioritySupportTag.ShowFor(Account.GetProductRemainingTime(PRODUCT_TYPES.PRIORITY_SUPPORT));
    }
}
