using System.Globalization;
using Tarvo.Engine.Sound;
using Tarvo.Engine.Tweens;
using Tarvo.Engine.UI;
using Tarvo.Engine.Window;

namespace Tarvo.Engine;

/// <summary>One running game: its scene, clocks, storage and frame loop. Several can live in a process.</summary>
public sealed class GameEngine : IDisposable
{
    static readonly AsyncLocal<GameEngine?> current = new();

    readonly MainThread mainThread;
    readonly HookList fixedUpdates = new(Hooks.OnFixedUpdate), updates = new(Hooks.OnUpdate), lateUpdates = new(Hooks.OnLateUpdate);
    readonly List<Component> starting = [];
    readonly Stack<List<Component>> spareLists = [];
    readonly SceneObject nursery;
    ExecutionContext context;
    double fixedTime, drawsAt;
    Action<GameEngine>? nextScene;
    bool isBuilding, isStepping;

    /// <summary>Makes a game that stands still until its first <see cref="Step"/>.</summary>
    public GameEngine(EngineSetup? setup = null)
    {
        setup ??= new();
        Time = new(setup);
        Random = setup.Random ?? new Random(1);
        Log = setup.Log ?? new();
        Browser = new(Log);
        Storage = setup.Storage ?? new();
        Storage.Failed += e => Log.Error(e.Message); // a full disk, or a folder where nobody may write: no fault of ours
        Resources = setup.Resources ?? new();
        Templates = new(this);
        mainThread = new(Log);
        using (Enter())
            context = ExecutionContext.Capture()
                ?? throw new InvalidOperationException("An engine can't start where the execution context doesn't flow");
        Root = new SceneObject(this, "Root", null);
        nursery = new SceneObject(this, "Nursery", null);
        nursery.SetActive(false);
        Stage = new(this);
        Screen = new(this);
        Pointer = new(this);
        Keyboard = new(this);
    }

    /// <summary>The engine whose code runs here. It flows into tasks and threads that are started from its code.</summary>
    public static GameEngine Current => current.Value ?? throw new InvalidOperationException("No engine runs here: use GameEngine.Enter");

    /// <summary>All clocks; nothing in the game asks another one.</summary>
    public EngineTime Time { get; }

    /// <summary>The random source; nothing in the game uses another.</summary>
    public Random Random { get; }

    /// <summary>What the engine and the game have to say.</summary>
    public EngineLog Log { get; }

    /// <summary>What is kept between two runs.</summary>
    public KeyValueStore Storage { get; }

    /// <summary>The files that come with the game.</summary>
    public ResourceStore Resources { get; }

    /// <summary>Ready-made objects by path.</summary>
    public Templates Templates { get; }

    /// <summary>Where the window and the interface take part in a frame.</summary>
    public EngineFrame Frame { get; } = new();

    /// <summary>All that is heard.</summary>
    public SoundPlayer Sounds { get; } = new();

    /// <summary>What was copied here or in another program.</summary>
    public Clipboard Clipboard { get; } = new();

    /// <summary>What shows web pages and writes letters.</summary>
    public Browser Browser { get; }

    /// <summary>Tells whether the computer has a recording device: the window sets it.</summary>
    public Func<bool> HasMicrophone { get; set; } = () => false;

    /// <summary>Opens the microphone at so many samples a second; none without one. The window sets it.</summary>
    public Func<int, IAudioInput?> OpenMicrophone { get; set; } = _ => null;

    /// <summary>Opens a way to the speakers for live sound, likewise.</summary>
    public Func<int, IAudioOutput?> OpenSpeaker { get; set; } = _ => null;

    /// <summary>The object above all others. It is always active.</summary>
    public SceneObject Root { get; }

    /// <summary>Draws the interface and finds what is under a point.</summary>
    public Stage Stage { get; }

    public Screen Screen { get; }
    public Pointer Pointer { get; }
    public Keyboard Keyboard { get; }

    /// <summary>When the player last moved the pointer or pressed anything, by <see cref="EngineTime.Now"/>.</summary>
    public double ActedAt { get; private set; } = double.MinValue;

    /// <summary>Whether the window has the player's attention.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>
    /// Why a player who looks at another window should come back to this one: its title says so, and the system draws attention to it.
    /// None while the player is here.
    /// </summary>
    public string? Call { get; set => field = HasFocus ? null : value; }

