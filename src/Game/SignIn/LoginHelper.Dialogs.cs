using System.Globalization;
using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.SignIn;

// What the player is told when a sign-in fails.
partial class LoginHelper
{
    /// <summary>The reconnect screen shows the dialogs of its tries itself.</summary>
    void ShowInfoBox(InfoBox.Args dialog)
    {
        if (IsReconnecting) return;
        // Another one, such as the question whether to quit, would keep this one from showing.
        MenuManager.Close(Menus.InfoBox);
        MenuManager.ShowInfoBox(dialog);
    }

    void ShowReconnectInfoBox(string messageKey, string titleKey) => ShowInfoBox(InfoBox.Say(titleKey, messageKey) with
    {
        OkBtnText = Localization.GetText("CONNECTION_ALERT_CONNECT_BTN"),
        // Not LastAuthenticationType: before the first successful sign-in it is OFFLINE, which would make a new guest.
        OkBtnClickAction = () => LoginToGame(lastLoginAttempt),
        IsCancelBtnEnable = true,
    });

    InfoBox.Args GetInfoBoxArgs(SFSErrorViewModel error)
    {
        var code = error.GenericErrorCode;
        return code switch
        {
            LOGIN_ERRORS.USER_BANNED => Tell("USER_IS_BANNED_TITLE", Localization.GetText("USER_IS_BANNED",
                (error.ErrorData as BanError)?.OpenDate.ToString("dd/MM/yyy HH:mm", CultureInfo.CurrentUICulture) ?? "")),
            LOGIN_ERRORS.ZONE_IS_FULL or LOGIN_ERRORS.SERVER_IS_FULL => InfoBox.Say("SERVER_FULL_TITLE", "SERVER_FULL_MESSAGE"),
            LOGIN_ERRORS.FORCE_UPDATE => ForceUpdate(error.ErrorData as VersionError),
            LOGIN_ERRORS.GUEST_LOGIN_DEACTIVATED => InfoBox.Say("GAME_BLOCKED_FOR_GUESTS_TITLE", "GAME_BLOCKED_FOR_GUESTS"),
            LOGIN_ERRORS.FACEBOOK_TOKEN_INVALID or LOGIN_ERRORS.GPGS_TOKEN_INVALID or LOGIN_ERRORS.APPLE_TOKEN_INVALID =>
                InfoBox.Say("FACEBOOK_USER_ID_MISMATCH_TITLE", "FACEBOOK_USER_ID_MISMATCH"),
            LOGIN_ERRORS.MAINTANCE => Tell("MAINTENANCE_MODE_TITLE", MaintenanceText),
            LOGIN_ERRORS.SESSION_ALREADY_EXPIRED or LOGIN_ERRORS.SERVER_BUSY => InfoBox.Say("SERVER_BUSY_TITLE", "SERVER_BUSY"),
            LOGIN_ERRORS.FB_LOGIN_DEACTIVATED => InfoBox.Say("FB_AUTH_PLATFORM_DOWN_TITLE", "FB_AUTH_PLATFORM_DOWN"),
            LOGIN_ERRORS.GPGS_LOGIN_DEACTIVATED => InfoBox.Say("GPGS_AUTH_PLATFORM_DOWN_TITLE", "GPGS_AUTH_PLATFORM_DOWN"),
            LOGIN_ERRORS.APPLE_LOGIN_DEACTIVATED => InfoBox.Say("APPLE_LOGIN_DEACTIVATED_TITLE", "APPLE_LOGIN_DEACTIVATED"),
            LOGIN_ERRORS.NO_INTERNET_CONNECTION => NoInternet(),
            LOGIN_ERRORS.FACEBOOK_INIT_ERROR => WithCode("FACEBOOK_INIT_ERROR", code),
            LOGIN_ERRORS.FACEBOOK_LOGIN_ERROR => Small(WithCode("FACEBOOK_LOGIN_ERROR", code)),
            LOGIN_ERRORS.FACEBOOK_LOGIN_USER_CANCEL => Small(WithCode("FACEBOOK_LOGIN_USER_CANCEL", code)),
            LOGIN_ERRORS.GPGS_AUTH_CODE_NOT_VALID => Small(WithCode("GPGS_AUTH_CODE_NOT_VALID", code)),
            LOGIN_ERRORS.GPGS_LOGIN_USER_CANCEL or LOGIN_ERRORS.GOOGLE_USER_CANCEL or LOGIN_ERRORS.GOOGLE_ERROR =>
                Small(WithCode("GPGS_LOGIN_USER_CANCEL", code)),
            LOGIN_ERRORS.APPLE_LOGIN_NOT_SUPPORTED => Small(WithCode("APPLE_LOGIN_NOT_SUPPORTED", code)),
            LOGIN_ERRORS.APPLE_LOGIN_CANCELED or LOGIN_ERRORS.APPLE_LOGIN_INVALID_RESPONSE or LOGIN_ERRORS.APPLE_LOGIN_FAILED =>
                Small(WithCode("APPLE_LOGIN_CANCELED", code)),
            LOGIN_ERRORS.SFS_CONNECTION_ERROR => NoAnswer(code),
            _ => WithCode("SOMETHING_WENT_WRONG", code),
        };
    }

