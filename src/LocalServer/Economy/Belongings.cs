using Tarvo.LocalServer.Lobby;
using Tarvo.Protocol;

namespace Tarvo.LocalServer.Economy;

/// <summary>What players own besides chips and money: features for some time, avatars, card packs, spins and megaphones.</summary>
sealed class Belongings : Feature<BelongingsNumbers>
{
    sealed class Owned
    {
        // When each ends, in milliseconds since 1970.
        public Dictionary<Goods, long> Features { get; set; } = [];
        public Dictionary<int, long> Avatars { get; set; } = [];
        public Dictionary<int, long> CardPacks { get; set; } = [];
        public Dictionary<Goods, long> Pieces { get; set; } = [];
        public bool HasWelcomeGift { get; set; }
    }

    static readonly Dictionary<Goods, string> variables = new()
    {
        [Goods.MoreFriends] = "add_buddy_finish_time",
        [Goods.PrivateTables] = "private_table_finish_time",
        [Goods.NoAds] = "remove_ads_finish_time",
        [Goods.ProfileVisitors] = "who_view_finish_time",
        [Goods.GifEmojis] = "emoji_gif",
        [Goods.StandardEmojis] = "emoji_standard",
        [Goods.Stickers] = "emoji_stickers",
        [Goods.PrioritySupport] = "priority_support",
        [Goods.Avatar] = "avatar",
        [Goods.CardPack] = "special_card_packs",
        [Goods.WheelSpins] = "fortune_wheel_iap",
        [Goods.Megaphones] = "megaphone",
    };

    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player)
    {
        var owned = Of(player);
        if (!owned.HasWelcomeGift)
        {
            owned.HasWelcomeGift = true;
            foreach (var gift in Numbers.Welcome) Add(owned, gift);
        }
        return variables.Keys.Select(kind => Variable(owned, kind));
    }

    /// <summary>Hands everything out at once. Time that is left of a feature is kept.</summary>
    public void Give(Player player, params IEnumerable<Product> products)
    {
        long chips = 0, money = 0;
        HashSet<Goods> changed = [];
        foreach (var product in products)
        {
            switch (product.Kind)
            {
                case Goods.Chips: chips += product.Amount; break;
                case Goods.Money: money += product.Amount; break;
                case Goods.KnockoutLives: Server.Get<Knockout>().AddLives(player, (int)product.Amount); break;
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
    public bool Use(Player player, Goods kind)
    {
        var pieces = Of(player).Pieces;
        if (pieces.GetValueOrDefault(kind) < 1) return false;
        pieces[kind]--;
        player.SetOwn([Variable(Of(player), kind)]);
        return true;
    }

    public bool HasAvatar(Player player, int id) => Of(player).Avatars.GetValueOrDefault(id) > Clock.EpochMs;

    static Owned Of(Player player) => player.State<Owned>();

    void Add(Owned owned, Product product)
    {
        switch (product.Kind)
        {
            case Goods.Avatar: Extend(owned.Avatars, product.Id, product.Amount); break;
            case Goods.CardPack: Extend(owned.CardPacks, product.Id, product.Amount); break;
            case Goods.WheelSpins or Goods.Megaphones: owned.Pieces[product.Kind] = owned.Pieces.GetValueOrDefault(product.Kind) + product.Amount; break;
            default: Extend(owned.Features, product.Kind, product.Amount); break;
        }
    }

    void Extend<T>(Dictionary<T, long> ends, T what, long time) where T : notnull =>
        ends[what] = Math.Max(ends.GetValueOrDefault(what), Clock.EpochMs) + time;

    static SFSVariable Variable(Owned owned, Goods kind) => kind switch
    {
        Goods.Avatar => new(variables[kind], Ends(owned.Avatars)),
        Goods.CardPack => new(variables[kind], Ends(owned.CardPacks)),
        Goods.WheelSpins => new(variables[kind], (int)owned.Pieces.GetValueOrDefault(kind)),
        Goods.Megaphones => new(variables[kind], (int)owned.Pieces.GetValueOrDefault(kind)),
        _ => new(variables[kind], (double)owned.Features.GetValueOrDefault(kind)),
    };

    static SFSObject Ends(Dictionary<int, long> ends)
    {
        var o = new SFSObject();
        foreach (var (id, end) in ends) o.PutLong($"{id}", end);
        return o;
    }
}

/// <param name="Welcome">What every new player owns.</param>
sealed record BelongingsNumbers(Product[] Welcome);
