namespace Tarvo.LocalServer.Lobby;

/// <summary>Asks players once what they think of the game, when they know it a little.</summary>
sealed class Ratings : Feature
{
    const int GamesFirst = 3;

    sealed class Opinion
    {
        /// <summary>1 to 5 stars; 0 before the player has said.</summary>
        public int Stars { get; set; }
        public string Message { get; set; } = "";
    }

    public Ratings() => On(RATE_US, Rate);

    public bool CanAsk(Player player) => player.State<Opinion>().Stars == 0 && Server.Get<Statistics>().Finished(player) >= GamesFirst;

    void Rate(Player player, SFSObject o)
    {
        const int longest = 1000;
        var opinion = player.State<Opinion>();
        (opinion.Stars, opinion.Message) = (Math.Clamp(o.Int("result"), 1, 5), o.Words("message", longest) ?? "");
        Server.Options.Log($"Player {player.Id} gives {opinion.Stars} stars");
        player.SetOwn(new SFSVariable(UserVariableNames.CAN_SHOW_RATING, false));
    }
}
