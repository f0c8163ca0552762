namespace Tarvo.Game.Teams;

/// <summary>The words that all screens of teams use for the same thing.</summary>
static class TeamTexts
{
    public static Words Of(TEAM_ROLE role) => T($"TEAM.ROLE.{role}");
    public static Words Of(TEAM_TYPE type) => T($"TEAM.TEAM_TYPE.{type}");
}
