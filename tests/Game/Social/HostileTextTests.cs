using Tarvo.Game.Shell;
using Tarvo.LocalServer;
using Tarvo.LocalServer.Social;
using Tarvo.LocalServer.Teams;

namespace Tarvo.Tests.Game.Social;

/// <summary>Another server may pass on names and messages as people have typed them.</summary>
public sealed class HostileTextTests
{
    const string Tags = "<b><color=#f00>";
    static readonly string mess = Tags + "[0] [1] {0}\n\n<size=200>\n" + new string('W', 10_000);

    public static TheoryData<string> ScenesWithNames =>
    [
        "MainLobby-challenge", "ChallengeSend-buddies", "Leaderboard", "LoyaltyBonus", "RewardClaim-welcome", "GroupedReward",
        "Socilazing", "Socilazing-viewers", "MiniProfile-buddy", "GlobalChat-team", "TeamMenu", "TeamMenu-info", "TeamView",
        "TeamView-requests", "TeamView-remove", "TeamEvents", "TeamEvents-chest", "GameTable-spectator", "GameTable-okey101-banner",
        "GameTable-okey101-talk", "GameTable-bidding-named", "GameTable-invite", "Scoreboard",
    ];

    [Theory, MemberData(nameof(ScenesWithNames))]
    public void Names_full_of_tags_breaks_and_letters_break_no_screen(string name)
    {
        var scene = Scene.Named(name);
        using var world = (scene with { Play = (player => Spoil(player.World.Server)) + scene.Play }).Open(new("english", 640, 360));

        Assert.Empty(Inspection.Faults(world.Player));
    }

    [Fact]
    public void A_teammate_s_message_is_shown_as_it_was_written()
    {
        using var world = new World();
        var ada = world.Player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.CHAT").Waits(0.5);
        var mate = world.Server.Players.Computers.First(computer => ada.Team!.Members.ContainsKey(computer.Id));

        world.Server.Get<TeamChat>().Say(mate, mess);

        AssertShowsTags(ada);
    }

    [Fact]
    public void A_message_at_the_table_is_shown_as_it_was_written()
    {
        using var world = new World(players: 2);
        var ada = world.Player.PlaysWithFriend();

        world.Players[1].SaysAtTable(mess);

        AssertShowsTags(ada.Presses("TableChat"));
    }

    [Fact]
    public void A_rogue_s_name_and_messages_are_shown_as_they_were_written()
    {
        using var world = new World();
        var (ada, rogue) = (world.Player.InLobby(), world.Player.Computer(0));
        rogue.Profile.Name = mess;
        ada.Befriends(rogue).IsVisitedByComputers(1);
        world.Server.Get<Letters>().Send(rogue, ada.OnServer, mess);
        world.Server.Get<GlobalChat>().Say(rogue, mess, isLoud: true);
        Action[] steps =
        [
            () => ada.Presses("Chat"), () => ada.Presses("ReportLine"), () => ada.Presses("Cancel").Presses("Close").Presses("Friends"),
            () => ada.Presses("SOCIALIZING.WHO_VIEW"), () => ada.Presses("Viewers/Message"), () => ada.Presses("MINI_PROFILE.INFO"),
            () => ada.Presses("STATISTICS.TITLE"), () => ada.Presses("ChooseBuddy"),
        ];
        foreach (var toast in new[] { "SOCIALIZING.TOAST.FRIENDS", "SOCIALIZING.TOAST.MESSAGE" })
        {
            world.Until(() => ada.Ask(() => InGameNotification.Instance.Current?.UniqueId.StartsWith(toast) == true));
            AssertShowsTags(ada.Waits(InGameNotification.SlideTime));
        }
        world.Until(() => ada.Ask(() => InGameNotification.Instance.Current) == null);
        foreach (var step in steps)
        {
            step();
            AssertShowsTags(ada);
        }
    }

    static void AssertShowsTags(TestPlayer player)
    {
        Assert.Empty(Inspection.Faults(player.Waits(0.5)));
        Assert.Contains(player.Texts, text => text.Contains(Tags + "[0] [1] {0}"));
    }

    static void Spoil(GameServer server)
    {
        foreach (var computer in server.Players.Computers) computer.Profile.Name = mess;
        foreach (var team in server.Get<TeamRegister>().All) (team.Name, team.Description) = (mess, mess);
        server.Get<Tarvo.LocalServer.Accounts.Account>().Created += player => player.Profile.Name = mess;
    }
}
