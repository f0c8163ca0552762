namespace Tarvo.LocalServer.Economy;

/// <summary>Codes for gifts, and those by which players bring their friends.</summary>
sealed class Codes : Feature<CodeNumbers>
{
    const string Prefix = "REF";

    sealed class Used
    {
        public HashSet<string> Codes { get; set; } = [];
        public bool IsInvited { get; set; }
    }

    public Codes()
    {
        On(GET_INVITE_CODE_DEVICE_CONFIG, (player, _) => player.Send(GET_INVITE_CODE_DEVICE_CONFIG, new SFSObject()
            .PutBool("isAlreadyRedeem", player.State<Used>().IsInvited)
            .PutLong("redeemRemainingTime", TimeLeft(player))
            .PutBool("isNewUser", TimeLeft(player) > 0)));
        On(GENERIC_REDEEM_CODE, Redeem);
    }

    protected internal override void Start()
    {
        if (!Server.Options.IsReachable) Server.Get<Missions>().Withhold(MissionType.InviteFriend);
    }

    protected override void Check()
    {
        DemandChips(Numbers.ForGuest, "forGuest");
        DemandChips(Numbers.ForHost, "forHost");
    }

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutObject("inviteCode", new SFSObject()
        .PutBool("isActive", Server.Options.IsReachable)
        .PutText("prefix", Prefix)
        .PutInt("completeGameCount", Numbers.GamesFirst)
        .PutInt("deviceRedeemExpireDay", Numbers.Within.Days)
        .PutBool("newUserCheckActive", true)
        .PutObject("redeemReward", Numbers.ForGuest.ToSFSObject())
        .PutObject("inviteReward", Numbers.ForHost.ToSFSObject()));

    protected internal override void AddAccountData(Player player, SFSObject account) => account.PutText("inviteCode", CodeOf(player));

    /// <summary>Tells of the first gift, until the player has it.</summary>
    public IEnumerable<Post> NewsFor(Player player) => Numbers.Promo.Take(1)
        .Where(promo => promo.Value != null && !player.State<Used>().Codes.Contains(promo.Key))
        .Select(promo => new Post
        {
            Id = 6,
            TextName = "code",
            About = promo.Key,
            Bundle = "gift",
            Link = "promo_code",
            Code = promo.Key,
            Priority = 4,
        });

    public static string CodeOf(Player player) => $"{Prefix}{player.Id}";

    long TimeLeft(Player player) => Clock.Until(player.Profile.Joined + Numbers.Within.Ms());

    void Redeem(Player player, SFSObject o)
    {
        var typed = (o.Text("code") ?? "").Trim();
        if (typed.StartsWith(Prefix, StringComparison.OrdinalIgnoreCase))
        {
            Tell(player, Answer(REDEEM_CODE_TYPE.INVITE_CODE, (int)Accept(player, typed)));
            return;
        }

        var (code, gift) = Numbers.Promo.FirstOrDefault(promo => promo.Key.IsSameAs(typed));
        var result = gift == null ? REDEEM_PROMO_CODE_RESULTS.FAILED
            : player.State<Used>().Codes.Add(code) ? REDEEM_PROMO_CODE_RESULTS.SUCCESS : REDEEM_PROMO_CODE_RESULTS.ALREADY_REDEEM;
        var answer = Answer(REDEEM_CODE_TYPE.PROMO_CODE, (int)result);
        if (result != REDEEM_PROMO_CODE_RESULTS.SUCCESS)
        {
            Tell(player, answer);
            return;
        }
        Tell(player, answer.PutArray("items", gift!.ToSFSArray()));
        Server.Get<Belongings>().Give(player, gift!);
    }

    /// <summary>Not a part of <see cref="Redeem"/>: the answer, which is kept, would keep what was typed as well.</summary>
    void Tell(Player player, SFSObject answer) => Server.Answer(player, () => player.Send(GENERIC_REDEEM_CODE, answer));

    static SFSObject Answer(REDEEM_CODE_TYPE type, int result) =>
        new SFSObject().PutInt("codeType", (int)type).PutInt("resultCode", result);

    REDEEM_INVITE_CODE_RESULTS Accept(Player player, string code)
    {
        var used = player.State<Used>();
        var host = Server.Players.All.FirstOrDefault(other => CodeOf(other).IsSameAs(code));
        if (host == null || host.IsComputer || host == player) return REDEEM_INVITE_CODE_RESULTS.INVALID_CODE;
        if (used.IsInvited) return REDEEM_INVITE_CODE_RESULTS.ALREADY_REDEEM;
        if (TimeLeft(player) == 0) return REDEEM_INVITE_CODE_RESULTS.INSTALL_DAY_EXPIRED;
        if (Server.Get<Statistics>().Finished(player) < Numbers.GamesFirst) return REDEEM_INVITE_CODE_RESULTS.NOT_ENOUGH_COMPLETED_GAME;

        used.IsInvited = true;
        var rewards = Server.Get<Rewards>();
        rewards.Add(player, REWARD_CLAIM_TYPES.INVITE_CODE, [Numbers.ForGuest],
            new SFSObject().PutText("installedUserName", host.Profile.Name));
        rewards.Add(host, REWARD_CLAIM_TYPES.INVITE_CODE, [Numbers.ForHost],
            new SFSObject().PutText("installedUserName", player.Profile.Name));
        Server.Get<Missions>().Report(host, MissionType.InviteFriend);
        return REDEEM_INVITE_CODE_RESULTS.SUCCESS;
    }
}

/// <param name="Promo">Gifts by code, in capitals. Each player can use each once. The news tell everybody of the first.</param>
/// <param name="Within">How long after joining a player can use a friend's code.</param>
/// <param name="GamesFirst">Games to finish before that.</param>
sealed record CodeNumbers(Dictionary<string, Product[]> Promo, Product ForGuest, Product ForHost, TimeSpan Within, int GamesFirst);
