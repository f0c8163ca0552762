/*
 * Lists the scenes for the news feed and the support gift letters. What a scene needs is sent to
 * the player in the lobby first, through Hears or GetsGiftLetter, and then opened.
 */
namespace Tarvo.Harness.Scenes;

sealed class NewsScenes : IScenes
{
    /// <summary>
    /// In the rating and review texts the part before the colon is also the label pressed
    /// afterwards, so change both together.
    /// </summary>
    public IEnumerable<Scene> All =>
    [
        new("NewsFeed", player => player.InLobby().Presses("News")),
        new("NewsFeed-knockout", player => player.InLobby().Presses("News").Presses("News3")),
        new("NewsFeed-versions", player => player.InLobby().Presses("News").Presses("News-1")),
        new("NewsFeed-maintenance", player => player.InLobby().Hears("downtime 90 30").Presses("News")),
        new("NewsFeed-rating", player => player.InLobby().Hears("news rating Your opinion: How are the tables?")
            .Presses("News").Presses("Your opinion").Presses("Star4")),
        new("NewsFeed-review", player => player.InLobby().Hears("news review Review us: It helps others find the game.")
            .Presses("News").Presses("Review us")),
        new("Support-gift", player => player.InLobby().GetsGiftLetter(5000).GetsGiftLetter(100).OpensInbox().Presses("Letter")),
    ];
}
