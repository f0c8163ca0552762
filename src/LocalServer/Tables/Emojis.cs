namespace Tarvo.LocalServer.Tables;

/// <summary>Stickers, emoji and animated emoji for the table.</summary>
sealed class Emojis : Feature
{
    /// <summary>The categories are the tabs of the table's chat, and sold one by one.</summary>
    static readonly (int Category, string Name)[] all =
    [
        .. Of(category: 2, "", "smile laugh wink cool love angry cry sleepy surprised thumbs_up clap tea "
            + "joy kiss tongue think sad nervous angel devil starstruck neutral thumbs_down heart"),
        .. Of(category: 1, "sticker_", "hello bravo tea luck hurry king haha oops thanks super champion wow"),
        .. Of(category: 3, "animated_", "joy love cry angry cool sleepy kiss party clap wave tea heart"),
    ];

    public Emojis() => On(SEND_EMOJI, Send);

    protected internal override void AddSettings(Player player, SFSObject settings) =>
        settings.PutArray("emojis", all.Select((emoji, index) => new SFSObject()
            .PutInt("id", index + 1)
            .PutInt("order", index + 1)
            .PutInt("category", emoji.Category)
            .PutText("bundleName", emoji.Name)).ToSFSArray());

    static IEnumerable<(int, string)> Of(int category, string prefix, string names) =>
        names.Split(' ').Select(name => (category, prefix + name));

    void Send(Player player, SFSObject o)
    {
        var emoji = Array.Find(all, emoji => emoji.Name == o.Text("bundleName"));
        var feature = emoji.Category switch
        {
            1 => PRODUCT_TYPES.EMOJI_STICKERS,
            2 => PRODUCT_TYPES.EMOJI_STANDARD,
            _ => PRODUCT_TYPES.EMOJI_GIF,
        };
        if (emoji.Name == null || !Server.Get<Shop>().CanUse(player, feature) || Server.Get<GameTables>().IsSilent(player)) return;
        if (player.MayReachOthers(SEND_EMOJI)) Show(player, emoji.Name);
    }

    internal static void Show(Player player, string name) =>
        player.Room?.Send(SEND_EMOJI, new SFSObject().PutText("bundleName", name).PutInt("senderDbId", player.Id));
}
