using Tarvo.Game.Rewards;

namespace Tarvo.Game.Tables.Hud;

/// <summary>The picture of a pot. When somebody has earned the pot, it shakes and then breaks.</summary>
public sealed class PotRewardItem : View
{
    const double SecondsToBreak = 2;

    Image picture = null!;
    Particles coins = null!, shards = null!;

    /// <summary>What stands for the stake: the game's pot, or a heart at a tournament.</summary>
    public Sprite Sprite { set => picture.Sprite = value; }

    public bool IsBroken
    {
        set => picture.Override = value ? UICommonSprites.GetBrokenJackpotIcon(GameManager.CurrentGame!.MainGameType) : default(Sprite);
    }

    public void PlayBreakPotAnim()
    {
        if (!Object.ActiveInHierarchy) return;
        IsBroken = false;
        Shake(degrees: 20);
        coins.Burst(Rect.WorldPosition, 16);
        this.StartAfter(Wait.Seconds(SecondsToBreak), Break);
    }

    protected override Part[] Build() =>
    [
        picture = New<Image>("PotIcon").Fill(),
        coins = Splendor.Fountain(Showers.Chips with { Size = 28, Speed = new(200, 700) }),
        shards = Splendor.Fountain(Showers.Confetti with { Size = 12, Speed = new(100, 400), Colors = [Palette.SoftBlue] }),
    ];

    protected override void OnEnable() => IsBroken = false;

    void Break()
    {
        IsBroken = true;
        Shake(degrees: 12);
        shards.Burst(Rect.WorldPosition, 14);
    }

    void Shake(float degrees)
    {
        Tween.CompleteAll(picture.Rect);
        picture.Rect.PunchRotation(new(0, 0, degrees), 0.7, swings: 6);
    }
}
