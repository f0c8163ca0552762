/*
 * Draws one product as a picture with its amount, and lets hidden copies of it fly to a balance or
 * photo. Build prepares the copies; MoveToTarget, which needs them, shows and moves them while the
 * picture itself stays and only shakes.
 */
namespace Tarvo.Game.Rewards.Screens;

/// <summary>One product in the claim pop-up, and the copies of it that fly off.</summary>
sealed class RewardClaimMenuItem(ProductItem product, float size) : View
{
    /// <summary>
    /// Ten copies leave within 9 * 0.045 = 0.405 seconds, so the last lands 1.005 after the first
    /// has left. Started at the menu's FlyAt of 0.9, the first lands at 1.5, just when the claim is
    /// sent and the balance counts up.
    /// </summary>
    const double RepIconsMovementTime = 0.6, NextCopy = 0.045;
    const int CopiesOfCurrency = 10;

    Image icon = null!;
    Image[] copies = [];

    public ProductItem Product => product;

    public void MoveToTarget(Vector2 world)
    {
        var target = Rect.ToLocal(world);
        // It swings a little beyond the target, but not out of the window.
        var room = Math.Max(0, Math.Min(world.X, Engine.Screen.Size.X - world.X) - size / 4);
        // At least 1, because the target may lie straight above or below. With 110 of room and a
        // distance of 800 the curve peaks at 1.1375 and comes back to 1; without room it doesn't
        // overshoot.
        var distance = Math.Max(1, Math.Abs(world.X - Rect.WorldPosition.X));
        var swing = Ease.Curve((0, 0), (0.3f, 1 + Math.Min(0.2f, room / distance)), (1, 1));
        var flight = new Sequence(this).Insert(0, icon.Rect.PunchScale(new(0.12f), RepIconsMovementTime, swings: 6));
        foreach (var (index, copy) in copies.Index())
        {
            // A stream in which each leaves from another spot of the heap.
            var (start, (sin, cos)) = (index * NextCopy, MathF.SinCos(2.4f * index));
            if (index > 0) copy.Rect.Position += 0.22f * size * new Vector2(sin, cos);
            // Each copy stays hidden until its turn. InExpo keeps it near full size until shortly
            // before it lands.
            flight.Insert(start, () => copy.Object.SetActive(true))
                .Insert(start, copy.Rect.ScaleTo(0, RepIconsMovementTime).Ease(Ease.InExpo))
                .Insert(start, copy.Rect.MoveXTo(target.X, RepIconsMovementTime).Ease(swing))
                .Insert(start, copy.Rect.MoveYTo(target.Y, RepIconsMovementTime));
        }
    }

    protected override Part[] Build()
    {
        var side = 0.72f * size;
        var flying = (product.IsCurrency ? 0.3f : 0.7f) * side;
        copies = [.. Enumerable.Range(0, product.IsCurrency ? CopiesOfCurrency : 1)
            .Select(_ => Panel(Treasures.Of(product.ProductType)).AtCenter(0, -0.12f * size, flying, flying).Hidden())];
        return
        [
            Panel(Splendor.Glow).AtCenter(0, -0.12f * size, 1.3f * size, 1.3f * size),
            icon = Panel(Treasures.Of(product.ProductType, product.Value)).AtCenter(0, -0.12f * size, side, side),
            Column(
                Title(product.ValueText(isShort: true), 0.17f * size, product.Color, TextAlign.Center).Over(SoftShadow),
                product.NeedsName ? Label(product.NameText, 26, align: TextAlign.Center) : null
            ).At(0, 0.75f * size, size),
            .. copies.Select(copy => (Part)copy),
        ];
    }
}
