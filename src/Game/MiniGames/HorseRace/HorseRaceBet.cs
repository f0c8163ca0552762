/*
 * Shows one horse as a bet button and keeps its look in step with the bets. UpdateData turns the
 * amounts and the phase of the race into a state, and ShowState turns that state into the shade
 * and the invitation. The labels and panels exist only after Build, so UpdateData must come later.
 */
using Tarvo.Game.MiniGames.Bets;

namespace Tarvo.Game.MiniGames.HorseRace;

/// <summary>The button that bets on a horse: its odds, the player's chips on it, and everybody's.</summary>
public sealed class HorseRaceBet(int horseNumber) : BaseBetButton
{
    /// <summary>
    /// Face places the lower strip by this: it starts at 162 - 52 = 110 and, with 8 left below, is
    /// 44 high. A button laid out at another height would distort it.
    /// </summary>
    public const float Height = 162;

    static readonly VectorSprite
        strip = Plates.Flat(Palette.Ink.WithAlpha(0.55f), 16),
        shade = Plates.Flat(Palette.Night.WithAlpha(0.4f), 22),
        frame = new((painter, size) => painter.Outline(size.ToArea(), Palette.Gold.Lighter(), 6, 28));

    /// <summary>
    /// Numbers start at 1. One outside 1 to 8 throws here, whereas HorseData.Of returns null.
    /// </summary>
    readonly HorseData horse = HorseData.All[horseNumber - 1];
    Image head = null!, cover = null!;
    RowLayout myBetGroup = null!, allBetGroup = null!;
    Label myBetText = null!, allBetText = null!, invitation = null!;

    public int HorseNumber => horseNumber;

    /// <summary>Where chips fly to.</summary>
    public Vector2 ChipPivot => head.Rect.WorldPosition;

    protected override string DisabledMessageKey => "HORSE_RACE.RACE_INPROGRESS";

    public void UpdateData(long allBet, long myBet, bool isActive)
    {
        // The player's own bet picks the pair and isActive the half: 500 chips during the race
        // give PlayedDisabled, which stays unshaded.
        if (myBet > 0) CurrentState = isActive ? State.Played : State.PlayedDisabled;
        else CurrentState = isActive ? State.NotPlayed : State.NotPlayedDisabled;
        Show(myBetGroup, myBetText, myBet);
        Show(allBetGroup, allBetText, allBet);

        static void Show(RowLayout group, Label text, long bet)
        {
            group.Object.SetActive(bet > 0);
            text.Words = ProductStringUtils.Short(bet);
        }
    }

    // The horses that the player has backed stay bright through the race.
    protected override void ShowState(State state)
    {
        cover.Object.SetActive(state == State.NotPlayedDisabled);
        // It shares the strip with the player's bet. NotPlayed means that there is no such bet, so
        // the two don't appear together.
        invitation.Object.SetActive(state == State.NotPlayed);
    }

    protected override Part[] Build()
    {
        var plate = new Plate(Gradient.Down(horse.Color.Lighter(0.12f), horse.Color.Darker(0.2f)), 22, 0.35f, horse.Color.Darker(0.5f), 6);
        // The frame reaches beyond the button and comes after it in the list, so it must let
        // presses through to it.
        var selected = Panel(frame).Fill(-6, -6, -6, -12).Named("Leader").Hidden();
        (SelectedFrame, selected.TakesHits) = (selected, false);
        return [Button(plate, $"Horse{horseNumber}", Face()).Fill().OnClick(OnBetClicked).Repeating(), selected];
    }

    OpacityGroup Face()
    {
        var badge = new WinnerHorseSetter(46).At(8, 8, 46, 46);
        badge.SetData(horseNumber);
        myBetGroup = Row(Panel(Treasures.Chip).Sized(32, 32), myBetText = Title("", 28, Palette.Gold).Named("MyBet")).Gaps(8);
        allBetGroup = Row(Icon(Icons.AccountGroup).Over(SharpShadow).Sized(24, 24), allBetText = Label("", 20).Over(SharpShadow).Named("AllBets")).Gaps(4);
        return Group(
            Row(
                head = Panel(horse.HorseHeadSprite).Sized(88, 88),
                Column(OddText = Title("", 36, align: TextAlign.Center).Over(SharpShadow).Named("Odds"), Row(allBetGroup).Sized(height: 24))
                    .Centered().Grow()
            ).Fill(18, 18, 6, 54),
            badge,
            Row(myBetGroup, invitation = Label(T("HORSE_RACE.BET"), 24)).Centered().On(strip).Fill(8, Height - 52, 8, 8),
            cover = Panel(shade).Fill().Hidden()).Fill();
    }
}
