namespace Tarvo.LocalServer.Lobby;

/// <summary>Asks players once what they think of the game, when they know it a little.</summary>
sealed class Ratings : Feature
{
    public const int LongestMessage = 1000;

    const int GamesFirst = 3;

    sealed class Opinion
    {
        /// <summary>1 to 5 stars; 0 before the player has said.</summary>
        public int Stars { get; set; }
        public string Message { get; set; } = "";
    }

    public Ratings() => On(RATE_US, (player, o) => Note(player, o.Int("result"), o.Words("message", LongestMessage)));

    public bool CanAsk(Player player) => player.State<Opinion>().Stars == 0 && Server.Get<Statistics>().Finished(player) >= GamesFirst;

    /// <summary>For the operator.</summary>
    public IEnumerable<string> Letters() =>
        from player in Server.Players.All
        let opinion = player.State<Opinion>()
        where opinion.Message != ""
        select $"{player.Id} gives {opinion.Stars} stars: {opinion.Message}";

    public void Note(Player player, int stars, string? message)
    {
        var opinion = player.State<Opinion>();
        (opinion.Stars, opinion.Message) = (Math.Clamp(stars, 1, 5), message ?? "");
        Server.NoteClient($"Player {player.Id} gives {opinion.Stars} stars");
        player.SetOwn(new SFSVariable(UserVariableNames.CAN_SHOW_RATING, false));
    }
}
