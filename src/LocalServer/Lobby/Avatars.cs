namespace Tarvo.LocalServer.Lobby;

/// <summary>Pictures that players choose from; some can only be rented.</summary>
sealed class Avatars : Feature<AvatarNumbers>
{
    public Avatars() => On(UPDATE_AVATAR, (player, o) => Wear(player, o.Int("avatarId")));

    /// <summary>None for an avatar that doesn't exist; empty for a free one.</summary>
    public IReadOnlyList<Price>? PricesOf(int id) => id < 1 || id > Numbers.Free + Numbers.Rented ? null : id <= Numbers.Free ? [] : Numbers.Prices;

    protected internal override void AddSettings(Player player, SFSObject settings)
    {
        var avatars = Enumerable.Range(1, Numbers.Free + Numbers.Rented).Select(id => Shop.WithPrices(PricesOf(id)!)
            .PutInt("id", id)
            .PutText("name", Photo(id))
            .PutInt("category", id <= Numbers.Free ? 0 : 1)
            .PutInt("order", id));
        settings.PutObject("a", new SFSObject().PutInt("maxRecentlyCount", 10).PutArray("avatars", avatars.ToSFSArray()));
        string[] photos = [.. Server.Players.Computers.Take(10).Select(computer => computer.Profile.Photo)];
        settings.PutTexts("botImages", photos).PutTexts("tutorialImages", photos);
    }

    protected internal override void SignedIn(Player player)
    {
        var worn = Enumerable.Range(Numbers.Free + 1, Numbers.Rented).FirstOrDefault(id => Photo(id) == player.Profile.Photo);
        if (worn > 0 && !CanWear(player, worn)) Wear(player, 1); // the rent is over
    }

    void Wear(Player player, int id)
    {
        if (!CanWear(player, id)) return;
        player.Profile.Photo = Photo(id);
        Server.Get<Account>().Push(player);
    }

    bool CanWear(Player player, int id) => PricesOf(id) is { } prices && (prices.Count == 0 || Server.Get<Belongings>().HasAvatar(player, id));

    static string Photo(int id) => $"RESOURCE_Avatars/a{id}";
}

sealed record AvatarNumbers(int Free, int Rented, Price[] Prices);
