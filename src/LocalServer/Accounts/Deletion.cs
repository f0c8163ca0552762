namespace Tarvo.LocalServer.Accounts;

/// <summary>Deletes an account at once, when its player asks for it. The next sign-in of that device is a new guest.</summary>
sealed class Deletion : Feature
{
    const int Reasons = 5, LongestComment = 1000, MostFarewells = 200;

    /// <summary>Why players left, without who they were.</summary>
    sealed class Farewells
    {
        public List<Farewell> All { get; set; } = [];
    }

    sealed record Farewell(string Reasons, string Comment);

    public Deletion() => On(DELETE_USER, Delete);

    void Delete(Player player, SFSObject o)
    {
        if (o.Text("r") is not { Length: Reasons } reasons || !reasons.All(chosen => chosen is '0' or '1')) return;
        var farewells = Server.State<Farewells>().All;
        farewells.Add(new(reasons, o.Words("c", LongestComment) ?? ""));
        if (farewells.Count > MostFarewells) farewells.RemoveAt(0);
        Delete(player);
    }

    internal void Delete(Player player)
    {
        player.Disconnect(WireDisconnect.Kick);
        player.Session?.End();
        foreach (var feature in Server.Features) Server.Guard(() => feature.Deleting(player));
        Server.Players.Delete(player);
    }
}
