namespace Tarvo.Game.Chat.Bubbles;

/// <summary>
/// A scrolling list of bubbles, and the bar in which the player writes. It knows nothing of the server.
/// It forgets its rows when it is hidden: its host fills it each time it is shown.
/// </summary>
public partial class BaseOfBubbleMessaging(int maxItemCount) : BaseTarvoMonoBehaviour
{
    const int LongestShown = 1000, LongestMerged = 250;

    readonly List<BaseOfMessageItem> items = [], spares = [];
    double sendMessageSecondInterval = 2;
    double? lastSendMessageTime;
    float lastHeight;
    bool isInitialized, hasGrown;

    /// <summary>The row that keeps its place while the player reads further up, and how high it stood, scrolling aside.</summary>
    (BaseOfMessageItem? Row, float Height) anchor;

    /// <summary>Without one nothing is sent.</summary>
    public IBubbleMessaging? MessageSender { get; set; }

    public bool ShowName { get; init; }
    public bool ShowMyPhoto { get; init; }
    public bool ShowDate { get; init; } = true;

    /// <summary>Whether a new bubble makes a sound.</summary>
    public bool PlaySound { get; init; } = true;

    /// <summary>Seconds that may lie between two messages of one sender in the same bubble.</summary>
    public int CombineMessageDateInterval { get; init; } = 120;

    public bool ShowReportBtn { get; init; }
    public bool UseProfileWithPhoto { get; init; }

    /// <summary>Off where the server sends the player's own messages back.</summary>
    public bool AddOwnMessages { get; init; } = true;

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<BaseOfMessageItem> Items => items;

    /// <summary>Whether the player sees the newest message, and isn't reading further up. Sending one leads back there.</summary>
    protected bool IsAtEnd { get; set; } = true;

    public string GetInputText => messageInputField.Text;

    public void SetInput(string text) => messageInputField.Text = text;
    public void ClearInput() => SetInput("");

    public void SetSendMessageInterval(long intervalMS) => sendMessageSecondInterval = intervalMS / 1000.0;

    /// <summary>The history is there: from now on a new bubble makes a sound.</summary>
    public void SetInitialized() => isInitialized = true;

    public void AddItem(BubbleMessage message)
    {
        if (string.IsNullOrEmpty(message.Text)) return;
        if (message.Text.Length > LongestShown) message = message with { Text = message.Text.Shortened(LongestShown) };
        IsAtEnd |= message.IsSenderMe;
        var last = items.LastOrDefault() is MessageItem bubble && bubble.DbId == message.DbId ? bubble : null;
        if (last != null && CanJoin(last, message))
            (last.MessageText, last.MessageDate, hasGrown) = ($"{last.MessageText}\n{message.Text}", message.Date, true);
        else AddBubble(message, isSenderChange: last == null);
        // Earlier lines came with the photo that the sender had then.
        foreach (var row in items.Where(row => row.DbId == message.DbId && row.PhotoUrl != message.Photo))
            row.SetPhotoURL(message.Photo, message.DbId, message.BadgeUrl, opensProfile: UseProfileWithPhoto);
    }

    /// <summary>What comes next is shown from its end.</summary>
    public void ClearItems()
    {
        RemoveItems(_ => true);
        IsAtEnd = true;
    }

    public void RemoveItems(Predicate<BaseOfMessageItem> isUnwanted)
    {
        var unwanted = items.FindAll(isUnwanted);
        foreach (var row in unwanted) row.Object.SetActive(false);
        spares.AddRange(unwanted);
        items.RemoveAll(isUnwanted);
        // While the conversation fades out, its last rows are still in sight.
        emptyNote.Object.SetActive(items.Count == 0 && Object.ActiveInHierarchy);
    }

    /// <summary>Hides all rows but the wanted ones. A later call can show them again.</summary>
    public void ShowOnly(Predicate<BaseOfMessageItem> isWanted)
    {
        // Rows disappear above and below the one that the player reads, which has to keep its place.
        Hold(items.FindLast(row =>
            row.Object.ActiveSelf && isWanted(row) && scrollRect.Rect.Contains(row.Rect.WorldCorners.Middle)));
        foreach (var row in items) row.Object.SetActive(isWanted(row));
        emptyNote.Object.SetActive(!items.Exists(row => row.Object.ActiveSelf));
        hasGrown = true;
    }

