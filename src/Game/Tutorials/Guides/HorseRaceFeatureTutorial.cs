using Tarvo.Game.MiniGames.Bets;
using static Tarvo.Game.Tutorials.TUTORIAL_GIRL_POSE;

namespace Tarvo.Game.Tutorials.Guides;

/// <summary>The stake and the horses. When the bets close, it gives way to the race.</summary>
/// <param name="isOpen">Whether the horses take bets.</param>
public sealed class HorseRaceFeatureTutorial(BetController bet, Component horses, Func<bool> isOpen)
    : BaseOfMainLobbyTutorial(TUTORIAL_TYPES.HORSE_RACE, Menus.HorseRace)
{
    protected override bool IsInterrupted => base.IsInterrupted || !isOpen();

    protected override void SetSequences()
    {
        Add(() =>
        {
            Pose(HANDS_TIED_FRONT);
            Show(bet, Line("TUTORIAL.HORSE_RACE.BET", -60, -35, 200));
            SetHand(bet.Object.InChildren<AmountLabel>());
        });
        Add(() => Show(bet, Line("TUTORIAL.HORSE_RACE.BET_INCREASE", -60, -35, 200), usable: bet));
        Add(() =>
        {
            Pose(SERVING_WITH_ONE_HAND);
            Show(horses, Line("TUTORIAL.HORSE_RACE.HORSES", -155, 110, 200));
            SetHand(horses.Object.Children[0]);
        }, shortcut: pressed => pressed == horses.Object);
    }
}
