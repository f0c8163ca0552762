namespace Tarvo.LocalServer.Lobby;

/// <summary>Announcements, and what each version has brought.</summary>
sealed class News : Feature
{
    sealed class Known
    {
        public HashSet<int> Read { get; set; } = [];
        public HashSet<int> Clicked { get; set; } = [];
    }

    public News()
    {
        On(READ_NEWS_FEED, (player, o) => MarkRead(player, o.Ints("ids") ?? []));
        On(NEWS_FEED_ACTION_CLICKED, (player, o) => player.State<Known>().Clicked.UnionWith(Existing(player, [o.Int("id")])));
    }

    protected internal override void AddNotifications(Player player, SFSObject notifications)
    {
        var known = player.State<Known>();
        var phrases = Phrases.Of(player.Language);
        notifications
            .PutArray("announcements2", phrases.News.Select((item, index) => new SFSObject()
                .PutInt("id", index + 1)
                .PutLong("date", player.Profile.Joined)
                .PutText("subject", item.Subject)
                .PutText("message", item.Message)
                .PutBool("didRead", known.Read.Contains(index + 1))
                .PutBool("showAutomatically", index == 0)
                .PutBool("actionClicked", known.Clicked.Contains(index + 1))
                .PutInt("reasonType", (int)REASON.INFO)).Concat(Server.Get<Support>().Answers(player)).ToSFSArray())
            .PutArray("versionHistory", phrases.Versions.Select(version => new SFSObject()
                .PutText("version", version.Key)
                .PutText("text", version.Value)).ToSFSArray());
    }

    static void MarkRead(Player player, int[] ids)
    {
        player.State<Known>().Read.UnionWith(Existing(player, ids));
        Support.MarkRead(player, ids);
    }

    static IEnumerable<int> Existing(Player player, int[] ids) => ids.Where(id => id > 0 && id <= Phrases.Of(player.Language).News.Length);
}
