using Tarvo.Game.Tables.Screens;
using Tarvo.Game.Tables.Seats;

namespace Tarvo.Game.Tables.Hud;

/// <summary>The totals of a running online game, each behind the faces that it belongs to.</summary>
public sealed class ScoreLine : View
{
    RowLayout pill = null!;

    protected override Part[] Build() => [pill = HudKit.Pill().Gaps(20, new Padding(10, 0, 18, 0)).Named("Totals").Hidden()];

    protected override void OnEnable()
    {
        Listen(GameHUD.OnGameStateUpdate, Show);
        Listen(ScoreController.OnScoreUpdated, Show);
        Show();
    }

    static RowLayout Total(List<PlayerActor> side, int total) =>
        Row(new SideFaces(side, 40) { OpensProfiles = false }, Title(Counter.Text(total), 24)).Gaps(8);

    void Show()
    {
        pill.Object.SetActive(GameHUD.CurrentGameStatus != GameHUD.GAME_STATES.START && !GameManager.IsOffline);
        if (!pill.Object.ActiveSelf || GameManager.CurrentGame is not { } game) return;
        pill.Refill(game.Sides().Zip(ScoreController.Instance.TotalScores, (side, total) => Total(side, total.Score)));
    }
}
