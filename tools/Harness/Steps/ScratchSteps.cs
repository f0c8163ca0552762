using Tarvo.Game.MiniGames.ScratchAndWin;
using Tarvo.Game.MiniGames.ScratchAndWin.Screens;

namespace Tarvo.Harness.Steps;

public static class ScratchSteps
{
    const double Stride = 0.55;

    extension(TestPlayer player)
    {
        /// <summary>The fields of the card on the screen, row by row.</summary>
        public ScratchItem[] ScratchFields => [.. player.All<ScratchItem>()];

        /// <summary>What the server has put on the last card.</summary>
        public ScratchAndWinResponseViewModel ScratchAnswer => player.The<ScratchAndWinMenu>().MiniGameMachine.CurrentResponse!;

        public TestPlayer WaitsForFan() => player.WaitsUntil(() => player.All<SelectableScratchCard>().Any(), Stride);

        /// <summary>Takes the topmost card of the fan, and waits until it can be scratched.</summary>
        public TestPlayer PicksScratchCard()
        {
            player.WaitsForFan().World.Wait(2 * Stride, Stride);
            return player.Presses("Card6/Pick").WaitsUntil(() => player.ScratchFields.Length > 0, Stride);
        }

        /// <summary>One stroke there and back over a row of fields, which is enough to open them.</summary>
        public TestPlayer ScratchesRow(int row)
        {
            var (left, right) = (player.ScratchFields[3 * row].Rect, player.ScratchFields[3 * row + 2].Rect);
            return player.HoldsAt(left.ToWorld(new(-110, 50))).MovesTo(right.ToWorld(new(130, 50)))
                .MovesTo(right.ToWorld(new(130, -50))).MovesTo(left.ToWorld(new(-110, -50))).Releases();
        }

        public TestPlayer ScratchesCard() => player.ScratchesRow(0).ScratchesRow(1).ScratchesRow(2);

        /// <summary>Sits through the prize or the loss, until cards are on offer again.</summary>
        public TestPlayer SitsThroughCard() => player.WaitsUntil(() => player.ScratchFields.Length == 0, Stride);
    }
}
