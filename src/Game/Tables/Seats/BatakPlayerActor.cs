using Tarvo.Game.Teams;

namespace Tarvo.Game.Tables.Seats;

/// <summary>A seat that also tells the player's chips, level, share of wins and team, one after the other.</summary>
public class BatakPlayerActor : PlayerActor
{
    const int ShowTime = 5000;

    /// <summary>Of a line between the crest and the badge, which hang over the lower corners of the plate below the photo.</summary>
    const float LineWidth = 130;

    AmountLabel chips = null!;
    Label level = null!, winRate = null!, teamName = null!;
    InfoRotator infoRotator = null!;
    TeamPhoto teamPhoto = null!;

    protected override Part Details()
    {
        Part[] lines = [Row(chips = Chips(0, 22).Short()).Centered(), level = Line(), winRate = Line(), teamName = Line().Cuttable()];
        infoRotator = Rotator([.. lines.Select(line => new RotatorItem(line, ShowTime))]).Hidden();
        return Shape == SeatShape.Below ? infoRotator.Sized(LineWidth) : infoRotator;
    }

    protected override Part Crest() => teamPhoto = new TeamPhoto().Named("Team").Fill().Reach(10).Hidden();

    protected override void ShowDetails()
    {
        var user = HideProfile ? null : UserParser;
        var hasTeam = user is { TeamId: > 0, TeamLogo: not "" } && GameManager.GameStatus == GAME_STATUSES.ONLINE;
        teamPhoto.Object.SetActive(hasTeam);
        if (hasTeam) teamPhoto.SetArgs(user!.TeamId, user.TeamLogo, user.TeamBadge);
        teamName.Object.SetActive(hasTeam);
        infoRotator.Object.SetActive(user != null && CurrentBidState != BidState.InGame);
        if (user == null) return;
        (chips.Amount, teamName.Text) = (user.Chip, user.TeamName);
        (level.Words, winRate.Words) = (T("LEVEL", user.Level), T("WIN_RATE", user.WinRate));
        // A newcomer's 0 % would greet everybody at their first table.
        winRate.Object.SetActive(user.WinRate > 0);
    }

    static Label Line() => Label("", 22, color: Palette.SecondText, align: TextAlign.Center);
}
