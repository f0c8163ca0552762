namespace Tarvo.LocalServer.Lobby;

/// <summary>Pictures that players choose from; some can only be rented.</summary>
sealed class Avatars : Feature<AvatarNumbers>
{
    // The ids are stored with rents and in the clients' lists of recent avatars, so each category has its own hundred.
    const int DefaultId = 100, FirstKit = 101, FirstFlag = 201;

    sealed class Wardrobe
    {
        /// <summary>What the player wore before the rented picture; empty without one.</summary>
        public string Own { get; set; } = "";
    }

    /// <summary>What those who wear a rented picture wore before.</summary>
    Survey<Wardrobe, string> renting = null!;

    enum Category { Default, Face, Football, Flag }

    public Avatars() => On(UPDATE_AVATAR, (player, o) => Wear(player, o.Int("avatarId")));

    Dictionary<int, (string Photo, Category Category)> All => field ??= Enumerable.Range(1, Numbers.Free + Numbers.Rented)
        .Select(id => (Id: id, Name: $"Avatars/a{id}", Category: Category.Face))
        .Append((DefaultId, "Avatars/Default", Category.Default))
        .Concat(Numbers.Kits.Select((club, index) => (FirstKit + index, $"Kits/{club}", Category.Football)))
        .Concat(Numbers.Flags.Select((country, index) => (FirstFlag + index, $"Flags/{country}", Category.Flag)))
        .ToDictionary(avatar => avatar.Item1, avatar => ($"RESOURCE_{avatar.Item2}", avatar.Item3));

    protected override void Check() => Demand((long)Numbers.Free + Numbers.Rented < DefaultId, "free",
        $"and \"rented\" must be less than {DefaultId} together");

    /// <summary>None for an avatar that doesn't exist; empty for a free one.</summary>
    public IReadOnlyList<Price>? PricesOf(int id) =>
        !All.ContainsKey(id) ? null : id > Numbers.Free && id <= Numbers.Free + Numbers.Rented ? Numbers.Prices : [];

    protected internal override void AddSettings(Player player, SFSObject settings)
    {
        var avatars = All.Select(avatar => Shop.WithPrices(PricesOf(avatar.Key)!)
            .PutInt("id", avatar.Key)
            .PutText("name", avatar.Value.Photo)
            .PutInt("category", (int)avatar.Value.Category)
            .PutInt("order", avatar.Key));
        settings.PutObject("a", new SFSObject().PutInt("maxRecentlyCount", 10).PutArray("avatars", avatars.ToSFSArray()));
        string[] photos = [.. Server.Players.Computers.Take(10).Select(computer => computer.Profile.Photo)];
        settings.PutTexts("botImages", photos).PutTexts("tutorialImages", photos);
    }

    protected internal override void Start()
    {
        renting = Server.Storage.Survey<Wardrobe, string>(wardrobe => wardrobe.Own == "" ? null : wardrobe.Own);
        PlanEndOfRents();
    }

    protected internal override void SignedIn(Player player) => EndRent(player);

    /// <summary>Changes nothing for who may not wear it.</summary>
    public void Wear(Player player, int id)
    {
        if (!CanWear(player, id)) return;
        var worn = player.Profile.Photo;
        if (FindRented(Photo(id)) == 0) player.State<Wardrobe>().Own = "";
        else if (FindRented(worn) == 0) player.State<Wardrobe>().Own = worn == "" ? Photo(DefaultId) : worn;
        PutOn(player, Photo(id));
    }

    void PutOn(Player player, string photo)
    {
        player.Profile.Photo = photo;
        Server.Get<Account>().PushLooks(player);
    }

    /// <summary>Each minute, takes back what players wear longer than they have paid for. Others also see those who are away.</summary>
    void PlanEndOfRents() => Clock.After(60, () =>
    {
        PlanEndOfRents();
        foreach (var player in renting.Facts.Keys.Select(Server.Players.Find).OfType<Player>().ToList()) EndRent(player);
    });

    void EndRent(Player player)
    {
        var worn = FindRented(player.Profile.Photo);
        if (worn == 0 || CanWear(player, worn)) return;
        var wardrobe = player.State<Wardrobe>();
        PutOn(player, wardrobe.Own == "" || FindRented(wardrobe.Own) > 0 ? Photo(DefaultId) : wardrobe.Own);
        wardrobe.Own = "";
    }

    /// <summary>The avatar of a picture that has to be rented; 0 for any other picture.</summary>
    int FindRented(string photo) => Enumerable.Range(Numbers.Free + 1, Numbers.Rented).FirstOrDefault(id => Photo(id) == photo);

    bool CanWear(Player player, int id) =>
        PricesOf(id) is { } prices && (prices.Count == 0 || Server.Get<Belongings>().HasAvatar(player, id));

    string Photo(int id) => All[id].Photo;
}

sealed record AvatarNumbers(int Free, int Rented, Price[] Prices, string[] Kits, string[] Flags);
