namespace Tarvo.LocalServer.Social;

/// <summary>Pays for invitations to friends on the linked network. Each friend counts once a day.</summary>
sealed class Invitations : Feature<InvitationNumbers>
{
    sealed class Sent
    {
        public int Day { get; set; }

        /// <summary>The names of those invited today.</summary>
        public HashSet<string> Names { get; set; } = [];

        /// <summary>Invitations since the last reward.</summary>
        public int Unpaid { get; set; }
    }

    Dictionary<string, string>? namesById;

    public Invitations() => On(SET_INVITATION, Count);

    protected internal override void AddSettings(Player player, SFSObject settings) => settings
        .PutObject("invitationSettings", new SFSObject()
            .PutInt("friendReward", (int)Numbers.Reward.Amount)
            .PutInt("friendRewardType", (int)Numbers.Reward.Kind)
            .PutInt("friendCountForReward", Numbers.Friends));

    protected internal override void AddAccountData(Player player, SFSObject account) =>
        account.PutTexts("invitedFriendList", [.. Of(player).Names]).PutInt("notClaimedFriendCount", Of(player).Unpaid);

    protected override void Check() => Demand(Numbers.Friends > 0, "friends", "must be at least 1");

    Sent Of(Player player)
    {
        var sent = player.State<Sent>();
        if (sent.Day != Clock.Day) (sent.Day, sent.Names) = (Clock.Day, []);
        return sent;
    }

    void Count(Player player, SFSObject o)
    {
        namesById ??= TestNetwork.Names(Server.Options);
        var sent = Of(player);
        var ids = Linking.IdOf(player, LOGIN_TYPES.FACEBOOK) == null ? [] : o.Texts("to") ?? [];
        sent.Unpaid += ids.Count(id => namesById.TryGetValue(id, out var name) && sent.Names.Add(name));
        (var rewards, sent.Unpaid) = Math.DivRem(sent.Unpaid, Numbers.Friends);
        if (rewards == 0)
        {
            player.Send(SET_INVITATION, new SFSObject().PutInt("notClaimedInvitationCount", sent.Unpaid));
            return;
        }
        Server.Get<Belongings>().Give(player, [Numbers.Reward * rewards]);
        player.Send(SET_INVITED_FRIEND_REWARD, new SFSObject()
            .PutInt("rewardCount", rewards)
            .PutInt("oneRewardAmount", (int)Numbers.Reward.Amount)
            .PutInt("friendCountForReward", Numbers.Friends)
            .PutInt("notClaimedInvitationCount", sent.Unpaid));
    }
}

/// <param name="Friends">Invitations for one reward.</param>
sealed record InvitationNumbers(int Friends, Product Reward);
