/*
 * Builds the parts of the bought card and moves them, while the rules of the game decide when.
 * Build hooks Setup to the fan's pick; Setup then has LayOut fit the card to its sheet and starts
 * the hint and the time bar. Each tween is tied to an owner, the manager or the hint, and ends
 * with the KillAll for that owner.
 */
using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames.ScratchAndWin;

partial class ScratchCardManager
{
    readonly ScratchHeading heading = new();
    Image card = null!, hand = null!;
    OpacityGroup slots = null!, hint = null!, coin = null!;
    ProgressMeter timeLeft = null!;
    Particles crumbs = null!, confetti = null!;

    protected override Part[] Build()
    {
        Fan.Picked += Setup;
        return
        [
            Fan.Fill(),
            card = New<Image>("Card", heading, slots = Group().Fill(),
                timeLeft = ProgressBar().AtFoot(0, -32, 420, 14)).AtCenter(0, 0, 1, 1),
            hint = Splendor.Untouchable(
                Row(Title(T("SCRATCH_AND_WIN.HINT"), 30)).Gaps(0, new Padding(32, 16, 32, 16)).On(Plates.DeepGlass).AtCenter(0, 286),
                hand = Panel(GuideArt.PointingHand).AtCenter(0, 0, 170, 170)).Hidden(),
            crumbs = Splendor.Fountain(ScratchArt.Crumbs),
            coin = Splendor.Untouchable(Panel(Treasures.Chip).AtCenter(20, -24, 84, 84).Turned(20)).Hidden(),
            confetti = Splendor.Fountain(Showers.Confetti),
        ];
    }

    void LayOut()
    {
        (card.Sprite, card.Rect.Size) = (sheet.Look.Ticket, sheet.Size);
        heading.Show(sheet);
        // Goes through all items and not just the active ones, since those left from a larger card
        // have to be switched off. With 9 fields there are 3 columns, so slot 4 lies 30 + 234 =
        // 264 from the left and 106 + 234 = 340 from the top.
        foreach (var (slot, item) in items.Index())
        {
            var place = sheet.PlaceOf(slot);
            item.At(place.Left, place.Top, place.Width, place.Height).Object.SetActive(slot < sheet.ItemCount);
        }
    }

    void ShowTimeRunning()
    {
        timeLeft.Object.SetActive(true);
        timeLeft.Value = 1;
        // This only shows the time: the bar stands at 0.75 after 5 of the 20 seconds, but the
        // routine from FinishIn is what ends the card.
        Tween.To(() => timeLeft.Value, value => timeLeft.Value = value, 0f, AutoScratchTime).Ease(Ease.Linear).For(this);
    }

    void ShowHint()
    {
        hint.Object.SetActive(true);
        hand.Rect.Position = new(-220, 130);
        // Tied to the hint and not to this view, so HideHint can end it while the time bar runs
        // on. YoYo leads the hand back along its path without a jump.
        hand.Rect.MoveThrough([new(280, 150), new(-220, 10), new(280, 30), new(-220, -110), new(280, -90)], 2.4, true)
            .Ease(Ease.InOutSine).Loop(Tween.Forever, LoopKind.YoYo).For(hint);
    }

    void HideHint()
    {
        Tween.KillAll(hint);
        hint.Object.SetActive(false);
    }

    void Crumble(ScratchItem item)
    {
        // A quarter of 220 is 55, so 4 bursts of 7 crumbs start 55 units off on both axes.
        const float inset = ScratchSheet.SlotSize / 4;
        item.Uncover();
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(-inset), new(inset), new(-inset, inset), new(inset, -inset)])
            crumbs.Burst(item.Rect.ToWorld(corner), 7);
    }

    void Cheer(ScratchItem item)
    {
        item.Win();
        confetti.Burst(item.Rect.WorldPosition, 36);
    }
}
