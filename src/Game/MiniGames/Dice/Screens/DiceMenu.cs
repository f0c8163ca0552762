/*
 * Runs the dice screen for whichever game type the arguments name, with one machine and one tab
 * for all of them. Build joins the tab's action button to the machine and frames the tab;
 * OnBeforeShow then puts title, ground and tab in line with the game. OnShowAgain handles a link
 * to this screen while it is open, and changes the game only between rolls.
 */
using Tarvo.Game.Store;

namespace Tarvo.Game.MiniGames.Dice.Screens;

/// <summary>Lucky dice or dice roulette, as the arguments say.</summary>
[Menu(Menus.Dice)]
public sealed partial class DiceMenu : BaseOfMiniGameMenu<DiceConfigViewModel, DiceResponseViewModel>
{
    readonly DiceMiniGameMachine machine = new();

    protected internal override Button MainButton => machine.Tab.ActionButton.Button;
    protected override AD_PLACES AdPlace => AD_PLACES.dice_interstitial;
    protected override bool AdEvaluateAdEligibility => !machine.IsRunning;

    protected override Part[] Build()
    {
        machine.AutoActionButton = machine.Tab.ActionButton;
        var balances = new MenuHeader(STORE_PATHS.DICE_CHIP_BUTTON, STORE_PATHS.DICE_TARVO_MONEY_BUTTON);
        return Framed(machine, new("", Grounds.Lobby, balances, machine.Tab) { Leaderboard = LEADERBOARD_TYPES.DICE });
    }

    protected override void OnBeforeShow(object? param)
    {
        var game = Expect<Args>(param).GameType;
        var look = DiceLook.Of(game);
        (machine.Frame.TitleLabel.Words, machine.Frame.Background.Sprite) = (T(look.TitleKey), look.Ground);
        machine.Tab.Show(game);
        AnalyticFactory.DiceScreenOpened(game);
    }

    // A link may lead from one game to the other, after the roll.
    protected override void OnShowAgain(object? param)
    {
        if (machine.IsRunning)
        {
            // The whole method runs again after the roll, so a roll begun in the meantime is
            // waited for too.
            this.StartAfter(Wait.Until(() => !machine.IsRunning), () => OnShowAgain(param));
            return;
        }
        // A link to the game already on show leaves its board as it is.
        if (Expect<Args>(param).GameType == machine.Tab.GameType) return;
        machine.Tab.ClearBoard();
        OnBeforeShow(param);
        machine.Tab.Initialize();
    }
}
