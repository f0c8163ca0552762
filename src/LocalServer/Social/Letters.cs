namespace Tarvo.LocalServer.Social;

/// <summary>What friends write to each other.</summary>
sealed class Letters : Feature
{
    const int PageSize = 30, MostKept = 200, LongestText = 500;

    sealed class Mailbox
    {
        public HashSet<int> Unread { get; set; } = [];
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
        On(SEND_BUDDY_MESSAGE, (player, o) => Send(player, Server.Players.Find(o.Int("receiver")), o.Words("message", LongestText) ?? ""));
        On(GET_BUDDY_MESSAGES, (player, o) => Tell(player, Server.Players.Find(o.Int("userDbId")), o.Int("beginMessageId")));
        On(READ_BUDDY_MESSAGES, (player, o) => player.State<Mailbox>().Unread.Remove(o.Int("dbId")));
        On(SEND_PUSH_NOTIFICATION, (_, _) => { }); // nobody has a phone here
    }

    /// <summary>Raised when a player who can't read has got a letter.</summary>
    public event Action<Player, Player, string>? ComputerGot;

    protected internal override void AddNotifications(Player player, SFSObject notifications) =>
        notifications.PutLongs("chatData", [.. player.State<Mailbox>().Unread.Select(id => (long)id)]);

    public void Send(Player sender, Player? receiver, string text)
    {
        if (receiver == null || text == "" || !Server.Get<Buddies>().Of(sender).Contains(receiver)) return;
        var letter = new Letter(Server.NewNumber(), sender.Id, text, Clock.EpochMs);
        Keep(sender, receiver, letter);
        if (Server.Get<Blocks>().IsBlocked(receiver, sender)) return; // and never learns it
        Keep(receiver, sender, letter);
        receiver.State<Mailbox>().Unread.Add(sender.Id);
        receiver.Send(SEND_BUDDY_MESSAGE, Write(letter, receiver.Id));
        Server.Get<Missions>().Report(sender, MissionType.SendBuddyMessage);
        if (receiver.IsComputer) ComputerGot?.Invoke(receiver, sender, text);
    }

    static void Keep(Player owner, Player other, Letter letter)
    {
        var talk = owner.State<Talk>(other.Id);
        talk.Letters = [letter, .. talk.Letters.Take(MostKept - 1)];
    }

    /// <param name="before">Only older letters than this one; 0 for the newest.</param>
    static void Tell(Player player, Player? other, int before)
    {
        if (other == null) return;
        player.Send(SET_BUDDY_MESSAGES, new SFSObject()
            .PutInt("userDbId", other.Id)
            .PutArray("messages", player.State<Talk>(other.Id).Letters
                .Where(letter => before == 0 || letter.Id < before).Take(PageSize)
                .Select(letter => Write(letter, letter.SenderId == player.Id ? other.Id : player.Id)).ToSFSArray()));
    }

    static SFSObject Write(Letter letter, int receiver) => new SFSObject()
        .PutInt("sender", letter.SenderId)
        .PutInt("receiver", receiver)
        .PutInt("id", letter.Id)
        .PutText("message", letter.Text)
        .PutLong("messageDate", letter.Date);
}
