using System.Reflection;

namespace Tarvo.Game.Foundation.Utils;

/// <summary>
/// Raises events whose listeners must not harm each other: a failure is logged, and one of a disposed listener is passed over.
/// </summary>
public static class EventUtils
{
    public static void FireEventInTryCatch(Action? handler) => Each(handler, listener => listener());
    public static void FireEventInTryCatch<T>(Action<T>? handler, T e) => Each(handler, listener => listener(e));
    public static void FireEventInTryCatch<T>(EventHandler<T>? handler, object sender, T e) =>
        Each(handler, listener => listener(sender, e));

    public static void FireEventInTryCatchWithParam(Delegate? handler, params object?[] arguments) =>
        Each(handler, listener => listener.DynamicInvoke(arguments));

    /// <summary>Here a failure also ends the call: the listeners after it don't hear.</summary>
    public static void FireEventWithoutReflection<T>(EventHandler<T>? handler, object sender, T e) =>
        Guard(() => handler?.Invoke(sender, e));

    static void Each<D>(D? handler, Action<D> call) where D : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(handler)) Guard(() => call(listener));
    }

    static void Guard(Action call)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            var cause = e is TargetInvocationException { InnerException: { } inner } ? inner : e;
            if (cause is not ObjectDisposedException) GameEngine.Current.Log.Exception(cause);
        }
    }
}
