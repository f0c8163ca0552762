namespace Tarvo.LocalServer.Lobby;

/// <summary>Animated pictures for the table.</summary>
sealed class Emojis : Feature
{
    static readonly string[] names = ["smile", "laugh", "wink", "cool", "love", "angry", "cry", "sleepy", "surprised", "thumbs_up", "clap", "tea"];

    public Emojis() => On(SEND_EMOJI, Send);

    protected internal override void AddSettings(Player player, SFSObject settings)
    {
        const int emojiTab = 2;
        settings.PutArray("emojis", names.Select((name, index) => new SFSObject()
            .PutInt("id", index + 1)
            .PutInt("order", index + 1)
            .PutInt("category", emojiTab)
            .PutText("bundleName", name)).ToSFSArray());
    }

    static void Send(Player player, SFSObject o)
    {
        var name = o.Text("bundleName");
        if (names.Contains(name)) player.Room?.Send(SEND_EMOJI, new SFSObject().PutText("bundleName", name).PutInt("senderDbId", player.Id));
    }
}
