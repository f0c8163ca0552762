using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Chat.Screens;

/// <summary>What was said at the table, and the field to say more.</summary>
public sealed partial class PublicChatMessagingTabItem() : PublicChatTab(USER_APP_SETTINGS.showChat)
{
    public enum FOOTER_STATES
    {
        SEND, MUTED, LOCKED_FOR_CHEAT, CLOSE_TEMP, CLOSE_THIS_GAME, NEED_ACTIVATE, LINK_ACCOUNT, LOCKED_FOR_CHEAT_KILLER,
        ALLOW_ACTIVATE_CHAT,
    }

    const int MaxTextSize = 60000;

    readonly Queue<(RowLayout Row, int Length)> lines = [];
    int textSize;

    /// <summary>Whether the newest line was in sight before the window changed.</summary>
    bool isAtEnd;

    /// <summary>The room for which the words in the field were begun.</summary>
    int? draftRoom;

    static FOOTER_STATES FooterState => Room.ChatStates switch
    {
        _ when GameManager.MustLinkToChat => FOOTER_STATES.LINK_ACCOUNT,
        CHAT_STATES.CLOSED_BY_SERVER => FOOTER_STATES.CLOSE_TEMP,
        CHAT_STATES.CLOSED_FOR_THIS_GAME => FOOTER_STATES.CLOSE_THIS_GAME,
        _ when IsLockedForMatching => FOOTER_STATES.LOCKED_FOR_CHEAT_KILLER,
        _ when IsLockedForCheat => FOOTER_STATES.LOCKED_FOR_CHEAT,
        _ when UserAppSettings.Chat => Account.IsMuted ? FOOTER_STATES.MUTED : FOOTER_STATES.SEND,
        _ => IsHorseRace ? FOOTER_STATES.ALLOW_ACTIVATE_CHAT : FOOTER_STATES.NEED_ACTIVATE,
    };

    protected override void OnShow()
    {
        Listen(PublicChatController.OnPublicMessageHandle, OnPublicMessageHandle);
        this.ListenToVariables(UpdateState, UserVariableNames.MUTED, UserVariableNames.LINKED_ACCOUNTS);
        var room = ConnectionManager.LastJoinedRoom?.Id;
        if (room != draftRoom) (draftRoom, messageInputField.Text) = (room, "");
        while (lines.Count > 0) RemoveOldest();
        foreach (var line in GameManager.PublicChatController?.TextMessages ?? []) Add(line);
        ShowEnd();
        base.OnShow();
        this.StartAfter(Wait.EndOfFrame, FocusInput);
    }

    /// <summary>A window that gets lower must not push the newest line out of sight.</summary>
    protected override void OnRectChanged()
    {
        if (Object.ActiveInHierarchy && isAtEnd) this.StartAfter(Wait.EndOfFrame, ScrollToEnd);
    }

    protected override void UpdateState() => footerUpdater.SetState(FooterState);

    static string NameColor(PublicChatViewModel line)
    {
        var seat = GameManager.CurrentGame?.GetPlayerByPlayerId(line.SenderPlayerId)?.Color ?? PlayerColor.OfSeat(line.SenderPlayerId - 1);
        return (line.IsSpectator ? Palette.SecondText : seat == PlayerColor.EmptySeatColor ? Palette.SoftBlue : seat.Color).ToHex();
    }

    /// <summary>A new line doesn't move a player who has scrolled up to read, unless the line is their own.</summary>
    void OnPublicMessageHandle(PublicChatViewModel line)
    {
        var isFollowed = scrollRect.ShowsEnd || line.SenderDbId == Account.DbId;
        Add(line);
        if (isFollowed) ShowEnd();
    }

    void Add(PublicChatViewModel line)
    {
        if (line.SourceType != CHAT_SOURCE_TYPE.IN_GAME_INFO && line.SenderPlayerId == 0) return;
        var row = Line(line);
        row.Object.SetParent(log.Object);
        lines.Enqueue((row, line.Message.Length));
        textSize += line.Message.Length;
        while (textSize > MaxTextSize) RemoveOldest();
    }

    void RemoveOldest()
    {
        var (row, length) = lines.Dequeue();
        row.Object.Destroy();
        textSize -= length;
    }

    void ShowEnd()
    {
        emptyNote.Object.SetActive(lines.Count == 0);
        this.StartAfter(Wait.EndOfFrame, ScrollToEnd);
    }

    void ScrollToEnd()
    {
        Engine.Stage.Settle();
        scrollRect.NormalizedPosition = Vector2.Zero;
    }

    void FocusInput()
    {
        if (FooterState == FOOTER_STATES.SEND) messageInputField.Focus();
    }

    void OnSendBtnClicked()
    {
        var text = messageInputField.Text.Trim();
        if (text != "" && GameManager.PublicChatController?.SendPublicMessage(new PublicChatRequest(text), checkMuted: true) == true)
            messageInputField.Text = "";
        messageInputField.Focus();
    }
}
