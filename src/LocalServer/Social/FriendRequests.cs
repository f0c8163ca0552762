namespace Tarvo.LocalServer.Social;

/// <summary>The way to become friends: one asks, the other answers.</summary>
sealed class FriendRequests : Feature
{
    const int MostFriends = 150, MostWaiting = 100;

    sealed class Asked
    {
        public List<Request> Requests { get; set; } = [];

        /// <summary>Friends that the player hasn't seen on the list yet.</summary>
        public HashSet<int> NewFriends { get; set; } = [];

        /// <summary>Also former friends. A mission counts each of them once.</summary>
        public HashSet<int> Befriended { get; set; } = [];

        /// <summary>Whose requests the player has declined.</summary>
        public HashSet<int> Declined { get; set; } = [];
    }

    sealed record Request(int Id, int SenderId, long Date);

    public FriendRequests()
    {
        On(FRIEND_REQUEST, (player, o) =>
        {
            var id = o.Int("receiverDbId");
            if (Server.Players.Find(id) is { } receiver) Ask(player, receiver);
            else Server.Get<Profiles>().Show(player, id);
        });
        On(SET_BUDDY_REQUEST_RESULT, Answer);
        On(REMOVE_FRIEND, Remove);
        On(CLEAR_NEW_BUDDIES, (player, o) => player.State<Asked>().NewFriends.ExceptWith(o.Ints("dbIds") ?? []));
    }

    /// <summary>Raised when somebody has asked a player who can't see it.</summary>
    public event Action<Player, Player>? ComputerAsked;

    protected internal override void Start() =>
        Server.Get<Buddies>().Parted += (player, former) => player.State<Asked>().NewFriends.Remove(former.Id);

    protected internal override void AddSettings(Player player, SFSObject settings) => settings.PutInt("maxBuddyLimit", MostFriends);

    protected internal override void AddNotifications(Player player, SFSObject notifications) => notifications
        .PutInts("newBuddyDbIds", [.. player.State<Asked>().NewFriends])
        .PutArray("friendRequestList", RequestsTo(player).Select(Write).ToSFSArray());

    protected internal override void Deleting(Player player)
    {
        foreach (var receiver in Server.Players.Online)
            if (Find(player, receiver) is > 0 and var id) receiver.Send(WITHDRAW_FRIEND_REQUEST, new SFSObject().PutInt("id", id));
    }

    public bool HasAsked(Player sender, Player receiver) => Find(sender, receiver) > 0;

    /// <summary>The number of a request that wasn't answered yet; 0 when there is none.</summary>
    public int Find(Player sender, Player receiver) =>
        RequestsTo(receiver).Find(request => request.SenderId == sender.Id)?.Id ?? 0;

    public int Waiting(Player receiver) => RequestsTo(receiver).Count;

    /// <summary>Whether the player has declined the other's friendship, or ended it.</summary>
    public bool HasRefused(Player player, Player other) =>
        player.State<Asked>() is var asked && (asked.Declined.Contains(other.Id) || asked.Befriended.Contains(other.Id));

    public void Ask(Player sender, Player receiver)
    {
        var friends = Server.Get<Buddies>();
        if (receiver == sender || friends.Of(sender).Contains(receiver) || HasAsked(sender, receiver)
            || Server.Get<Blocks>().IsBlocked(receiver, sender)) return;
        if (HasAsked(receiver, sender))
        {
            Answer(sender, Find(receiver, sender), isAccepted: true); // both want it
            return;
        }

        if (!HasPlace(sender))
        {
            TellFull(sender, "listFull", receiver);
            return;
        }
        if (Waiting(receiver) >= MostWaiting)
        {
            Tell(sender, receiver, "NOTIFICATION_FRIEND_REQUEST_REJECTED");
            return;
        }
        var request = new Request(Server.NewNumber(), sender.Id, Clock.EpochMs);
        receiver.State<Asked>().Requests.Add(request);
        receiver.Send(ADD_NOTIFICATION, Write(request));
        Tell(sender, receiver, "NOTIFICATION_FRIEND_REQUEST_SENDING");
        if (receiver.IsComputer) ComputerAsked?.Invoke(receiver, sender);
    }

