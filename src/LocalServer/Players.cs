using System.Security.Cryptography;
using System.Text;

namespace Tarvo.LocalServer;

/// <summary>Everybody who ever played here.</summary>
public sealed class Players
{
    sealed class Deleted
    {
        public HashSet<int> Ids { get; set; } = [];
    }

    readonly GameServer server;
    readonly Dictionary<int, Player> byId;

    internal Players(GameServer server)
    {
        this.server = server;
        var deleted = server.State<Deleted>().Ids;
        byId = server.Storage.Players().Where(player => !deleted.Contains(player.Id))
            .ToDictionary(player => player.Id, player => new Player(server, player.Id, player.IsComputer));
        if (!Computers.Any()) ComputerPlayers.AddTo(this, server.Random);
    }

    public IReadOnlyCollection<Player> All => byId.Values;
    public IEnumerable<Player> Computers => byId.Values.Where(player => player.IsComputer);

    /// <summary>Whoever could play now; computer players always can.</summary>
    public IEnumerable<Player> Online => byId.Values.Where(player => player.IsOnline);

    /// <summary>The people who are signed in.</summary>
    public IEnumerable<Player> People => Online.Where(player => !player.IsComputer);

    /// <summary>None when no player has this database id, or none any more: visits and talks still name deleted accounts.</summary>
    public Player? Find(int id) => byId.GetValueOrDefault(id);

    public Player Add(bool isComputer)
    {
        var id = server.Storage.AddPlayer(isComputer);
        return byId[id] = new Player(server, id, isComputer);
    }

    /// <summary>Computer players who are free and have so many chips. When too few are, others come.</summary>
    public List<Player> Company(int count, long chips = 0)
    {
        List<Player> company =
        [
            .. Computers.Where(player => player.Room == null && player.Profile.Chips >= chips)
                .OrderBy(_ => server.Random.Next()).Take(count),
        ];
        while (company.Count < count) company.Add(ComputerPlayers.AddOne(this, server.Random, chips));
        return company;
    }

    /// <summary>Whose account a login opens. The store has only its hash, for a device id is as good as a password.</summary>
    internal Player? OfLogin(LOGIN_TYPES type, string id) => Find(server.Storage.FindLogin(Hash(type, id)));

    internal void AddLogin(Player player, LOGIN_TYPES type, string id) => server.Storage.AddLogin(Hash(type, id), player.Id);

    internal void Delete(Player player)
    {
        server.Storage.Erase(player.Id);
        server.State<Deleted>().Ids.Add(player.Id);
        byId.Remove(player.Id);
    }

    static string Hash(LOGIN_TYPES type, string id) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{(int)type} {id}")));
}
