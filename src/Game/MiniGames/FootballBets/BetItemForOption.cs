/*
 * Draws one outcome of a match as a button and reports a tap on it with its bet code. Build makes
 * the parts once, and SetData fills them again for each match the row takes on, so Build has to
 * come first.
 */
namespace Tarvo.Game.MiniGames.FootballBets;

/// <summary>The button of one outcome, with its odds and the player's own chips on it.</summary>
public sealed class BetItemForOption(FOOTBALL_BET_TYPE betCode, Action<FOOTBALL_BET_TYPE> clicked) : View
{
    static readonly VectorSprite
        codeDisc = Plates.Flat(Palette.Night.WithAlpha(0.35f), Plate.Round), stakeBar = Plates.Flat(Palette.Glass, Plate.Round);

    Button button = null!;
    Image played = null!;
    Label oddText = null!, chipText = null!;
    RowLayout bottomSide = null!;

    public FOOTBALL_BET_TYPE BetCode => betCode;

    public void SetData(FootballBetDataModel match, long chip)
    {
        // The odds are given as a function, so the number format is looked up when the text is
        // made.
        oddText.Words = Words.From(() => match.OddsOf(betCode).ToString("N2", Localization.Numbers));
        chipText.Words = StringUtils.ToDotNumber(chip);
        bottomSide.Object.SetActive(chip > 0);
        // Chips on a closed match keep their bar at the bottom but lose the orange plate: with 500
        // chips the plate shows only while bets are taken.
        played.Object.SetActive(chip > 0 && match.TakesBets);
        // Only a running match blocks the tap. A canceled one merely looks idle, so the tap still
        // gets through and the menu can say that betting is closed.
        button.Interactable = match.MatchState != MATCH_STATE.PLAYING;
        button.Object.Get<ButtonLook>()!.LooksIdle = !match.TakesBets;
    }

    protected override Part[] Build()
    {
        var code = betCode switch { FOOTBALL_BET_TYPE.HOME => "1", FOOTBALL_BET_TYPE.DRAW => "X", _ => "2" };
        bottomSide = Row(Panel(Treasures.Chip).Sized(24, 24), chipText = Title("", 22)).Gaps(6, new Padding(6, 0, 8, 0)).Centered();
        var face = Column(
            Row(
                Panel(codeDisc, Title(code, 24, align: TextAlign.Center).Over(SharpShadow).Fill()).Sized(40, 40),
                oddText = Title("", 36).Over(SharpShadow)
            ).Gaps(10).Centered(),
            bottomSide.On(stakeBar).Sized(height: 32)).Gaps(2, new Padding(8, 4, 8, 4)).Centered();
        button = Button(Plates.Blue, $"{betCode}", Group(played = Panel(Plates.Orange.Top).Fill(), face.Fill()).Fill());
        return [button.Fill().OnClick(() => clicked(betCode)).Repeating()];
    }
}
