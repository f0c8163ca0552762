/*
 * Builds the board's tree of views and plays its win effects. The cabinet, the banner and the
 * fountain lie outside the zoomed field, which holds the lamps, the history, the readout, the
 * hopper and the play area. Pegs, chips, slots and reward texts share one parent, so their
 * positions can be compared and added. Build fills the fields that Initialize, ShowNextChip and
 * ShowWin use, so it has to run before them.
 */
using Tarvo.Game.Rewards;

namespace Tarvo.Game.MiniGames.Plinko.Board;

// Inside the cabinet everything is in the units of the recorded paths, and zoomed as a whole.
partial class PlinkoBoard
{
    /// <summary>
    /// With the rim on both sides this gives 1.4 * 660 = 924 by 1.4 * 642 = 898.8.
    /// </summary>
    public const float Width = Zoom * (PlinkoArt.FieldWidth + 2 * Rim), Height = Zoom * (PlinkoArt.FieldHeight + 2 * Rim);

    const float Zoom = 1.4f, Rim = 18, Inset = 14;

    /// <summary>Heights over the top row of pegs, as in the recorded paths: a chip behind the hopper, and one that looks out.</summary>
    const float InHopper = 76, OutOfHopper = 38;

    OpacityGroup pegLayer = null!, rewardLayer = null!;
    Image lamps = null!, nextChip = null!;
    Label readoutCaption = null!, readout = null!;
    Particles fountain = null!;
    ObjectPool rewardPool = null!;

    protected override Part[] Build()
    {
        // The history is made first because the slot controller needs it, though it is shown
        // elsewhere in the field.
        var history = new WonSlotHistory().AtRight(Inset, Inset, 72, WonSlotHistory.Height);
        SlotController = new SlotController(history).AtCenter(0, 0, 0, 0);
        var play = Group(Group(pegLayer = Group().Fill(), ChipSpawner.AtCenter(0, 0, 0, 0), SlotController, rewardLayer = Group().Fill())
            .AtHead(0, PlinkoArt.PegsMiddle, pegArea.X, pegArea.Y)).Fill();
        nextChip = Panel(Treasures.Chip).AtCenter(0, InHopper, DeterministicPlinkoChip.Width, DeterministicPlinkoChip.Width).Hidden();
        // Under the spawner the chip takes on its place and scale, so the hopper heights count
        // from the top row on a board of any spacing.
        nextChip.Object.SetParent(ChipSpawner.Object);
        play.Object.Add<Clip>(); // the slots come in from behind the frame
        var field = Panel(PlinkoArt.Field,
            lamps = Panel(PlinkoArt.LitLamps).Fill(),
            history,
            Readout(),
            play,
            Panel(PlinkoArt.Hopper).AtHead(0, 24, 130, 76)
        ).AtCenter(0, 0, PlinkoArt.FieldWidth, PlinkoArt.FieldHeight);
        (field.Rect.Scale, lamps.Tint) = (new(Zoom), Color.White.WithAlpha(0));
        // New texts go into rewardLayer, so the pool is made after that layer.
        rewardPool = new(NewRewardText, 1, 0, willGrow: true);
        return [Panel(cabinet.Top).Fill(), field, BigWin.Fill(), fountain = Splendor.Fountain(Showers.Chips)];
    }

    Image Readout() => Panel(PlinkoArt.Well, Column(
        readoutCaption = Label("", 20, color: Palette.SecondText, align: TextAlign.Center),
        Row(readout = Title("", 34, Palette.Gold)).Centered()
    ).Centered().Fill(6, 0, 6)).At(Inset, Inset, 164, 82);

    SceneObject NewRewardText()
    {
        var text = Title("", 26, align: TextAlign.Center).Over(SharpShadow).AtCenter(0, 0, 130, 36).Object;
        text.SetParent(rewardLayer.Object);
        return text;
    }

    void ShowReadout(Words caption, Words value)
    {
        (readoutCaption.Words, readout.Words) = (caption, value);
        // An unfinished punch is brought to its end first; otherwise quick wins would punch from a
        // swollen scale.
        Tween.CompleteAll(readout.Rect);
        readout.Rect.PunchScale(new(0.2f), 0.3, swings: 1);
    }

    void FloatReward(Slot slot, long reward)
    {
        var text = rewardPool.GetObject()!.Get<Label>()!;
        Tween.KillAll(text);
        text.Text = $"+{ProductStringUtils.ToAbbreviatedValue(reward)}";
        text.Tint = slot.Multiplier > 1 ? Palette.Gold : Palette.Text;
        (text.Rect.Position, text.Rect.Scale) = (SlotController.Rect.Position + slot.Rect.Position + new Vector2(0, 44), new(0.4f));
        // The rise takes 1 second and the fade runs from 0.7 to 1.0, so both end together before
        // the text is switched off.
        new Sequence(text)
            .Append(text.Rect.ScaleTo(1, 0.25).Ease(Ease.OutBack))
            .Join(text.Rect.MoveYTo(text.Rect.Position.Y + 90, 1))
            .Insert(0.7, text.FadeTo(0, 0.3))
            .OnComplete(() => text.Object.SetActive(false));
    }

    void BlinkLamps(int times)
    {
        Tween.KillAll(lamps);
        var blinking = new Sequence(lamps);
        // One blink takes 0.35 seconds and ends dark, so 6 blinks last 2.1 seconds.
        for (var i = 0; i < times; i++) blinking.Append(lamps.FadeTo(1, 0.1)).Append(lamps.FadeTo(0, 0.25));
    }
}
