namespace Tarvo.LocalServer.Economy;

/// <summary>What players own besides chips and money: features for some time, avatars, card packs, spins and megaphones.</summary>
sealed class Belongings : Feature<BelongingsNumbers>
{
    sealed class Owned
    {
        // When each ends, in milliseconds since 1970.
        public Dictionary<PRODUCT_TYPES, long> Features { get; set; } = [];
        public Dictionary<int, long> Avatars { get; set; } = [];
        public Dictionary<int, long> CardPacks { get; set; } = [];
        public Dictionary<PRODUCT_TYPES, long> Pieces { get; set; } = [];
        public bool HasWelcomeGift { get; set; }
    }

    static readonly Dictionary<PRODUCT_TYPES, string> variables = new(PremiumFeatures.Variables)
    {
        [PRODUCT_TYPES.AVATAR] = UserVariableNames.AVATAR,
        [PRODUCT_TYPES.SPECIAL_CARD] = UserVariableNames.SPECIAL_CARD_PACKS,
        [PRODUCT_TYPES.IAP_FORTUNE_WHEEL] = UserVariableNames.FORTUNE_WHEEL_IAP,
        [PRODUCT_TYPES.MEGAPHONE] = UserVariableNames.MEGAPHONE,
    };

    protected internal override void Start() => Server.Get<Account>().Created += Welcome;

    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player)
    {
        var owned = Of(player);
        if (!owned.HasWelcomeGift)
        {
            owned.HasWelcomeGift = true;
            foreach (var gift in Numbers.Welcome.Where(gift => variables.ContainsKey(gift.Kind))) Add(owned, gift);
        }
        return variables.Keys.Select(kind => Variable(owned, kind));
    }

    /// <summary>Hands everything out at once. Time that is left of a feature is kept.</summary>
    public void Give(Player player, params IEnumerable<Product> products)
    {
        long chips = 0, money = 0;
        HashSet<PRODUCT_TYPES> changed = [];
        foreach (var product in products)
        {
            switch (product.Kind)
            {
                case PRODUCT_TYPES.CHIP: chips += product.Amount; break;
                case PRODUCT_TYPES.TARVO_MONEY: money += product.Amount; break;
                case PRODUCT_TYPES.KNOCKOUT_HEALTH: Server.Get<Knockout>().AddLives(player, (int)product.Amount); break;
                default:
                    Add(Of(player), product);
                    changed.Add(product.Kind);
                    break;
            }
        }
        player.SetOwn([.. changed.Select(kind => Variable(Of(player), kind))]);
        if (chips > 0 || money > 0) player.Earn(chips, money);
    }

    /// <summary>Takes one piece; false when there is none.</summary>
    public bool Use(Player player, PRODUCT_TYPES kind)
    {
        var pieces = Of(player).Pieces;
        if (pieces.GetValueOrDefault(kind) < 1) return false;
        pieces[kind]--;
        player.SetOwn(Variable(Of(player), kind));
        return true;
    }

    public bool Has(Player player, PRODUCT_TYPES feature) => Of(player).Features.GetValueOrDefault(feature) > Clock.EpochMs;

    public bool HasAvatar(Player player, int id) => Of(player).Avatars.GetValueOrDefault(id) > Clock.EpochMs;

    /// <summary>Whether players can get such things on this server.</summary>
    public static bool Knows(PRODUCT_TYPES kind) =>
        kind is PRODUCT_TYPES.CHIP or PRODUCT_TYPES.TARVO_MONEY or PRODUCT_TYPES.KNOCKOUT_HEALTH || variables.ContainsKey(kind);

    static Owned Of(Player player) => player.State<Owned>();

    void Welcome(Player player)
    {
        var gifts = Array.FindAll(Numbers.Welcome, gift => !variables.ContainsKey(gift.Kind));
        if (gifts.Length > 0) Server.Get<Rewards>().Add(player, REWARD_CLAIM_TYPES.WELCOME, gifts, new SFSObject().PutInt("day", 1));
    }

    void Add(Owned owned, Product product)
    {
        switch (product.Kind)
        {
            case PRODUCT_TYPES.AVATAR: Extend(owned.Avatars, product.Id, product.Amount); break;
            case PRODUCT_TYPES.SPECIAL_CARD: Extend(owned.CardPacks, product.Id, product.Amount); break;
            case var kind when kind.IsCounted():
                owned.Pieces[kind] = owned.Pieces.GetValueOrDefault(kind) + product.Amount;
                break;
            default: Extend(owned.Features, product.Kind, product.Amount); break;
        }
    }

    void Extend<T>(Dictionary<T, long> ends, T what, long time) where T : notnull =>
        ends[what] = Math.Max(ends.GetValueOrDefault(what), Clock.EpochMs) + time;

    static SFSVariable Variable(Owned owned, PRODUCT_TYPES kind) => kind switch
    {
        PRODUCT_TYPES.AVATAR => new(variables[kind], Ends(owned.Avatars)),
        PRODUCT_TYPES.SPECIAL_CARD => new(variables[kind], Ends(owned.CardPacks)),
        _ when kind.IsCounted() => new(variables[kind], (int)owned.Pieces.GetValueOrDefault(kind)),
        _ => new(variables[kind], (double)owned.Features.GetValueOrDefault(kind)),
    };

    static SFSObject Ends(Dictionary<int, long> ends)
    {
        var o = new SFSObject();
        foreach (var (id, end) in ends) o.PutLong($"{id}", end);
        return o;
    }
}

/// <param name="Welcome">What every new player gets. Chips, money and lives wait as a reward; the rest is owned at once.</param>
sealed record BelongingsNumbers(Product[] Welcome);
