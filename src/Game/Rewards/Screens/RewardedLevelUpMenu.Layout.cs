/*
 * Lays out the level-up celebration and plays it. Build creates the parts, with Choices filling
 * the footer's two buttons. Celebrate first calls Rewind to put the animated parts at their
 * starting values, then returns a sequence, to which the caller adds the moments for the choice
 * and the automatic claim. Throw sets off each burst together with its sound.
 */
using Tarvo.Game.Shell.Ads;

namespace Tarvo.Game.Rewards.Screens;

partial class RewardedLevelUpMenu
{
    // Seconds from the start of the celebration.
    const double ChoiceAt = 1.9, EndAt = 3.1;

    static readonly ParticleKind firework = Showers.Confetti with { Spread = 360, Gravity = 250, Speed = new(250, 800) };
    static readonly Vector2[] fireworkPlaces = [new(-560, 200), new(560, 260), new(-380, -120)];

    Label levelText = null!, levelUpTitle = null!, leanRewardText = null!;
    OpacityGroup starContainer = null!;
    Image glow = null!, flash = null!;
    Particles chipVFX = null!, fireworkVFX = null!;
    ColumnLayout footer = null!;
    Button leanRewardBtn = null!;
    BaseRewardedVideoBtn rewardedButton = null!;

    public override bool IsPopup => true;

    protected override Part[] Build() =>
    [
        Panel(Plates.Dusk).Fill(),
        Splendor.Untouchable(
            glow = Panel(Splendor.Rays).AtCenter(0, 0, 1000, 1000),
            chipVFX = Splendor.Fountain(Showers.Chips with { Size = 64, Spread = 200 }),
            fireworkVFX = Splendor.Fountain(firework),
            levelUpTitle = Title(T("LEVEL_UP.TITLE"), 92, Palette.Gold, TextAlign.Center).Over(DeepShadow).AtCenter(0, -330, 1400, 120),
            starContainer = Group(
                Panel(Awards.Star).Fill(),
                levelText = Title("", 130, Palette.DarkText, TextAlign.Center).AtCenter(0, 16, 220, 160)).AtCenter(0, 0, 460, 460),
            flash = Panel(Plates.Stroke).Fill()),
        footer = Column(Label(T("LEVEL_UP.CHOOSE"), 32, align: TextAlign.Center), Choices()).Gaps(36).AtCenter(0, 360).Arrives(0),
        CloseKey(ReturnPreviousMenu).AtRight(32, 32, 72, 72),
    ];

    RowLayout Choices()
    {
        leanRewardText = Title("", 30, align: TextAlign.Center).Over(SharpShadow).Fill(16, 0, 16);
        // Both buttons end in ClaimReward, which pays only once. This one takes the plain reward,
        // the other the multiplied one, and that only after its video has completed.
        leanRewardBtn = Button(Plates.Green, "TakeReward", leanRewardText).Sized(440, 100).OnClick(() => ClaimReward(isRewarded: false));
        rewardedButton = new(AD_PLACES.level_up_rewarded_video) { VideoCompleted = _ => ClaimReward(isRewarded: true) };
        return Row(leanRewardBtn, rewardedButton.Sized(480, 100)).Gaps(32).Centered();
    }

    Sequence Celebrate()
    {
        var star = starContainer.Rect;
        Rewind(star);
        AudioManager.Play(SOUNDS.LEVEL_UP);
        // The star travels for 1.5 seconds, shrinks for 0.1 and springs back. The flash starts at
        // 1.8, is brightest at 2, when chips and rays burst out behind it, and is gone at 2.2
        // because the second loop runs backwards.
        var show = new Sequence(this)
            .Insert(0, star.MoveTo(Vector2.Zero, 1.5).Ease(Ease.InOutSine))
            .Insert(0, star.SpinTo(Vector3.Zero, 1.5).Ease(Ease.InOutSine))
            .Insert(1.5, star.ScaleTo(0.1f, 0.1))
            .Insert(1.6, star.ScaleTo(1, 0.4).Ease(Ease.OutBackBy(5.10474f)))
            .Insert(1.6, levelUpTitle.Rect.ScaleTo(1, 0.4).Ease(Ease.OutBack))
            .Insert(1.8, flash.FadeTo(0.75f, 0.2).Loop(2, LoopKind.YoYo))
            .Insert(2, () => Throw(chipVFX, Vector2.Zero, 50, SOUNDS.CHIPS_EXPLODE))
            .Insert(2, glow.Rect.ScaleTo(1, 0.2).Ease(Ease.OutSine));
        // The places give bursts at 2.5, 2.8 and 3.1 seconds.
        foreach (var (index, place) in fireworkPlaces.Index())
            show.Insert(2.5 + 0.3 * index, () => Throw(fireworkVFX, place, 80, SOUNDS.FIREWORK));
        return show;
    }

    /// <summary>
    /// Sets what the sequence animates, because its tweens give only the end values. The footer
    /// stays hidden until ChoiceAt, and only comes up then if there is a choice.
    /// </summary>
    void Rewind(UIRect star)
    {
        footer.Object.SetActive(false);
        (levelUpTitle.Rect.Scale, glow.Rect.Scale, flash.Tint) = (Vector3.Zero, Vector3.Zero, Color.White.WithAlpha(0));
        (star.Position, star.Scale, star.Rotation) = (new(-250, 200), new(0.2f), new(45, 0, -45));
        // Comes after the default position and replaces it: with a MovingRect the star sets out
        // from that spot on the screen.
        if (MenuArgs.MovingRect is { } from) star.WorldPosition = from.WorldPosition;
    }

    void Throw(Particles particles, Vector2 place, int count, SOUNDS sound)
    {
        // The places are relative to this screen, while Burst takes world coordinates.
        particles.Burst(Rect.ToWorld(place), count);
        AudioManager.Play(sound);
    }
}
