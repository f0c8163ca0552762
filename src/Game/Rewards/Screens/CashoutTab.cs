/*
 * Checks a typed code, sends it and acts on the answer. Each edit runs OnInputChanged, which asks
 * for the device's eligibility once the text looks like an invite code; that answer fills the list
 * of conditions. A click sends the code only if it isn't empty, isn't the one that failed last and
 * has no unmet condition. OnGenericRedeemCode then handles promo codes itself and passes invite
 * codes to OnInviteResult. Failures of both kinds meet in Fail, which remembers the code and locks
 * the button.
 */
using Tarvo.Game.Lobby;

namespace Tarvo.Game.Rewards.Screens;

/// <summary>Redeems a promo code or a friend's invite code. Each failure locks the button for longer.</summary>
sealed partial class CashoutTab : UITabItem
{
    static readonly int[] failedWaitTimes = [3000, 5000, 15_000, 30_000];

    readonly AwaitedPrize answer = new();
    CountdownTimer cashoutFailedCountdown;
    /// <summary>
    /// Goes up with each failure; neither a success nor hiding the tab lowers it.
    /// </summary>
    int failedCount;
    /// <summary>
    /// Null until the answer has come. It holds for one account, which OnShow checks.
    /// </summary>
    GetInviteCodeDeviceConfigResponse? eligibility;
    /// <summary>
    /// The eligibility was fetched before an invite was redeemed, so hasRedeemedInvite overrules it
    /// in Requirements.
    /// </summary>
    bool isRequestInProgress, hasRedeemedInvite;
    /// <summary>
    /// The input may change before the answer comes, so Fail blames this code and not the text on
    /// screen.
    /// </summary>
    string sentCode = "";
    (string Code, string Key)? lastFailure;

    /// <summary>What the input holds when the tab is shown. An open tab takes it at once.</summary>
    public string AutoFillCode
    {
        get;
        set
        {
            field = value;
            if (IsOnScreen && value != "") inputField.Text = value;
        }
    } = "";

    static InviteCodeConfigViewModel Config => OnlineSettings.InviteCode;

    static string LastEnteredCode
    {
        get => PlayerPrefsUtils.GetValue(PlayerPrefKeys.LastEnteredPromoCode, "");
        set => PlayerPrefsUtils.SetValue(PlayerPrefKeys.LastEnteredPromoCode, value);
    }

    /// <summary>False once the player has typed another code while waiting. The answer then leaves that alone.</summary>
    bool ShowsSentCode => inputField.Text == sentCode;

    /// <summary>
    /// An empty prefix has to be ruled out: every text starts with it, and each promo code would
    /// pass for an invite code.
    /// </summary>
    bool IsInviteCode => Config.Prefix != "" && inputField.Text.StartsWith(Config.Prefix, StringComparison.OrdinalIgnoreCase);

    protected override void OnShow()
    {
        Listen(LobbyChannels.OnGetInviteCodeConfg, OnEligibility);

        // An answer that came while the tab was hidden wasn't heard.
        isRequestInProgress = false;
        if (eligibility?.DbId != Account.DbId) (eligibility, hasRedeemedInvite) = (null, false);
        inputField.Text = AutoFillCode != "" ? AutoFillCode : LastEnteredCode;
        // ShowInfos leaves equal rows alone, so without this the conditions from the last showing
        // would not arrive anew.
        ShowInfos([]);
        OnInputChanged();
        inputField.Focus();
    }

    protected override void OnHide()
    {
        // A code that has just failed isn't offered again at the next showing. This has to run
        // before lastFailure is cleared.
        LastEnteredCode = inputField.Text == lastFailure?.Code ? "" : inputField.Text;
        (AutoFillCode, lastFailure) = ("", null);
    }

    void OnInputChanged()
    {
        if (!IsOnScreen) return;
        // The flag keeps it to one request while the player types on and the answer is still out.
        if (IsInviteCode && Config.IsActive && eligibility == null && !isRequestInProgress)
        {
            isRequestInProgress = true;
            new GetInviteCodeDeviceConfigRequest().Send();
        }
        clearBtn.Object.SetActive(inputField.Text != "");
        UpdateUIState();
    }

    void OnEligibility(GetInviteCodeDeviceConfigResponse answer)
    {
        (eligibility, isRequestInProgress) = (answer, false);
        UpdateUIState();
    }

    void UpdateUIState()
    {
        UpdateButton();
        // Hides the failure message on an edit. Its key stays in lastFailure, so a click on the
        // same code can bring it back.
        ShowOutput(null);
        ShowInfos(IsInviteCode && eligibility != null ? [.. Requirements(eligibility)] : []);
    }

