namespace Tarvo.Engine.Tweens;

partial class Tween
{
    /// <summary>Changes a value from what it is at the start.</summary>
    public static Tween To(Func<double> get, Action<double> set, double to, double seconds) =>
        new ValueTween(GameEngine.Current, null, () => Pack.Of(get()), value => set(value[0]), seconds, Pack.LineTo(Pack.Of(to)));

    /// <inheritdoc cref="To(Func{double}, Action{double}, double, double)"/>
    public static Tween To(Func<float> get, Action<float> set, float to, double seconds) =>
        new ValueTween(GameEngine.Current, null, () => Pack.Of(get()), value => set((float)value[0]), seconds, Pack.LineTo(Pack.Of(to)));
}
