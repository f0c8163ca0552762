using System.Numerics;

namespace Tarvo.Engine.UI;

public partial class Stage
{
    /// <summary>More than any sound layout needs to come to rest.</summary>
    const int MostRounds = 50;

    readonly List<(UIRect Rect, Vector2 Before)> resized = [];
    readonly List<SceneObject> unsettled = [];
    bool isSettling;

    /// <summary>
    /// Brings all sizes and places up to date that follow from others. Each frame does it by itself before it draws;
    /// code that needs the result at once may ask for it.
    /// </summary>
    public void Settle()
    {
        // A hook that hears of a new size may show a widget that asks again.
        if (isSettling) return;
        isSettling = true;
        try { SettleInRounds(); }
        finally { isSettling = false; }
    }

    void SettleInRounds()
    {
        for (var round = 0; resized.Count > 0 || unsettled.Count > 0; round++)
        {
            if (round == MostRounds)
            {
                engine.Log.Error($"The layout doesn't come to rest at {(unsettled.Count > 0 ? unsettled[0] : resized[0].Rect.Object)}");
                return;
            }
            HearSizes();
            ArrangeAll();
        }
    }

    internal void WillResize(UIRect rect, Vector2 before)
    {
        if (rect.Settling.IsResized) return;
        rect.Settling.IsResized = true;
        resized.Add((rect, before));
    }

    /// <summary>An object shows something else now, which may change its preferred size.</summary>
    internal void ContentChanged(SceneObject target)
    {
        if (LayoutItem.Fits(target)) Unsettle(target);
    }

    /// <summary>Children came, left, moved or changed their activity.</summary>
    internal void ChildrenChanged(SceneObject parent)
    {
        if (GroupOf(parent) != null || LayoutItem.Fits(parent)) Unsettle(parent);
    }

    /// <summary>Has an object arranged again, and everything above whose layout follows from it.</summary>
    internal void Unsettle(SceneObject target)
    {
        target.Rect.Settling.IsUnsettled = true;
        while (LayoutItem.Fits(target) && IsPlaced(target))
        {
            target = target.Parent!;
            target.Rect.Settling.IsUnsettled = true;
        }
        // The parent is listed first, so that the child is arranged in the room that it ends up with.
        if (LayoutItem.Fits(target) && IsFramed(target)) Unsettle(target.Parent!);
        if (target.Rect.Settling.IsWaiting) return;
        target.Rect.Settling.IsWaiting = true;
        unsettled.Add(target);
    }

    /// <summary>A layout gave a child its size: now its own children can be placed.</summary>
    internal static void Placed(SceneObject child)
    {
        var size = child.Rect.Size; // a size that was read has its next change reported
        child.Rect.Settling.PlacedSize = size;
        var group = GroupOf(child);
        if (group == null || !child.Rect.Settling.IsUnsettled && group.PlacedFor == size) return;
        child.Rect.Settling.IsUnsettled = false;
        group.Arrange();
    }

    void HearSizes()
    {
        var count = resized.Count;
        for (var i = 0; i < count; i++)
        {
            var (rect, before) = resized[i];
            rect.Settling.IsResized = false;
            var target = rect.Object;
            if (target.IsDestroyed || rect.Size == before) continue;
            if (rect.Size != rect.Settling.PlacedSize && IsPlaced(target)) Unsettle(target.Parent!);
            if ((rect.OwnWidth ?? rect.OwnHeight) != null && IsFramed(target)) Unsettle(target.Parent!);
            var group = GroupOf(target);
            if (group == null) ContentChanged(target);
            else if (group.PlacedFor != rect.Size) Unsettle(target);
            target.Tell(Hooks.OnRectChanged);
        }
        resized.RemoveRange(0, count);
    }

    void ArrangeAll()
    {
        var count = unsettled.Count;
        for (var i = 0; i < count; i++)
        {
            var target = unsettled[i];
            target.Rect.Settling.IsWaiting = false;
            // An object that was listed after its parent has already been arranged with it.
            if (target.IsDestroyed || !target.Rect.Settling.IsUnsettled) continue;
            if (LayoutItem.Fits(target) && !IsPlaced(target)) FitToContent(target);
            target.Rect.Settling.IsUnsettled = false;
            GroupOf(target)?.Arrange();
        }
        unsettled.RemoveRange(0, count);
    }

    static void FitToContent(SceneObject target)
    {
        var rect = target.Rect;
        var width = (rect.StretchesX ? null : Measure.FittingWidth(target)) ?? rect.Width;
        var height = (rect.StretchesY ? null : Measure.FittingHeight(target, width)) ?? rect.Height;
        if (new Vector2(width, height) != rect.Size) rect.LayOut(new(width, height));
    }

    /// <summary>Whether the object's parent has no layout but takes its size from its children.</summary>
    static bool IsFramed(SceneObject target) =>
        target.Parent is { } parent && LayoutItem.Fits(parent) && GroupOf(parent) == null && LayoutGroup.Counts(target);

    /// <summary>Whether the object's place is given by its parent's layout.</summary>
    static bool IsPlaced(SceneObject target) => target.Parent is { } parent && GroupOf(parent) != null && LayoutGroup.Counts(target);

    static LayoutGroup? GroupOf(SceneObject target) => target.GetEnabled<LayoutGroup>();
}

/// <summary>What the layout remembers about a rectangle.</summary>
struct Settling
{
    /// <summary>Listed as one whose size may have changed.</summary>
    public bool IsResized;

    /// <summary>Listed as one that is to be arranged.</summary>
    public bool IsWaiting;

    /// <summary>To be arranged, by itself or on the way down from a parent.</summary>
    public bool IsUnsettled;

    /// <summary>It was put somewhere on purpose, if only in the middle.</summary>
    public bool IsAnchored;

    /// <summary>The size that it had when its parent's layout placed it.</summary>
    public Vector2 PlacedSize;
}