    /// <summary>Ends a request of the player's list, unless a full list of friends is in the way. Somebody else's can't be answered.</summary>
    public void Answer(Player player, int id, bool isAccepted)
    {
        var requests = RequestsTo(player);
        if (requests.Find(request => request.Id == id) is not { } request) return;
        var sender = Server.Players.Find(request.SenderId)!;
        if (isAccepted && !(HasPlace(player) && HasPlace(sender)))
        {
            TellFull(player, HasPlace(player) ? "othersListFull" : "listFull", sender);
            player.Send(ADD_NOTIFICATION, Write(request)); // clients forget what they have answered
            return;
        }

        requests.Remove(request);
        if (!isAccepted)
        {
            player.State<Asked>().Declined.Add(sender.Id);
            Tell(sender, player, "NOTIFICATION_FRIEND_REQUEST_REJECTED");
        }
        else if (Server.Get<Blocks>().IsBlocked(sender, player)) Tell(player, sender, "NOTIFICATION_FRIEND_REQUEST_REJECTED");
        else Befriend(player, sender);
    }

    /// <summary>Shows whom the player has asked the name and photo of now.</summary>
    public void Update(Player sender)
    {
        foreach (var receiver in Server.Players.People)
            if (RequestsTo(receiver).Find(request => request.SenderId == sender.Id) is { } request)
                receiver.Send(UPDATE_FRIEND_REQUEST, Write(request));
    }

    /// <summary>What waits for the player's answer. Requests of accounts that are deleted since are dropped.</summary>
    List<Request> RequestsTo(Player player)
    {
        var requests = player.State<Asked>().Requests;
        requests.RemoveAll(request => Server.Players.Find(request.SenderId) == null);
        return requests;
    }

    void Answer(Player player, SFSObject o)
    {
        const int accept = 1;
        foreach (var id in o.Ints("ids") ?? []) Answer(player, id, o.Int("result") == accept);
    }

    bool HasPlace(Player player) => Server.Get<Buddies>().Of(player).Count() < MostFriends;

    /// <summary>Nothing happens when either list is full.</summary>
    public void Befriend(Player one, Player other)
    {
        if (!HasPlace(one) || !HasPlace(other)) return;
        foreach (var (player, friend) in new[] { (one, other), (other, one) })
        {
            var asked = player.State<Asked>();
            asked.Requests.RemoveAll(request => request.SenderId == friend.Id); // the linked network makes friends without an answer
            asked.NewFriends.Add(friend.Id);
        }
        Server.Get<Buddies>().Add(one, other);
        foreach (var (player, friend) in new[] { (one, other), (other, one) })
        {
            Server.Get<ChipGifts>().Push(player);
            if (player.State<Asked>().Befriended.Add(friend.Id)) Server.Get<Missions>().Report(player, MissionType.MakeFriend);
        }
    }

    void Remove(Player player, SFSObject o)
    {
        foreach (var other in (o.Ints("dbIds") ?? []).Select(Server.Players.Find).OfType<Player>())
            Server.Get<Buddies>().Remove(player, other);
    }

    void TellFull(Player player, string textName, Player about) =>
        Server.Get<News>().Post(player, textName, new() { Place = PLACE.NOTIFICATION_BAR }, about);

    void Tell(Player player, Player about, string message) => player.Send(ADD_NOTIFICATION, new SFSObject()
        .PutInt("type", (int)NOTIFICATION_TYPES.INFO)
        .PutInt("id", Server.NewNumber())
        .PutInt("userDbId", about.Id)
        .PutLong("sentDate", Clock.EpochMs)
        .PutText("message", message));

    SFSObject Write(Request request)
    {
        var sender = Server.Players.Find(request.SenderId)!;
        return new SFSObject()
            .PutInt("type", (int)NOTIFICATION_TYPES.FRIEND_REQUEST)
            .PutInt("id", request.Id)
            .PutInt("senderDbId", request.SenderId)
            .PutText("senderName", sender.Profile.Name)
            .PutText("senderImage", sender.Profile.Photo)
            .PutInt("b", Badges.Of(sender))
            .PutLong("sentDate", request.Date)
            .PutInt("result", 0)
            .PutLong("seenDate", 0);
    }
}