    /// <summary>
    /// Two things hold the button, the penalty and a pending answer, so the end of either has to
    /// lead here.
    /// </summary>
    void UpdateButton() => cashoutBtn.Interactable = !cashoutFailedCountdown.IsBiggerThenZero && !redeeming.IsOn;

    IEnumerable<InfoArgs> Requirements(GetInviteCodeDeviceConfigResponse device)
    {
        yield return new("CASH_OUT.INVITE_REQUIREMENT_4", device.IsNewDevice && !hasRedeemedInvite);
        if (Config.NewUserCheckActive) yield return new("CASH_OUT.INVITE_REQUIREMENT_3", device.IsNewUser && !hasRedeemedInvite);
        if (Config.TimeRestrictionActive)
            yield return new("CASH_OUT.INVITE_REQUIREMENT_2", device.RedeemRemainingTime.IsBiggerThenZero, Config.DeviceRedeemExpireDay);
        // A count of 0 drops the condition. With 5, a player with 4 finished games doesn't meet it
        // and one with 5 does.
        if (Config.CompleteGameCount is > 0 and var games)
            yield return new("CASH_OUT.INVITE_REQUIREMENT_1", Account.GamesFinishedCount >= games, games);
    }

    void OnClearBtnClicked()
    {
        ClearInput();
        inputField.Focus();
    }

    void OnCashoutBtnClicked()
    {
        var code = inputField.Text;
        if (code == "")
        {
            AnimationUtils.Reject(inputField);
            inputField.Focus();
        }
        else if (code == lastFailure?.Code)
        {
            // Repeating the code that failed last costs no request and no longer lock; the stored
            // message is shown again.
            ShowOutput(lastFailure.Value.Key);
            AnimationUtils.Reject(inputField, outputText);
        }
        else if (activeInfoList.Where(row => !row.Info.IsMet).ToArray() is [_, ..] unmet) AnimationUtils.Reject(unmet);
        else
        {
            redeeming.Begin();
            // Set before the request goes out, because the handler of the answer compares the
            // input with it.
            sentCode = code;
            answer.Ask(new GenericRedeemCodeRequest(code), LobbyChannels.OnGenericRedeemCode, OnGenericRedeemCode);
        }
    }

    void OnGenericRedeemCode(GenericRedeemCodeResponse response)
    {
        redeeming.End();
        if (response.CodeType == REDEEM_CODE_TYPE.INVITE_CODE) OnInviteResult((REDEEM_INVITE_CODE_RESULTS)response.ResultCode);
        else if (response.ResultCode != (int)REDEEM_PROMO_CODE_RESULTS.SUCCESS)
            Fail($"REDEEM_PROMO_CODE_RESULTS.{(REDEEM_PROMO_CODE_RESULTS)response.ResultCode}");
        else
        {
            if (ShowsSentCode) ClearInput();
            inputField.Unfocus();
            MenuManager.NavigateTo(Menus.RewardClaim, answer.ClaimOf(response.Items));
        }
    }

    void OnInviteResult(REDEEM_INVITE_CODE_RESULTS result)
    {
        // ALREADY_REDEEM is a failure, but it also proves that the invite is used up. The |= keeps
        // that known through later failures of other kinds.
        hasRedeemedInvite |= result is REDEEM_INVITE_CODE_RESULTS.SUCCESS or REDEEM_INVITE_CODE_RESULTS.ALREADY_REDEEM;
        if (result != REDEEM_INVITE_CODE_RESULTS.SUCCESS)
        {
            Fail($"REDEEM_INVITE_CODE_RESULTS.{result}");
            return;
        }
        InGameNotification.AddWithLocalizationUnique("REDEEM_INVITE_CODE.SUCCESS", showTime: 5, NotificationIconType.Regular);
        if (ShowsSentCode) ClearInput();
    }

    void ClearInput()
    {
        LastEnteredCode = "";
        inputField.Text = "";
        OnInputChanged();
    }

    void Fail(string key)
    {
        // A result number without a name in the enum gives a key that ends in the bare number. If
        // no text exists for a key, the general one is used.
        lastFailure = (sentCode, Localization.IsKeyExist(key) ? key : "CASH_OUT.UNKNOWN_ERROR_CODE");
        ShowOutput(lastFailure.Value.Key);
        // Locks for 3, 5, 15 and then 30 seconds. The fifth failure would be index 4, so Math.Min
        // holds it at 3, the last entry.
        cashoutFailedCountdown = new(failedWaitTimes[Math.Min(failedCount++, failedWaitTimes.Length - 1)]);
        UpdateButton();
    }

    /// <summary>A condition for using an invite code.</summary>
    sealed record InfoArgs(string LocalizationKey, bool IsMet, int Parameter = 0);
}
