/*
 * Carries the game type that DiceMenu reads whenever it is opened or reopened.
 */
namespace Tarvo.Game.MiniGames.Dice.Screens;

public sealed partial class DiceMenu
{
    public sealed record Args(DiceGameType GameType);
}
