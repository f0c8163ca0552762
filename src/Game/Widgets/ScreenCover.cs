namespace Tarvo.Game.Widgets;

/// <summary>Covers the whole window, wherever its parent is. A press on it, or Escape, asks to close what lies over it.</summary>
public sealed class ScreenCover(Action close) : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent e)
    {
        if (e.Target == Object) close();
    }

    protected override void OnEnable()
    {
        Engine.Keyboard.WentBack += close;
        OnLateUpdate();
    }

    protected override void OnDisable() => Engine.Keyboard.WentBack -= close;

    protected override void OnLateUpdate()
    {
        Engine.Stage.Settle();
        var (min, max) = (Rect.Parent!.ToLocal(default), Rect.Parent.ToLocal(Engine.Screen.Size));
        if (float.IsFinite(min.X + max.X)) (Rect.Size, Rect.LocalPosition) = (max - min, (min + max) / 2);
    }
}
