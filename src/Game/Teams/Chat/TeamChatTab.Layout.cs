using Tarvo.Game.Chat.Bubbles;
using static Tarvo.Game.Chat.Bubbles.BaseOfBubbleMessaging;

namespace Tarvo.Game.Teams.Chat;

partial class TeamChatTab
{
    readonly Label levelBarrierText = Label("", 24), askChipCaption = Title(T("TEAM.CHAT.ASK_CHIPS"), 22).Over(SharpShadow);
    readonly TimedEventItem askChipRemainingTimer = Countdown(Title("", 22).Over(SharpShadow), LongTimes.Days);
    TeamBubbleMessaging bubbleMessaging = null!;
    StatusView status = null!;
    UIUpdaterByState footerUpdater = null!;
    Button askChipButton = null!;
    AnswerWait asking = null!;

    protected override Part[] Build()
    {
        bubbleMessaging = new(Help) { MessageSender = this, AddOwnMessages = false, ShowName = true, UseProfileWithPhoto = true };
        var join = WideButton(Plates.Green, Icons.ShieldSearch, T("TEAM.FIND_TEAM")).OnClick(Screens.TeamMenu.OpenTeamMenu);
        status = WithStatus(
            Column(bubbleMessaging.Grow(), Footers().Sized(height: FooterHeight)).Gaps(16),
            EmptyNote(Things.Friends, T("TEAM.CHAT.NO_TEAM"), join));
        status.Retried += UpdateState;
        return [status.Fill()];
    }

    OpacityGroup Footers()
    {
        var face = Row(Panel(Treasures.Chip).Sized(36, 36), askChipCaption, askChipRemainingTimer).Gaps(8).Centered().Fill(8, 0, 8);
        askChipButton = Button(Plates.Orange, "AskChips", face).Sized(200, FooterHeight).OnClick(OnAskChipButtonClicked);
        askChipRemainingTimer.OnTimeOver += UpdateAskButton;
        asking = Object.Add(new AnswerWait(_ => UpdateAskButton()));
        footerUpdater = new(
            bubbleMessaging.InputBar(askChipButton),
            new MutedFooter(UpdateFooterState),
            Footer(Icons.Lock, levelBarrierText),
            LinkFirstFooter(),
            Footer(Icons.ChatRemove, Label(T("TEAM.DISABLED.MESSAGE"), 24)),
            InGameFooter());
        return footerUpdater.Stack();
    }
}
