using Tarvo.Game.MiniGames.Bets;

namespace Tarvo.Game.MiniGames.Dice;

/// <summary>Rolls once, however long it is held: every roll needs new bets.</summary>
public sealed class DiceActionButton(Func<DiceGameType> gameType) : AutoActionButton
{
    public override void SetState(bool autoRun) => base.SetState(false);

    protected override string GetLocalizationLockKey(STATES state) => "DICE.PLAY";

    protected override string GetLocalizationInfoKey(STATES state) => "";

    protected override void OnMachineRun(STATES state) => AnalyticFactory.DiceRollClicked(gameType());
}
