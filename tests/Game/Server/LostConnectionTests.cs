/*
 * Checks that an action whose result the screen has already shown takes effect on the server even
 * if the connection dies while its message is under way. A table maps the name of an action to
 * three steps: bring the player to the button, press it, and ask whether it took effect. The
 * theory runs the entries by name and slows the network down for the middle step alone.
 */
using Tarvo.Game.Shell;
using Tarvo.Game.Social.Pages;
using Tarvo.LocalServer.Social;
using Tarvo.LocalServer.Teams;

namespace Tarvo.Tests.Game.Server;

public sealed class LostConnectionTests : WorldTest
{
    /// <summary>
    /// Prepare ends at the control that Do presses first, so that no slow step is left for the time
    /// when the network hangs.
    /// </summary>
    static readonly Dictionary<string, (Action<TestPlayer> Prepare, Action<TestPlayer> Do, Func<TestPlayer, bool> IsDone)> actions = new()
    {
        ["An avatar is chosen"] = (
            ada => ada.Presses("MyProfile").Presses("MINI_PROFILE.AVATAR").Presses("Avatar3").PlaceOf("MiniProfile/Close"),
            ada => ada.Presses("MiniProfile/Close"),
            ada => ada.OnServer.Profile.Photo.EndsWith("/a3", StringComparison.Ordinal)),
        ["A visitor is deleted"] = (
            ada => ada.IsVisitedByComputers(1).Presses("WhoViewed").Presses("Edit").Presses("Tick").PlaceOf("SOCIALIZING.DELETE"),
            ada => ada.Presses("SOCIALIZING.DELETE"),
            ada => !ada.Presses("WhoViewed").Waits(0.5).All<WhoViewItem>().Any()),
        ["An invitation to a team is declined"] = (
            ada =>
            {
                var teams = ada.World.Server.Get<TeamRegister>();
                // The invitation has to come from a computer player who leads a team; First throws
                // if there is none.
                teams.Invite(ada.World.Server.Players.Computers.First(it => teams.Of(it)?.IsLedBy(it) == true), ada.OnServer);
                ada.OpensTeams().PlaceOf("Decline");
            },
            ada => ada.Presses("Decline"),
            ada => !ada.World.Server.Get<TeamRegister>().IsInvited(ada.OnServer)),
        ["An article is read"] = (
            ada => ada.Presses("News").PlaceOf("News6"),
            ada => ada.Presses("News6").Presses("NewsFeed/Close"),
            ada => ada.Ask(() => GameManager.Notifications!.NewsFeeds.Data.Single(item => item.Id == 6).DidRead)),
        ["A line is reported"] = (
            ada =>
            {
                ada.World.Server.Get<GlobalChat>().Say(ada.Computer(0), "rude words");
                ada.Presses("Chat").PlaceOf("ReportLine");
            },
            ada => ada.Presses("ReportLine").Presses("Ok"),
            ada => !ada.Presses("Chat").Waits(0.5).Reads("rude words")),
    };

    /// <summary>
    /// The keys serve as test data, so a new entry in the table becomes a test case without further
    /// work.
    /// </summary>
    public static TheoryData<string> Actions => [.. actions.Keys];

    [Theory, MemberData(nameof(Actions))]
    public void What_the_screen_has_shown_as_done_is_done_although_the_connection_died_under_it(string action)
    {
        var (prepare, act, isDone) = actions[action];
        prepare(Player.InLobby());
        // The delay outlasts the act, so the connection is dropped with its messages unanswered.
        // It goes back to 0 before the reconnection.
        world.Network.Delay = 9;
        act(Player);
        world.Network.Delay = 0;

        Assert.True(isDone(Player.DropsAndReconnects().WaitsFor(Menus.MainLobby).Waits(1)));
    }
}
