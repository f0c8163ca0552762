using Tarvo.Protocol;

namespace Tarvo.LocalServer.Economy;

/// <summary>Codes for gifts, and those by which players bring their friends.</summary>
sealed class Codes : Feature<CodeNumbers>
{
    const string Prefix = "REF";
    const int Promo = 1, Invite = 2;
    const int Invalid = 0, Success = 1, AlreadyUsed = 2, TooLate = 3, TooFewGames = 5;

    sealed class Used
    {
        public HashSet<string> Codes { get; set; } = [];
        public bool IsInvited { get; set; }
    }

    public Codes()
    {
        On("get_invite_code_device_config", (player, _) => player.Send("get_invite_code_device_config", new SFSObject()
            .PutBool("isAlreadyRedeem", player.State<Used>().IsInvited).PutLong("redeemRemainingTime", TimeLeft(player)).PutBool("isNewUser", TimeLeft(player) > 0)));
        On("get_invite_link", (player, _) => player.Send("get_invite_link", new SFSObject()
            .PutText("inviteLink", $"{Server.Options.WebAddress}?evt=referral&code={CodeOf(player)}")));
        On("generic_redeem_code", Redeem);
    }

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutObject("inviteCode", new SFSObject()
        .PutBool("isActive", true).PutText("prefix", Prefix).PutInt("completeGameCount", Numbers.GamesFirst)
        .PutInt("deviceRedeemExpireDay", Numbers.Within.Days).PutBool("newUserCheckActive", true)
        .PutObject("redeemReward", Numbers.ForGuest.ToSFSObject()).PutObject("inviteReward", Numbers.ForHost.ToSFSObject()));

    protected internal override void AddAccountData(Player player, SFSObject account) => account.PutText("inviteCode", CodeOf(player));

    static string CodeOf(Player player) => $"{Prefix}{player.Id}";

    long TimeLeft(Player player) => Math.Max(0, player.Profile.Joined + Numbers.Within.Ms() - Clock.EpochMs);

    void Redeem(Player player, SFSObject o)
    {
        var code = (o.Text("code") ?? "").Trim().ToUpperInvariant();
        if (code.StartsWith(Prefix, StringComparison.Ordinal))
        {
            player.Send("generic_redeem_code", new SFSObject().PutInt("codeType", Invite).PutInt("resultCode", Accept(player, code)));
            return;
        }

        var gift = Numbers.Promo.GetValueOrDefault(code);
        var result = gift == null ? Invalid : player.State<Used>().Codes.Add(code) ? Success : AlreadyUsed;
        var answer = new SFSObject().PutInt("codeType", Promo).PutInt("resultCode", result);
        if (result == Success) answer.PutArray("items", gift!.ToSFSArray());
        player.Send("generic_redeem_code", answer);
        if (result == Success) Server.Get<Belongings>().Give(player, gift!);
    }

    int Accept(Player player, string code)
    {
        var used = player.State<Used>();
        if (Server.Players.All.FirstOrDefault(other => CodeOf(other) == code) is not { IsComputer: false } host || host == player) return Invalid;
        if (used.IsInvited) return AlreadyUsed;
        if (TimeLeft(player) == 0) return TooLate;
        if (Server.Get<Lobby.Statistics>().Finished(player) < Numbers.GamesFirst) return TooFewGames;

        used.IsInvited = true;
        var rewards = Server.Get<Rewards>();
        rewards.Add(player, RewardKind.InviteCode, [Numbers.ForGuest], new SFSObject().PutText("installedUserName", host.Profile.Name));
        rewards.Add(host, RewardKind.InviteCode, [Numbers.ForHost], new SFSObject().PutText("installedUserName", player.Profile.Name));
        return Success;
    }
}

/// <param name="Promo">Gifts by code, in capitals. Each player can use each once.</param>
/// <param name="Within">How long after joining a player can use a friend's code.</param>
/// <param name="GamesFirst">Games to finish before that.</param>
sealed record CodeNumbers(Dictionary<string, Product[]> Promo, Product ForGuest, Product ForHost, TimeSpan Within, int GamesFirst);
