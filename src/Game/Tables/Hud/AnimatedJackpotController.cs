namespace Tarvo.Game.Tables.Hud;

/// <summary>A share of the pot: at the seat that has earned it, or in a row of the result.</summary>
public sealed class AnimatedJackpotController(long reward) : View
{
    const double FlightSeconds = 1, StepSeconds = 0.5;

    OpacityGroup content = null!;
    LockAnimation padlock = null!;
    Particles puff = null!;
    UITooltip tooltip = null!;

    /// <summary>Whether the pot is only paid to somebody who also wins the game.</summary>
    public static bool OnlyWinnerTakeJackpot => GameManager.OnlineGameSettings is { GameTableSettings.OnlyGameWinnerWinsPot: true };

    /// <summary>Flies from where it is to a seat and stays there.</summary>
    public void MoveNextToPlayer(UIRect place, bool isMine, bool immediately)
    {
        tooltip.LocalizationText = isMine ? "TOOLTIP.GAME_TABLE_JACKPOT.CURRENT_USER" : "TOOLTIP.GAME_TABLE_JACKPOT.OTHER_USER";
        Object.SetParent(place.Object, keepPlace: !immediately);
        if (immediately) padlock.Clear(isLockVisible: OnlyWinnerTakeJackpot);
        else Rect.MoveTo(Vector2.Zero, FlightSeconds).Ease(Ease.OutSine).OnComplete(Arrive);
    }

    /// <summary>Opens for a side that has won the pot, and goes up in smoke for the others.</summary>
    public void SetForGameResult(bool hasPot, float delayMultiplier) => StartRoutine(Decide(hasPot, delayMultiplier * StepSeconds));

    protected override Part[] Build()
    {
        var icon = UICommonSprites.GetJackpotIcon(GameManager.CurrentGame?.MainGameType ?? MAIN_GAME_TYPES.BATAK);
        var amount = Title(ProductStringUtils.Short(reward), 26, Palette.Gold).Named("PotAmount");
        var badge = HudKit.Pill(Panel(icon).Sized(44, 44), amount)
            .Named("PotShare")
            .With(padlock = Padlock().AtRight(-14, -14, 36, 36))
            .With(tooltip = Tooltip("", Side.Below));
        if (OnlyWinnerTakeJackpot) badge.AsButton(tooltip.ToggleState, SOUNDS.TOOLTIP);
        puff = New<Particles>("Puff").Fill();
        puff.Kind = Showers.Smoke;
        return [content = Group(badge).Fill(), puff];
    }

    void Arrive()
    {
        if (OnlyWinnerTakeJackpot) tooltip.Show();
        else padlock.Play();
    }

    IEnumerator<Wait> Decide(bool hasPot, double delay)
    {
        yield return Wait.Seconds(delay);
        AudioManager.Play(hasPot ? SOUNDS.BONUS_COIN : SOUNDS.POP_PITCH);
        if (hasPot)
        {
            Rect.ScaleTo(1.1f, StepSeconds).Ease(Ease.InOutSine).OnComplete(padlock.Play);
            yield break;
        }
        puff.Burst(Rect.ToWorld(Rect.Min + Rect.Size / 2), 14);
        content.BlocksHits = false;
        content.FadeTo(0, StepSeconds / 2);
    }
}
