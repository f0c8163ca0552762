using Tarvo.Game.Chat.Bubbles;
using Tarvo.Game.Social;
using Tarvo.Game.Tutorials.Guides;

namespace Tarvo.Game.Chat.Screens;

/// <summary>The room in which everybody talks. The player is in it while the tab is shown.</summary>
public sealed partial class GlobalChatTab : UITabItem, IBubbleMessaging
{
    /// <summary>The text that the player began here and then took over into the megaphone's window.</summary>
    string draft = "";

    static GlobalChatController ChatController => GameManager.GlobalChatController;
    static BaseGlobalChatSettingsViewModel ChatConfig => OnlineSettings.GlobalChatSettingsViewModel;

    public void SendMessage(string message, int messageCount) => new GlobalChatMessageRequest(message, isMegaphoneMessage: false).Send();

    protected override void OnShow()
    {
        minLevelText.Words = T("GLOBAL_CHAT.MIN_LEVEL", ChatConfig.MinLevel);
        bubbleMessaging.SetSendMessageInterval(ChatConfig.SendInterval);
        status.ShowLoading();
        banner.Object.SetActive(false);
        var controller = ChatController;
        // The list has to be shown before the controller hands it the lines.
        ListenFirst(ChatChannels.OnInformerResponse, OnInformerResponse);
        Listen<Action<IReadOnlyList<ChatMessage>>>(
            h => controller.OnMessageReceived += h, h => controller.OnMessageReceived -= h, OnMessageReceived);
        Listen<Action<ChatMessage?>>(
            h => controller.OnMegaphoneMessageChanged += h, h => controller.OnMegaphoneMessageChanged -= h, OnMegaphoneMessageChanged);
        Listen(SocialChannels.OnBlockUnblockUser,
            () => bubbleMessaging.ShowOnly(row => KnownPlayers.BlockStatusOf(row.DbId) == BLOCK_STATUS.UNBLOCK));
        this.ListenToVariables(UpdateState,
            UserVariableNames.MUTED, UserVariableNames.LINKED_ACCOUNTS, UserVariableNames.LEVEL, UserVariableNames.MEGAPHONE);
        Listen(ServerChannels.OnRoomVariablesUpdate, UpdateState);
        Listen(ChatChannels.OnGlobalMessageSend, () => draft = "");
        Listen(MenuManager.OnMenuChangeEvent, OnMenuChange);
        controller.Connect();
        UpdateState();
    }

    protected override void OnHide()
    {
        TakeBackDraft();
        ChatController.Disconnect();
    }

    static void Reconnect()
    {
        ChatController.Disconnect();
        ChatController.Connect();
    }

    void OnInformerResponse(BaseOfInformerResponse batch)
    {
        if (batch.Channel != InformerChannels.GLOBAL_CHAT) return;
        // Later lines come while the player is writing.
        var isBeginning = status.State == StatusView.States.Loading;
        status.ShowContent();
        if (isBeginning && Object.InChildren<TextInput>() is { } input) new GlobalChatFeatureTutorial(input, megaphone).Offer();
    }

    void OnMessageReceived(IReadOnlyList<ChatMessage> lines)
    {
        // A player who comes back before the first visit was answered gets the room's last lines twice.
        var shown = bubbleMessaging.Items.OfType<MessageItem>().Select(row => (row.MessageId, row.MessageDate)).ToHashSet();
        foreach (var line in lines)
        {
            var date = line.DateTimeMs > 0 ? DateUtils.MillisecondToUtcTime(line.DateTimeMs) : GameManager.UtcNow;
            if (line.HasId && shown.Contains((line.MessageId, date))) continue;
            bubbleMessaging.AddItem(new(line.DbId, line.Name, line.PhotoURL, date, line.Message)
            {
                MessageId = line.MessageId,
                CanMerge = false,
                Background = line.IsMegaphoneMessage ? megaphoneBackground : null,
                Pointer = line.IsMegaphoneMessage ? megaphoneTail : null,
                BadgeUrl = line.DisplayBadge,
                ChatBadgeUrl = line.DbId == Account.DbId ? line.MyChatBadge : line.OtherChatBadge,
            });
        }
        bubbleMessaging.SetInitialized();
    }

    void OnMegaphoneMessageChanged(ChatMessage? line)
    {
        if (line == null) HideBanner();
        else ShowBanner(line);
    }

    void UpdateState()
    {
        megaphoneBadge.Count = Account.Megaphone;
        footerStateUpdater.SetState(ChatController.State);
    }

    void OnMegaphoneBtnClicked()
    {
        draft = bubbleMessaging.GetInputText;
        MenuManager.NavigateTo(Menus.MegaphoneMessage, draft);
        bubbleMessaging.ClearInput();
    }

    void OnMenuChange(MenuChangeArgs change)
    {
        if (change is { PreviousMenu: Menus.MegaphoneMessage, CurrentMenu: Menus.GlobalChat }) TakeBackDraft();
    }

    /// <summary>A player who closes the megaphone unused goes on writing here, also after a lost connection has closed both.</summary>
    void TakeBackDraft()
    {
        if (draft != "") bubbleMessaging.SetInput(draft);
        draft = "";
    }
}
