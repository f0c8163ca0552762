/*
 * Decides whether the player sees the emoji of a category or a note in their place. State weighs
 * the room's status first, then the player's setting, the locks, an empty list and at last the
 * rental. UpdateState shows the result, and runs again after a purchase, a change of user
 * variables or the end of the rental.
 */
using Tarvo.Game.Chat;
using Tarvo.Game.Store;
using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Tables.Chat.Screens;

/// <summary>The pictures of one category. Unless the server gives them away, they are rented for premium currency.</summary>
public sealed partial class PublicChatEmojiTabItem(CHAT_TABS category) : PublicChatTab(USER_APP_SETTINGS.showEmoji)
{
    const double NoticeSeconds = 3;

    EmojiViewModel[] emojiData = [];
    Routine? expiry, noticeRoutine;

    /// <summary>
    /// Anything but EMOJI and GIF counts as stickers. The value also forms the key of the exchange
    /// note.
    /// </summary>
    PRODUCT_TYPES Product => category switch
    {
        CHAT_TABS.EMOJI => PRODUCT_TYPES.EMOJI_STANDARD,
        CHAT_TABS.GIF => PRODUCT_TYPES.EMOJI_GIF,
        _ => PRODUCT_TYPES.EMOJI_STICKERS,
    };

    /// <summary>None for a status of the room that this client doesn't know.</summary>
    EMOJI_STATES? State => Room.EmojiIsActive switch
    {
        EMOJI_STATES.CLOSED_BY_SERVER or EMOJI_STATES.CLOSED_FOR_THIS_GAME => Room.EmojiIsActive,
        not EMOJI_STATES.ACTIVE => null,
        _ when !UserAppSettings.Emoji => EMOJI_STATES.NEED_ACTIVATE,
        _ when IsLockedForMatching => EMOJI_STATES.LOCKED_FOR_CHEAT_KILLER,
        _ when IsLockedForCheat => EMOJI_STATES.LOCKED_FOR_CHEAT,
        _ when emojiData.Length == 0 => EMOJI_STATES.NO_ITEM,
        _ => Account.CanUseProduct(Product) ? EMOJI_STATES.ACTIVE : EMOJI_STATES.NEED_TO_EXCHANGE,
    };

    protected override void OnShow()
    {
        Listen(StoreChannels.OnProductExchange, UpdateState);
        Listen(ServerChannels.OnUserVariablesUpdate, UpdateState);
        Listen(PublicChatController.OnSendMessageFailed, OnSendMessageFailed);
        // State reads the length of this list, so an empty category gives NO_ITEM before the
        // rental is even looked at.
        emojiData = Array.FindAll(OnlineSettings.Emojis, emoji => emoji.Category == (int)category && emoji.SubCategory == 1);
        grid.Show(emojiData, (item, emoji) => item.EmojiData = emoji, restart: true);
        autoMessageField.Object.SetActive(false);
        base.OnShow();
    }

    protected override void UpdateState()
    {
        // Stopped before the early return, so no old wait outlives its state. An unknown status
        // leaves the last part on screen.
        StopRoutine(expiry);
        if (State is not { } state) return;
        uiUpdater.SetState(state);
        // The time left is in milliseconds: 90500 gives a wait of 90.5 seconds. Without time left,
        // as with free emoji, no wait starts.
        if (state == EMOJI_STATES.ACTIVE && Account.GetProductRemainingTime(Product) is > 0 and var left)
            expiry = this.StartAfter(Wait.RealSeconds(left / 1000.0), UpdateState);
    }

    void OnSendMessageFailed(string key)
    {
        autoMessageText.Words = T(key);
        autoMessageField.Object.SetActive(true);
        // A second refusal after 2 seconds starts the 3 seconds anew, so the strip hides at second
        // 5, not 3.
        StopRoutine(noticeRoutine);
        noticeRoutine = this.StartAfter(Wait.RealSeconds(NoticeSeconds), () => autoMessageField.Object.SetActive(false));
    }

    void OnExchangeBtnClicked()
    {
        exchangePopover.SetPopover(new(Product, STORE_PATHS.PUBLIC_CHAT_EMOJI_FEATURE));
        exchangePopover.Show();
    }
}
