/*
 * Shows a title over a column of lines, each with a picture and a text. The static factories
 * choose the title and lines for one subject and hand them to the constructor, and Build turns
 * each pair into a row of the dialog. Each factory call makes new pictures, so no two popovers
 * share one.
 */
namespace Tarvo.Game.Teams.Screens;

/// <summary>Explains teams or one of their events in a few lines with pictures.</summary>
sealed class TeamInfoPopover(Words title, params (Component Picture, Words Text)[] lines) : BaseOfPopover
{
    public override bool AutoHide => true;

    /// <summary>
    /// A property, so the words are made at each use, not once for the class.
    /// </summary>
    static Words CupName => T("TEAM_EVENTS.CUP_NAME");

    public static TeamInfoPopover AboutTeams() => new(T("TEAM.INFO.TITLE"),
        (Panel(Things.Friends), T("TEAM.INFO.TOGETHER")),
        (Panel(Treasures.ChipHeap(1)), T("TEAM.INFO.AID")),
        (new TeamCupIcon(), T("TEAM.INFO.CUPS")));

    public static TeamInfoPopover AboutBattle() => new(T("TEAM_EVENTS.BATTLE"),
        (new TeamCupIcon(), T("TEAM_EVENTS.INFO.COLLECT", CupName)),
        (Panel(Awards.Medal(1)), T("TEAM_EVENTS.INFO.BATTLE_RANK")),
        (Panel(Things.GiftBox), T("TEAM_EVENTS.INFO.BATTLE_PRIZE")));

    public static TeamInfoPopover AboutChest() => new(T("TEAM_EVENTS.CHEST"),
        (new TeamCupIcon(), T("TEAM_EVENTS.INFO.COLLECT", CupName)),
        (Panel(ChestArt.Closed(2)), T("TEAM_EVENTS.INFO.CHEST_OPEN")),
        (Panel(Awards.Medal(1)), T("TEAM_EVENTS.INFO.CHEST_RANK")));

    protected override Part[] Build() =>
        Dialog(title, 1040, Column([.. lines.Select(Part (line) => Explained(line.Picture, Label(line.Text, 30)))]).Gaps(14));
}
