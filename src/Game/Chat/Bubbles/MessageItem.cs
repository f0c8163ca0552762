using System.Globalization;

namespace Tarvo.Game.Chat.Bubbles;

/// <summary>A bubble: the player's own at the right, those of others at the left.</summary>
public sealed partial class MessageItem : BaseOfMessageItem
{
    const double SecondsOfNow = 60;

    Routine? aging;

    /// <summary>As it is shown, with the breaks of its lines.</summary>
    public string MessageText { get => messageText.Text; set => messageText.Text = Wrap(value); }

    /// <summary>UTC; that of the last message in the bubble.</summary>
    public DateTime MessageDate
    {
        get;
        set
        {
            field = value;
            UpdateDate();
        }
    }

    public bool ShowReportButton
    {
        set
        {
            reportBtn.Object.SetActive(value);
            reportBtn.Interactable = true;
        }
    }

    bool IsFresh => (GameManager.UtcNow - MessageDate).Duration().TotalSeconds < SecondsOfNow;

    public void Show(BubbleMessage message, bool showDate)
    {
        dateText.Object.SetActive(showDate);
        (DbId, MessageId, MessageText, MessageDate) = (message.DbId, message.MessageId, message.Text, message.Date);
        chatBadge.SetIcon(message.ChatBadgeUrl, "Badge");
        UpdateLayout(message);
    }

    protected override void OnEnable() => UpdateDate();

    void UpdateDate()
    {
        StopRoutine(aging);
        dateText.Words = IsFresh ? T("NOW") : MessageDate.ToLocalTime().ToString(DatePattern(), CultureInfo.CurrentUICulture);
        if (!Object.ActiveInHierarchy) return;
        // A second more, as the server's clock, which has dated the message, can be a little ahead of the client's copy of it.
        var untilNextText = IsFresh ? SecondsOfNow : (GameManager.UtcNow.Date.AddDays(1) - GameManager.UtcNow).TotalSeconds;
        aging = this.StartAfter(Wait.Seconds(untilNextText + 1), UpdateDate);
    }

    string DatePattern() =>
        DateUtils.IsSameDay(MessageDate, GameManager.UtcNow) ? "HH:mm" :
        DateUtils.IsSameYear(MessageDate, GameManager.UtcNow) ? "dd/MM HH:mm" : "dd/MM/yyyy";

    void OnReportBtnClicked()
    {
        // The row may show another line by the time the player has answered.
        var (dbId, messageId) = (DbId, MessageId);
        MenuManager.ShowInfoBox(InfoBox.Say("GLOBAL_CHAT.REPORT_TITLE", "GLOBAL_CHAT.REPORT_DESCRIPTION", UserName.InSentence()) with
        {
            PanelType = InfoBox.PANEL_TYPE.SMALL,
            IsCancelBtnEnable = true,
            OkBtnClickAction = () => Report(dbId, messageId),
            IsOkIrreversible = true,
        });
    }

    void Report(int dbId, int messageId)
    {
        new MessageReportRequest(dbId, messageId).Send();
        if ((dbId, messageId) != (DbId, MessageId)) return;
        MessageText = Localization.GetText("GLOBAL_CHAT.REPORTED_MESSSAGE");
        reportBtn.Interactable = false;
    }
}
