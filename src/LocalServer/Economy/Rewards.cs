using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tarvo.LocalServer.Economy;

/// <summary>Gifts that wait until the player takes them. Each is paid once.</summary>
sealed class Rewards : Feature
{
    /// <summary>Of each kind.</summary>
    const int MostRefunds = 20;

    /// <summary>All that wait go out in one message, which has to stay small enough.</summary>
    const int MostWaiting = 200;

    sealed class Waiting
    {
        public List<Reward> Rewards { get; set; } = [];
    }

    sealed record Reward(int Id, REWARD_CLAIM_TYPES Kind, Product[] Products, [property: JsonConverter(typeof(AsBytes))] SFSObject Details)
    {
        public SFSObject ToSFSObject() => new SFSObject()
            .PutInt("id", Id)
            .PutInt("type2", (int)Kind)
            .PutArray("rewards", Products.ToSFSArray())
            .PutObject("details", Details);
    }

    /// <summary>The players whom somebody's rewards name.</summary>
    Survey<Waiting, List<string>> named = null!;

    public Rewards() => On(CLAIM_REWARD, (player, o) => Claim(player, o.Ints("rewardIds") ?? [], o.Bool("isRewarded")));

    protected internal override void Start() => named = Server.Storage.Survey<Waiting, List<string>>(
        waiting => waiting.Rewards.Select(NameIn).OfType<string>().ToList() is { Count: > 0 } names ? names : null,
        sign: $"\"{nameof(Reward.Kind)}\":{(int)REWARD_CLAIM_TYPES.INVITE_CODE},");

    protected internal override IEnumerable<SFSVariable> OwnVariables(Player player) =>
    [
        new(UserVariableNames.REWARDS, new SFSObject()
            .PutObject("daily_reward", Server.Get<DailyReward>().ToSFSObject(player))
            .PutArray(UserVariableNames.CLAIMABLE_REWARDS,
                player.State<Waiting>().Rewards.Select(reward => reward.ToSFSObject()).ToSFSArray())),
    ];

    protected internal override void NewDay(Player player) => Push(player);

    /// <summary>A reward for bringing a friend, or for being brought, names the other player. It is paid before that one goes.</summary>
    protected internal override void Deleting(Player player)
    {
        var others = named.Facts.Where(it => it.Value.Contains(player.Profile.Name))
            .Select(it => Server.Players.Find(it.Key)).OfType<Player>().ToList();
        foreach (var other in others)
        {
            var about = other.State<Waiting>().Rewards.Where(reward => NameIn(reward) == player.Profile.Name);
            Claim(other, [.. about.Select(reward => reward.Id)], hasWatched: false);
        }
    }

    /// <summary>When too many wait, the oldest are paid out by themselves.</summary>
    /// <returns>The reward's id.</returns>
    public int Add(Player player, REWARD_CLAIM_TYPES kind, IEnumerable<Product> products, SFSObject? details = null)
    {
        var id = Server.NewNumber();
        var waiting = player.State<Waiting>().Rewards;
        waiting.Add(new(id, kind, [.. products], details ?? new()));
        Claim(player, [.. waiting.SkipLast(MostWaiting).Select(reward => reward.Id)], hasWatched: false);
        Push(player);
        return id;
    }

    /// <summary>Returns chips. Of whoever bets and leaves all day long, the oldest refunds are paid out by themselves.</summary>
    public void Refund(Player player, REWARD_CLAIM_TYPES kind, long chips)
    {
        Add(player, kind, [new(PRODUCT_TYPES.CHIP, chips)]);
        var refunds = player.State<Waiting>().Rewards.FindAll(reward => reward.Kind == kind);
        Claim(player, [.. refunds.SkipLast(MostRefunds).Select(reward => reward.Id)], hasWatched: false);
    }

    /// <summary>Whether chips wait that one player has sent to another.</summary>
    public bool HasChipsFrom(Player player, Player sender) => player.State<Waiting>().Rewards.Exists(reward => IsFrom(reward, sender));

    /// <summary>Pays out the chips that another player has sent.</summary>
    public void ClaimChipsFrom(Player player, Player sender)
    {
        var gifts = player.State<Waiting>().Rewards.Where(reward => IsFrom(reward, sender));
        Claim(player, [.. gifts.Select(reward => reward.Id)], hasWatched: false);
    }

    void Claim(Player player, int[] ids, bool hasWatched)
    {
        var waiting = player.State<Waiting>().Rewards;
        var claimed = waiting.FindAll(reward => ids.Contains(reward.Id));
        if (claimed.Count == 0) return;
        waiting.RemoveAll(claimed.Contains);

        // One video raises only one of the rewards for levels.
        var raised = hasWatched && claimed.Find(reward => reward.Kind == REWARD_CLAIM_TYPES.LEVEL_UP) is { } levelUp
            && Server.Get<Videos>().Accept(player) ? levelUp : null;
        player.Send(CLAIM_REWARD_RESULT, new SFSObject().PutInts("rewardIds", [.. claimed.Select(reward => reward.Id)]));
        Server.Get<Belongings>().Give(player, claimed.SelectMany(reward => reward == raised
            ? reward.Products.Select(product => product * (decimal)reward.Details.Float("rewardMultiplier")) : reward.Products));
        Push(player);
        // Whoever sent chips may send some again.
        var givers = Server.Players.People.Where(giver => claimed.Exists(reward => IsFrom(reward, giver))).ToList();
        givers.ForEach(Server.Get<ChipGifts>().Push);
    }

    static string? NameIn(Reward reward) => reward.Details.Text("installedUserName");

    static bool IsFrom(Reward reward, Player sender) =>
        reward.Kind == REWARD_CLAIM_TYPES.SEND_CHIP && reward.Details.Int("uid") == sender.Id;

    sealed class AsBytes : JsonConverter<SFSObject>
    {
        public override SFSObject Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            SFSObject.FromBinary(reader.GetBytesFromBase64());

        public override void Write(Utf8JsonWriter writer, SFSObject value, JsonSerializerOptions options) =>
            writer.WriteBase64StringValue(value.ToBinary());
    }
}
