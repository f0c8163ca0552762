namespace Tarvo.Game.MiniGames.HorseRace.Track;

/// <summary>
/// Plays the server's paths as a race. Every place follows from the real time since the start,
/// so a race goes on at the right point after the program has stood still.
/// </summary>
public sealed partial class HorseRaceManager : View
{
    const float UpdateMiniTrackStateSecond = 0.25f, PhotoFinishSecond = 1.6f, RunOffSeconds = 0.5f, PanSeconds = 1.1f;

    /// <summary>The ground passes at so many units a second, once the horses are under way.</summary>
    const float Pace = 880, SecondsToPace = 0.45f;

    /// <summary>Where the horses run after the photo, as a share of the track: out of sight.</summary>
    const float OffTrack = 2;

    /// <summary>From a finish to the next start: further than a window is wide.</summary>
    const float BetweenRaces = 3000;

    Race race = Race.None;
    double stateSince, lastTimeAfterUpdate;

    /// <summary>Places along the course, which has no end: each race starts a little beyond the finish of the last.</summary>
    double camera, startLine, finishLine = double.MinValue;
    double panFrom;
    bool isAtStart = true;

    public enum RaceState { RUN, PHOTO_FINISH, AFTER_PHOTO_FINISH, COMPLETE }

    public event Action<RaceState>? OnRaceStateChangedEvent;

    /// <summary>Tells the index of the leader, each time that it is looked for.</summary>
    public event Action<int>? OnWinnerChangedEvent;

    public RaceState State { get; private set; } = RaceState.COMPLETE;

    /// <summary>The index of the horse in the lead.</summary>
    public int CurrentWinnerHorse { get; private set; }

    public RaceField Field { get; private set; } = null!;

    float InState => (float)(Engine.Time.Real - stateSince);

    /// <param name="visualDataPerHorse">What the horses look like, if not as on their buttons.</param>
    public void LoadRace(
        IReadOnlyList<float[]> runPaths, int winnerHorseId, float raceTimeSeconds, float remainingSeconds,
        IReadOnlyList<HorseData>? visualDataPerHorse = null)
    {
        var seconds = Math.Max(0, raceTimeSeconds);
        race = new(RunCurve.Of(runPaths), winnerHorseId - 1, seconds, Math.Clamp(remainingSeconds, 0, seconds));
        CurrentWinnerHorse = 0;
        RestartRace(race.Curves.Length);
        Field.Dress(visualDataPerHorse ?? HorseData.All);
    }

    public void StartRace()
    {
        if (State == RaceState.RUN)
        {
            Engine.Log.Error("Race already started.");
            return;
        }
        (isAtStart, finishLine, lastTimeAfterUpdate) = (false, startLine + GroundAfter(race.Seconds), double.MinValue);
        Enter(RaceState.RUN);
        Run(0);
    }

    /// <summary>Ends what runs, without an event, and puts the horses at the start.</summary>
    public void RestartRace(int horseCount)
    {
        KillSequences();
        SetLanes(horseCount);
        if (!isAtStart) (panFrom, startLine, stateSince, isAtStart) = (camera, finishLine + BetweenRaces, Engine.Time.Real, true);
        for (var i = 0; i < Field.HorseCount; i++) Field[i].Stand();
        Field.TapeLift = 0;
        Field.Redraw();
        Pan();
    }

    public void KillSequences()
    {
        State = RaceState.COMPLETE;
        ShowState();
    }

    protected override void OnUpdate()
    {
        var seconds = Engine.Time.Delta;
        switch (State)
        {
            case RaceState.RUN: Run(seconds); break;
            case RaceState.PHOTO_FINISH when InState >= PhotoFinishSecond: Enter(RaceState.AFTER_PHOTO_FINISH); break;
            case RaceState.AFTER_PHOTO_FINISH: LeaveTrack(seconds); break;
            case RaceState.COMPLETE when isAtStart: Wait(seconds); break;
        }
    }

    static float GroundAfter(float seconds) => Pace * (seconds - SecondsToPace * (1 - MathF.Exp(-seconds / SecondsToPace)));

    void Enter(RaceState state)
    {
        (State, stateSince) = (state, Engine.Time.Real);
        ShowState();
        OnRaceStateChangedEvent?.Invoke(state);
    }

    void Wait(float seconds)
    {
        Pan();
        for (var i = 0; i < Field.HorseCount; i++)
        {
            if (!Field[i].IsFidgeting) continue;
            Field[i].Rest(seconds);
            Field.Redraw();
        }
    }

    void Pan() => MoveCamera(double.Lerp(panFrom, startLine, Ease.InOutCubic(Math.Min(1, InState / PanSeconds))));

    void Run(float seconds)
    {
        var moment = race.MomentAt(InState);
        MoveCamera(startLine + GroundAfter(moment * race.Seconds));
        Field.TapeLift = Math.Min(1, 6 * moment * race.Seconds);
        PlaceHorses(moment, gone: 0, seconds);
        ShowProgress(moment);
        if (moment < 1) FollowLeader(moment);
        else
        {
            ChangeWinnerHorse(race.Winner);
            Enter(RaceState.PHOTO_FINISH);
        }
    }

    void LeaveTrack(float seconds)
    {
        PlaceHorses(1, gone: Math.Min(1, InState / RunOffSeconds), seconds);
        if (InState >= RunOffSeconds) Enter(RaceState.COMPLETE);
    }

    void PlaceHorses(float moment, float gone, float seconds)
    {
        for (var i = 0; i < race.Curves.Length; i++)
        {
            Field[i].Share = float.Lerp(race.Curves[i].At(moment), OffTrack, gone);
            Field[i].Gallop(seconds);
        }
        Field.Redraw();
    }

    void FollowLeader(float moment)
    {
        if (Engine.Time.Real - lastTimeAfterUpdate < UpdateMiniTrackStateSecond) return;
        lastTimeAfterUpdate = Engine.Time.Real;
        // The horses start side by side: until the next look, the one that gets ahead first leads.
        ChangeWinnerHorse(race.LeaderAt(Math.Max(moment, UpdateMiniTrackStateSecond / race.Seconds)));
    }

    void ChangeWinnerHorse(int index)
    {
        miniHorse.SetData(index + 1, Field.LookOf(index));
        OnWinnerChangedEvent?.Invoke(CurrentWinnerHorse = index);
    }
}
