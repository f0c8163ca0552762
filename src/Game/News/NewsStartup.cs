/*
 * Starts the news controller, whose listeners must be added only once.
 */
namespace Tarvo.Game.News;

sealed class NewsStartup : Startup
{
    public override void Run() => NewsFeedController.Start();
}
