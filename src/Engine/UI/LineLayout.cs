using System.Numerics;

namespace Tarvo.Engine.UI;

/// <summary>
/// What rows and columns have in common. Along the line, children take the size that they ask for and those that grow share the rest.
/// Where room is short, the longest of those that follow their content give way first.
/// </summary>
public abstract class LineLayout : LayoutGroup
{
    public float Spacing { get; set => Rearrange(ref field, value); }

    /// <summary>Whether the children fill the row's height or the column's width, unless they were given one.</summary>
    public bool Stretches { get; set => Rearrange(ref field, value); }

    /// <summary>What a child asks for along the line.</summary>
    private protected record struct Claim(float Length, bool IsOwn, float Grow);

    /// <summary>The claim of a child on a line of this thickness.</summary>
    private protected abstract Claim ClaimOf(SceneObject child, float thickness);

    private protected static Claim ClaimOf(SceneObject child, float? asked, bool isOwn)
    {
        var grow = LayoutItem.Of(child)?.Grow ?? 0;
        return new(asked ?? (grow > 0 ? 0 : UIRect.DefaultSize), isOwn, grow);
    }

    /// <summary>The length at which every child gets what it asks for.</summary>
    private protected float PreferredLength(float thickness)
    {
        float sum = -Spacing, shares = 0, share = 0;
        foreach (var child in Object.ChildArray)
        {
            if (!Counts(child)) continue;
            var claim = ClaimOf(child, thickness);
            sum += Spacing + (claim.Grow > 0 ? 0 : claim.Length);
            shares += claim.Grow;
            if (claim.Grow > 0) share = Math.Max(share, claim.Length / claim.Grow);
        }
        return Math.Max(0, sum) + share * shares;
    }

    /// <summary>Gives each child its length, by its place among all children, and tells what room is left.</summary>
    private protected float Divide(float room, float thickness, Span<Claim> claims)
    {
        var children = Object.ChildArray;
        float free = room + Spacing, shares = 0;
        for (var i = 0; i < children.Length; i++)
        {
            if (!Counts(children[i])) continue;
            claims[i] = ClaimOf(children[i], thickness);
            if (claims[i].Grow > 0) claims[i].Length = 0;
            free -= claims[i].Length + Spacing;
            shares += claims[i].Grow;
        }
        if (free < -0.01f) Shrink(claims, -free);
        if (free <= 0 || shares == 0) return Math.Max(0, free);
        foreach (ref var claim in claims) claim.Length += free * claim.Grow / shares;
        return 0;
    }

    /// <summary>A child's size across the line. One that asks for none fills it.</summary>
    private protected float Across(float? own, float? fitting, float room, float most) =>
        own ?? Math.Min(Stretches ? most : fitting ?? most, Math.Max(0, room));

    private protected static Vector2 MostOf(SceneObject child) => LayoutItem.Of(child)?.Most ?? new(float.PositiveInfinity);

    static void Shrink(Span<Claim> claims, float excess)
    {
        float all = 0, flexible = 0;
        foreach (var claim in claims)
        {
            all += claim.Length;
            if (!claim.IsOwn) flexible += claim.Length;
        }
        if (flexible <= excess)
        {
            foreach (ref var claim in claims) claim.Length *= all > excess ? 1 - excess / all : 0;
            return;
        }
        var cap = CapOf(claims, flexible - excess);
        foreach (ref var claim in claims)
            if (!claim.IsOwn) claim.Length = Math.Min(claim.Length, cap);
    }

    /// <summary>The length to which the longer flexible children must be cut for all of them to fit.</summary>
    static float CapOf(ReadOnlySpan<Claim> claims, float room)
    {
        for (float cap = 0; ;)
        {
            var (left, longer) = (room, 0);
            foreach (var claim in claims)
            {
                if (claim.IsOwn) continue;
                if (claim.Length > cap) longer++;
                else left -= claim.Length;
            }
            if (longer == 0 || left / longer <= cap) return cap;
            cap = left / longer;
        }
    }
}

/// <summary>Children side by side.</summary>
public sealed class RowLayout : LineLayout
{
    public RowLayout() => Align = new(0, 0.5f);

    public override float PreferredWidth => PreferredLength(0) + Padding.Width;

    public override float PreferredHeight(float width)
    {
        var children = Object.ChildArray;
        Span<Claim> claims = stackalloc Claim[children.Length];
        Divide(width - Padding.Width, 0, claims);
        float highest = 0;
        for (var i = 0; i < children.Length; i++)
            if (Counts(children[i])) highest = Math.Max(highest, Measure.Height(children[i], claims[i].Length) ?? 0);
        return highest + Padding.Height;
    }

    protected override void Place(Vector2 room)
    {
        var children = Object.ChildArray;
        Span<Claim> claims = stackalloc Claim[children.Length];
        var left = Divide(room.X, room.Y, claims) * Align.X;
        for (var i = 0; i < children.Length; i++)
        {
            var (child, width) = (children[i], claims[i].Length);
            if (!Counts(child)) continue;
            var height = Across(child.Rect.OwnHeight, Measure.FittingHeight(child, width), room.Y, MostOf(child).Y);
            Put(child, left, (room.Y - height) * (1 - Align.Y), width, height);
            left += width + Spacing;
        }
    }

    private protected override Claim ClaimOf(SceneObject child, float thickness) =>
        ClaimOf(child, Measure.Width(child), child.Rect.OwnWidth != null);
}

/// <summary>Children one below the other, as wide as the column unless told otherwise.</summary>
public sealed class ColumnLayout : LineLayout
{
    public ColumnLayout() => Stretches = true;

    public override float PreferredWidth
    {
        get
        {
            float widest = 0;
            foreach (var child in Object.ChildArray)
                if (Counts(child)) widest = Math.Max(widest, Measure.Width(child) ?? 0);
            return widest + Padding.Width;
        }
    }

    public override float PreferredHeight(float width) => PreferredLength(width - Padding.Width) + Padding.Height;

    protected override void Place(Vector2 room)
    {
        var children = Object.ChildArray;
        Span<Claim> claims = stackalloc Claim[children.Length];
        var top = Divide(room.Y, room.X, claims) * (1 - Align.Y);
        for (var i = 0; i < children.Length; i++)
        {
            if (!Counts(children[i])) continue;
            var width = WidthOf(children[i], room.X);
            Put(children[i], (room.X - width) * Align.X, top, width, claims[i].Length);
            top += claims[i].Length + Spacing;
        }
    }

    private protected override Claim ClaimOf(SceneObject child, float thickness) =>
        ClaimOf(child, Measure.Height(child, WidthOf(child, thickness)), child.Rect.OwnHeight != null);

    float WidthOf(SceneObject child, float room) =>
        Across(child.Rect.OwnWidth, Stretches ? null : Measure.FittingWidth(child), room, MostOf(child).X);
}