    /// <summary>Whether the window was put away.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>Whether frames keep coming fast though nothing moves, as they must while players talk.</summary>
    public bool IsLive { get; set; }

    /// <summary>Raised before the first frame after the computer has slept.</summary>
    public event Action? WokeUp;

    /// <summary>Whether the game was asked to end; the frame that runs is the last.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>Whether the last frame has run.</summary>
    internal bool IsOver { get; private set; }

    /// <summary>Whether something visible changed since the last drawing.</summary>
    internal bool NeedsDrawing => Time.Now >= drawsAt;

    /// <summary>Seconds until a clock or a moving picture on the screen needs its next frame.</summary>
    internal double SecondsToDrawing => drawsAt - Time.Now;

    /// <summary>Whether the last drawing showed more than clocks and moving pictures.</summary>
    internal bool HasMoved { get; private set; }

    /// <summary>Told, on any thread, when an action waits for the next frame.</summary>
    internal Action? Posted { set => mainThread.Posted = value; }

    /// <summary>Where objects go that name no parent.</summary>
    internal SceneObject UsualParent => isBuilding ? nursery : Root;

    internal EngineLocals Locals { get; } = new();
    internal RoutineList Routines { get; } = new();
    internal TweenList Tweens { get; } = new();

    /// <summary>
    /// Makes this the current engine until the result is disposed.
    /// Its code reads and writes numbers alike on every system: the player's language is only the UI culture.
    /// </summary>
    public IDisposable Enter() => new Stay(this);

    /// <summary>Makes an object; without a parent it stands under the root.</summary>
    public SceneObject Create(string name, SceneObject? parent = null) => new(this, name, parent ?? UsualParent);

    /// <summary>Makes an object that sleeps until it gets a parent in the scene.</summary>
    internal SceneObject CreateAsleep(string name) => new(this, name, nursery);

    /// <summary>Runs a factory whose objects stay asleep until they get a parent.</summary>
    internal T BuildAsleep<T>(Func<T> factory)
    {
        var outer = isBuilding;
        isBuilding = true;
        try
        {
            return factory();
        }
        finally
        {
            isBuilding = outer;
        }
    }

    /// <summary>Runs an action on the main thread in the next frame. Any thread may call.</summary>
    public void Post(Action action) => mainThread.Post(static state => ((Action)state!)(), action);

    /// <summary>Takes the place of the thread pool, for a test that decides when work is done.</summary>
    public Func<Action, Task>? Worker { get; set; }

    /// <summary>
    /// Runs work on the thread pool. On a simulated clock it takes no time: it is done within the call. Work that fails is
    /// logged, and counts as done.
    /// </summary>
    /// <param name="after">Earlier work that has to be done first.</param>
    public Task StartWork(Action work, Task? after = null)
    {
        if (Worker != null) return Worker(work);
        if (!Time.IsSimulated) return (after ?? Task.CompletedTask).ContinueWith(_ => Do(work), TaskScheduler.Default);
        Do(work);
        return Task.CompletedTask;
    }

    /// <summary>Has the whole window drawn anew. A graphic that looks different calls its own <see cref="Graphic.Redraw"/>.</summary>
    public void Redraw() => Root.LooksDifferent();

    /// <summary>Has the next frame drawn, as far as it differs.</summary>
    internal void RedrawChanges() => drawsAt = 0;

    /// <summary>Has a frame drawn at this time, by <see cref="EngineTime.Now"/>, if none is drawn before.</summary>
    internal void RedrawAt(double time) => drawsAt = Math.Min(drawsAt, time);

    /// <summary>At the start of the next frame, puts another scene in place of all that isn't kept.</summary>
    public void LoadScene(Action<GameEngine> build) => nextScene = build;

    /// <summary>Ends the game after this frame.</summary>
    public void Quit() => IsQuitting = true;

    /// <summary>The window has or lost the player's attention.</summary>
    public void SetFocus(bool hasFocus)
    {
        if (HasFocus == hasFocus) return;
        HasFocus = hasFocus;
        Call = null;
        Root.TellAll(Hooks.OnFocus);
    }

    /// <summary>The window was put away or is back.</summary>
    public void SetPaused(bool isPaused)
    {
        if (IsPaused == isPaused) return;
        IsPaused = isPaused;
        Root.TellAll(Hooks.OnPause);
    }

    /// <summary>The computer has slept: no time has passed here, but elsewhere it has.</summary>
    public void WakeUp() => WokeUp?.Invoke();

