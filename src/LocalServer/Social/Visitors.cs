namespace Tarvo.LocalServer.Social;

/// <summary>Who has looked at a player's profile.</summary>
sealed class Visitors : Feature
{
    const int PageSize = 5, MostRemembered = 100;

    /// <summary>Looking again within this time belongs to the same visit.</summary>
    static readonly TimeSpan visitTime = TimeSpan.FromMinutes(1);

    sealed class Guestbook
    {
        /// <summary>The latest first, one for each visitor.</summary>
        public List<Visit> Visits { get; set; } = [];
    }

    sealed record Visit(int Id, int VisitorId, long Date, int Count, long Seen);

    public Visitors()
    {
        On(GET_USER_PROFILE_VIEWERS, (player, o) =>
        {
            if (MaySee(player)) Tell(player, o.Int("page"));
        });
        On(SEEN_WHO_VIEWS, (player, _) => Change(player, visits =>
            visits.Select(visit => visit.Seen == 0 ? visit with { Seen = Clock.EpochMs } : visit)));
        On(CLEAR_WHO_VIEWS, (player, o) =>
        {
            var ids = o.Ints("ids") ?? [];
            Change(player, visits => visits.Where(visit => !ids.Contains(visit.VisitorId)));
        });
    }

    protected internal override void AddNotifications(Player player, SFSObject notifications) => notifications
        .PutLongs("profileViewedDbIds",
            [.. VisitsTo(player).Where(visit => visit.Seen == 0 && MaySee(player)).Select(visit => (long)visit.VisitorId)]);

    public void Add(Player player, Player visitor)
    {
        if (player == visitor || player.IsComputer || Server.Get<Blocks>().IsBlocked(player, visitor)) return;
        var earlier = player.State<Guestbook>().Visits.Find(visit => visit.VisitorId == visitor.Id);
        if (earlier != null && Clock.Until(earlier.Date + visitTime.Ms(), visitTime) > 0) return;
        var visit = new Visit(earlier?.Id ?? Server.NewNumber(), visitor.Id, Clock.EpochMs, (earlier?.Count ?? 0) + 1, Seen: 0);
        Change(player, visits => visits.Where(old => old.VisitorId != visitor.Id).Prepend(visit).Take(MostRemembered));
        if (!MaySee(player)) return;
        // Older clients add the one view to what they know, which is nothing for a visitor far down the list.
        player.Send(ADD_NOTIFICATION, Write(visit with { Count = 1 }).PutInt("totalCount", visit.Count));
    }

    /// <summary>Whether the player may open the list of visitors. Others aren't told of visits: they couldn't mark them as seen.</summary>
    bool MaySee(Player player) => Server.Get<Shop>().CanUse(player, PRODUCT_TYPES.WHO_VIEW);

    /// <summary>Without those of visitors whose account is deleted.</summary>
    List<Visit> VisitsTo(Player player)
    {
        var visits = player.State<Guestbook>().Visits;
        visits.RemoveAll(visit => Server.Players.Find(visit.VisitorId) == null);
        return visits;
    }

    static void Change(Player player, Func<List<Visit>, IEnumerable<Visit>> change)
    {
        var book = player.State<Guestbook>();
        book.Visits = [.. change(book.Visits)];
    }

    /// <param name="page">From 1 on.</param>
    void Tell(Player player, int page)
    {
        var rest = VisitsTo(player).Skip(PageSize * (Math.Clamp(page, 1, MostRemembered) - 1)).ToList();
        player.Send(GET_USER_PROFILE_VIEWERS, new SFSObject()
            .PutBool("isNextPageAvailable", rest.Count > PageSize)
            .PutArray("profileViewedList", rest.Take(PageSize).Select(Write).ToSFSArray()));
        if (page == 1) Server.Get<Missions>().Report(player, MissionType.CheckWhoView);
    }

    SFSObject Write(Visit visit)
    {
        var visitor = Server.Players.Find(visit.VisitorId)!;
        return new SFSObject()
            .PutInt("type", (int)NOTIFICATION_TYPES.PROFILE_VIEW)
            .PutInt("id", visit.Id)
            .PutLong("seenDate", visit.Seen)
            .PutInt("viewerDbId", visit.VisitorId)
            .PutText("viewerName", visitor.Profile.Name)
            .PutText("viewerImage", visitor.Profile.Photo)
            .PutInt("b", Badges.Of(visitor))
            .PutLong("viewDate", visit.Date)
            .PutInt("senderCount", visit.Count);
    }
}
