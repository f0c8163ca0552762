/*
 * Lays out the tab as a well that holds either the emoji grid or one note telling why it can't be
 * used, with a notice strip and the exchange popover over it. UpdateState picks the visible part
 * through uiUpdater.
 */
using Tarvo.Game.Store.Exchange;
using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables.Chat.Screens;

partial class PublicChatEmojiTabItem
{
    static readonly VectorSprite noticeGround = Plates.Flat(Palette.Alert, 18);

    UIUpdaterByState uiUpdater = null!;
    InfinityScrollView<EmojiListItem> grid = null!;
    RowLayout autoMessageField = null!;
    Label autoMessageText = null!;
    ExchangePopover exchangePopover = null!;

    protected override Part[] Build()
    {
        var (columns, cell) = category == CHAT_TABS.EMOJI ? (6, 100) : (4, 138);
        // The parts carry no state of their own, so their order has to agree with EMOJI_STATES:
        // the grid stands for ACTIVE, the last note for a lock during matching. Moving one without
        // the other shows the wrong note.
        uiUpdater = new(
            grid = ScrollList(() => new EmojiListItem(), cell, columns: columns).Fill(),
            EmptyNote(Things.Lock, T("TABLE_CHAT.EMOJI_CLOSED")),
            EmptyNote(Things.Lock, T("TABLE_CHAT.EMOJI_CLOSED_THIS_GAME")),
            EmptyNote(Things.Speech, T("TABLE_CHAT.EMOJI_OFF"), ActivateButton()),
            EmptyNote(Things.Key, T($"NEED_EXCHANGE_{Product}"),
                Button(Plates.Green, T("PRODUCT_EXCHANGE.TITLE"), 26).OnClick(OnExchangeBtnClicked)),
            EmptyNote(Things.Lock, T("TABLE_CHAT.LOCKED_FOR_CHEAT")),
            EmptyNote(Things.Speech, T("TABLE_CHAT.NO_ITEM")),
            EmptyNote(Things.Lock, T("TABLE_CHAT.LOCKED_FOR_MATCHING")));
        return
        [
            Panel(Plates.Well, uiUpdater.Stack().Fill(16, 16, 16, 10)).Fill(),
            autoMessageField = Row(autoMessageText = Label("", 24)).Gaps(0, new Padding(24, 12, 24, 12)).On(noticeGround)
                .AtFoot(0, 44).Arrives(0).Hidden(),
            exchangePopover = new ExchangePopover(),
        ];
    }
}
