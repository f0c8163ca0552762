/*
 * Lays out the table, the result line, the boards and the controls, and shows how a round ends.
 * Both boards are built once, and Show switches between them. A finished roll leads through
 * OnRollCompleted to ShowOutcome, and ShowGoodLuck resets the result line when the board is
 * cleared.
 */
using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames.Dice;

partial class DiceTab
{
    const float TableSize = 720, BoardWidth = 1060, BoardHeight = 744, ControlsHeight = 120;

    readonly AnimationRoll rollAnimation = new();
    readonly DiceLayout[] layouts = [new(DiceGameType.LUCKY), new(DiceGameType.ROULETTE)];
    Image table = null!, sum = null!;
    Label sumText = null!, result = null!;
    Particles winParticle = null!;

    /// <summary>Sets up the table, the dice and the board of a game.</summary>
    public void Show(DiceGameType gameType)
    {
        // This also sets GameType, which Board and BetButtons go by, so the rest of the tab now
        // works on the board shown here.
        var look = DiceLook.Of(GameType = gameType);
        table.Sprite = look.Table;
        rollAnimation.Show(look.Dice);
        foreach (var layout in layouts) layout.Object.SetActive(layout.GameType == gameType);
    }

    protected override Part[] Build()
    {
        sum = Panel(Plates.Orange.Whole, sumText = Title("", 56, Palette.DarkText, TextAlign.Center).Fill()).Hidden();
        table = Panel(Plates.Well, rollAnimation.Fill());
        rollAnimation.OnRollCompleted += OnRollCompleted;
        return
        [
            Row(
                Column(
                    Group(table.AtCenter(0, 0, TableSize, TableSize)).Sized(height: BoardHeight),
                    Row(sum.Sized(96, 84), result = Title("", 50).Over(SoftShadow))
                        .Gaps(24, 16).Centered().Sized(height: ControlsHeight).On(Plates.Flat(Palette.Glass, 34))
                ).Gaps(24).Sized(TableSize),
                Column(
                    Group([.. layouts.Select(layout => layout.Fill())]).Sized(height: BoardHeight),
                    Row(betController.Named("Bet").Sized(440), ActionButton.Grow()).Gaps(24).Stretched().Sized(height: ControlsHeight)
                ).Gaps(24).Sized(BoardWidth)
            ).Gaps(44).AtCenter(0, -8),
            winParticle = Splendor.Fountain(Showers.Chips),
        ];
    }

    void ShowGoodLuck()
    {
        sum.Object.SetActive(false);
        (result.Words, result.Tint) = (T("SLOT_MACHINE.RESULT_GOOD_LUCK"), Palette.Text);
    }

    /// <summary>
    /// Needs the winners marked by ShowWinner and the chips still on the board, as the bursts
    /// depend on both.
    /// </summary>
    void ShowOutcome(DiceResponseViewModel play)
    {
        sumText.Text = $"{play.DiceResults.Sum()}";
        sum.Object.SetActive(true);
        sum.Rect.PunchScale(new(0.3f), 0.4, swings: 2);
        // A loss leaves the tint alone: a win turns it gold, and ShowGoodLuck sets it back.
        if (play.Reward <= 0)
        {
            result.Words = T("SLOT_MACHINE.RESULT_LOSE");
            return;
        }
        result.Words = T("SLOT_MACHINE.RESULT_WIN", ProductStringUtils.Short(play.Reward, true));
        result.Tint = Palette.Gold;
        // The reward is that of the whole round. With 600 won, a stake of 100 throws 4 * 600 / 100
        // = 24 chips; the limits are 8 and 70. Skipping options without chips also avoids a
        // division by zero.
        foreach (var button in BetButtons.Where(button => button.IsWinner && button.BetAmount > 0))
            winParticle.Burst(button.Rect.WorldPosition, (int)Math.Clamp(4 * play.Reward / button.BetAmount, 8, 70));
    }
}
