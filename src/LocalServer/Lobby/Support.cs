namespace Tarvo.LocalServer.Lobby;

/// <summary>The contact form. A ticket is stored for the operator, and answered once in the player's support inbox.</summary>
sealed class Support : Feature
{
    const int LongestMail = 254, LongestMessage = 2000, MostTickets = 30;
    const double AnswerSeconds = 5, PriorityAnswerSeconds = 1;

    /// <summary>Keeps the ids of answers apart from those of announcements.</summary>
    const int FirstId = 1_000_000;

    public sealed class Tickets
    {
        public List<Ticket> All { get; set; } = [];
    }

    /// <param name="AnswerDate">Epoch milliseconds.</param>
    public sealed record Ticket(int Id, int Subject, string Mail, string Message, long AnswerDate)
    {
        public bool IsAnswerRead { get; set; }

        /// <summary>The player had paid for priority support.</summary>
        public bool HasPriority { get; init; }
    }

    public Support()
    {
        On(SET_CONTACT_TYPES, (player, _) => SendContactTypes(player));
        On(USER_FEEDBACK, Receive);
    }

    /// <summary>As news items.</summary>
    public IEnumerable<SFSObject> Answers(Player player) =>
        player.State<Tickets>().All.Where(IsAnswered).Select(ticket => Answer(player, ticket));

    public void MarkRead(Player player, Func<int, bool> isRead)
    {
        foreach (var ticket in player.State<Tickets>().All) ticket.IsAnswerRead |= IsAnswered(ticket) && isRead(ticket.Id);
    }

    /// <summary>For the operator: those with priority first, and then the oldest.</summary>
    public IEnumerable<string> Letters() =>
        from player in Server.Players.All
        from ticket in player.State<Tickets>().All
        orderby ticket.HasPriority descending, ticket.AnswerDate
        let subject = HelpTexts.Of("english").Subject(ticket.Subject)?.Name
        select $"{player.Id} ({ticket.Mail}) on {subject}{(ticket.HasPriority ? ", with priority" : "")}: {ticket.Message}";

    public static string MailOf(Player player) => player.State<Tickets>().All.LastOrDefault()?.Mail ?? "";

    static void SendContactTypes(Player player)
    {
        var topics = HelpTexts.Of(player.Language).Topics;
        player.Send(SET_CONTACT_TYPES, new SFSObject()
            .PutArray("types", topics.Select(topic => Entry(topic.Id, topic.Name)).ToSFSArray())
            .PutArray("subjects", topics.SelectMany(topic =>
                topic.Subjects.Select(subject => Entry(subject.Id, subject.Name).PutInt("type", topic.Id))).ToSFSArray()));

        static SFSObject Entry(int id, string name) => new SFSObject().PutInt("id", id).PutInt("order", id).PutText("name", name);
    }

    void Receive(Player player, SFSObject o)
    {
        var subject = o.Int("subjectInt");
        if (o.Words("mail", LongestMail) is not { } mail || o.Words("message", LongestMessage) is not { } message
            || HelpTexts.Of(player.Language).Subject(subject) == null) return;
        var hasPriority = Server.Get<Shop>().CanUse(player, PRODUCT_TYPES.PRIORITY_SUPPORT);
        var wait = hasPriority ? PriorityAnswerSeconds : AnswerSeconds;
        var answerDate = Clock.EpochMs + (long)(wait * 1000);
        var ticket = new Ticket(FirstId + Server.NewNumber(), subject, mail, message, answerDate) { HasPriority = hasPriority };
        var tickets = player.State<Tickets>().All;
        tickets.Add(ticket);
        if (tickets.Count > MostTickets) tickets.RemoveAt(0);
        Clock.After(wait, () => player.Send(ADD_NEWS_FEED, Answer(player, ticket)));
    }

    bool IsAnswered(Ticket ticket) => Clock.Until(ticket.AnswerDate, TimeSpan.FromSeconds(AnswerSeconds)) == 0;

    static SFSObject Answer(Player player, Ticket ticket)
    {
        var texts = HelpTexts.Of(player.Language);
        var subject = texts.Subject(ticket.Subject)!;
        return new SFSObject()
            .PutInt("id", ticket.Id)
            .PutLong("date", ticket.AnswerDate)
            .PutText("subject", subject.Name)
            .PutText("message", $"{subject.Answer} {texts.Receipt}")
            .PutBool("didRead", ticket.IsAnswerRead)
            .PutInt("reasonType", (int)REASON.SUPPORT)
            .PutInt("place", (int)PLACE.SUPPORT);
    }
}
