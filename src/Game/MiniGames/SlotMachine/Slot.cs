using SkiaSharp;

namespace Tarvo.Game.MiniGames.SlotMachine;

/// <summary>One reel: the symbols come down in their order behind a window of some rows. The middle row counts.</summary>
public sealed class Slot(IReadOnlyList<VectorSprite> items, int rows) : Graphic
{
    const float Corner = 24, SymbolSize = 136, Faded = 0.5f, Overshoot = 0.25f, SlotRollTime = 0.06f, ReverseRollTime = 0.16f;

    /// <summary>Seconds from the winner's arrival until the reel rests.</summary>
    public const float SettleTime = SlotRollTime * Overshoot + ReverseRollTime;

    static readonly Color shade = Color.Hex("#9C8FB8"), dim = Color.Hex("#E4DEEF");
    static readonly VectorSprite paper =
        Plates.Flat(Gradient.Linear(new(0, 0), new(0, 1),
            (0, shade), (0.16f, dim), (0.36f, Color.White), (0.64f, Color.White), (0.84f, dim), (1, shade)), Corner);

    /// <summary>The items from the lowest to the highest. While it moves, one more row is seen above and below.</summary>
    readonly int[] ring = new int[2 * (rows / 2) + 3];

    int newItemIndex;
    int? winner;

    public event Action? Stopping, Settled;

    /// <summary>The engine's time before which it doesn't stop.</summary>
    public double StartTime { get; set; }

    /// <summary>When the winner arrived, which lies within a frame: how soon the next reel stops must not depend on the frame rate.</summary>
    public double StopTime { get; private set; }

    public int MiddleItem => ring[Middle];

    int Middle => ring.Length / 2;

    /// <summary>How far the symbols lie below their rows, in rows.</summary>
    float Sag { get; set => Change(ref field, value); }

    float Swelling { get; set => Change(ref field, value); }

    public void LoadItems(int first)
    {
        newItemIndex = first;
        for (var i = 0; i < ring.Length; i++) MoveUp();
    }

    public void Spin(int winnerIndex, double startTime)
    {
        Rest();
        (winner, StartTime, newItemIndex) = (winnerIndex, startTime, 0);
    }

    /// <summary>The symbol in the middle has won.</summary>
    public void Cheer() => Tween.To(() => Swelling, it => Swelling = it, 0.25f, 0.2).For(this).Ease(Ease.InOutSine).Loop(6, LoopKind.YoYo);

    protected override void OnDisable() => Rest();

    protected override void OnUpdate()
    {
        if (winner == null) return;
        Sag += Engine.Time.Delta / SlotRollTime;
        while (Sag >= 1)
        {
            Sag--;
            MoveUp();
            StopTime = Engine.Time.Now - Sag * SlotRollTime;
            if (StartTime < StopTime && MiddleItem == winner) Stop();
        }
    }

    protected override void Draw(Painter painter)
    {
        var area = Rect.Size.ToArea();
        painter.Sprite(paper, area, Tint);
        var save = painter.Save();
        painter.Clip(area, Corner);
        for (var i = 0; i < ring.Length; i++)
        {
            var down = Sag + Middle - i;
            var nearness = Math.Max(0, 1 - MathF.Abs(down));
            var (half, y) = (SymbolSize / 2 * (1 + nearness * Swelling), area.MidY + down * area.Height / rows);
            if (winner == null) DrawSymbol(i, y, half, Faded + (1 - Faded) * nearness);
            else
                for (var smear = -1; smear <= 1; smear++) DrawSymbol(i, y + 22 * smear, half, smear == 0 ? 0.55f : 0.22f);
        }
        painter.RestoreTo(save);

        void DrawSymbol(int place, float y, float half, float alpha) => painter.Sprite(
            items[ring[place]], new SKRect(area.MidX - half, y - half, area.MidX + half, y + half), Tint.WithAlpha(alpha));
    }

    void Stop()
    {
        (winner, Sag) = (null, 0);
        Stopping?.Invoke();
        new Sequence(this)
            .Append(SagTo(Overshoot, SlotRollTime * Overshoot).Ease(Ease.Linear))
            .Append(SagTo(0, ReverseRollTime))
            .OnComplete(() => Settled?.Invoke());
    }

    Tween SagTo(float sag, float seconds) => Tween.To(() => Sag, it => Sag = it, sag, seconds);

    void Rest()
    {
        Tween.KillAll(this);
        (winner, Sag, Swelling) = (null, 0, 0);
    }

    void MoveUp()
    {
        Array.Copy(ring, 1, ring, 0, ring.Length - 1);
        ring[^1] = newItemIndex % items.Count;
        newItemIndex = ring[^1] + 1;
        Redraw();
    }
}
