using Tarvo.LocalServer.Accounts;
using Tarvo.LocalServer.Teams;

namespace Tarvo.Harness;

/// <summary>A feature's scenes. Every class that implements it is found.</summary>
public interface IScenes
{
    IEnumerable<Scene> All { get; }
}

/// <summary>A moment of the game and how a player gets there from the start of the program.</summary>
/// <param name="Name">That of the screen, and after a dash its tab or state: "Store-offers".</param>
public sealed record Scene(string Name, Action<TestPlayer> Play)
{
    const string LongestName = "Şehnaz Gülümser Müftüoğlu";
    const string LongestTeamName = "Büyükçekmece Gece Kuşları Batak, Okey ve Dostluk Kulübü Derneği";
    const long MostChips = 8_888_888_888_888, MostMoney = 888_888;

    public static IReadOnlyList<Scene> All { get; } =
    [
        .. typeof(Scene).Assembly.GetTypes()
            .Where(type => type.IsClass && type.IsAssignableTo(typeof(IScenes)))
            .SelectMany(type => ((IScenes)Activator.CreateInstance(type)!).All)
            .OrderBy(scene => scene.Name, StringComparer.Ordinal),
    ];

    public static Scene Named(string name) => All.Single(scene => scene.Name == name);

    /// <summary>Clients in the world; the scene shows the first.</summary>
    public int Players { get; init; } = 1;

    public ServerOptions? Server { get; init; }

    /// <inheritdoc cref="ClientSetup.Prepare"/>
    public Action? Prepare { get; init; }

    /// <summary>Seconds that pass after the last step, for things to come to rest. 0 shows the middle of a motion.</summary>
    public double Rest { get; init; } = 1;

    /// <summary>Of two players with headsets who can talk to each other.</summary>
    public static Scene WithVoices(string name, Action<TestPlayer> play)
    {
        return new(name, PlayWithHeadsets) { Players = 2, Server = Headset.Server, Prepare = Headset.UseKey };

        void PlayWithHeadsets(TestPlayer player)
        {
            foreach (var each in player.World.Players) _ = new Headset(each);
            play(player);
        }
    }

    /// <summary>Football matches begin each quarter of an hour, and days at midnight: not while a scene is played.</summary>
    static DateTimeOffset Start
    {
        get
        {
            var soon = World.Start.AddMinutes(1);
            return soon.Minute / 15 == World.Start.Minute / 15 ? World.Start : soon;
        }
    }

    /// <param name="isExtreme">Gives everybody and each team the longest name, and all players the largest amounts.</param>
    public World Open(ClientSetup client, bool isExtreme = false)
    {
        var world = new World(Players, options: Server, client: client with { Prepare = Prepare }, start: Start);
        try
        {
            if (isExtreme) MakeExtreme(world.Server);
            Play(world.Player);
            world.Wait(Rest);
            return world;
        }
        catch
        {
            world.Dispose();
            throw;
        }
    }

    static void MakeExtreme(GameServer server)
    {
        foreach (var computer in server.Players.Computers) (computer.Profile.Name, computer.Profile.Chips) = (LongestName, MostChips);
        foreach (var team in server.Get<TeamRegister>().All) team.Name = LongestTeamName;
        server.Get<Account>().Created += player =>
            (player.Profile.Name, player.Profile.Chips, player.Profile.Money) = (LongestName, MostChips, MostMoney);
    }
}
