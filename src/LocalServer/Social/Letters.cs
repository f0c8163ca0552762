namespace Tarvo.LocalServer.Social;

/// <summary>What friends write to each other.</summary>
sealed class Letters : Feature
{
    const int PageSize = 100, MostKept = 200, LongestText = 500;

    sealed class Mailbox
    {
        public HashSet<int> Unread { get; set; } = [];

        /// <summary>When the last letter was written, by the other player's id.</summary>
        public Dictionary<int, long> LastDates { get; set; } = [];
    }

    /// <summary>The letters from and to one other player.</summary>
    sealed class Talk
    {
        /// <summary>The newest first.</summary>
        public List<Letter> Letters { get; set; } = [];
    }

    sealed record Letter(int Id, int SenderId, string Text, long Date);

    public Letters()
    {
        On(SEND_BUDDY_MESSAGE, (player, o) => Send(player, o.Int("receiver"), o.Words("message", LongestText) ?? ""));
        On(GET_BUDDY_MESSAGES, (player, o) => Tell(player, o.Int("userDbId"), o.Int("beginMessageId")));
        On(READ_BUDDY_MESSAGES, (player, o) => player.State<Mailbox>().Unread.Remove(o.Int("dbId")));
    }

    /// <summary>Raised when a player who can't read has got a letter.</summary>
    public event Action<Player, Player, string>? ComputerGot;

    protected internal override void Start() =>
        Server.Get<Buddies>().Parted += (player, former) =>
        {
            var mailbox = player.State<Mailbox>();
            mailbox.Unread.Remove(former.Id);
            mailbox.LastDates.Remove(former.Id);
        };

    protected internal override void AddNotifications(Player player, SFSObject notifications) =>
        notifications.PutLongs("chatData", [.. player.State<Mailbox>().Unread.Select(id => (long)id)])
            .PutArray("talks", player.State<Mailbox>().LastDates
                .Select(talk => new SFSObject().PutInt("i", talk.Key).PutLong("d", talk.Value)).ToSFSArray());

    /// <summary>Whether the player has read all that the friend wrote, and nobody has written today.</summary>
    public bool IsQuiet(Player player, Player friend) => !player.State<Mailbox>().Unread.Contains(friend.Id)
        && !(player.State<Talk>(friend.Id).Letters is [var last, ..] && Clock.DayOf(last.Date) == Clock.Day);

    public void Send(Player sender, Player? receiver, string text)
    {
        if (receiver == null || text == "" || !Server.Get<Buddies>().Of(sender).Contains(receiver)) return;
        var letter = new Letter(Server.NewNumber(), sender.Id, text, Clock.EpochMs);
        Keep(sender, receiver.Id, letter);
        if (Server.Get<Blocks>().IsBlocked(receiver, sender)) return; // and never learns it
        Deliver(receiver, letter);
        Server.Get<Missions>().Report(sender, MissionType.SendBuddyMessage);
        if (receiver.IsComputer) ComputerGot?.Invoke(receiver, sender, text);
    }

    public void SendFromBot(Player receiver, string text) => Deliver(receiver, new(Server.NewNumber(), ChatBot.Id, text, Clock.EpochMs));

    void Send(Player sender, int receiverId, string text)
    {
        if (!sender.MayReachOthers(SEND_BUDDY_MESSAGE)) return;
        if (receiverId != ChatBot.Id)
        {
            var receiver = Server.Players.Find(receiverId);
            if (!Server.Get<GameTables>().ArePlayingTogether(sender, receiver)) Send(sender, receiver, text);
        }
        else if (text != "")
        {
            Keep(sender, ChatBot.Id, new(Server.NewNumber(), sender.Id, text, Clock.EpochMs));
            Server.Get<ChatBot>().Answer(sender, text);
            // A letter to the bot counts too: it may be the only friend on a newcomer's list.
            Server.Get<Missions>().Report(sender, MissionType.SendBuddyMessage);
        }
    }

    static void Deliver(Player receiver, Letter letter)
    {
        Keep(receiver, letter.SenderId, letter);
        receiver.State<Mailbox>().Unread.Add(letter.SenderId);
        receiver.Send(SEND_BUDDY_MESSAGE, Write(letter, receiver.Id));
    }

    static void Keep(Player owner, int otherId, Letter letter)
    {
        var talk = owner.State<Talk>(otherId);
        talk.Letters = [letter, .. talk.Letters.Take(MostKept - 1)];
        owner.State<Mailbox>().LastDates[otherId] = letter.Date;
    }

    /// <param name="before">Only older letters than this one; 0 for the newest.</param>
    void Tell(Player player, int otherId, int before)
    {
        if (otherId != ChatBot.Id && Server.Players.Find(otherId) == null) return;
        if (otherId == ChatBot.Id && player.State<Talk>(otherId).Letters.Count == 0)
            Keep(player, otherId, new(Server.NewNumber(), otherId, ChatBot.Greeting(player), Clock.EpochMs));
        player.Send(SET_BUDDY_MESSAGES, new SFSObject()
            .PutInt("userDbId", otherId)
            .PutArray("messages", player.State<Talk>(otherId).Letters
                .Where(letter => before == 0 || letter.Id < before).Take(PageSize)
                .Select(letter => Write(letter, letter.SenderId == player.Id ? otherId : player.Id)).ToSFSArray()));
    }

    static SFSObject Write(Letter letter, int receiver) => new SFSObject()
        .PutInt("sender", letter.SenderId)
        .PutInt("receiver", receiver)
        .PutInt("id", letter.Id)
        .PutText("message", letter.Text)
        .PutLong("messageDate", letter.Date);
}
