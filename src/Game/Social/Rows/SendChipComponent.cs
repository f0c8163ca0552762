/*
 * Shows at most one of three buttons for a buddy: information, collecting or sending. UpdateGift
 * names the buddy, and SetBuddyActions derives the button from the settings, the account's state
 * for that id and a waiting reward. Collecting and sending share CollectAndSend, which sends one
 * request and locks both buttons until SetBuddyActions runs again, through UpdateGift or a change
 * of the account's variables. The information button opens a tooltip with the reason from Reason.
 */
using Tarvo.Game.Rewards;
using Tarvo.Game.Rewards.Screens;

namespace Tarvo.Game.Social.Rows;

/// <summary>One square button that sends a buddy chips, collects theirs, or says why neither is possible now.</summary>
public sealed class SendChipComponent : BaseTarvoMonoBehaviour
{
    /// <summary>
    /// Info, Collect and Send are the places of the buttons given in Build; -1 matches none of
    /// them, so the square stays empty.
    /// </summary>
    enum Shown { None = -1, Info, Collect, Send }

    const string Refusal = "SOCIALIZING.BUDDY_LIST_NOT_AVAILABLE_SEND_GIFT_";
    const float ShowTooltipTime = 3;

    readonly UITooltip tooltip = Tooltip("", Side.Left);
    Button sendChipDisableBtn = null!, collectChipBtn = null!, sendChipBtn = null!;
    UIUpdaterByState buttons = null!;
    AnswerWait answer = null!;
    int dbId = -1;
    string buddyName = "";

    /// <summary>The request has gone out.</summary>
    public event Action? Sent;

    public SEND_CHIP_STATES SendChipStates => Account.GetSendChipUserState(dbId);
    public bool IsCollectible => GiftReward != null;

    /// <summary>Whether there are chips to collect or to send now.</summary>
    public bool IsAvailable => Obstacle == null && (IsCollectible || SendChipStates == SEND_CHIP_STATES.AVAILABLE);

    /// <summary>Why the player can give chips to nobody now; none if they can.</summary>
    public static (string Key, int GamesLeft)? Obstacle =>
        !Settings.SendChipActive ? (Refusal + "DEACTIVATED", 0) :
        !Account.SendChipMinGame ? (Refusal + "GAME_INFO", Settings.MinGameCountForSendChip - Account.GamesCompletedToday) : null;

    static SendChipSettingsViewModel Settings => OnlineSettings.SendChipSettings;

    BaseOfRewardResponse? GiftReward => Account.GetCollectibleSendChipReward(dbId);

    public void UpdateGift(int dbId, string buddyName)
    {
        // Compared before the new id is stored: an update for the same buddy leaves an open
        // tooltip alone, while a row reused for another buddy must not keep the old reason.
        if (dbId != this.dbId) tooltip.Hide();
        (this.dbId, this.buddyName) = (dbId, buddyName);
        SetBuddyActions();
    }

    /// <summary>Does what its button does, for a press on the row that it stands in.</summary>
    public void Press() =>
        Array.Find([sendChipDisableBtn, collectChipBtn, sendChipBtn], button => button.Object.ActiveInHierarchy)?.Click();

    protected override Part[] Build()
    {
        var greyChip = Chip();
        greyChip.IsGrey = true;
        buttons = new(
            sendChipDisableBtn = Button(Plates.Idle, "NoChips", greyChip).Fill().OnClick(ShowInfoTooltip),
            collectChipBtn = Button(Plates.Orange, Icons.Gift).Named("CollectChips").Fill()
                .Hinted(T("SOCIALIZING.COLLECT_CHIPS"), Side.Left),
            sendChipBtn = Button(Plates.Green, "SendChips", Chip()).Fill().Hinted(T("SOCIALIZING.SEND_CHIPS"), Side.Left));
        foreach (var button in new[] { collectChipBtn, sendChipBtn }) button.Clicked += CollectAndSend;
        // Begin in CollectAndSend locks both buttons against a second press, and End in
        // SetBuddyActions frees them.
        answer = Object.Add(new AnswerWait(isOn => collectChipBtn.Interactable = sendChipBtn.Interactable = !isOn));
        // Undoes the lock that ShowInfoTooltip sets for as long as the tooltip is seen.
        tooltip.OnHide += () => sendChipDisableBtn.Interactable = true;
        this.Sized(72, 72);
        return [buttons.Stack().Fill().With(tooltip)];
    }

    protected override void OnEnable() => this.ListenToVariables(SetBuddyActions,
        UserVariableNames.SEND_CHIP_USERS, UserVariableNames.SEND_CHIP_MIN_GAME, UserVariableNames.REWARDS);

    static Image Chip() => Panel(Treasures.Chip).Share(0.66f);

    void SetBuddyActions()
    {
        answer.End();
        // With chips switched off nothing is shown at all, so the DEACTIVATED reason has no button
        // here to explain it.
        buttons.SetState(
            !Settings.SendChipActive ? Shown.None :
            !IsAvailable ? Shown.Info :
            IsCollectible ? Shown.Collect : Shown.Send);
    }

    void CollectAndSend()
    {
        // Read before the request goes out and kept for TellSent, which may run much later, when
        // the pop-up is claimed and the row may show another buddy or state.
        var (name, isSending, gift) = (buddyName.InSentence(), SendChipStates == SEND_CHIP_STATES.AVAILABLE, GiftReward);
        // The server pays a waiting gift when it hears "sendchip": the pop-up must not claim it as well.
        if (gift != null) MenuManager.NavigateTo(Menus.RewardClaim, new RewardClaimMenu.Args(gift) { OnClaim = TellSent });
        else TellSent();
        new SendChipRequest(dbId) { Reward = gift?.Rewards ?? [] }.Send();
        answer.Begin();
        Sent?.Invoke();

        void TellSent()
        {
            // Collecting while sending is not AVAILABLE sends the same request, but then no gift
            // is announced as sent.
            if (isSending) InGameNotification.Tell("SOCIALIZING.SENT_GIFT", StringUtils.ToDotNumber(Settings.ProductItem.Value), name);
        }
    }

    void ShowInfoTooltip()
    {
        // No reason, no tooltip; the button then stays pressable.
        if (Reason() is not { } reason) return;
        tooltip.Text = reason;
        tooltip.Show(ShowTooltipTime);
        sendChipDisableBtn.Interactable = false;
    }

    /// <summary>
    /// An obstacle that holds for every buddy comes before the state of this one. With 5 games
    /// required and 3 completed, the text gets 2 games left. The pattern fails when Obstacle is
    /// null, and the switch decides. WAIT_FRIEND gives no reason while a gift can be collected.
    /// </summary>
    Words? Reason() => Obstacle is var (key, gamesLeft) ? T(key, gamesLeft) : SendChipStates switch
    {
        SEND_CHIP_STATES.WAIT_FRIEND when !IsCollectible => T(Refusal + "WAIT_GIFT_INFO"),
        SEND_CHIP_STATES.TIME_INTERVAL => T(Refusal + "TIME_INFO", LocalizationUtils.ToStringTime(Settings.SendChipTimeInterval)),
        SEND_CHIP_STATES.OUT_OF_RANGE => T(Refusal + "OUT_OF_RANGE_INFO"),
        SEND_CHIP_STATES.NONE => T(Refusal + "NONE_INFO"),
        _ => default(Words?),
    };
}
