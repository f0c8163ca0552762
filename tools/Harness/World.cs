using System.Globalization;
using System.Net;
using System.Runtime.CompilerServices;
using Tarvo.LocalServer.Economy;
using Tarvo.LocalServer.Lobby;

namespace Tarvo.Harness;

/// <summary>
/// Real clients and the local server in one process, on a simulated clock: a session takes milliseconds, and the same
/// seed gives the same session. An error of the server ends it with an exception.
/// </summary>
public sealed class World : IDisposable
{
    public const double Frame = 0.05;

    /// <param name="start">By default <see cref="Start"/>; <see cref="Noon"/> for a test that counts on whole hours or the end of the day.</param>
    public World(
        int players = 1, int seed = 1, ServerOptions? options = null, ClientSetup? client = null, DateTimeOffset? start = null)
    {
        var random = new Random(seed);
        Server = new GameServer((options ?? new ServerOptions()) with { Random = random, Start = start ?? Start });
        Server.Failed += e => throw new InvalidOperationException("The server made a mistake", e);
        OffersLittle();
        Network = new MemoryNetwork(transport => Server.Accept(transport, IPAddress.Loopback), random);
        Players = [.. Enumerable.Range(1, players).Select(number => new TestPlayer(this, number, client ?? new()))];
    }

    /// <summary>Hears at the end of each world what its clients have logged as errors. Tests let none pass.</summary>
    public static Action<IReadOnlyCollection<string>>? Ended { get; set; }

    /// <summary>
    /// TARVO_START chooses another time than the usual, such as "2028-02-28T23:45Z": neither the game nor a test may depend on it.
    /// </summary>
    public static DateTimeOffset Start { get; } =
        DateTimeOffset.Parse(Environment.GetEnvironmentVariable("TARVO_START") ?? "2030-01-01T12:00Z", CultureInfo.InvariantCulture);

    /// <summary>For a server that friends on other computers can reach, unlike the one that the game starts for itself.</summary>
    public static ServerOptions Reachable { get; } = new() { IsReachable = true, WebAddress = "http://192.0.2.1/" };

    /// <summary>Noon of the day of <see cref="Start"/>.</summary>
    public static DateTimeOffset Noon { get; } = new(Start.UtcDateTime.Date.AddHours(12), TimeSpan.Zero);

    public GameServer Server { get; }
    public MemoryNetwork Network { get; }
    public IReadOnlyList<TestPlayer> Players { get; }
    public TestPlayer Player => Players[0];

    /// <summary>While set, nothing answers over HTTP.</summary>
    public bool IsWebDown { get; set; }

    /// <summary>While set, the server hangs. Its computer still answers for it, so connections stand and nothing comes.</summary>
    public bool IsServerHanging { get; set; }

    /// <summary>Answers in place of the server's web pages, as a network between them might; none for what goes through.</summary>
    public Func<HttpRequestMessage, string?> WebAnswer { get; set; } = _ => null;

    /// <summary>Which automatic pop-ups the server offers from the next sign-in on.</summary>
    public void OffersPopups(params AUTO_LB[] kinds) => Server.Get<Popups>().Only = kinds;

    /// <summary>Which lessons and guides it offers from the next sign-in on. Those of the lobby also need the pop-up TUTORIAL.</summary>
    public void OffersTutorials(params TUTORIAL_TYPES[] types) => Server.Get<Lessons>().Only = types;

    /// <summary>Sells from the next sign-in on what our server doesn't: offers that end, and priority support.</summary>
    public void SellsEverything() => Server.Get<Shop>().Change(shop => shop with
    {
        Market = [.. shop.Market.Select(offer => offer.Place == PRODUCT_PLACES.STORE_EXCLUSIVE ? offer with { Days = 1 } : offer)],
        Features =
        [
            .. shop.Features,
            new(PRODUCT_TYPES.PRIORITY_SUPPORT, [EXCHANGE_PLACES.STORE],
                [new(new(PRODUCT_TYPES.PRIORITY_SUPPORT, TimeSpan.FromDays(30).Ms()), Money: 50)]),
        ],
    });

    /// <summary>Links and challenges, as at first: nothing gets in a test's way that it hasn't asked for.</summary>
    public void OffersLittle()
    {
        OffersPopups(AUTO_LB.FIREBASE_DEEP_LINK, AUTO_LB.PUSH_DEEP_LINK, AUTO_LB.PRIVATE_CHALLENGE, AUTO_LB.CHALLENGE);
        OffersTutorials();
    }

    /// <summary>All pop-ups and tutorials, as a real newcomer meets them.</summary>
    public void OffersEverything() => (Server.Get<Popups>().Only, Server.Get<Lessons>().Only) = (null, null);

    public void Step(double seconds = Frame)
    {
        foreach (var player in Players) player.Step(seconds);
        Network.Step(seconds);
        if (!IsServerHanging) Server.Step(seconds);
    }

    /// <param name="frame">Seconds a step; long steps pass hours quickly.</param>
    public void Wait(double seconds, double frame = Frame)
    {
        for (var left = seconds; left > 1e-9; left -= frame) Step(Math.Min(left, frame));
    }

    /// <summary>Lets time pass until the condition holds. Throws when that takes too long.</summary>
    public void Until(
        Func<bool> condition, double most = 60, [CallerArgumentExpression(nameof(condition))] string what = "", double frame = Frame)
    {
        for (var waited = 0.0; !condition(); waited += frame)
        {
            if (waited > most) throw new TimeoutException($"{what}: not after {most} s.\n{string.Join('\n', Players)}");
            Step(frame);
        }
    }

    public void Dispose()
    {
        string[] errors = [.. Players.SelectMany(player => player.Errors)];
        foreach (var player in Players) player.Engine.Dispose();
        Server.Dispose();
        Ended?.Invoke(errors);
    }
}

/// <summary>The computer that a client runs on.</summary>
/// <param name="Width">Of the window, in pixels.</param>
public sealed record ClientSetup(string Language = "english", int Width = 1920, int Height = 1080)
{
    /// <summary>Where the client keeps its values; by default in memory.</summary>
    public string? StoreFile { get; init; }

    /// <summary>How far its clock stands ahead.</summary>
    public TimeSpan ClockError { get; init; }

    /// <summary>Runs on the client's engine before each start, where the program applies its command line.</summary>
    public Action? Prepare { get; init; }
}
