namespace Tarvo.LocalServer.Lobby;

/// <summary>The announcements that every player finds, what was posted to each of them, and what each version has brought.</summary>
sealed class News : Feature
{
    const int MostPosts = 30;

    /// <summary>Keeps the ids of posts apart from those of the standing announcements.</summary>
    const int FirstPostId = 1_000_000;

    /// <summary>Their ids are stored as read, so they never change.</summary>
    static readonly Post[] standing =
    [
        new() { Id = 1, TextName = "welcome", Bundle = "welcome", Link = "missions", Priority = 5, ShowsAutomatically = true },
        new() { Id = 2, TextName = "teams", Bundle = "teams", Link = "team_feature", Priority = 1 },
        new() { Id = 3, TextName = "knockout", Bundle = "knockout", Reason = REASON.KNOCKOUT, Priority = 2 },
        new() { Id = 4, TextName = "invite", Bundle = "invite", Link = "share_ref", Reason = REASON.REFERRAL },
        new() { Id = 5, TextName = "tip", Reason = REASON.GAME_TIP },
    ];

    /// <summary>Of each player. The posts to all are in the server's own: to write them to every account would hold up the tables.</summary>
    sealed class Known
    {
        public HashSet<int> Read { get; set; } = [];
        public HashSet<int> Clicked { get; set; } = [];
        public List<Post> Posts { get; set; } = [];
    }

    /// <summary>The news that somebody has about others.</summary>
    Survey<Known, List<Post>> named = null!;

    public News()
    {
        On(READ_NEWS_FEED, MarkRead);
        On(NEWS_FEED_ACTION_CLICKED, MarkClicked);
    }

    protected internal override void Start() => named = Server.Storage.Survey<Known, List<Post>>(
        known => known.Posts.FindAll(post => post.About != "") is { Count: > 0 } posts ? posts : null);

    /// <summary>Keeps an item for a player, and sends it at once to one who is here.</summary>
    public void Post(Player player, Post post)
    {
        if (!player.IsComputer) player.Send(ADD_NEWS_FEED, Write(Keep(player.State<Known>().Posts, post), player));
    }

    /// <summary>The same for everybody who has an account by now.</summary>
    public void PostToAll(Post post)
    {
        post = Keep(Server.State<Known>().Posts, post with { NewestReader = Server.Players.All.Max(player => player.Id) });
        foreach (var player in Server.Players.People) player.Send(ADD_NEWS_FEED, Write(post, player));
    }

    /// <summary>Posts one of the server's own texts.</summary>
    public void Post(Player player, string textName, Post look, Player? about = null) =>
        Post(player, look with { TextName = textName, About = about?.Profile.Name ?? "", AboutId = about?.Id ?? 0 });

    /// <summary>Takes back what was posted to all.</summary>
    public void Withdraw(Predicate<Post> isMeant)
    {
        if (Server.State<Known>().Posts.RemoveAll(isMeant) == 0) return;
        foreach (var player in Server.Players.People) player.Send(SET_NOTIFICATIONS, SignInAnswer.Notifications(Server, player));
    }

    /// <summary>A letter of the support with a reward to collect.</summary>
    public void Gift(Player player, Product product) => Post(player, "gift", new()
    {
        Place = PLACE.SUPPORT,
        Reason = REASON.SUPPORT,
        RewardId = Server.Get<Rewards>().Add(player, REWARD_CLAIM_TYPES.SUPPORT, [product]),
    });

    protected internal override void AddNotifications(Player player, SFSObject notifications) => notifications
        .PutArray("announcements2",
            All(player).Select(post => Write(post, player)).Concat(Server.Get<Support>().Answers(player)).ToSFSArray())
        .PutArray("versionHistory", Phrases.Of(player.Language).Versions.Select(version => new SFSObject()
            .PutText("version", version.Key)
            .PutText("text", version.Value)).ToSFSArray());

    /// <summary>News about the player goes with the account, because it carries the name.</summary>
    protected internal override void Deleting(Player player)
    {
        foreach (var (id, posts) in named.Facts)
        {
            if (posts.Exists(IsAbout)) Server.Players.Find(id)?.State<Known>().Posts.RemoveAll(IsAbout);
        }

        bool IsAbout(Post post) => post.AboutId == player.Id || post.AboutId == 0 && post.About == player.Profile.Name;
    }

    void MarkRead(Player player, SFSObject o)
    {
        var (readsAll, ids) = (o.Bool("readAll"), o.Ints("ids") ?? []);
        var (known, current) = (player.State<Known>(), All(player).Select(post => post.Id).ToList());
        known.Read.UnionWith(current.Where(IsMeant));
        known.Read.IntersectWith(current); // what has left the news is forgotten
        known.Clicked.IntersectWith(current);
        Server.Get<Support>().MarkRead(player, IsMeant);

        bool IsMeant(int id) => readsAll || ids.Contains(id);
    }

    void MarkClicked(Player player, SFSObject o)
    {
        var id = o.Int("id");
        if (All(player).FirstOrDefault(post => post.Id == id) is not { } clicked || !player.State<Known>().Clicked.Add(id)) return;
        if (clicked.Reason == REASON.IN_HOUSE_RATING && o.Object("details") is { } rating)
            Server.Get<Ratings>().Note(player, rating.Int("star"), rating.Words("description", Ratings.LongestMessage));
    }

    IEnumerable<Post> All(Player player) => standing.Concat(Server.Get<Codes>().NewsFor(player))
        .Select(post => post with { Date = Math.Max(player.Profile.Joined, post.Reason == REASON.KNOCKOUT ? Server.Get<Knockout>().Began : 0) })
        .Concat(player.State<Known>().Posts)
        .Concat(Server.State<Known>().Posts.Where(post => player.Id <= post.NewestReader));

    Post Keep(List<Post> posts, Post post)
    {
        posts.Add(post = post with { Id = FirstPostId + Server.NewNumber(), Date = Clock.EpochMs });
        if (posts.Count > MostPosts) posts.RemoveAt(0);
        return post;
    }

    static SFSObject Write(Post post, Player reader)
    {
        var known = reader.State<Known>();
        return post.ToSFSObject(reader)
            .PutBool("didRead", known.Read.Contains(post.Id)).PutBool("actionClicked", known.Clicked.Contains(post.Id));
    }
}
