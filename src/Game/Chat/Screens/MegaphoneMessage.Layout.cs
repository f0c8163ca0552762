using Tarvo.Game.Chat.Bubbles;
using Tarvo.Game.Store.Exchange;
using Tarvo.Game.Tutorials;

namespace Tarvo.Game.Chat.Screens;

partial class MegaphoneMessage
{
    static readonly VectorSprite ring = new((painter, size) => painter.Ring(size / 2, size.X / 2, Color.White, 7));

    readonly ExchangePopover exchangePopover = new();
    TextInput inputField = null!;
    Label totalMegaphone = null!, remainingCharacters = null!;
    Image remainingImage = null!;
    Button send = null!;

    protected override Part[] Build()
    {
        inputField = Input(T("MEGAPHONE_MESSAGE.WRITE")).Grow();
        inputField.Limit = MESSAGE_LIMIT;
        inputField.Filter = BaseOfBubbleMessaging.OnlyReadable;
        inputField.Changed += OnValueChange;
        inputField.Submitted += _ => SendMessageBtnClicked();
        var writing = Row(inputField, Counter()).Gaps(20);
        send = inputField.Sender = Button(Plates.Orange, Icons.Send, T("MEGAPHONE_MESSAGE.SEND")).Sized(300).OnClick(SendMessageBtnClicked);
        var stock = Row(Panel(Things.Megaphone).Sized(80, 80), totalMegaphone = Title("", 38, Palette.Gold)).Gaps(14);
        Object.Add(new SequenceHighlightStack(writing, stock));
        return
        [
            .. Dialog(T("MEGAPHONE_MESSAGE.TITLE"), 900,
                Label(T("MEGAPHONE_MESSAGE.LIMIT", MESSAGE_LIMIT), 26, color: Palette.SecondText).Wrapped(),
                writing,
                Row(stock, Space(), send)),
            exchangePopover.Fill(),
        ];
    }

    OpacityGroup Counter()
    {
        var track = Panel(ring).Fill();
        remainingImage = Panel(ring).Fill();
        (track.Tint, remainingImage.Tint, remainingImage.FillFrom) = (Palette.Glass, Palette.Gold, FillFrom.Clockwise);
        return Group(track, remainingImage, remainingCharacters = Title("", 26, align: TextAlign.Center).Fill()).Sized(70, 70);
    }
}
