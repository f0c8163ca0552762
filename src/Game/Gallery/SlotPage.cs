/*
 * Runs the slot machine: the bet, the spin, the payout and the automatic repeat. Spin checks the
 * balance and starts Run, which takes the stake, draws a result, waits for the reels and calls Win
 * when all show the same sign. isSpinning lets only one Run go at a time, and Run ends by calling
 * Spin again while isAuto is set.
 */
using Material.Icons;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.Tweens;
using Tarvo.Game.Look;
using Tarvo.Game.Sounds;

namespace Tarvo.Game.Gallery;

/// <summary>A machine as the design page shows it. The reels stop one after the other; three of a kind win.</summary>
[Entry("Slot", Shelf.Screens, MaterialIconKind.SlotMachine, Place = 6)]
public sealed partial class SlotPage : Page
{
    /// <summary>What each sign looks like, and how many times the bet three of it bring.</summary>
    static readonly (VectorSprite Sprite, int Factor)[] signs =
    [
        (ReelSigns.Seven, 50), (ReelSigns.Crown, 20), (ReelSigns.Gem, 10), (ReelSigns.Chip, 5), (ReelSigns.Cherries, 2),
    ];

    /// <summary>The signs of each reel in the order in which they come down.</summary>
    static readonly int[][] strips = [[0, 3, 4, 1, 2], [0, 1, 2, 3, 4], [0, 2, 1, 4, 3]];

    static readonly int[] bets = [100, 250, 500, 1000, 2500, 5000];

    /// <summary>One spin in so many wins for sure: the machine is here to be seen.</summary>
    const int Luck = 3;

    static readonly ParticleKind coins = new(Treasures.Chip) { Size = 44, Shrinks = 0.7f, Speed = new(500, 1300), Spread = 110, Gravity = 1800 };

    /// <summary>
    /// An index into bets, not an amount: 2 is a bet of 500.
    /// </summary>
    int bet = 2;
    bool isSpinning, isAuto;

    protected override void OnStart()
    {
        shower.Kind = coins;
        less.Clicked += () => Bet(bet - 1);
        more.Clicked += () => Bet(bet + 1);
        spin.Clicked += Spin;
        auto.Clicked += () => Repeat(!isAuto);
        chips.MoreWanted += OpenStore;
        gems.MoreWanted += OpenStore;
        store.Bought += (chips, gems) => (this.chips.Amount, this.gems.Amount) = (chips, gems);
        Bet(bet);
        factor.Value = signs[0].Factor;
        win.Value = bets[bet] * factor.Value;
    }

    /// <summary>
    /// Does not check the index itself. Switching off the buttons at both ends is what keeps it
    /// within bets.
    /// </summary>
    void Bet(int chosen)
    {
        bet = chosen;
        betCount.Value = bets[bet];
        less.Interactable = bet > 0;
        more.Interactable = bet < bets.Length - 1;
    }

    void Spin()
    {
        if (isSpinning) return;
        if (bets[bet] > chips.Amount)
        {
            Repeat(false);
            OpenStore();
            return;
        }
        // The stake is handed over as a number, so changing the bet during the spin alters neither
        // the cost nor the payout.
        StartRoutine(Run(bets[bet]));
    }

    IEnumerator<Wait> Run(int stake)
    {
        isSpinning = true;
        spin.Interactable = false;
        chips.Amount -= stake;
        factor.Value = signs[0].Factor;
        win.Value = 0;
        winText.FadeTo(0, 0.12);

        var result = Draw();
        var stopped = 0;
        // Each strip holds every sign once, so IndexOf finds it: sign 3 is at 1, 3 and 4 in the
        // three strips. The second number grows from 14 to 21 and 28, so that the reels stop in
        // turn.
        for (var i = 0; i < reels.Length; i++)
            reels[i].SpinTo(Array.IndexOf(strips[i], result[i]), 14 + 7 * i).OnComplete(() => stopped++);
        for (var i = 1; i <= reels.Length; i++)
        {
            yield return Wait.Until(() => stopped >= i);
            Engine.Sounds.Play(TableSounds.Tile);
        }
        if (reels.All(reel => reel.Sign == reels[0].Sign))
        {
            Win(stake, signs.First(sign => sign.Sprite == reels[0].Sign).Factor);
            yield return Wait.Seconds(1.4);
        }
        else yield return Wait.Seconds(0.2);
        // Has to be cleared before Spin is called below, which would return at once otherwise.
        isSpinning = false;
        spin.Interactable = true;
        if (isAuto) Spin();
    }

    int[] Draw()
    {
        var sign = Engine.Random.Next(signs.Length);
        // A third of the spins win by force. The rest still match by chance in 1 of 25, so 1/3 +
        // 2/3 × 1/25 = 36 % win in all.
        return Engine.Random.Next(Luck) == 0 ? [sign, sign, sign] : [sign, Engine.Random.Next(signs.Length), Engine.Random.Next(signs.Length)];
    }

    void Win(int stake, int times)
    {
        factor.Value = times;
        win.Value = stake * times;
        // The stake was already taken: with 500 on a factor of 20, 10,000 come back and the gain
        // is 9,500.
        chips.Amount += stake * times;
        winText.FadeTo(1, 0.12);
        foreach (var text in new[] { factorText, winText })
        {
            text.Rect.Scale = new(0.6f);
            text.Rect.ScaleTo(1, 0.4).Ease(Ease.OutBack);
        }
        foreach (var reel in reels) reel.Cheer();
        shower.Burst(shower.Rect.WorldCorners.Middle, 60);
        Engine.Sounds.Play(RewardSounds.Win);
        Engine.Sounds.Play(RewardSounds.Balance, delay: 0.2);
    }

    /// <summary>Spins again and again. The button's icon turns as long as it does.</summary>
    void Repeat(bool isOn)
    {
        isAuto = isOn;
        var icon = auto.Object.InChildren<IconGraphic>()!.Rect;
        Tween.KillAll(icon);
        icon.Rotation = default;
        if (!isOn) return;
        icon.SpinTo(-360, 1.2).Ease(Ease.Linear).Loop(Tween.Forever);
        // Comes last because Spin calls Repeat(false) when the chips run short, and that has to
        // stop the icon started above. During a spin it returns at once, and Run goes on by isAuto
        // when it ends.
        Spin();
    }

    void OpenStore() => store.Open(chips.Amount, gems.Amount);
}
