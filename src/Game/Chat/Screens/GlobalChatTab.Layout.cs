using Tarvo.Game.Chat.Bubbles;
using static Tarvo.Game.Chat.Bubbles.BaseOfBubbleMessaging;

namespace Tarvo.Game.Chat.Screens;

partial class GlobalChatTab
{
    static readonly VectorSprite megaphoneBackground = Plates.Flat(Gradient.Down(Color.Hex("#FFDE8A"), Palette.Gold), 22);
    static readonly VectorSprite megaphoneTail = MessageItem.Tail(Color.Hex("#FFDE8A"));

    BaseOfBubbleMessaging bubbleMessaging = null!;
    StatusView status = null!;
    UIUpdaterByState footerStateUpdater = null!;
    Button megaphone = null!;
    UIBadge megaphoneBadge = null!;
    RowLayout banner = null!;
    Photo topPhoto = null!;
    Label topName = null!, megaphoneMessage = null!, minLevelText = null!;

    protected override Part[] Build()
    {
        bubbleMessaging = new(maxItemCount: 70)
        {
            MessageSender = this,
            AddOwnMessages = false,
            ShowName = true,
            ShowReportBtn = true,
            UseProfileWithPhoto = true,
        };
        status = WithStatus(bubbleMessaging, default).Grow();
        status.Retried += Reconnect;
        return [Column(Banner().Sized(height: 124).Arrives(0).Hidden(), status, Footers().Sized(height: FooterHeight)).Gaps(16)];
    }

    RowLayout Banner() => banner = Row(
        topPhoto = Avatar().Sized(84, 84),
        Column(
            topName = Title("", 24, Palette.DarkText).Cuttable(),
            megaphoneMessage = Label("", 26, color: Palette.MedalText).Wrapped(2).Cuttable()).Grow(),
        Panel(Things.Megaphone).Sized(72, 72)
    ).Gaps(18, new Padding(20, 8, 20, 8)).On(megaphoneBackground).Named("MegaphoneBanner");

    OpacityGroup Footers()
    {
        megaphone = Button(Plates.Orange, Icons.Bullhorn).Named("MegaphoneBtn").With(megaphoneBadge = Badge())
            .Hinted(T("MEGAPHONE_MESSAGE.TITLE")).OnClick(OnMegaphoneBtnClicked);
        footerStateUpdater = new(
            bubbleMessaging.InputBar(megaphone),
            new MutedFooter(UpdateState),
            Footer(Icons.Lock, minLevelText = Label("", 24)),
            LinkFirstFooter(),
            Footer(Icons.ChatRemove, Label(T("GLOBAL_CHAT.CLOSED"), 24)),
            InGameFooter());
        return footerStateUpdater.Stack();
    }

    void ShowBanner(ChatMessage line)
    {
        topPhoto.SetArgs(line.PhotoURL, line.DbId, line.DisplayBadge);
        (topName.Text, megaphoneMessage.Text) = (line.Name, line.Message);
        // Switched off and on, so that the banner appears anew for each line.
        banner.Object.SetActive(false);
        banner.Object.SetActive(true);
    }

    void HideBanner()
    {
        if (banner.Object.ActiveSelf) banner.Object.Get<OpacityGroup>()!.FadeTo(0, 0.2).OnComplete(() => banner.Object.SetActive(false));
    }
}
