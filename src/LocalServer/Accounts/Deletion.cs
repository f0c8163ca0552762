namespace Tarvo.LocalServer.Accounts;

/// <summary>Deletes an account at once, when its player asks for it. The next sign-in of that device is a new guest.</summary>
sealed class Deletion : Feature
{
    const int LongestComment = 1000, MostFarewells = 200;

    /// <summary>In the order of the form.</summary>
    static readonly string[] reasonNames = ["connection", "look", "opponents", "cards", "other"];

    /// <summary>Why players left, without who they were.</summary>
    sealed class Farewells
    {
        public List<Farewell> All { get; set; } = [];
    }

    sealed record Farewell(string Reasons, string Comment);

    public Deletion() => On(DELETE_USER, Delete);

    /// <summary>For the operator.</summary>
    public IEnumerable<string> Letters() => Server.State<Farewells>().All.Select(it =>
        $"Somebody left ({string.Join(", ", reasonNames.Where((_, index) => it.Reasons[index] == '1'))}): {it.Comment}");

    void Delete(Player player, SFSObject o)
    {
        if (o.Text("r") is not { } reasons || reasons.Length != reasonNames.Length || !reasons.All(chosen => chosen is '0' or '1')) return;
        var farewells = Server.State<Farewells>().All;
        farewells.Add(new(reasons, o.Words("c", LongestComment) ?? ""));
        if (farewells.Count > MostFarewells) farewells.RemoveAt(0);
        Delete(player);
    }

    internal void Delete(Player player)
    {
        player.Disconnect(WireDisconnect.Kick);
        foreach (var feature in Server.Features) Server.Guard(() => feature.Deleting(player));
        Server.Players.Delete(player);
    }
}
