namespace Tarvo.LocalServer;

/// <summary>
/// One thing that players can do on the server, with everything that belongs to it. To add one, put a class that
/// derives from this into a file or folder of your own. Nothing else: every server finds it and makes one of it.
/// <code>
/// sealed class LuckyWheel : Feature
/// {
///     sealed class Wheel { public long NextSpin { get; set; } }              // stored for each player as JSON
///
///     public LuckyWheel() => On(RUN_FORTUNE_WHEEL, Spin);                  // a command and its answer
///
///     // Sent at the sign-in, and again by Push(player).
///     protected internal override IEnumerable&lt;SFSVariable&gt; OwnVariables(Player player) =>
///         [new(UserVariableNames.FORTUNE_WHEEL_NEXT_SPIN_TIME, (double)player.State&lt;Wheel&gt;().NextSpin)];
///
///     void Spin(Player player, SFSObject o)
///     {
///         if (player.State&lt;Wheel&gt;().NextSpin > Clock.EpochMs) return;       // too early: ignored
///         player.State&lt;Wheel&gt;().NextSpin = Clock.EpochMs + 86_400_000;
///         player.Send(RUN_FORTUNE_WHEEL, new SFSObject().PutInt("fortuneWheelIndex", Random.Next(8)));
///         Push(player);
///     }
/// }
/// </code>
/// Handlers run one after the other and never at the same time. One that throws costs only its message, so it reads
/// all of that before it charges or changes anything. Chips paid for a game that is decided later are noted in <c>Stakes</c>.
/// Time comes from <see cref="Clock"/> and random numbers from <see cref="Random"/>, so that a test can repeat a session.
/// A feature with prices, prizes or chances derives from <see cref="Economy.Feature{T}"/> and has them in "Economy.json".
/// Other features are reached by <c>Server.Get&lt;LuckyWheel&gt;()</c>. Tests sign players in and ask them in a <c>ServerWorld</c>.
/// </summary>
public abstract class Feature
{
    internal readonly Dictionary<string, Action<Player, SFSObject>> Commands = [];

    public GameServer Server { get; internal set; } = null!;
    protected ServerClock Clock => Server.Clock;
    protected Random Random => Server.Random;

    /// <summary>
    /// Answers a command. To be called in the constructor. What the client sends is unchecked: typed reads throw when it lies,
    /// and texts are read with <see cref="Writing.Words"/>. Anybody who is signed in may have sent it, so the handler also decides
    /// whether this player may do it, as in "TeamRegister". What others notice at once asks <see cref="Player.MayReachOthers"/> too.
    /// </summary>
    protected void On(string command, Action<Player, SFSObject> handler) => Commands.Add(command, handler);

    /// <summary>Does something after so many seconds, unless the player has signed out by then.</summary>
    protected void WhileHere(Player player, double seconds, Action action)
    {
        var user = player.User; // not the session, whose buffers would stay as long
        Clock.After(seconds, () =>
        {
            if (player.IsOnline && player.User == user) action();
        });
    }

    /// <summary>When the server starts, after all features were made.</summary>
    protected internal virtual void Start() { }

    /// <summary>User variables that only the player gets.</summary>
    protected internal virtual IEnumerable<SFSVariable> OwnVariables(Player player) => [];

    /// <summary>User variables that everybody in the player's room gets too.</summary>
    protected internal virtual IEnumerable<SFSVariable> SharedVariables(Player player) => [];

    /// <summary>What buddies see. Names that begin with "$" stay visible while the player is away.</summary>
    protected internal virtual IEnumerable<SFSVariable> BuddyVariables(Player player) => [];

    /// <summary>Adds keys to "setgamesettings", the first of the three messages of a sign-in.</summary>
    protected internal virtual void AddSettings(Player player, SFSObject settings) { }

    /// <summary>Adds keys to "setaccountdata", which opens the lobby.</summary>
    protected internal virtual void AddAccountData(Player player, SFSObject account) { }

    /// <summary>Adds keys to "setnotifications".</summary>
    protected internal virtual void AddNotifications(Player player, SFSObject notifications) { }

    /// <summary>After everything of the sign-in was sent.</summary>
    protected internal virtual void SignedIn(Player player) { }

    /// <summary>When a new day has begun, for everybody who is signed in.</summary>
    protected internal virtual void NewDay(Player player) { }

    /// <summary>After the connection has ended and the player has left the rooms.</summary>
    protected internal virtual void SignedOut(Player player) { }

    /// <summary>The account is about to be deleted, with all its state: take the player out of what others have stored.</summary>
    protected internal virtual void Deleting(Player player) { }

    /// <summary>Sends this feature's variables again, after one of them has changed.</summary>
    public void Push(Player player) => player.Push(this);
}
