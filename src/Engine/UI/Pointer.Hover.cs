/*
 * Finds what lies under the pointer and tells components when it comes over them or leaves. Run
 * calls Hover after the frame's input unless a button is held, so Hovered and Shape stay as they
 * were during a press. Hover lists the components from the topmost object upwards and compares
 * them with the previous list.
 */
namespace Tarvo.Engine.UI;

public partial class Pointer
{
    /// <summary>Seconds between two looks at what has moved under a pointer that stands still.</summary>
    const double HoverInterval = 0.1;

    List<Component> hovering = [], hoveredBefore = [];
    bool isInWindow, hasSceneChanged;
    double hoveredAt;

    /// <summary>The topmost object under the pointer.</summary>
    public SceneObject? Hovered { get; private set; }

    /// <summary>
    /// Counts only in frames without waiting input. After a look at 4.95, a change at 5.00 is
    /// looked at from 5.05 on.
    /// </summary>
    bool IsHoverDue => hasSceneChanged && isInWindow && !IsHeld && engine.Time.Now - hoveredAt >= HoverInterval;

    /// <param name="isSeen">Whether this frame is drawn.</param>
    internal void SceneChanged(bool isSeen) => (hasSceneChanged, isUnseen) = (true, !isSeen);

    void Hover()
    {
        Hovered = isInWindow ? Top() : null;
        LookUnder(Hovered);
        (hasSceneChanged, hoveredAt) = (false, engine.Time.Now);
        Shape = ShapeOver(Hovered);
        (hoveredBefore, hovering) = (hovering, hoveredBefore);
        ListHovering();
        // A component disabled meanwhile is missing from the new list, so it still hears its exit
        // here, before anything hears an enter.
        foreach (var component in hoveredBefore)
            if (!component.IsDestroyed && !hovering.Contains(component)) TellHover(component, static to => to.OnPointerExit());
        foreach (var component in hovering)
            if (!component.IsDestroyed && !hoveredBefore.Contains(component)) TellHover(component, static to => to.OnPointerEnter());
    }

    void ListHovering()
    {
        hovering.Clear();
        var (taker, scroller) = (TakerOf(Hovered), HandlerOf<IWheel>(Hovered));
        for (var at = Hovered; at != null; at = at.Parent)
        {
            foreach (var component in at.ComponentArray)
            {
                if (component is not IPointerHover || !component.IsRunning) continue;
                // Of nested controls only the one on the taker is listed; without a taker, none
                // is.
                if (component is Control && at != taker || component is ScrollView && at != scroller) continue;
                hovering.Add(component);
            }
        }
    }

    void TellHover(Component component, Action<IPointerHover> tell)
    {
        // One handler that throws doesn't keep the others from being told.
        try
        {
            tell((IPointerHover)component);
        }
        catch (Exception e)
        {
            engine.Log.Exception(e);
        }
    }

    static PointerShape ShapeOver(SceneObject? top)
    {
        // What else takes presses keeps them from what lies below, or closes something when it is pressed.
        var handler = TakerOf(top);
        // The order matters: an unusable text input gives the arrow, not the caret.
        return handler?.Get<Control>() switch
        {
            null => handler?.Get<HyperlinkHandler>() == null ? PointerShape.Arrow : PointerShape.Hand,
            { IsUsable: false } or { IsBackdrop: true } => PointerShape.Arrow,
            TextInput => PointerShape.Caret,
            _ => PointerShape.Hand,
        };
    }
}
