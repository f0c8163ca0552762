/*
 * Draws one support letter as a row, with a clipping window that grows or shrinks over its body. A
 * press goes to Toggle, which flips IsDetailedItem and has Fold animate between heights that
 * Measure finds by laying the row out. The owner hears of an opening through onOpen and collapses
 * the other open rows. Reading is reported when the letter is closed, when it is disabled while
 * open, or when its action is used.
 */
using Tarvo.Game.News;
using Tarvo.Game.Notifications;

namespace Tarvo.Game.Support.Screens;

/// <summary>A letter of the support. A press unfolds or folds it; it counts as read once it was open.</summary>
public sealed class SupportListItem(NewsFeedViewModel letter, Action<SupportListItem> onOpen) : BaseOfNewsFeed(letter)
{
    const float ReadAlpha = 0.7f;
    const double FoldSeconds = 0.3;

    OpacityGroup window = null!;
    RowLayout body = null!;
    IconGraphic envelope = null!, arrow = null!;
    Label message = null!;
    RowLayout? action;

    public bool IsDetailedItem { get; private set; }

    public void Collapse()
    {
        IsDetailedItem = false;
        MarkRead();
        Fold();
    }

    protected override Part[] Build()
    {
        message = Label(NewsFeed.Message, 26, FontWeight.Regular).Wrapped().Cuttable();
        message.SmallestSize = message.Size; // folded as it is unfolded
        action = ActionBtn(26) is { } button ? Row(button).Gaps(0, new Padding(0, 8, 0, 6)) : null;
        body = Row(envelope = Icon(Icons.Email),
            Column(
                Row(Title(NewsFeed.Subject, 30).Cuttable().Grow(), DateNote(22)).Gaps(16),
                message,
                action).Gaps(8).Grow(),
            arrow = Icon(Icons.ChevronDown, Palette.SecondText)).Gaps(22, padding: 24).Aligned(0, 0).AtHead(0, 0).Sized(0).Wide();
        // The pivot is at the top edge, so a change of the body's height moves its lower edge and
        // the heading keeps its place.
        body.Rect.Pivot = new(0.5f, 1);
        window = Group(body);
        window.Object.Add<Clip>();
        return [Column(window).On(Plates.Row).Named("Letter").AsButton(Toggle)];
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(NewsChannels.OnReadNewsFeed, ShowReadLook);
        ShowReadLook();
        ShowText(IsDetailedItem);
    }

    protected override void OnDisable()
    {
        if (IsDetailedItem) MarkRead();
    }

    protected override void OnActionBtnClicked()
    {
        base.OnActionBtnClicked();
        MarkRead();
    }

    void Toggle()
    {
        if (IsDetailedItem)
        {
            Collapse();
            return;
        }
        onOpen(this);
        IsDetailedItem = true;
        Fold();
    }

    /// <summary>
    /// Several paths lead here for the same letter; one that already counts as read is not reported
    /// again.
    /// </summary>
    void MarkRead()
    {
        if (!NewsFeed.DidRead) NotificationChannels.Report(new ReadNewsFeedsRequest(NewsFeed).Send);
    }

    // The whole text is there while the window over it opens or closes.
    void Fold()
    {
        // The current height is read before Measure changes it. The open state is measured last,
        // which leaves the full text laid out. When folding from, say, 300 to 90, the body keeps
        // 300 while the window shrinks, and ShowText cuts the text to one line at the end.
        Tween.KillAll(this);
        var from = window.Rect.Height;
        var to = Measure(IsDetailedItem);
        body.Rect.Height = Measure(isOpen: true);
        window.Rect.Height = from;
        new Sequence(this)
            .Append(Tween.To(() => from, height => window.Rect.Height = height, to, FoldSeconds))
            .Join(arrow.Rect.SpinTo(IsDetailedItem ? 180 : 0, FoldSeconds))
            .OnComplete(() => ShowText(IsDetailedItem));
    }

    /// <summary>
    /// This really changes the row: the text stays in the measured state and the window at its new
    /// height, so Fold has to put the old height back.
    /// </summary>
    float Measure(bool isOpen)
    {
        ShowText(isOpen);
        Engine.Stage.Settle();
        return window.Rect.Height;
    }

    void ShowText(bool isOpen)
    {
        message.MaxLines = isOpen ? int.MaxValue : 1;
        action?.Object.SetActive(isOpen);
        body.Fit(width: false);
        window.Fit(width: false);
    }

    void ShowReadLook()
    {
        message.Tint = Palette.Text.WithAlpha(NewsFeed.DidRead ? ReadAlpha : 1);
        (envelope.Icon, envelope.Tint) = NewsFeed.DidRead ? (Icons.EmailOpenOutline, Palette.SoftBlue) : (Icons.Email, Palette.Gold);
    }
}