    /// <summary>One frame, by hand: no window, no waiting, the same each time.</summary>
    /// <param name="isSeen">Whether the player sees it. Otherwise the next one draws what has changed.</param>
    public void Step(double seconds, bool isSeen = true)
    {
        ObjectDisposedException.ThrowIf(IsOver, this);
        if (isStepping) throw new InvalidOperationException("A frame can't run inside a frame");
        // What flows with the context (this engine, the language) stays from frame to frame, whoever calls.
        var outerContext = current.Value == this ? null : ExecutionContext.Capture();
        var outerThread = SynchronizationContext.Current;
        if (outerContext != null) ExecutionContext.Restore(context);
        SynchronizationContext.SetSynchronizationContext(mainThread);
        isStepping = true;
        try
        {
            RunFrame(seconds, isSeen);
            if (IsQuitting) End();
        }
        finally
        {
            isStepping = false;
            SynchronizationContext.SetSynchronizationContext(outerThread);
            if (outerContext != null)
            {
                context = ExecutionContext.Capture()!;
                ExecutionContext.Restore(outerContext);
            }
        }
    }

    /// <summary>Plays for some seconds by hand, sixty frames in each.</summary>
    public void Run(double seconds)
    {
        const double frame = 1 / 60.0;
        for (var left = seconds; left > 1e-6; left -= frame) Step(Math.Min(frame, left));
    }

    /// <summary>Ends the game at once.</summary>
    public void Dispose()
    {
        using (Enter()) End();
    }

    void RunFrame(double seconds, bool isSeen)
    {
        Time.Advance(seconds);
        Sounds.Pass(seconds);
        ChangeScene();
        mainThread.Run();
        Frame.RunInput(Log);
        RunFixedSteps();
        for (var i = 0; i < starting.Count; i++) starting[i].Start();
        starting.Clear();
        updates.Run();
        Routines.Run(atEndOfFrame: false);
        Tweens.Run(Time);
        lateUpdates.Run();
        Frame.RunLayout(Log);
        if (NeedsDrawing) Pointer.SceneChanged(isSeen);
        if (NeedsDrawing && isSeen)
        {
            HasMoved = drawsAt == 0;
            drawsAt = double.PositiveInfinity;
            Frame.RunDraw(Log);
        }
        Routines.Run(atEndOfFrame: true);
    }

    void Do(Action work)
    {
        try
        {
            work();
        }
        catch (Exception e)
        {
            Post(() => Log.Exception(e));
        }
    }

    void RunFixedSteps()
    {
        var delta = Time.Delta;
        Time.Delta = (float)Time.FixedStep;
        for (; fixedTime + Time.FixedStep <= Time.Now + 1e-9; fixedTime += Time.FixedStep) fixedUpdates.Run();
        (Time.Delta, Time.FixedStepShare) = (delta, (float)Math.Max(0, (Time.Now - fixedTime) / Time.FixedStep));
    }

    void ChangeScene()
    {
        if (nextScene is not { } build) return;
        nextScene = null;
        foreach (var child in Root.ChildArray)
            if (!child.IsKeptAcrossScenes) child.Destroy();
        try
        {
            build(this);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    void End()
    {
        if (IsOver) return;
        IsOver = IsQuitting = true;
        foreach (var component in Root.AllInChildren<Component>(withInactive: true))
            if (!component.IsDestroyed) component.Tell(Hooks.OnQuit);
        Root.Destroy();
        Time.Dispose();
    }

    internal void NoteAct() => ActedAt = Time.Now;

    internal void StartLater(Component component) => starting.Add(component);

    internal void JoinFrame(Component component)
    {
        fixedUpdates.Add(component);
        updates.Add(component);
        lateUpdates.Add(component);
    }

    internal List<Component> BorrowList() => spareLists.TryPop(out var list) ? list : [];

    internal void ReturnList(List<Component> list)
    {
        list.Clear();
        spareLists.Push(list);
    }

    sealed class Stay : IDisposable
    {
        readonly GameEngine? outer = current.Value;
        readonly CultureInfo outerCulture = CultureInfo.CurrentCulture;

        public Stay(GameEngine engine)
        {
            current.Value = engine;
            CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        }

        public void Dispose()
        {
            current.Value = outer;
            CultureInfo.CurrentCulture = outerCulture;
        }
    }
}
