using Tarvo.Game.News;

namespace Tarvo.Game.Lobby.Challengers;

/// <summary>Counts the open challenges to public tables, and lists them when it is pressed.</summary>
sealed class OpenChallengesButton : View
{
    readonly ChallengeReceivePopover popover = new();
    readonly UIBadge badge = Badge();

    protected override Part[] Build()
    {
        var swords = Icon(Icons.SwordCross).Share(0.545f);
        Object.Add(new NewsFeedBadge(swords.Rect) { ChallengeBadge = ShowCount });
        return
        [
            Button(Plates.Quiet, "Challenges", swords).Fill()
                .Hinted(T("CHALLENGE.RECEIVE.TITLE")).With(badge).With(popover).OnClick(popover.Toggle),
        ];
    }

    void ShowCount(int challenges)
    {
        badge.Count = challenges;
        if (popover.IsOnScreen) popover.UpdateState();
    }
}
