/*
 * Defines the scenes of the team screens and the team chat, each a name with the steps that bring
 * a test player there. Steps chain on the player, so a scene reads in the order in which it is
 * played. Scenes that edit a team, answer requests or remove a member start by founding one, while
 * the plain view and the events join a team that exists. Asked and Governed hold the longer
 * openings, and Governed builds on Asked.
 */
namespace Tarvo.Harness.Scenes;

sealed class TeamScenes : IScenes
{
    /// <summary>
    /// Reading this builds the list but plays nothing: the steps sit in lambdas that run only when
    /// a scene is played.
    /// </summary>
    public IEnumerable<Scene> All =>
    [
        new("TeamMenu", player => player.InLobby().WaitsForTeamCompany().OpensTeams().WaitsToRead("TEAM_LIST.VIEW")),
        new("TeamMenu-info", player => player.OpensTeams().Presses("TeamInfo")),
        new("TeamMenu-no-match", player => player.OpensTeams().Presses("TEAM_LIST.SEARCH.HINT").Types("zz").Hits(Key.Enter)),
        new("TeamMenu-create", player => player.OpensTeams().Presses("TEAM_LIST.CREATE")),
        new("TeamMenu-logos", player => player.OpensTeams().Presses("TEAM_LIST.CREATE")
            .Presses("CREATE_TEAM.CHANGE_LOGO").Presses("Logo7")),
        new("TeamView", player => player.JoinsAnyTeam()),
        new("TeamView-outsider", player => player.OpensTeams().Presses("TEAM_LIST.VIEW").WaitsFor(Menus.TeamView)),
        new("TeamView-unlinked", player => player.InLobby().HasNoLinkedAccount().OpensTeams().Presses("TEAM_LIST.VIEW")),
        new("TeamView-edit", player => player.FoundsTeam().Presses("TEAM.TEAM_VIEW.EDIT")),
        new("TeamView-renamed", player => player.FoundsTeam().LengthensTeamName(" & Kings").Presses("TEAM.TEAM_VIEW.EDIT")),
        new("TeamView-requests", player => Asked(player)),
        new("TeamView-no-requests", player => player.FoundsTeam().Presses("TEAM.TEAM_VIEW.REQUESTS")),
        new("TeamView-leader", player => Asked(player).Presses("Accept").Hits(Key.Escape).Presses("MemberOptions")),
        new("TeamView-remove", player => Asked(player).Presses("Accept").Hits(Key.Escape).Presses("MemberOptions")
            .Presses("TEAM.MEMBER_OPTIONS.KICK")),
        new("TeamView-last-member", player => player.FoundsTeam().Presses("TEAM.TEAM_VIEW.LEAVE")),
        new("TeamEvents", player => player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.EVENTS").WaitsFor(Menus.TeamEvents)) { Rest = 2 },
        new("TeamEvents-chest", player => player.JoinsAnyTeam().Presses("TEAM.TEAM_VIEW.EVENTS").Presses("TEAM_EVENTS.CHEST")),
        new("TeamEvents-no-team", player => player.InLobby().Presses("TeamChestButtonContainer")),
        new("GlobalChat-no-team", player => player.InLobby().Presses("Chat").Presses("CHAT.TEAM")),
        new("GlobalChat-team", player => player.JoinsAnyTeam().WaitsForTeamCompany().Presses("TEAM.TEAM_VIEW.CHAT")
            .Presses("CHAT.WRITE").Types("Merhaba!").Hits(Key.Enter).Presses("AskChips")),
        new("GlobalChat-team-news", player => Governed(player).Presses("TEAM.TEAM_VIEW.CHAT")),
    ];

    /// <summary>Somebody joined, rose, fell and was sent away.</summary>
    static TestPlayer Governed(TestPlayer player)
    {
        // Escape leaves the requests after the answer, so that the member's options can be pressed
        // next.
        Asked(player).Presses("Accept").Hits(Key.Escape);
        // KICK has to come last, since it takes away the member whose options the other two need.
        // The options are opened anew for each act, and the half second lets one act settle before
        // the next begins.
        foreach (var act in new[] { "PROMOTE", "DEMOTE", "KICK" })
            player.Presses("MemberOptions").Presses($"TEAM.MEMBER_OPTIONS.{act}").Presses("InfoBox/Ok").Waits(0.5);
        return player;
    }

    /// <summary>
    /// Waits for company between founding the team and opening the requests, which sets it apart
    /// from the scene without requests, where that wait is left out.
    /// </summary>
    static TestPlayer Asked(TestPlayer player) => player.FoundsTeam().WaitsForTeamCompany().Presses("TEAM.TEAM_VIEW.REQUESTS");
}
