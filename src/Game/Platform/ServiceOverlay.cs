namespace Tarvo.Game.Platform;

/// <summary>What a local service shows in place of another program's window: above every screen, and gone when it is closed.</summary>
public abstract class ServiceOverlay : View
{
    public const int AboveToasts = 500;

    static readonly EngineLocal<HashSet<ServiceOverlay>> open = new(() => []);

    SceneObject root = null!;
    OpacityGroup fader = null!;

    /// <summary>While one is, the keys are not for the screens below.</summary>
    public static bool IsAnyOpen => open.Value.Count > 0;

    /// <summary>Closes them without what they would have brought: the player for whom they were open has gone.</summary>
    public static void AbandonAll()
    {
        foreach (var overlay in open.Value.ToArray()) overlay.Abandon();
    }

    /// <summary>What Escape does.</summary>
    protected abstract void Dismiss();

    protected virtual void Abandon() => Dismiss();

    protected void Open()
    {
        var canvas = New<Canvas>(GetType().Name, this.Fill());
        canvas.Order = AboveToasts;
        root = canvas.Object;
        root.Add<DesignScaler>().TakesHits = false;
        root.SetParent(Engine.Root);
        fader = Object.Add(new OpacityGroup { Alpha = 0 });
        fader.FadeTo(1, Motion.Screen);
        open.Value.Add(this);
        Engine.Keyboard.Focus = null;
        Engine.Keyboard.WentBack += Dismiss;
    }

    /// <summary>Only the first call counts.</summary>
    protected void Close(Action then)
    {
        if (!open.Value.Remove(this)) return;
        Engine.Keyboard.WentBack -= Dismiss;
        Tween.KillAll(fader);
        fader.FadeTo(0, Motion.Screen).OnComplete(root.Destroy);
        then();
    }
}