    static InfoBox.Args Tell(string titleKey, string message) => new() { Title = Localization.GetText(titleKey), Message = message };
    static InfoBox.Args Small(InfoBox.Args dialog) => dialog with { PanelType = InfoBox.PANEL_TYPE.SMALL };

    static InfoBox.Args WithCode(string key, LOGIN_ERRORS code) =>
        Tell(key + "_TITLE", $"{Localization.GetText(key)} ({Localization.GetText("ERROR_CODE", (int)code)})");

    /// <summary>The server's web pages answer, but not its port for the game.</summary>
    static InfoBox.Args NoAnswer(LOGIN_ERRORS code)
    {
        var dialog = WithCode("SOMETHING_WENT_WRONG", code);
        return dialog with { Message = $"{dialog.Message}\n\n{AddressText(GameConfigs.Instance.ServerAddress)}" };
    }

    static string AddressText(string address) => Localization.GetText("NO_INTERNET_CONNECTION_ADDRESS", address);

    static string MaintenanceText
    {
        get
        {
            var maintenance = ConnectionManager.Instance.ServerStatus?.Maintenance;
            var text = Localization.GetText(maintenance is { IsRefundedBet: true } ? "MAINTENANCE_CHIP" : "MAINTENANCE");
            if (maintenance?.PlannedFinishAtDateTime is not { } end) return text;
            var time = DateUtils.ToStringDateOrHHMM(DateUtils.UtcDateTimeToMillisecond(end.ToUniversalTime()), GameManager.UtcNow);
            return $"{text}{Localization.GetText("MAINTENANCE_MODE_OPEN_TIME")} {time}";
        }
    }

    /// <summary>It names the server's address, which may be mistyped, or one of the server's two ports closed.</summary>
    static string NoInternetText
    {
        get
        {
            var text = Localization.GetText("NO_INTERNET_CONNECTION_MESSAGE");
            return HttpConfigs.Instance.CheckInternetURLs is [var server] ? $"{text}\n\n{AddressText(server.Authority)}" : text;
        }
    }

    static InfoBox.Args ForceUpdate(VersionError? version) => InfoBox.Say("FORCE_UPDATE_TITLE", "FORCE_UPDATE") with
    {
        MessageTextAligment = TextAlign.Left,
        OkBtnText = Localization.GetText("FORCE_UPDATE_OK_BTN"),
        OkBtnClickAction = () => NativeUtilsFactory.OpenUrl(version?.Link ?? GameConfigs.Instance.AppUrl),
        IsCancelBtnEnable = GameConfigs.Instance.IsOfflineActive,
        CancelBtnText = Localization.GetText("FORCE_UPDATE_CANCEL_BTN"),
        CancelBtnClickAction = OpenOfflineTable,
    };

    /// <summary>After some failures the player is offered a game against the computer.</summary>
    InfoBox.Args NoInternet()
    {
        var count = noInternetCounter;
        void Retry()
        {
            AnalyticFactory.RetryAtLogin(lastLoginAttempt, count);
            LoginToGame(lastLoginAttempt);
        }
        void PlayOffline()
        {
            AnalyticFactory.RetryAtLogin(LOGIN_TYPES.OFFLINE, count);
            OpenOfflineTable();
        }

        var dialog = Tell("NO_INTERNET_CONNECTION_TITLE", NoInternetText);
        if (count <= NoInternetCounterLimit) return dialog with { OkBtnText = Localization.GetText("RETRY"), OkBtnClickAction = Retry };

        dialog = dialog with
        {
            IsCancelBtnEnable = true,
            CancelBtnText = Localization.GetText("RETRY"),
            CancelBtnColor = InfoBox.BTN_COLORS.BLUE,
            CancelBtnClickAction = Retry,
        };
        return GameConfigs.Instance.IsOfflineActive
            ? dialog with { OkBtnText = Localization.GetText("OFFLINE_GAME_BTN"), OkBtnClickAction = PlayOffline }
            : dialog with { OkBtnText = Localization.GetText("CANCEL"), OkBtnColor = InfoBox.BTN_COLORS.RED };
    }

    static void OpenOfflineTable() => MenuManager.CloseAllMenus(Menus.GameTable, new GameHUD.Args(GAME_TYPES.SOLO, GAME_STATUSES.OFFLINE));
}
