using Tarvo.Game.Tables.Screens;

namespace Tarvo.Game.Tables.Seats;

/// <summary>A seat that also tells the player's chips, level, share of wins and team, one after the other.</summary>
public class BatakPlayerActor : PlayerActor
{
    AmountLabel chips = null!;
    RowLayout details = null!;
    AdaptiveIcon teamLogo = null!;

    protected override Part Details() => details = Row(chips = Chips(0, 22).Short()).Centered().Hidden();

    protected override Part Crest() => teamLogo = OptionalImage().Named("Team").AtBottom(-14, -12, 44, 44);

    protected override void ShowDetails()
    {
        var user = UserParser;
        details.Object.SetActive(user != null && CurrentBidState != BidState.InGame);
        var showsTeam = user is { TeamId: > 0 } && !HideProfile && GameManager.GameStatus == GAME_STATUSES.ONLINE;
        teamLogo.SetIcon(showsTeam ? user!.TeamLogo : null);
        if (user == null) return;
        chips.Amount = user.Chip;
    }
}
