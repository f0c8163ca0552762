using Tarvo.Game.News;
using Tarvo.Game.Shell.Links;

namespace Tarvo.Game.Support.Screens;

/// <summary>A letter of the support. A press opens or closes it; it counts as read once it was open.</summary>
sealed class SupportListItem(NewsFeedViewModel letter, Action<SupportListItem> onOpen) : View
{
    const float ReadAlpha = 0.7f;

    IconGraphic envelope = null!, arrow = null!;
    Label message = null!;
    Button? action;

    public bool IsDetailedItem { get; private set; }

    public void Collapse()
    {
        MarkRead();
        Show(isOpen: false);
    }

    protected override Part[] Build() =>
    [
        Row(envelope = Icon(Icons.Email),
            Column(
                Row(Title(letter.Subject, 30).Cuttable().Grow(),
                    Note(Words.From(() => DateUtils.ToStringDateOrHHMM(letter.Date)))).Gaps(16),
                message = Label(letter.Message, 26, FontWeight.Regular).Wrapped().Cuttable(),
                letter.HasAction ? Row(action = Button(Plates.Green, letter.ActionText ?? T("PLAIN.GO"), 26).OnClick(RunAction)) : null
            ).Gaps(8).Grow(),
            arrow = Icon(Icons.ChevronDown, Palette.SecondText)
        ).Gaps(22, padding: 24).Aligned(0, 0).On(Plates.Row).Named("Letter").Object.Add<Button>().OnClick(Toggle),
    ];

    protected override void OnEnable() => Show(isOpen: false);

    protected override void OnDisable()
    {
        if (IsDetailedItem && !GameManager.IsApplicationQuit) MarkRead();
    }

    void Toggle()
    {
        if (IsDetailedItem)
        {
            Collapse();
            return;
        }
        onOpen(this);
        Show(isOpen: true);
    }

    void RunAction()
    {
        MarkRead();
        new NewsFeedClickedRequest(letter).Send();
        SFSActions.Execute(letter.Action!);
    }

    void MarkRead()
    {
        if (!letter.DidRead) new ReadNewsFeedsRequest(letter).Send();
    }

    void Show(bool isOpen)
    {
        IsDetailedItem = isOpen;
        message.MaxLines = isOpen ? int.MaxValue : 1;
        message.Tint = Palette.Text.WithAlpha(letter.DidRead ? ReadAlpha : 1);
        (envelope.Icon, envelope.Tint) = letter.DidRead ? (Icons.EmailOpenOutline, Palette.SoftBlue) : (Icons.Email, Palette.Gold);
        action?.Object.SetActive(isOpen);
        Tween.KillAll(arrow.Rect);
        arrow.Rect.SpinTo(isOpen ? 180 : 0, Motion.Screen);
    }
}