    public void SendMessageBtnClicked()
    {
        if (MessageSender == null) return;
        var text = StringUtils.RemoveWhiteSpaces(GetInputText);
        if (text == "") ClearInput();
        else if (!ConnectionManager.IsConnectedLobby) InGameNotification.Tell("NOT_CONNECTED");
        else if (Engine.Time.Real < lastSendMessageTime + sendMessageSecondInterval)
            InGameNotification.Tell("GLOBAL_CHAT.INTERVAL_WARNING", (int)sendMessageSecondInterval);
        else Send(MessageSender, text);
    }

    /// <summary>
    /// A row at the end of the list, to be filled. When the list is full of its kind, it is the oldest of those that are hidden,
    /// or else of all.
    /// </summary>
    protected TRow AddRow<TRow>() where TRow : BaseOfMessageItem, new()
    {
        var same = items.OfType<TRow>().ToList();
        var row = same.Count < maxItemCount ? spares.OfType<TRow>().FirstOrDefault() ?? new TRow()
            : same.Find(old => !old.Object.ActiveSelf) ?? same[0];
        items.Remove(row);
        spares.Remove(row);
        items.Add(row);
        ((Part)row).Object!.SetParent(rows.Object);
        row.Object.MoveLast();
        row.Object.SetActive(true);
        emptyNote.Object.SetActive(false);
        hasGrown = true;
        return row;
    }

    /// <summary>Whoever opens a conversation wants to write. The host decides in this frame whether the player may.</summary>
    protected override void OnEnable()
    {
        emptyNote.Object.SetActive(items.Count == 0);
        this.StartAfter(Wait.EndOfFrame, messageInputField.Focus);
    }

    protected override void OnLateUpdate()
    {
        // A banner that takes some of the room must not push the newest message out of sight.
        if (IsAtEnd && (hasGrown || Rect.Height < lastHeight))
        {
            Engine.Stage.Settle();
            scrollRect.NormalizedPosition = Vector2.Zero;
        }
        else if (hasGrown && anchor.Row is { Object.ActiveSelf: true } row)
        {
            // Whoever reads further up goes on reading, whatever was added below or fell out above.
            Engine.Stage.Settle();
            scrollRect.Content!.Position += new Vector2(0, anchor.Height - HeightOf(row));
        }
        (hasGrown, lastHeight) = (false, Rect.Height);
        Hold(items.FindLast(static row => row.Object.ActiveSelf));
        IsAtEnd = scrollRect.ShowsEnd;
    }

    protected override void OnDisable()
    {
        isInitialized = false;
        ClearItems();
    }

    bool CanJoin(MessageItem bubble, BubbleMessage message) => message.CanMerge
        && (message.Date - bubble.MessageDate).TotalSeconds <= CombineMessageDateInterval
        && bubble.MessageText.Length + message.Text.Length < LongestMerged;

    void Hold(BaseOfMessageItem? row) => anchor = row == null ? default : (row, HeightOf(row));

    float HeightOf(BaseOfMessageItem row) =>
        scrollRect.Rect.ToLocal(row.Rect.WorldCorners.Max).Y - scrollRect.Content!.Position.Y;

    void AddBubble(BubbleMessage message, bool isSenderChange)
    {
        var row = AddRow<MessageItem>();
        var isIntroduced = isSenderChange && !message.IsSenderMe;
        row.Show(message, ShowDate);
        row.SetPhotoURL(message.Photo, message.DbId, message.BadgeUrl, opensProfile: UseProfileWithPhoto);
        row.SetUserName(message.Name, ShowName && isIntroduced);
        row.IsPhotoEnable = isSenderChange && (ShowMyPhoto || !message.IsSenderMe);
        row.IsPhotoAtRight = ShowMyPhoto && message.IsSenderMe;
        row.ShowReportButton = ShowReportBtn && !message.IsSenderMe;
        if (isInitialized && PlaySound) AudioManager.Play(SOUNDS.BUBBLE);
    }

    void Send(IBubbleMessaging sender, string text)
    {
        sender.SendMessage(text, items.Count);
        if (AddOwnMessages) AddItem(new(Account.DbId, Account.Name, Account.ProfilePhoto, GameManager.UtcNow, text));
        lastSendMessageTime = Engine.Time.Real;
        ClearInput();
    }
}
