namespace Tarvo.Game.Platform;

/// <summary>Lends the frame loop to services that are plain classes. Everything they start here ends with the engine.</summary>
sealed class ServiceHost : SingletonMonobehaviour<ServiceHost>
{
    public event Action? Focused, PauseChanged, Quitting;

    public static void Run(IEnumerator<Wait> routine)
    {
        if (!GameEngine.Current.IsQuitting) Instance.StartRoutine(routine);
    }

    /// <summary>Never runs the action inside this call, not even for 0 seconds.</summary>
    public static void After(double seconds, Action action) => After(Wait.RealSeconds(seconds), action);

    /// <summary>Runs the action on the main thread once the task has ended, also when it failed.</summary>
    public static void After(Task task, Action action) => After(Wait.For(task), action);

    protected override void OnFocus(bool hasFocus)
    {
        if (hasFocus) Focused?.Invoke();
    }

    protected override void OnPause(bool isPaused)
    {
        PauseChanged?.Invoke();
        OnFocus(!isPaused);
    }

    protected override void OnQuit()
    {
        base.OnQuit();
        Quitting?.Invoke();
    }

    public static void After(Wait wait, Action action)
    {
        if (!GameEngine.Current.IsQuitting) Instance.StartAfter(wait, action);
    }
}
