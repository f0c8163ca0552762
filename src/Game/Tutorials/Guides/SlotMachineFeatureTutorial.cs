using Tarvo.Game.MiniGames.Bets;
using static Tarvo.Game.Tutorials.TUTORIAL_GIRL_PLACING;

namespace Tarvo.Game.Tutorials.Guides;

/// <summary>The stake, and the two ways to spin.</summary>
public sealed class SlotMachineFeatureTutorial(BetController bet, AutoActionButton spin)
    : BaseOfMainLobbyTutorial(TUTORIAL_TYPES.SLOT_MACHINE, Menus.SlotMachine)
{
    protected override void SetSequences()
    {
        Add(() =>
        {
            Show(bet, Line("TUTORIAL.SLOT_MACHINE.BET_VALUE", -155, -35, 285, BOTTOM_RIGHT));
            SetHand(bet.Object.InChildren<AmountLabel>());
        });
        Add(() => Show(bet, Line("TUTORIAL.SLOT_MACHINE.BET_CHANGE", -155, -35, 285, BOTTOM_RIGHT), usable: bet));
        Add(() => Show(spin, Line("TUTORIAL.SLOT_MACHINE.SPIN", 160, -55, 330)), shortcut: Is(spin));
        // The guide is gone as soon as the button is held down, so that the machine can begin to spin by itself.
        Add(() => Show(spin, Line("TUTORIAL.SLOT_MACHINE.SPIN_AUTO", 160, -55, 330), usable: spin), isDone: () => spin.Button.IsPressed);
    }
}
