using Tarvo.Game.Chat.Bubbles;

namespace Tarvo.Game.Teams.Chat;

/// <summary>A member's request for chips: a cell for each help that it can take, and for the others the button to help.</summary>
sealed class TeamAskChipMessageItem : BaseOfMessageItem
{
    readonly List<AidCell> cells = [];
    readonly Label askChipText = Label("", 24, color: Palette.Gold).Cuttable();
    readonly RowLayout cellRow = Row().Gaps(8);
    TimedEventItem deadline = null!;
    Button helpAndEarnBtn = null!;
    Action<int> help = null!;
    AnswerWait helping = null!;
    bool takesHelp;

    public TeamAidViewModel Aid { get; private set; } = null!;

    public void SetData(TeamAidViewModel aid, Action<int> onHelp)
    {
        var config = Account.TeamConfig;
        (Aid, help, DbId) = (aid, onHelp, aid.UserId);
        SetPhotoURL(aid.PhotoUrl, aid.UserId);
        SetUserName(aid.Name, isActive: false);
        askChipText.Words = T("TEAM.CHAT.ASKS_FOR_CHIPS", aid.Name.InSentence());
        while (cells.Count < config.AidCapacity)
        {
            cells.Add(new AidCell().Sized(84, 80));
            cells[^1].Object.SetParent(cellRow.Object);
        }
        var amount = ProductStringUtils.Short(config.AidReceiverItem.Value, includeDollar: true);
        foreach (var (index, cell) in cells.Index()) cell.Setup(amount, isAid: index < aid.CollectedCount);

        var isFull = aid.CollectedCount >= config.AidCapacity;
        helpAndEarnBtn.Words = T(
            isFull ? "TEAM.CHAT.HELP_EARN.FULL" : aid.AvailableToSend ? "TEAM.CHAT.HELP_EARN" : "TEAM.CHAT.HELP_EARN.DONE");
        helpAndEarnBtn.Object.SetActive(!aid.IsItMe);
        takesHelp = config.IsSendAidActive && !isFull;
        UpdateButton();
        if (isFull) deadline.StopCountDown();
        else deadline.StartCountDown(aid.RemainingTime);
    }

    protected override Part[] Build()
    {
        helpAndEarnBtn = Button(Plates.Green, T("TEAM.CHAT.HELP_EARN"), 26).OnClick(OnHelpAndEarnClicked);
        deadline = Object.Add(new TimedEventItem(null));
        deadline.OnTimeOver += OnTimeOver;
        helping = Object.Add(new AnswerWait(OnWait));
        return [FromSender(Row(Column(askChipText, cellRow, helpAndEarnBtn).Gaps(14, padding: 20).On(Plates.Offer)))];
    }

    protected override void OnEnable() => Listen(TeamChannels.OnSendTeamAid, OnAnswer);

    void UpdateButton() => helpAndEarnBtn.Interactable = takesHelp && Aid.AvailableToSend && !helping.IsOn;

    void OnTimeOver()
    {
        helpAndEarnBtn.Words = T("TEAM.CHAT.HELP_EARN.OVER");
        takesHelp = false;
        UpdateButton();
    }

    void OnHelpAndEarnClicked()
    {
        Aid.AvailableToSend = false;
        helping.Begin();
        help(DbId);
    }

    void OnWait(bool isOn)
    {
        // Without an answer the player can try again, but not because the chat was closed: then the answer can still come.
        if (!isOn && Object.ActiveInHierarchy) Aid.AvailableToSend = true;
        UpdateButton();
    }

    void OnAnswer(SendTeamAidViewModel answer)
    {
        if (!helping.IsOn) return;
        helping.End();
        Aid.AvailableToSend = answer.Result == SEND_TEAM_AID_RESULT.FAIL; // any other refusal is final
        UpdateButton();
    }
}

/// <summary>One help of a request: pale until somebody has given it.</summary>
sealed class AidCell : View
{
    readonly Label aidAmountText = Label("", 20, align: TextAlign.Center);
    readonly Image cellImage = Panel(Treasures.Chip), plate = Panel(Plates.Row);

    public void Setup(Words aidAmount, bool isAid)
    {
        (aidAmountText.Words, aidAmountText.Tint) = (aidAmount, isAid ? Palette.Gold : Palette.SecondText);
        (cellImage.IsGrey, cellImage.Tint) = (!isAid, Color.White.WithAlpha(isAid ? 1 : 0.4f));
        plate.Sprite = isAid ? Plates.BestRow : Plates.Row;
    }

    protected override Part[] Build() => [plate.Fill(), Column(cellImage.Sized(38, 38), aidAmountText).Gaps(2).Centered().Fill()];
}
