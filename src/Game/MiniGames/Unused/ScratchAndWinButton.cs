using Tarvo.Game.MiniGames.Bets;

namespace Tarvo.Game.MiniGames.Unused;

/// <summary>A play button for scratch cards. It says nothing, and never finds the player short of chips.</summary>
public sealed class ScratchAndWinButton : AutoActionButton
{
    protected override string GetLocalizationLockKey(STATES state) => "";

    protected override string GetLocalizationInfoKey(STATES state) => "";

    protected override void OnEnable()
    {
        SetInsufficientFunc(() => false);
        base.OnEnable();
    }
}
