using Tarvo.Game.Store;

namespace Tarvo.Game.Chat.Screens;

/// <summary>Writes a line that stands over everybody's chat for a moment. Its argument is the text to begin with.</summary>
[Menu(Menus.MegaphoneMessage)]
public sealed partial class MegaphoneMessage : BaseOfMenu
{
    const int MESSAGE_LIMIT = 50;

    protected internal override Button MainButton => send;

    static ProductExchangeViewModel MegaphoneExchange =>
        OnlineSettings.GetExchangeFeature(PRODUCT_TYPES.MEGAPHONE, EXCHANGE_PLACES.GLOBAL_CHAT);

    protected override void OnAfterShow(object? param)
    {
        Begin(param as string ?? "");
        this.ListenToVariables(ShowStock, UserVariableNames.MEGAPHONE);
        ShowStock();
    }

    // The chat may have been opened over this window, and its megaphone button leads back here.
    protected override void OnShowAgain(object? param) => Begin(param as string ?? "");

    void Begin(string text)
    {
        inputField.Text = text.Shortened(MESSAGE_LIMIT, mark: "");
        inputField.Focus();
        OnValueChange(inputField.Text);
    }

    void ShowStock() => totalMegaphone.Text = $"X{Account.Megaphone}";

    void OnValueChange(string text)
    {
        var remaining = MESSAGE_LIMIT - text.Length;
        (remainingCharacters.Text, remainingImage.Fill) = ($"{remaining}", (float)remaining / MESSAGE_LIMIT);
    }

    void SendMessageBtnClicked()
    {
        var exchange = MegaphoneExchange;
        if (!ConnectionManager.IsConnectedLobby) InGameNotification.Tell("NOT_CONNECTED");
        // The player was muted in the meantime. The chat below says for how long.
        else if (GameManager.GlobalChatController.State != CHAT_STATE.AVAILABLE) ReturnPreviousMenu();
        else if (!exchange.IsValid) InGameNotification.Tell("PRODUCT_EXCHANGE.RESPONSE.FAIL");
        else if (exchange.IsFree) Send(price: null);
        else if (Account.Megaphone > 0) Send(new(PRODUCT_TYPES.MEGAPHONE, 1));
        else
        {
            inputField.Unfocus();
            exchangePopover.SetPopover(new(exchange, STORE_PATHS.GLOBAL_CHAT));
            exchangePopover.Show();
        }
    }

    void Send(ProductItem? price)
    {
        var text = StringUtils.RemoveWhiteSpaces(inputField.Text);
        if (text == "") return;
        new GlobalChatMessageRequest(text, isMegaphoneMessage: true) { Price = price }.Send();
        InGameNotification.AddWithLocalizationUnique("MEGAPHONE_MESSAGE.SENT_INFO", showTime: 1, NotificationIconType.Regular);
        ReturnPreviousMenu();
    }
}
