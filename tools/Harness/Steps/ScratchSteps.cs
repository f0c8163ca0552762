using Tarvo.Game.MiniGames.ScratchAndWin;
using Tarvo.Game.MiniGames.ScratchAndWin.Screens;

namespace Tarvo.Harness;

public static class ScratchSteps
{
    const double Stride = 0.55, Patience = 60;

    extension(TestPlayer player)
    {
        /// <summary>The fields of the card on the screen, row by row.</summary>
        public ScratchItem[] ScratchFields => [.. player.All<ScratchItem>()];

        /// <summary>What the server has put on the last card.</summary>
        public ScratchAndWinResponseViewModel ScratchAnswer => player.The<ScratchAndWinMenu>().MiniGameMachine.CurrentResponse!;

        public TestPlayer WaitsForFan() => player.StridesUntil(() => player.All<SelectableScratchCard>().Any());

        /// <summary>Takes the topmost card of the fan, and waits until it can be scratched.</summary>
        public TestPlayer PicksScratchCard() =>
            player.WaitsForFan().Strides(2).Presses("Card6/Pick").StridesUntil(() => player.ScratchFields.Length > 0);

        /// <summary>One stroke there and back over a row of fields, which is enough to open them.</summary>
        public TestPlayer ScratchesRow(int row)
        {
            var (left, right) = (player.ScratchFields[3 * row].Rect, player.ScratchFields[3 * row + 2].Rect);
            return player.HoldsAt(left.ToWorld(new(-110, 50))).MovesTo(right.ToWorld(new(130, 50)))
                .MovesTo(right.ToWorld(new(130, -50))).MovesTo(left.ToWorld(new(-110, -50))).Releases();
        }

        public TestPlayer ScratchesCard() => player.ScratchesRow(0).ScratchesRow(1).ScratchesRow(2);

        /// <summary>Sits through the prize or the loss, until cards are on offer again.</summary>
        public TestPlayer SitsThroughCard() => player.StridesUntil(() => player.ScratchFields.Length == 0);

        /// <summary>Waits in long frames: a card is mostly waiting, and tests play hundreds.</summary>
        TestPlayer Strides(int count)
        {
            player.World.Wait(count * Stride, frame: Stride);
            return player;
        }

        TestPlayer StridesUntil(Func<bool> isSo)
        {
            for (var strides = 0; !isSo(); strides++)
            {
                if (strides * Stride > Patience) throw new TimeoutException($"The card doesn't go on: {player}");
                player.Strides(1);
            }
            return player;
        }
    }
}
