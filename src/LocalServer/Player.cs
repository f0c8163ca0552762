namespace Tarvo.LocalServer;

/// <summary>Somebody who plays here, now or at another time; computer players too.</summary>
public sealed class Player
{
    /// <summary>A line that hung delivers together what a client has sent one by one.</summary>
    const int MostAtOnce = 10;

    /// <summary>Seconds without a sign after which nobody seems to sit before the client.</summary>
    const double UntilIdle = 15 * 60;

    readonly GameServer server;

    /// <summary>By the server's clock.</summary>
    double lastSign = double.NegativeInfinity;

    /// <summary>When each command has its whole allowance again, by the server's clock.</summary>
    readonly Dictionary<string, double> allowances = [];

    internal Player(GameServer server, int id, bool isComputer)
    {
        this.server = server;
        Id = id;
        IsComputer = isComputer;
        OnlineSince = server.Clock.EpochMs;
        User = NewUser();
    }

    /// <summary>The database id. Clients know it as the user's name.</summary>
    public int Id { get; }
    public bool IsComputer { get; }
    public Profile Profile => State<Profile>();

    /// <summary>In which the client speaks to the player, such as "turkish".</summary>
    public string Language { get; internal set; } = "turkish";

    public bool IsOnline => IsComputer || Session != null;

    /// <summary>When the player last signed in, in epoch milliseconds; for a computer player, when the server started.</summary>
    public long OnlineSince { get; private set; }

    /// <summary>Whether the client runs on, but its player has done nothing for a while.</summary>
    public bool IsIdle => server.Clock.Now > lastSign + UntilIdle;

    public bool IsMuted => server.Clock.EpochMs < Profile.MutedUntil;
    internal Session? Session { get; private set; }

    /// <summary>The player as others see it during one sign-in.</summary>
    public SFSUser User { get; private set; }

    public Room? Room { get; internal set; }

    /// <summary>What is stored for the player; any class with plain properties. Just change it: it is kept.</summary>
    /// <param name="about">For state that there is more than once: the id of what it is about, such as another player.</param>
    public T State<T>(int about = 0) where T : class, new() => server.Storage.Get<T>(Id, about);

    /// <summary>Takes chips or premium money, all of it or nothing.</summary>
    public bool Pay(long chips = 0, long money = 0)
    {
        if (chips < 0 || money < 0 || chips > Profile.Chips || money > Profile.Money) return false;
        Change(-chips, -money);
        return true;
    }

    /// <summary>Takes a price that is in chips or in premium money.</summary>
    public bool Pay(Product price) => price.Kind switch
    {
        PRODUCT_TYPES.CHIP => Pay(chips: price.Amount),
        PRODUCT_TYPES.TARVO_MONEY => Pay(money: price.Amount),
        _ => throw new ArgumentException($"Nobody can pay with {price}"),
    };

    public void Earn(long chips = 0, long money = 0)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(chips);
        ArgumentOutOfRangeException.ThrowIfNegative(money);
        Change(chips, money);
    }

    /// <summary>Pays a stake that the player has, and takes what it has won, in one step.</summary>
    public void Settle(long stake, long win)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(win);
        ArgumentOutOfRangeException.ThrowIfNegative(stake);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(stake, Profile.Chips);
        Change(checked(win - stake), 0);
    }

    /// <summary>
    /// Whether the player may reach others with a command now: ten times at once, and then once each pause. Clients keep the pause
    /// themselves, so an honest one is never refused.
    /// </summary>
    /// <param name="pause">In seconds.</param>
    internal bool MayReachOthers(string command, double pause = 2)
    {
        var full = Math.Max(server.Clock.Now, allowances.GetValueOrDefault(command)) + pause;
        if (full > server.Clock.Now + MostAtOnce * pause) return false;
        allowances[command] = full;
        return true;
    }

    /// <summary>Sends a message; nothing happens while the player is away.</summary>
    public void Send(string command, SFSObject? parameters = null, Room? room = null) =>
        Session?.Send(WireTarget.Extension, WireAction.Extension, new SFSObject()
            .PutText("c", command).PutObject("p", parameters ?? new SFSObject()).PutInt("r", room?.Id ?? -1));

    /// <summary>Sends a message of the platform itself.</summary>
    public void Send(WireAction action, SFSObject parameters) => Session?.Send(WireTarget.Platform, action, parameters);

    /// <inheritdoc cref="LocalServer.Session.Disconnect"/>
    public void Disconnect(WireDisconnect? reason) => Session?.Disconnect(reason);

    /// <summary>Sends variables to the player only.</summary>
    public void SetOwn(params IReadOnlyCollection<SFSVariable> variables)
    {
        if (variables.Count > 0) Send(WireAction.UserVariables, Message(variables));
    }

    /// <summary>Sends variables to the player and to everybody in the same room.</summary>
    public void SetShared(params IReadOnlyCollection<SFSVariable> variables)
    {
        if (variables.Count == 0) return;
        foreach (var variable in variables) User.Set(variable);
        var message = Message(variables);
        foreach (var listener in Room?.Players ?? [this]) listener.Send(WireAction.UserVariables, message);
    }

    internal void Push(Feature feature)
    {
        SetOwn([.. feature.OwnVariables(this)]);
        SetShared([.. feature.SharedVariables(this)]);
        server.Get<Buddies>().Tell(this, [.. feature.BuddyVariables(this)]);
    }

    internal void GiveSign() => lastSign = server.Clock.Now;

    internal void SignIn(Session session)
    {
        (Session, OnlineSince) = (session, server.Clock.EpochMs);
        User = NewUser();
    }

    internal void SignOut()
    {
        Session = null;
        Room?.Exit(this);
    }

    void Change(long chips, long money)
    {
        Statistics.NoteChips(this);
        Profile.Chips = checked(Profile.Chips + chips);
        Profile.Money = checked(Profile.Money + money);
        SetShared(Account.Chips(Profile));
        if (money != 0) SetOwn(Account.Money(Profile));
        server.Get<Buddies>().Tell(this, [Account.ChipsForBuddies(Profile)]);
    }

    SFSUser NewUser() => new(server.NextId(), $"{Id}");

    SFSObject Message(IReadOnlyCollection<SFSVariable> variables) =>
        new SFSObject().PutInt("u", User.Id).PutArray("vl", Records.WriteVariables(variables));
}
